using System.Numerics;
using Engine.Crowds;
using Engine.Scenes;
using Game.Battle.Space;
using Toolkit.Utils;
using static Game.Battle.Spawning.PointsGenerator;

namespace Game.Battle.Spawning;

/// <summary>One pattern: where to try, and which places to refuse.</summary>
internal abstract class Base_PointsGenerator(Chance chance)
{
    private static readonly Vector2 s_freeSpace = new(2);

    /// <summary>Without it, obstacles don't matter.</summary>
    public EcsPhysics? Physics { get; set; }

    protected SpawnArgs Args { get; private set; }

    public virtual void Prepare(in SpawnArgs args) => Args = args;

    /// <summary>A point that finds no place in all its attempts is left out.</summary>
    public virtual int GetPoints(in SpawnArgs args, int attempts, Vector3[] points)
    {
        int placed = 0;
        for (int i = 0; i < args.count; i++)
            if (
                TryPickCenter(args.first + placed, attempts, out Vector3 center)
                && TryGetPoint(center, attempts, out points[placed])
            )
                placed++;
        return placed;
    }

    public bool TryGetPoint(Vector3 center, int attempts, out Vector3 point)
    {
        for (int i = 0; i < attempts; i++)
            if (TryGeneratePoint(center, out point))
                return true;
        point = default;
        return false;
    }

    /// <summary>Where the next point gathers, so many having been placed.</summary>
    protected virtual bool TryPickCenter(int placed, int attempts, out Vector3 center)
    {
        center = Args.center;
        return true;
    }

    protected abstract bool TryGeneratePoint(Vector3 center, out Vector3 point);

    protected Vector3 PickAround(Vector3 center, float minDistance, float maxDistance)
    {
        (float sin, float cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        return center + new Vector3(sin, 0, cos) * Pick(minDistance, maxDistance);
    }

    protected float Pick(float min, float max) => float.Lerp(min, max, chance.NextSingle());

    /// <summary>A point outside goes to the other side of its centre; if that is outside too, to the edge.</summary>
    protected void Fit(ref Vector3 point, Vector3 center)
    {
        if (!Args.bounds.Contains(point))
            point = new Vector3(2 * center.X - point.X, point.Y, 2 * center.Z - point.Z);
        if (!Args.bounds.Contains(point))
            point = Args.bounds.Clamp(point) with { Y = center.Y };
    }

    protected bool IsInRange(Vector3 point) => Args.minMaxRange.InRange(MathfEx.DistanceXZ(Args.center, point));

    protected bool IsFree(Vector3 point) =>
        Physics?.HasAnyInBox(PhysicsLayer.ObstacleAdvancedShape, FlatBox.Around(point.ToVector2XZ(), s_freeSpace)) != true;
}
