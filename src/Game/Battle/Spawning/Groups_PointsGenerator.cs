/*
 * Scatters points up to arg1 from the cluster's centre, while IsInRange still measures from the
 * centre of the whole pack.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Spawning;

/// <summary>Bunches with a radius of arg1.</summary>
internal sealed class Groups_PointsGenerator(Chance chance) : Cluster_PointsGenerator(chance)
{
    protected override bool TryGeneratePoint(Vector3 center, out Vector3 point)
    {
        point = PickAround(center, 0, MathF.Max(Args.pattern.arg1, 0));
        Fit(ref point, center);
        return IsInRange(point) && IsFree(point);
    }
}
