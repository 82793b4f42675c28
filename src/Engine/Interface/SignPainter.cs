using System.Numerics;
using Engine.Drawing;

namespace Engine.Interface;

/// <summary>Paints letters, icons and surfaces, which differ only in where their pixels come from.</summary>
internal static class SignPainter
{
    /// <summary>A hair of weight rounds off a letter's sharp corners.</summary>
    private const float Softness = 0.008f;

    /// <summary>
    /// One letter, with y up and <paramref name="at"/> on its baseline, its edge pushed out by the thickness
    /// and blurred over so many units.
    /// </summary>
    public static void Paint(
        in PaintContext context,
        Letter letter,
        Vector2 at,
        float size,
        float thickness,
        Colour top,
        Colour bottom,
        float blur = 0
    )
    {
        if (letter.Source == default)
            return;
        Vector2 low = letter.Min * size;
        Vector2 high = letter.Max * size;
        Vector2 middle = at + new Vector2(low.X + high.X, -low.Y - high.Y) * 0.5f;
        uint above = context.Ink(top);
        uint below = context.Ink(bottom);
        float edge = MathF.Min(thickness / size + Softness, LetterAtlas.Reach - 0.01f);
        var quad = new PaintQuad
        {
            Kind = PaintKind.Letter,
            Source = letter.Source,
            Page = letter.Page,
            TopLeft = above,
            TopRight = above,
            BottomLeft = below,
            BottomRight = below,
            Shape = new Vector4(edge, MathF.Max(1 / MathF.Max(size * context.PixelsPerUnit, 1), blur / size), 0, 0),
        };
        context.Add(middle, (high - low) * 0.5f, quad);
    }

    public static void Paint(
        in PaintContext context,
        Typeface typeface,
        Surface surface,
        Vector2 middle,
        Vector2 size,
        Colour tint
    )
    {
        if (surface is Icon icon)
        {
            Paint(context, typeface.Draw(icon), middle, MathF.Min(size.X, size.Y), 0, tint, tint);
            return;
        }
        uint ink = context.Ink(tint);
        var quad = new PaintQuad
        {
            Kind = PaintKind.Surface,
            Source = new Vector4(0, 0, 1, 1),
            TopLeft = ink,
            TopRight = ink,
            BottomLeft = ink,
            BottomRight = ink,
            Shape = new Vector4(1, 0, 0, 0),
        };
        context.Add(middle, size * 0.5f, quad, surface);
    }
}
