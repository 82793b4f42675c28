/*
 * Builds loot entities from spawn events and works out where a container's loot may land. Both
 * Create methods first make an entity with a view, then add either what makes it collectable or
 * what makes it breakable. They return false if the view can't be made, and the entity must not be
 * used then. The value of a plain item is left for the caller to add, while a container gets its
 * own here.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Loot;

/// <summary>Makes entities of loot, whatever its kind.</summary>
public sealed class CollectableFactory(
    World world,
    WorldObjectAspect objects,
    CollectableAspect collectables,
    StatsAspect stats,
    LevelBoundsService levelBounds
)
{
    /// <summary>Unless the view has a body of its own.</summary>
    private const float DEFAULT_SIZE = 2.5f;

    private readonly Pool<DropAreaOverride> _dropAreas = world.Pool<DropAreaOverride>();

    /// <summary>Something to pick up.</summary>
    public bool TryCreateItem<T>(in SpawnCollectableEvent<T> spawn, out int entity)
        where T : struct
    {
        if (!TryCreateView(spawn, out entity))
            return false;
        // Setup comes first: it adds Static, which the throw then has to remove.
        collectables.SetupCollectableEntity(entity, SizeOf(entity), spawn.pickUpAnimation, spawn.pickUpOnlyByBody);
        if (spawn.animFlyToPos is { } goal)
            collectables.AddSpawnAnimation(entity, goal);
        return true;
    }

    /// <summary>Something to break, with the thing inside.</summary>
    public bool TryCreateContainer<T>(in SpawnCollectableEvent<T> spawn, out int entity)
        where T : struct
    {
        if (!TryCreateView(spawn, out entity))
            return false;
        // One hit point is enough to make it breakable, and DropOnDeadTag marks it to drop its
        // loot on death. It gets no CollectableItem, so it can't be picked up, and animFlyToPos is
        // not used: it appears at rest.
        stats.Curr.GetOrAdd(entity).hp = 1;
        collectables.Collider.GetOrAdd(entity).Init(PhysicsLayer.BoxWithBonus, new Vector2(SizeOf(entity)));
        collectables.AddContainerTo(entity, spawn.data);
        collectables.DropOnDeadTag.GetOrAdd(entity);
        return true;
    }

    /// <summary>Where the loot of a container lands: on the ground, also if somebody was felled in mid-jump.</summary>
    public PointsGenerator.SpawnArgs DropAreaOf(int container)
    {
        TRS place = objects.TRS.Get(container);
        place.pos.Y = 0;
        var args = new PointsGenerator.SpawnArgs { center = place.pos, bounds = levelBounds.SpawnBounds };
        // The range stays default here, which CollectableDataExtentions.Spawn replaces with the
        // usual spread of the kind.
        if (!_dropAreas.Has(container))
            return args;
        DropAreaOverride area = _dropAreas.Get(container);
        if (area.pattern.type == SpawnPattern.Cone)
        {
            // The cone's two arguments are a direction on the ground, x and z, seen from the
            // container. With a quarter turn about Y, (0, 1) becomes (1, 0). Only the local copy
            // is changed, or the stored cone would turn further with each call.
            var ahead = Vector3.Transform(new Vector3(area.pattern.arg1, 0, area.pattern.arg2), place.rot);
            (area.pattern.arg1, area.pattern.arg2) = (ahead.X, ahead.Z);
        }
        return args with
        {
            center = place.pos + new Vector3(area.posOffset, 0),
            minMaxRange = area.minMaxRange,
            pattern = area.pattern,
        };
    }

    private bool TryCreateView<T>(in SpawnCollectableEvent<T> spawn, out int entity)
        where T : struct
    {
        entity = world.Create();
        return objects.CreateView(entity, spawn.prefab, spawn.spawnPos, Quaternion.Identity) is not null;
    }

    private float SizeOf(int entity) => stats.GetBaseBodyRadius(entity, DEFAULT_SIZE);
}
