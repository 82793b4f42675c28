using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// Finds the velocity closest to the preferred one that all half-planes allow. When they leave none, it finds the one that
/// offends the worst-treated neighbour least; the first planes, the walls, are never given up for that.
/// </summary>
internal sealed class VelocitySolver
{
    private const float Tiny = 1e-5f;

    private readonly HalfPlane[] _relaxed = new HalfPlane[Steering.MaxPlanes];

    public Vector2 Solve(ReadOnlySpan<HalfPlane> planes, int wallCount, float maxSpeed, Vector2 preferred)
    {
        Vector2 velocity = preferred;
        if (velocity.LengthSquared() > maxSpeed * maxSpeed)
            velocity = Vector2.Normalize(velocity) * maxSpeed;
        int failed = Tighten(planes, maxSpeed, preferred, seeksFarthest: false, ref velocity);
        if (failed < planes.Length)
            Relax(planes, wallCount, failed, maxSpeed, ref velocity);
        return velocity;
    }

    /// <summary>Takes the planes in one by one; where one rules the velocity out, the best that is left lies on its line.</summary>
    /// <returns>The index of the plane that left nothing, or the count.</returns>
    private static int Tighten(
        ReadOnlySpan<HalfPlane> planes,
        float maxSpeed,
        Vector2 wish,
        bool seeksFarthest,
        ref Vector2 velocity
    )
    {
        for (int index = 0; index < planes.Length; index++)
        {
            if (
                planes[index].Excess(velocity) > 0
                && !TryOnLine(planes[..index], planes[index], maxSpeed, wish, seeksFarthest, ref velocity)
            )
            {
                return index;
            }
        }
        return planes.Length;
    }

    private static bool TryOnLine(
        ReadOnlySpan<HalfPlane> earlier,
        HalfPlane line,
        float maxSpeed,
        Vector2 wish,
        bool seeksFarthest,
        ref Vector2 velocity
    )
    {
        float middle = -Vector2.Dot(line.Point, line.Direction);
        float reach = middle * middle + maxSpeed * maxSpeed - line.Point.LengthSquared();
        if (reach < 0)
            return false; // too fast for it everywhere on the line
        reach = MathF.Sqrt(reach);
        float low = middle - reach;
        float high = middle + reach;
        foreach (HalfPlane other in earlier)
        {
            float slant = Segments.Cross(line.Direction, other.Direction);
            float offset = Segments.Cross(other.Direction, line.Point - other.Point);
            if (MathF.Abs(slant) <= Tiny)
            {
                if (offset < 0)
                    return false;
                continue;
            }
            float crossing = offset / slant;
            if (slant > 0)
                high = MathF.Min(high, crossing);
            else
                low = MathF.Max(low, crossing);
            if (low > high)
                return false;
        }
        float place = seeksFarthest
            ? (Vector2.Dot(wish, line.Direction) > 0 ? high : low)
            : Math.Clamp(Vector2.Dot(line.Direction, wish - line.Point), low, high);
        velocity = line.Point + line.Direction * place;
        return true;
    }

    private void Relax(ReadOnlySpan<HalfPlane> planes, int wallCount, int failed, float maxSpeed, ref Vector2 velocity)
    {
        float excess = 0;
        for (int index = Math.Max(failed, wallCount); index < planes.Length; index++)
        {
            HalfPlane plane = planes[index];
            if (plane.Excess(velocity) <= excess)
                continue;
            planes[..wallCount].CopyTo(_relaxed);
            int count = wallCount;
            foreach (HalfPlane other in planes[wallCount..index])
            {
                // Where both are offended alike runs a line between the two: stay on the side that is better for the other.
                float slant = Segments.Cross(plane.Direction, other.Direction);
                Vector2 point;
                if (MathF.Abs(slant) > Tiny)
                    point = plane.Point + plane.Direction * (Segments.Cross(other.Direction, plane.Point - other.Point) / slant);
                else if (Vector2.Dot(plane.Direction, other.Direction) > 0)
                    continue;
                else
                    point = (plane.Point + other.Point) * 0.5f;
                _relaxed[count++] = new HalfPlane(point, Vector2.Normalize(other.Direction - plane.Direction));
            }
            Vector2 inward = new(-plane.Direction.Y, plane.Direction.X);
            Vector2 relaxed = inward * maxSpeed;
            if (Tighten(_relaxed.AsSpan(0, count), maxSpeed, inward, seeksFarthest: true, ref relaxed) == count)
                velocity = relaxed;
            excess = plane.Excess(velocity);
        }
    }
}
