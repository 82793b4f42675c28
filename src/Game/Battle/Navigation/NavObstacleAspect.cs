/*
 * Gives an entity a NavObstacle and the Static component, with the outline drawn from its own
 * points or from a box. Applying it again replaces the outline instead of adding another, because
 * GetOrAdd finds the same component and its Create releases the old outline first.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Space;

namespace Game.Battle.Navigation;

/// <summary>Puts entities that stand still in the crowd's way.</summary>
public sealed class NavObstacleAspect(World world, AgentsAPI agentsAPI)
{
    public Pool<NavObstacle> Obstacle { get; } = world.Pool<NavObstacle>();
    public Pool<Static> Static { get; } = world.Pool<Static>();

    public void ApplyTo(
        int entity,
        in TRS place,
        ReadOnlySpan<Vector3> points,
        float height,
        bool inverse,
        NavOccupationLayer? navLayer = null
    )
    {
        Obstacle.GetOrAdd(entity).Create(agentsAPI, place, points, height, inverse, navLayer);
        Static.GetOrAdd(entity);
    }

    public void ApplyTo(int entity, in Bounds box, float height, bool inverse, NavOccupationLayer? navLayer = null)
    {
        Obstacle.GetOrAdd(entity).Create(agentsAPI, box, height, inverse, navLayer);
        Static.GetOrAdd(entity);
    }
}
