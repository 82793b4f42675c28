using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>How a <see cref="Panel"/> looks: a clay slab with a border that is thicker below, like a lip it stands on.</summary>
public sealed record PanelLook(Colour Top, Colour Bottom, Colour Edge)
{
    public PanelLook(int top, int bottom, int edge)
        : this(Colour.FromRgb(top), Colour.FromRgb(bottom), Colour.FromRgb(edge)) { }

    public float Radius { get; init; } = 28;
    public float Border { get; init; } = 5;
    public float Lip { get; init; } = 10;
    public float Gloss { get; init; } = 0.12f;
    public float Shadow { get; init; } = 1;
}

/// <summary>A rounded box.</summary>
public sealed class Panel : Component, IPainted, IHitArea
{
    private static readonly PanelLook s_plain = new(0xFFFFFF, 0xE8E0F4, 0x8F80B0);

    public PanelLook Look { get; set; } = s_plain;

    /// <summary>Laid over the look's colours; its opacity is what fades change.</summary>
    public Colour Tint { get; set; } = Colour.White;

    public bool MeetsPointer { get; set; } = true;

    public bool IsHit(Vector2 local) => MeetsPointer;

    public void Paint(in PaintContext context, Rect rect)
    {
        // A pressed button moved down as a whole; its lip stays where it was and shows less.
        float sink = MathF.Min(context.Sink, Look.Lip);
        uint top = context.Ink(Look.Top * Tint);
        uint bottom = context.Ink(Look.Bottom * Tint);
        var quad = new PaintQuad
        {
            Kind = PaintKind.Box,
            TopLeft = top,
            TopRight = top,
            BottomLeft = bottom,
            BottomRight = bottom,
            Edge = context.Ink(Look.Edge * Tint),
            Shape = new Vector4(Look.Radius, Look.Border, Look.Lip - sink, Look.Gloss),
            Source = new Vector4(Look.Shadow, 0, 0, 0),
        };
        Vector2 middle = rect.Centre + new Vector2(0, sink * 0.5f);
        Vector2 half = (rect.Size - new Vector2(0, sink)) * 0.5f;
        if ((top | bottom | quad.Edge) >> 24 == 0)
            return;
        if ((top | bottom) >> 24 == 0 && Look is { Lip: 0, Shadow: 0 })
            PaintRim(context, middle, half, quad);
        else
            context.Add(middle, half, quad);
    }

    /// <summary>A frame round the whole screen would else cost as much as a screen full of panels, for nothing in its middle.</summary>
    private void PaintRim(PaintContext context, Vector2 middle, Vector2 half, in PaintQuad quad)
    {
        Matrix3x2 frame = context.Frame;
        Vector4 clip = context.Clip;
        Vector2 centre = Vector2.Transform(middle, frame);
        var scale = new Vector2(MathF.Abs(frame.M11), MathF.Abs(frame.M22));
        // Above and below go as far as the round corners do.
        Vector2 hole = (half - new Vector2(Look.Border, MathF.Max(Look.Radius, Look.Border))) * scale - Vector2.One;
        if (frame.M12 != 0 || frame.M21 != 0 || hole.X <= 0 || hole.Y <= 0)
        {
            context.Add(middle, half, quad);
            return;
        }
        float left = MathF.Ceiling(centre.X - hole.X);
        float right = MathF.Floor(centre.X + hole.X);
        float above = Math.Clamp(MathF.Ceiling(centre.Y - hole.Y), clip.Y, clip.W);
        float below = Math.Clamp(MathF.Floor(centre.Y + hole.Y), above, clip.W);
        ReadOnlySpan<Vector4> pieces =
        [
            new(clip.X, clip.Y, clip.Z, above),
            new(clip.X, below, clip.Z, clip.W),
            new(clip.X, above, MathF.Min(left, clip.Z), below),
            new(MathF.Max(right, clip.X), above, clip.Z, below),
        ];
        foreach (Vector4 piece in pieces)
        {
            context.Clip = piece;
            context.Add(middle, half, quad);
        }
    }
}
