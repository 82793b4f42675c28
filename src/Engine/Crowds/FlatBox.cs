using System.Numerics;

namespace Engine.Crowds;

/// <summary>An axis-aligned box on the ground. The vectors' Y stands for the world's z.</summary>
public readonly record struct FlatBox(Vector2 Min, Vector2 Max)
{
    public Vector2 Center => (Min + Max) * 0.5f;

    public Vector2 HalfSize => (Max - Min) * 0.5f;

    public static FlatBox Around(Vector2 center, Vector2 halfSize) => new(center - halfSize, center + halfSize);

    /// <summary>The point of the box that is nearest to <paramref name="point"/>.</summary>
    public Vector2 Clamp(Vector2 point) => Vector2.Min(Vector2.Max(point, Min), Max);

    /// <summary>Boxes that only touch overlap, too.</summary>
    public bool Overlaps(in FlatBox other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y;

    public bool Contains(in FlatBox other) =>
        other.Min.X >= Min.X && other.Min.Y >= Min.Y && other.Max.X <= Max.X && other.Max.Y <= Max.Y;

    /// <summary>Where, in lengths of <paramref name="direction"/>, a ray enters the box: 0 when it starts inside.</summary>
    public bool Raycast(Vector2 origin, Vector2 direction, out float entry)
    {
        entry = 0;
        float exit = float.PositiveInfinity;
        return Narrow(Min.X - origin.X, Max.X - origin.X, direction.X, ref entry, ref exit)
            && Narrow(Min.Y - origin.Y, Max.Y - origin.Y, direction.Y, ref entry, ref exit);
    }

    /// <summary>The squared distance from the box to the nearest point of a segment.</summary>
    public float DistanceSquaredToSegment(Vector2 from, Vector2 to)
    {
        if (Raycast(from, to - from, out float entry) && entry <= 1)
            return 0;
        // Apart, the shortest way always has an end of the segment or a corner of the box at one side.
        float ends = MathF.Min(Vector2.DistanceSquared(from, Clamp(from)), Vector2.DistanceSquared(to, Clamp(to)));
        float minCorners = MathF.Min(ToSegment(Min), ToSegment(new Vector2(Min.X, Max.Y)));
        float maxCorners = MathF.Min(ToSegment(Max), ToSegment(new Vector2(Max.X, Min.Y)));
        return MathF.Min(ends, MathF.Min(minCorners, maxCorners));

        float ToSegment(Vector2 corner) => Vector2.DistanceSquared(corner, Segments.Nearest(from, to, corner));
    }

    private static bool Narrow(float min, float max, float speed, ref float entry, ref float exit)
    {
        if (speed == 0)
            return min <= 0 && max >= 0;
        float first = min / speed;
        float second = max / speed;
        entry = MathF.Max(entry, MathF.Min(first, second));
        exit = MathF.Min(exit, MathF.Max(first, second));
        return entry <= exit;
    }
}
