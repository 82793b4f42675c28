/*
 * Brings colliders from request to searchable index in three stages, which build on each other in
 * the order written here. Requests give an entity its layer and half size, moving colliders then
 * get ground bounds from their TRS, and finally EcsPhysics is rebuilt from those bounds. A query
 * in between still sees the previous build.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;

namespace Game.Battle.Space;

public sealed class ConvertRaycastCollidersSystem(World world) : ISystem
{
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly Pool<CreateRaycastColliderRequest> _requests = world.Pool<CreateRaycastColliderRequest>();
    private readonly Filter _entities = world.Filter<CreateRaycastColliderRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            CreateRaycastColliderRequest request = _requests.Get(entity);
            // Sets layer and size only, not the bounds. An entity that already has a collider
            // keeps it and has both overwritten.
            _colliders.GetOrAdd(entity).Init(request.layer, request.halfSize);
            _requests.Remove(entity);
        }
    }
}

public sealed class SyncRayCollidersSystem(World world) : ISystem
{
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    /// <summary>
    /// Colliders tagged static are left out and keep the bounds they have, even if their TRS
    /// changes.
    /// </summary>
    private readonly Filter _moving = world.Filter<RaycastCollider>().With<TRS>().Without<StaticRaycastColliderTag>().Build();

    public void Run()
    {
        foreach (int entity in _moving)
            _colliders.Get(entity).Recalculate(_places.Get(entity));
    }
}

/// <summary>From here on, all questions of the step are answered by where everyone is now.</summary>
public sealed class BuildPhysicsSystem(World world, EcsPhysics physicsService, LevelBoundsService levelBounds) : ISystem
{
    /// <summary>The outermost walls reach out by half their depth, and would else stop neither shots nor looks.</summary>
    private static readonly Vector2 s_margin = new(1.5f);

    private readonly Filter _colliders = world.Filter<RaycastCollider>().Build();

    public void Run()
    {
        FlatBox bounds = levelBounds.PhysicsBounds.Footprint;
        // EcsPhysics drops a collider that isn't wholly inside, hence the widening: a footprint
        // from -10 to 10 is indexed from -11.5 to 11.5.
        physicsService.Build(_colliders, new FlatBox(bounds.Min - s_margin, bounds.Max + s_margin));
    }
}
