using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

public enum FillMode
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}

/// <summary>A surface, an icon, or without either a plain coloured rectangle.</summary>
public sealed class Image : Component, IPainted, IHitArea
{
    /// <summary>Icons are lit from above like everything else that is made of clay.</summary>
    private static readonly Colour s_underside = Colour.FromRgb(0xD9CCF5);

    public Surface? Surface { get; set; }
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>The shown share, 0 to 1.</summary>
    public float Fill { get; set; } = 1;
    public FillMode FillMode { get; set; }

    /// <summary>The shown part of the surface: left, top, right, bottom as shares.</summary>
    public Vector4 Source { get; set; } = new(0, 0, 1, 1);

    /// <summary>Keeps the surface's proportions inside the rectangle.</summary>
    public bool KeepsShape { get; set; } = true;

    /// <summary>An icon's outline in units.</summary>
    public float Outline { get; set; }
    public Colour OutlineColour { get; set; } = Colour.FromRgb(0x2B1B3D);

    /// <summary>The colour at the lower edge. Without one an icon is shaded a little, and a plain sheet is even.</summary>
    public Colour? TintBelow { get; set; }

    /// <summary>Over how many units an icon's edge fades.</summary>
    public float Blur { get; set; }

    /// <summary>Units from one icon to the next, for a pattern that fills the rectangle; 0 shows the icon once.</summary>
    public float Repeat { get; set; }

    public bool MeetsPointer { get; set; } = true;

    public bool IsHit(Vector2 local) => MeetsPointer;

    public void Paint(in PaintContext context, Rect rect)
    {
        Vector2 size = rect.Size;
        if (Surface is Icon icon)
        {
            Letter letter = Stage.Of(Loop).Typeface.Draw(icon);
            if (Repeat > 0)
            {
                PaintPattern(context, letter, rect);
                return;
            }
            float side = MathF.Min(size.X, size.Y);
            Vector2 drop = new(0, Outline * -0.5f);
            if (Outline > 0)
                SignPainter.Paint(context, letter, rect.Centre + drop, side, Outline, OutlineColour * Tint, OutlineColour * Tint);
            SignPainter.Paint(context, letter, rect.Centre, side, 0, Tint, TintBelow ?? Tint * s_underside, Blur);
            return;
        }
        if (KeepsShape && Surface is { } surface)
        {
            var shape = new Vector2(surface.Width * (Source.Z - Source.X), surface.Height * (Source.W - Source.Y));
            size = shape * MathF.Min(size.X / shape.X, size.Y / shape.Y);
        }
        uint ink = context.Ink(Tint);
        uint below = Surface is null && TintBelow is { } lower ? context.Ink(lower) : ink;
        var quad = new PaintQuad
        {
            Kind = Surface is null ? PaintKind.Plain : PaintKind.Surface,
            Source = Source,
            TopLeft = ink,
            TopRight = ink,
            BottomLeft = below,
            BottomRight = below,
            Shape = new Vector4(Math.Clamp(Fill, 0, 1), (float)FillMode, 0, 0),
        };
        context.Add(rect.Centre, size * 0.5f, quad, Surface);
    }

    /// <summary>
    /// Every second row is shifted by half a step, and none sticks out. Where the source begins further right, the signs have
    /// wandered left by that share of a step: the first goes out and comes back as the last.
    /// </summary>
    private void PaintPattern(in PaintContext context, Letter letter, Rect rect)
    {
        int columns = (int)(rect.Size.X / Repeat);
        int rows = (int)(rect.Size.Y / Repeat);
        float way = Source.X - MathF.Floor(Source.X);
        for (int row = 0; row < rows; row++)
        {
            int count = columns - row % 2;
            for (int column = 0; column <= count; column++)
            {
                float opacity =
                    column == 0 ? 1 - way * 3
                    : column == count ? way * 3 - 2
                    : 1;
                if (opacity <= 0)
                    continue;
                var place = new Vector2(column - way - (count - 1) * 0.5f, row - (rows - 1) * 0.5f);
                Colour tint = Tint.WithOpacity(Tint.A * opacity);
                SignPainter.Paint(context, letter, rect.Centre + place * Repeat, Repeat * 0.6f, 0, tint, tint);
            }
        }
    }
}
