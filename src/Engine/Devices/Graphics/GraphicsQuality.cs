namespace Engine.Devices.Graphics;

/// <summary>What a slow machine may turn down. Samples smooth the edges of models (0 or 1: not at all).</summary>
public sealed record GraphicsQuality(int Samples = 4, int ShadowSize = 2048);
