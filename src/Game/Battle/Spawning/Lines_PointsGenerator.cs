/*
 * Places points at even steps along a row through the cluster's centre. WhenClusterBegins sets the
 * number of steps and goes back to the first, and each call of TryGeneratePoint moves on by one,
 * even if the point is refused, so a retry tests the next step of the row.
 */
using System.Numerics;
using Engine.Scenes;
using Game.Battle.Places;

namespace Game.Battle.Spawning;

/// <summary>
/// Rows with a length of arg1: across the way to the centre in a square arena, across a longish one otherwise.
/// With arg4 at 1 they only come from ahead.
/// </summary>
internal sealed class Lines_PointsGenerator(Chance chance) : Cluster_PointsGenerator(chance)
{
    /// <summary>
    /// Compared with a cosine: 4/9 admits centres up to about 64 degrees to either side of
    /// s_forwardDir.
    /// </summary>
    private const float AheadThreshold = 4 / 9f;

    /// <summary>Up the screen.</summary>
    private static readonly Vector3 s_forwardDir = TRSExtentions.BACK;

    private int _pointsOnLine;
    private int _currIndex;

    /// <summary>
    /// At least 1, because TryGeneratePoint divides by it and takes a remainder.
    /// </summary>
    protected override void WhenClusterBegins(int size) => (_pointsOnLine, _currIndex) = (Math.Max(size, 1), 0);

    protected override bool TryFindCenter(int attempts, out Vector3 center)
    {
        // Each round may itself use all the attempts, so 30 attempts can mean up to 900 tries for
        // one centre.
        for (int i = 0; i < attempts; i++)
            if (base.TryFindCenter(attempts, out center) && (Args.pattern.arg4 != 1 || IsAhead(center)))
                return true;
        center = default;
        return false;
    }

    protected override bool TryGeneratePoint(Vector3 center, out Vector3 point)
    {
        float length = MathF.Max(Args.pattern.arg1, 0);
        // With a length of 6 and three points the offsets are -3, -1 and 1.
        float offset = _currIndex * length / _pointsOnLine - length / 2;
        _currIndex = (_currIndex + 1) % _pointsOnLine;
        point = center with { Y = 0 } + GetSideDirection(center) * offset;
        Fit(ref point, center);
        return IsInRange(point) && IsFree(point);
    }

    private Vector3 GetSideDirection(Vector3 center)
    {
        Vector3 size = Args.bounds.Extents;
        if (size.X != size.Z)
            return size.X > size.Z ? Vector3.UnitZ : Vector3.UnitX;
        Vector3 way = Args.center - center;
        // The way to the centre turned by a right angle on the ground. It has no length when both
        // centres coincide, and normalizing it would give NaN, hence UnitX.
        var side = new Vector3(-way.Z, 0, way.X);
        return side.LengthSquared() > 0 ? Vector3.Normalize(side) : Vector3.UnitX;
    }

    private bool IsAhead(Vector3 center)
    {
        Vector3 way = center - Args.center;
        return Vector3.Dot(way, s_forwardDir) >= AheadThreshold * way.Length();
    }
}
