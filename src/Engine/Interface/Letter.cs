using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// One sign of a typeface or one icon. Measures are shares of the font size, y down from the baseline
/// (an icon: from its middle). The place in the atlas is known once it was painted.
/// </summary>
public sealed class Letter
{
    internal int CodePoint { get; init; }
    internal int Glyph { get; init; }
    public float Advance { get; init; }

    /// <summary>Where the atlas piece lies, its soft rim included.</summary>
    public Vector2 Min { get; internal set; }
    public Vector2 Max { get; internal set; }

    public bool IsDrawn { get; internal set; }

    /// <summary>Left, top, right, bottom as shares of the page. Nothing for blanks.</summary>
    public Vector4 Source { get; internal set; }
    public uint Page { get; internal set; }
}
