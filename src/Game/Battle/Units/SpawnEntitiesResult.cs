/*
 * Tracks the entities spawned for an owner in a list that is borrowed from a shared pool on the
 * first Add and given back by Dispose. Changes to the list go through the extension methods, which
 * raise isChanged so that a reader knows when to look again. A null list counts as empty
 * throughout.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Orix.ClassicPool;

namespace Game.Battle.Units;

/// <summary>Who was spawned for this entity, such as the units of a room.</summary>
public struct SpawnEntitiesResult : IDisposeableComponent
{
    /// <summary>Whoever reads the list resets it.</summary>
    public bool isChanged;
    public List<Entity>? entities;

    public void Dispose() => SpawnEntitiesResultExtensions.Dispose(ref this);
}

public static class SpawnEntitiesResultExtensions
{
    public static void Add(this ref SpawnEntitiesResult result, Entity entity)
    {
        result.entities ??= ClassicPool<List<Entity>>.Instance.GetItem();
        result.entities.Add(entity);
        result.MarkAsChanged();
    }

    /// <summary>
    /// Or-ing keeps a mark that is still unread when the entity wasn't in the list.
    /// </summary>
    public static void Remove(this ref SpawnEntitiesResult result, Entity entity) =>
        result.isChanged |= result.entities?.Remove(entity) == true;

    public static void RemoveDeadEntities(this ref SpawnEntitiesResult result, World world)
    {
        // Backwards, since RemoveAt shifts only entries that were already checked; without a list
        // it starts at -1 and ends at once.
        for (int i = (result.entities?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (world.TryUnpack(result.entities![i], out _))
                continue;
            result.entities.RemoveAt(i);
            result.MarkAsChanged();
        }
    }

    public static void Clear(this ref SpawnEntitiesResult result)
    {
        if (result.IsEmpty())
            return;
        result.entities!.Clear();
        result.MarkAsChanged();
    }

    public static bool IsEmpty(this in SpawnEntitiesResult result) => result.entities is not { Count: > 0 };

    public static void MarkAsChanged(this ref SpawnEntitiesResult result) => result.isChanged = true;

    public static void ResetIsChangedMarker(this ref SpawnEntitiesResult result) => result.isChanged = false;

    public static void Dispose(ref SpawnEntitiesResult result)
    {
        // Emptied before it goes back, or the next borrower would find these entities in it.
        result.Clear();
        ClassicPool<List<Entity>>.Instance.ReturnObject(result.entities);
        result.entities = null;
        result.MarkAsChanged();
    }
}
