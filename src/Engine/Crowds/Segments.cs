/*
 * Plain geometry for points, rays and segments on the ground, without any state. Ray distances
 * count in lengths of the given direction, so they are true distances only if its length is 1.
 */
using System.Numerics;

namespace Engine.Crowds;

public static class Segments
{
    private const float Parallel = 1e-6f;

    /// <summary>
    /// Above 0 when b points to the left of a.
    /// </summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 Nearest(Vector2 from, Vector2 to, Vector2 point)
    {
        Vector2 along = to - from;
        float lengthSquared = along.LengthSquared();
        if (lengthSquared == 0)
            return from;
        return from + along * Math.Clamp(Vector2.Dot(point - from, along) / lengthSquared, 0, 1);
    }

    /// <summary>Where a ray meets a segment, in lengths of <paramref name="direction"/>.</summary>
    public static bool Raycast(Vector2 origin, Vector2 direction, Vector2 from, Vector2 to, out float distance)
    {
        Vector2 along = to - from;
        float slant = Cross(direction, along);
        // Parallel lines count as a miss, even if they lie on each other.
        if (MathF.Abs(slant) < Parallel)
        {
            distance = float.MaxValue;
            return false;
        }
        // From the origin along (2, 0), a segment from (4, -1) to (4, 1) gives distance 2 and
        // place 0.5, its middle.
        distance = Cross(from - origin, along) / slant;
        float place = Cross(from - origin, direction) / slant;
        return distance >= 0 && place is >= 0 and <= 1;
    }

    /// <summary>When a point in motion comes within a radius of the origin. Never, if it already is or moves away.</summary>
    public static float TimeToCircle(Vector2 start, Vector2 velocity, float radius)
    {
        float approach = -Vector2.Dot(start, velocity);
        float gap = start.LengthSquared() - radius * radius;
        if (approach <= 0)
            return float.PositiveInfinity;
        // Already within the radius and still approaching gives 0.
        if (gap <= 0)
            return 0;
        float speedSquared = velocity.LengthSquared();
        // The earlier root is the entry: start (5, 0), velocity (-2, 0) and radius 1 give (10 - 2)
        // / 4 = 2. Below 0 it passes by.
        float root = approach * approach - speedSquared * gap;
        return root < 0 ? float.PositiveInfinity : (approach - MathF.Sqrt(root)) / speedSquared;
    }
}
