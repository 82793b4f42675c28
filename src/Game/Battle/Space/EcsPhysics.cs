using System.Numerics;
using Engine.Crowds;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Toolkit.Utils;

namespace Game.Battle.Space;

/// <summary>
/// Finds entities by place, as everything stood when the step's colliders were taken in. Answers come in two buffers
/// that the next question overwrites: whoever runs other code on what was found copies it first.
/// </summary>
public sealed class EcsPhysics(World world, Chance chance)
{
    private readonly SpaceIndex _layers = new(PhysicsLayerEx.SlotCount);
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly HashSet<int> _hashsetBuffer = new(256);
    private readonly List<int> _listBuffer = new(256);

    public record struct RayHit(int entity, Vector3 point);

    /// <summary>Takes all colliders in anew. One that reaches out of the bounds is not found in this step.</summary>
    public void Build(Filter colliders, in FlatBox bounds)
    {
        _layers.Clear();
        foreach (int entity in colliders)
        {
            ref RaycastCollider collider = ref _colliders.Get(entity);
            if (collider.m_layerIndex > 0 && bounds.Contains(collider.m_bounds2D))
                _layers.Add(collider.m_layerIndex - 1, entity, collider.m_bounds2D);
        }
    }

    /// <summary>Nearest first within each layer; the lower layers fill up the count first.</summary>
    public List<int> GetNearestsByDist(PhysicsLayer mask, Vector2 point, float maxDistance, int maxCount, out int foundCount)
    {
        _listBuffer.Clear();
        foundCount = _layers.NearestByCenter((uint)mask, point, maxDistance, maxCount, _listBuffer);
        return _listBuffer;
    }

    /// <summary>The same, measured to the edge of each collider.</summary>
    public List<int> GetNearestsByBox(PhysicsLayer mask, Vector2 point, float maxDistance, int maxCount, out int foundCount)
    {
        _listBuffer.Clear();
        foundCount = _layers.NearestByBox((uint)mask, point, maxDistance, maxCount, _listBuffer);
        return _listBuffer;
    }

    /// <summary>All that a circle touches on its way. The direction has length 1.</summary>
    public HashSet<int> CircleCastLineAll(PhysicsLayer mask, Vector2 from, Vector2 direction, float distance, float radius)
    {
        _hashsetBuffer.Clear();
        _layers.CircleCast((uint)mask, from, from + direction * distance, radius, _hashsetBuffer);
        return _hashsetBuffer;
    }

    public HashSet<int> RaycastAll(PhysicsLayer mask, Vector2 origin, Vector2 direction, float maxDistance)
    {
        _hashsetBuffer.Clear();
        _layers.RaycastAll((uint)mask, origin, direction, maxDistance, _hashsetBuffer);
        return _hashsetBuffer;
    }

    /// <summary>What the ray meets first on the lowest layer where it meets anything.</summary>
    public bool Raycast(PhysicsLayer mask, Vector2 origin, Vector2 direction, float maxDistance, out RayHit hit)
    {
        bool met = _layers.Raycast((uint)mask, origin, direction, maxDistance, out Engine.Crowds.RayHit found);
        hit = met ? new RayHit(found.Id, found.Point.ToVector3XZ()) : default;
        return met;
    }

    public HashSet<int> OverlapCircle(PhysicsLayer mask, Vector3 center, float radius)
    {
        _hashsetBuffer.Clear();
        OverlapCircle(mask, center, radius, _hashsetBuffer);
        return _hashsetBuffer;
    }

    /// <summary>Adds to what the set holds.</summary>
    public void OverlapCircle(PhysicsLayer mask, Vector3 center, float radius, HashSet<int> found) =>
        _layers.OverlapCircle((uint)mask, center.ToVector2XZ(), radius, found);

    public HashSet<int> OverlapBox(PhysicsLayer mask, in FlatBox box)
    {
        _hashsetBuffer.Clear();
        OverlapBox(mask, box, _hashsetBuffer);
        return _hashsetBuffer;
    }

    public void OverlapBox(PhysicsLayer mask, in FlatBox box, HashSet<int> found) => _layers.OverlapBox((uint)mask, box, found);

    public bool HasAnyInBox(PhysicsLayer mask, in FlatBox box) => _layers.AnyInBox((uint)mask, box);

    public List<int> RandomEntitiesOnLayer(int reqCount, PhysicsLayer layer)
    {
        _listBuffer.Clear();
        RandomEntitiesOnLayer(reqCount, layer, _listBuffer);
        return _listBuffer;
    }

    public void RandomEntitiesOnLayer(int reqCount, PhysicsLayer layer, List<int> found)
    {
        int slot = layer.GetLayerIndex();
        if (slot < 0)
            Log.Warning("GetRandomEntities - Layer mask not supported");
        else
            _layers.PickRandom(slot, reqCount, chance, found);
    }

    /// <summary>Whether a body of that size would run into a plain wall on its way.</summary>
    public bool IsCollideWithWall(Vector3 prevPos, Vector3 moveDirection, float moveDistance, Vector3 scale, float bodyRadius) =>
        CircleCastLineAll(
            PhysicsLayer.ObstacleSimpleRectNoRotate,
            prevPos.ToVector2XZ(),
            moveDirection.ToVector2XZ(),
            moveDistance,
            MathF.Max(scale.X, scale.Z) * bodyRadius
        ).Count > 0;
}
