using System.Numerics;

namespace Toolkit.Debugging;

/// <summary>Tints for debug panels, as red, green, blue and opacity. Parts above 1 brighten what they tint.</summary>
public static class GUIColors
{
    public static readonly Vector4 GREEN_COLOR = new(0.7f, 1.2f, 0.7f, 1);
    public static readonly Vector4 RED_COLOR = new(1.3f, 0.75f, 0.7f, 1);
    public static readonly Vector4 PASTEL_GREEN_COLOR = new(0.9f, 1.2f, 0.9f, 1);
    public static readonly Vector4 PASTEL_RED_COLOR = new(1.2f, 0.9f, 0.9f, 1);
}
