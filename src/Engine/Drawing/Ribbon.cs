using System.Numerics;

namespace Engine.Drawing;

public readonly record struct RibbonPoint(Vector3 Position, float Width, Colour Colour);

/// <summary>A band through points that always shows the camera its flat side.</summary>
public static class Ribbon
{
    public static void Add(BrushList list, Vector3 eye, ReadOnlySpan<RibbonPoint> points, float glow)
    {
        if (points.Length < 2)
            return;
        uint style = BrushList.Style(BrushShape.Band, glow);
        (BrushVertex low, BrushVertex high) = Edge(points, 0, eye, style);
        Cap(list, points[0], points[1], low, high);
        for (int i = 1; i < points.Length; i++)
        {
            (BrushVertex nextLow, BrushVertex nextHigh) = Edge(points, i, eye, style);
            list.Quad(low, nextLow, nextHigh, high);
            (low, high) = (nextLow, nextHigh);
        }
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
    private static (BrushVertex Low, BrushVertex High) Edge(ReadOnlySpan<RibbonPoint> points, int i, Vector3 eye, uint style)
    {
        RibbonPoint point = points[i];
        Vector3 along = points[Math.Min(i + 1, points.Length - 1)].Position - points[Math.Max(i - 1, 0)].Position;
        var side = Vector3.Cross(along, eye - point.Position);
        float length = side.Length();
        side = length < 1e-9f ? Vector3.Zero : side * (point.Width / 2 / length);
        uint colour = point.Colour.Packed;
        return (
            new BrushVertex(point.Position - side, new Vector2(0, -1), 1, colour, style),
            new BrushVertex(point.Position + side, new Vector2(0, 1), 1, colour, style)
        );
    }
}
