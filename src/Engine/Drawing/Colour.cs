using System.Globalization;
using System.Numerics;
using System.Text.Json.Serialization;

namespace Engine.Drawing;

/// <summary>Red, green, blue and opacity from 0 to 1, as a painter would mix them (not premultiplied, not linear).</summary>
[JsonConverter(typeof(ColourJson))]
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB, as palettes are written.</summary>
    public static Colour FromRgb(int rgb, float opacity = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, opacity);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading '#'.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        text = text.TrimStart('#');
        colour = default;
        if (
            text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)
        )
            return false;
        if (text.Length == 6)
            bits = bits << 8 | 255;
        colour = FromRgb((int)(bits >> 8), (bits & 255) / 255f);
        return true;
    }

    /// <summary>One byte a channel, red lowest: the order in which vertices and pixels store it.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public Colour WithOpacity(float opacity) => this with { A = opacity };

    public Vector4 ToVector4() => new(R, G, B, A);

    /// <summary>Mixes two colours; beyond 0 and 1 it goes on, as an overshooting ease wants.</summary>
    public static Colour Lerp(Colour from, Colour to, float share) =>
        new(
            from.R + (to.R - from.R) * share,
            from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share,
            from.A + (to.A - from.A) * share
        );

    /// <summary>Tints one colour with another, channel by channel.</summary>
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    private static uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
