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
        context.Add(rect.Centre + new Vector2(0, sink * 0.5f), (rect.Size - new Vector2(0, sink)) * 0.5f, quad);
    }
}
