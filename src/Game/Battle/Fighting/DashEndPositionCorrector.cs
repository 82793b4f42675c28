using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Space;
using Game.Battle.Stats;
using Toolkit.Utils;

namespace Game.Battle.Fighting;

/// <summary>Shortens dashes so that the body stops before the arena's edge and whatever stands in the way.</summary>
public sealed class DashEndPositionCorrector(World world, LevelBoundsService levelBounds, EcsPhysics physics)
{
    private const float ShortestDirection = 1e-5f;

    private readonly Pool<RaycastCollider> _poolRaycastCollider = world.Pool<RaycastCollider>();
    private readonly Pool<NavObstacle> _poolNavObstacle = world.Pool<NavObstacle>();
    private readonly Pool<StatsCurr> _poolStatsCurrent = world.Pool<StatsCurr>();

    public void Correct(int myEntity, ref DashToPointPrepair data, Vector3 startPos)
    {
        var start = startPos.ToVector2XZ();
        Vector2 way = data.endPos.ToVector2XZ() - start;
        Vector2 direction = way.Length() > ShortestDirection ? Vector2.Normalize(way) : Vector2.Zero;
        float distance = data.settings.lenth;

        StopAtEdge(start, direction, ref distance);
        foreach (int wall in physics.RaycastAll(PhysicsLayer.ObstacleSimpleRectNoRotate, start, direction, distance))
            if (_poolRaycastCollider.Has(wall))
                StopAt(_poolRaycastCollider.Get(wall).m_bounds2D, start, direction, ref distance);
        foreach (int obstacle in physics.RaycastAll(PhysicsLayer.ObstacleAdvancedShape, start, direction, distance))
            if (_poolNavObstacle.Has(obstacle) && _poolNavObstacle.Get(obstacle).value is { IsActive: true } outline)
                if (outline.Raycast(start, direction, out float met))
                    distance = MathF.Min(distance, met);
        if (_poolStatsCurrent.Has(myEntity))
            distance -= _poolStatsCurrent.Get(myEntity).bodyRadius;

        // Who stands closer to a wall than it is wide stays there, and is not thrown back.
        Vector2 end = start + direction * MathF.Max(distance, 0);
        data.endPos = end.ToVector3XZ(startPos.Y);
    }

    /// <summary>How far the ray goes until it leaves the box it starts in, or enters the one it starts outside of.</summary>
    public static bool IntersectRay(
        in FlatBox box,
        Vector2 origin,
        Vector2 direction,
        float maxDist,
        out float hitDist,
        out bool startPointInBounds
    )
    {
        startPointInBounds = box.Clamp(origin) == origin;
        bool isHit = box.Raycast(origin, direction, out hitDist);
        if (startPointInBounds)
            hitDist = MathF.Min(
                Exit(origin.X, direction.X, box.Min.X, box.Max.X),
                Exit(origin.Y, direction.Y, box.Min.Y, box.Max.Y)
            );
        if (isHit && hitDist <= maxDist)
            return true;
        hitDist = 0;
        return false;
    }

    private void StopAtEdge(Vector2 start, Vector2 direction, ref float distance)
    {
        FlatBox arena = levelBounds.ArenaPhysicsBounds.Footprint;
        bool isMet = IntersectRay(arena, start, direction, distance, out float edge, out bool isInside);
        if (!isMet || !isInside)
            isMet = IntersectRay(levelBounds.PhysicsBounds.Footprint, start, direction, distance, out edge, out isInside);
        if (isMet && isInside)
            distance = MathF.Min(distance, edge);
    }

    private static void StopAt(in FlatBox box, Vector2 start, Vector2 direction, ref float distance)
    {
        if (IntersectRay(box, start, direction, distance, out float met, out _))
            distance = MathF.Min(distance, met);
    }

    private static float Exit(float origin, float speed, float min, float max) =>
        speed == 0 ? float.PositiveInfinity : ((speed > 0 ? max : min) - origin) / speed;
}
