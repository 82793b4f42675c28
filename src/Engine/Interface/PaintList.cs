namespace Engine.Interface;

/// <summary>The interface's quads of one frame, in drawing order.</summary>
public sealed partial class PaintList { }
