using System.Numerics;

namespace Engine.Drawing;

public readonly record struct RibbonPoint(Vector3 Position, float Width, Colour Colour);

/// <summary>
/// A band through points that shows its flat side to the eye, or lies on the floor when there is none. Given a start, <c>arrows</c> run along it
/// instead, moved on by that many of their lengths.
/// </summary>
public static class Ribbon
{
    public static void Add(BrushList list, Vector3? eye, ReadOnlySpan<RibbonPoint> points, float glow, float? arrows = null)
    {
        if (points.Length < 2)
            return;
        uint style = BrushList.Style(arrows is null ? BrushShape.Band : BrushShape.Arrows, glow);
        float along = -(arrows ?? 0);
        (BrushVertex low, BrushVertex high) = Edge(points, 0, eye, style);
        if (arrows is null)
            Cap(list, points[0], points[1], low, high);
        for (int i = 1; i < points.Length; i++)
        {
            (BrushVertex nextLow, BrushVertex nextHigh) = Edge(points, i, eye, style);
            if (arrows is not null)
            {
                float next = along + Vector3.Distance(points[i - 1].Position, points[i].Position) / points[i].Width;
                (low.Place, high.Place) = (new Vector2(along, -1), new Vector2(along, 1));
                (nextLow.Place, nextHigh.Place) = (new Vector2(next, -1), new Vector2(next, 1));
                along = next;
            }
            list.Quad(low, nextLow, nextHigh, high);
            (low, high) = (nextLow, nextHigh);
        }
        if (arrows is null)
            Cap(list, points[^1], points[^2], low, high);
    }

    /// <summary>Rounds an end off.</summary>
    private static void Cap(BrushList list, in RibbonPoint end, in RibbonPoint inner, in BrushVertex low, in BrushVertex high)
    {
        Vector3 way = end.Position - inner.Position;
        float length = way.Length();
        if (length < 1e-6f || end.Width <= 0)
            return;
        way *= end.Width / 2 / length;
        BrushVertex farLow = low with { Position = low.Position + way, Place = low.Place with { X = 1 } };
        BrushVertex farHigh = high with { Position = high.Position + way, Place = high.Place with { X = 1 } };
        list.Quad(low, farLow, farHigh, high);
    }

    /// <summary>Both segments at a corner share its edge, so that no gap opens there.</summary>
    private static (BrushVertex Low, BrushVertex High) Edge(ReadOnlySpan<RibbonPoint> points, int i, Vector3? eye, uint style)
    {
        RibbonPoint point = points[i];
        Vector3 along = points[Math.Min(i + 1, points.Length - 1)].Position - points[Math.Max(i - 1, 0)].Position;
        var side = Vector3.Cross(along, eye - point.Position ?? Vector3.UnitY);
        float length = side.Length();
        side = length < 1e-9f ? Vector3.Zero : side * (point.Width / 2 / length);
        uint colour = point.Colour.Packed;
        return (
            new BrushVertex(point.Position - side, new Vector2(0, -1), 1, colour, style),
            new BrushVertex(point.Position + side, new Vector2(0, 1), 1, colour, style)
        );
    }
}
