/*
 * Turns spawn events into entities with a view, an owner, extra components and loot. Events for
 * several of a kind are handled before those for one, and both kinds work out a world position and
 * rotation before they meet in SpawnEntity. An event without a prefab, or a group with too few
 * positions, is logged and dropped while the rest go on.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Rooms;

/// <summary>Brings things into the battle whose places were chosen beforehand: chests, pets.</summary>
public sealed class SpawnBakedEntitiesSystem(
    World world,
    EventBus events,
    WorldObjectAspect objects,
    CollectableAspect collectables,
    StatsAspect stats
) : ISystem
{
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();

    public void Run()
    {
        foreach (ref SpawnBakedEntitiesEvent baked in events.Take<SpawnBakedEntitiesEvent>())
            SpawnAll(baked);
        foreach (ref SpawnBakedEntityEvent baked in events.Take<SpawnBakedEntityEvent>())
        {
            if (baked.prefab is not { } prefab)
            {
                Log.Error("SpawnBakedEntityEvent - prefab is null");
                continue;
            }
            (Vector3 pos, Quaternion rot) = (baked.position, OrNone(baked.rotation));
            // The right side is worked out before either variable is assigned, so the position and
            // the rotation both count from the values the event brought.
            if (baked.parentTRS is { } parent)
                (pos, rot) = (parent.TransformPoint(pos), parent.rot * rot);
            SpawnEntity(prefab, pos, rot, baked.writeResultToEntity, baked.ownerEntity, baked.overrideProvider, baked.dropData);
        }
    }

    private void SpawnAll(in SpawnBakedEntitiesEvent baked)
    {
        if (baked.prefab is not { } prefab)
        {
            Log.Error("SpawnBakedEntitiesEvent - prefab is null");
            return;
        }
        // Comparing a missing length gives false, so absent positions are refused as well, even
        // for an amount of 0. With 3 positions for 5 things none is spawned, rather than the first
        // three.
        if (!(baked.positions?.Length >= baked.amount))
        {
            Log.Error($"{baked.amount} of {prefab.transform.Object.Name} can't be placed: not all have a position.");
            return;
        }
        for (int i = 0; i < baked.amount; i++)
            SpawnEntity(
                prefab,
                baked.parentTRS.TransformPoint(baked.positions[i]),
                baked.parentTRS.rot * OrNone(At(baked.rotations, i)),
                baked.writeResultToEntity,
                baked.ownerEntity,
                At(baked.overrideProviders, i),
                At(baked.dropData, i)
            );
    }

    private void SpawnEntity(
        IEntityView prefab,
        Vector3 pos,
        Quaternion rot,
        Entity? asking,
        Entity? owner,
        EntityComponentsProvider? added,
        UnitDropData? drop
    )
    {
        int entity = world.Create();
        if (objects.CreateView(entity, prefab, pos, rot) is null)
            return;
        // Whoever asked may be gone by now; the thing is spawned all the same and just isn't
        // listed. The list is created with the first entry.
        if (asking is { } packed && world.TryUnpack(packed, out int listing))
            _results.GetOrAdd(listing).Add(world.Pack(entity));
        if (owner is { } owning)
            _owners.GetOrAdd(entity).value = owning;
        // Comes after the view and the owner, so that what the provider adds or raises finds an
        // entity that already has both.
        added?.AddCompsAndEvents(world, events, entity);
        if (drop is not null)
            collectables.AddContainerTo(entity, new SpecialDrop { value = drop });
        // Has to stay behind the provider, which may be what brings the base stats. Things without
        // any, such as a plain chest, are passed over.
        if (stats.Base.Has(entity))
            stats.ApplyTo(entity);
    }

    /// <summary>
    /// A missing or shorter array yields the default: with 2 rotations, index 2 gives a quaternion
    /// of zeros, which OrNone then turns into no rotation.
    /// </summary>
    private static T? At<T>(T[]? list, int index) => index < list?.Length ? list[index] : default;

    /// <summary>
    /// An unset quaternion is all zeros and describes no rotation at all; multiplied with the
    /// parent's it would wipe that out too.
    /// </summary>
    private static Quaternion OrNone(Quaternion turn) => turn == default ? Quaternion.Identity : turn;
}
