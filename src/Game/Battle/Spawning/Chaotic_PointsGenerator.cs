/*
 * Picks a random direction and a distance within minMaxRange; the range is tested again because
 * Fit may have moved the point nearer or farther.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Spawning;

/// <summary>Anywhere around the centre.</summary>
internal sealed class Chaotic_PointsGenerator(Chance chance) : Base_PointsGenerator(chance)
{
    protected override bool TryGeneratePoint(Vector3 center, out Vector3 point)
    {
        point = PickAround(center, Args.minMaxRange.X, Args.minMaxRange.Y);
        Fit(ref point, center);
        return IsInRange(point) && IsFree(point);
    }
}
