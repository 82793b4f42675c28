namespace Engine.Drawing;

/// <summary>
/// What a slow machine may turn down. Samples smooth the edges of models (0 or 1: the finished scene is smoothed instead, or
/// nothing is without smooth edges). A shadow size of 0 leaves a stain under each figure in place of its shadow.
/// Without fine light it is worked out at the corners of models instead of for each pixel, and shadows have plain edges.
/// </summary>
public sealed record GraphicsQuality(int Samples, int ShadowSize, bool HasFineLight = true, bool HasSmoothEdges = true)
{
    private static readonly GraphicsQuality[] s_levels = [new(0, 512), new(2, 1024), new(4, 2048)];

    public static int BestLevel => s_levels.Length - 1;
    public static GraphicsQuality Best => s_levels[BestLevel];

    /// <summary>From 0, the lowest. What lies beyond the last is as good as that.</summary>
    public static GraphicsQuality OfLevel(int level) => s_levels[Math.Clamp(level, 0, BestLevel)];
}
