using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// A wall on the ground: a closed outline is solid, an inverse one keeps agents inside, an open line stops them from both sides.
/// Doors switch by <see cref="IsActive"/>. Outlines may move at any time; the crowd reads them afresh each step.
/// </summary>
public sealed class Outline
{
    private Vector2[] _points = [];

    /// <param name="points">The corners, in either direction.</param>
    /// <param name="isClosed">Whether the last corner joins the first.</param>
    /// <param name="isInverse">Whether a closed outline keeps agents inside instead of out.</param>
    public Outline(ReadOnlySpan<Vector2> points, bool isClosed = true, bool isInverse = false)
    {
        IsClosed = isClosed;
        IsInverse = isInverse;
        SetPoints(points);
    }

    public bool IsClosed { get; }

    public bool IsInverse { get; }

    public bool IsActive { get; set; } = true;

    /// <summary>The layers it stands on, as bits; all of them unless said otherwise.</summary>
    public int Occupation { get; set; } = int.MaxValue;

    public float Baseline { get; set; }

    /// <summary>How far it reaches up from <see cref="Baseline"/>. At 0 it stops agents at any height.</summary>
    public float Height { get; set; }

    /// <summary>The corners, turned so that the free side lies to the right on the way from each to the next.</summary>
    public ReadOnlySpan<Vector2> Points => _points;

    public FlatBox Bounds { get; private set; }

    internal bool IsSolid => IsClosed && !IsInverse;

    internal int EdgeCount => IsClosed ? _points.Length : _points.Length - 1;

    public static Outline FromBox(in FlatBox box, bool isInverse = false) =>
        new([box.Min, new Vector2(box.Max.X, box.Min.Y), box.Max, new Vector2(box.Min.X, box.Max.Y)], true, isInverse);

    public void SetPoints(ReadOnlySpan<Vector2> points)
    {
        if (points.Length < 2)
            throw new ArgumentException("An outline needs two points at least.", nameof(points));
        if (IsClosed && points[0] == points[^1])
            points = points[..^1];
        if (_points.Length != points.Length)
            _points = new Vector2[points.Length];
        points.CopyTo(_points);

        (Vector2 min, Vector2 max, float area) = (_points[0], _points[0], 0);
        Vector2 previous = _points[^1];
        foreach (Vector2 point in _points)
        {
            if (!float.IsFinite(point.X) || !float.IsFinite(point.Y))
                throw new ArgumentException($"An outline can't pass through {point}.", nameof(points));
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            area += Segments.Cross(previous, point);
            previous = point;
        }
        Bounds = new FlatBox(min, max);
        if (IsClosed && area < 0 != IsInverse)
            _points.AsSpan().Reverse();
    }

    /// <summary>
    /// Where a ray meets the nearest edge, in lengths of <paramref name="direction"/>;
    /// the largest float when it meets none.
    /// </summary>
    public bool Raycast(Vector2 origin, Vector2 direction, out float distance)
    {
        distance = float.MaxValue;
        for (int edge = 0; edge < EdgeCount; edge++)
        {
            (Vector2 from, Vector2 to) = GetEdge(edge);
            if (Segments.Raycast(origin, direction, from, to, out float met))
                distance = MathF.Min(distance, met);
        }
        return distance < float.MaxValue;
    }

    /// <summary>Whether the point lies within a closed outline.</summary>
    public bool Encloses(Vector2 point)
    {
        bool inside = false;
        for (int edge = 0; IsClosed && edge < EdgeCount; edge++)
        {
            (Vector2 from, Vector2 to) = GetEdge(edge);
            if (from.Y > point.Y != to.Y > point.Y)
            {
                float crossing = from.X + (point.Y - from.Y) / (to.Y - from.Y) * (to.X - from.X);
                inside ^= point.X < crossing;
            }
        }
        return inside;
    }

    internal (Vector2 From, Vector2 To) GetEdge(int edge) => (_points[edge], _points[(edge + 1) % _points.Length]);
}
