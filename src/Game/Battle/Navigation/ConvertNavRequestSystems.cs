using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Stats;

namespace Game.Battle.Navigation;

public sealed class ConvertNavObstacleRequestSystem(World world, NavObstacleAspect aspectNavObstacle) : ISystem
{
    private readonly Pool<RegisterNavObstacleRequest> _requests = world.Pool<RegisterNavObstacleRequest>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly Pool<StaticRaycastColliderTag> _standing = world.Pool<StaticRaycastColliderTag>();
    private readonly Filter _entities = world.Filter<RegisterNavObstacleRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            RegisterNavObstacleRequest request = _requests.Get(entity);
            _requests.Remove(entity);
            Convert(entity, request);
        }
    }

    private void Convert(int entity, in RegisterNavObstacleRequest request)
    {
        float height = request.useHeight ? request.height : 0;
        NavOccupationLayer? layer = request.useCustomPhysicsLayer ? request.navLayer : null;
        if (request.localPoints is { } points)
            aspectNavObstacle.ApplyTo(entity, _places.Get(entity), points, height, inverse: false, layer);
        else if (request.bounds is { } bounds)
            aspectNavObstacle.ApplyTo(entity, bounds, height, inverse: false, layer);
        else
            return;

        ref NavObstacle obstacle = ref aspectNavObstacle.Obstacle.Get(entity);
        if (request.useCustomLayers)
        {
            _standing.GetOrAdd(entity);
            ref RaycastCollider collider = ref _colliders.GetOrAdd(entity);
            collider.m_bounds2D = obstacle.GetAABB2DBounds();
            collider.SetLayer(request.raycastsLayer);
        }
        if (request.disableOnCreate)
            obstacle.SetActive(false);
    }
}

public sealed class ConvertNavAgentRequestSystem(World world, UnitPhysicsAspect aspectUnitPhysics) : ISystem
{
    private const float DefaultBodyRadius = 0.5f;

    private readonly Pool<RegisterNavAgentRequest> _requests = world.Pool<RegisterNavAgentRequest>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _entities = world.Filter<RegisterNavAgentRequest>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            RegisterNavAgentRequest request = _requests.Get(entity);
            _requests.Remove(entity);
            if (aspectUnitPhysics.Agent.Has(entity))
                continue;
            float radius = _stats.Has(entity) ? _stats.Get(entity).bodyRadius : DefaultBodyRadius;
            aspectUnitPhysics.ApplyTo(entity, new Vector2(radius), request.occupationLayerAs, request.ignoreLayersAs);
        }
    }
}
