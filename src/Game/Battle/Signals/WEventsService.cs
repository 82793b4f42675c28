/*
 * Keeps two mirrored maps, from event id to listeners and from entity to ids, so that delivery can
 * look up by event and removal by entity. AddListener and RemoveListener change both together; a
 * pair found in one must be in the other. The sets are borrowed from a pool when a key first
 * appears and handed back once empty, or all at once on Dispose.
 */
using Engine.Worlds;
using Orix.ClassicPool;

namespace Game.Battle.Signals;

/// <summary>Who listens for which world event.</summary>
public sealed class WEventsService(World world) : IDisposable
{
    private readonly Dictionary<ulong, HashSet<Entity>> _eventToEntities = [];
    private readonly Dictionary<Entity, HashSet<ulong>> _entityToEvents = [];
    private readonly List<Entity> _entitiesBuffer = [];
    private readonly List<ulong> _eventsBuffer = [];

    public void AddListener(Entity entity, ulong id)
    {
        // The entity's own set decides: if it already holds the id, the other map does too and is
        // left alone. Dead entities are refused.
        if (!IsDead(entity) && SetOf(_entityToEvents, entity).Add(id))
            SetOf(_eventToEntities, id).Add(entity);
    }

    /// <summary>
    /// Hands out the live set, or null when nobody listens. Adding or removing listeners of this id
    /// while walking it would break the enumeration.
    /// </summary>
    public HashSet<Entity>? GetListeners(ulong id) => _eventToEntities.GetValueOrDefault(id);

    public bool IsDead(Entity entity) => !world.IsAlive(entity);

    public void RemoveListener(Entity entity, ulong id)
    {
        Remove(_entityToEvents, entity, id);
        Remove(_eventToEntities, id, entity);
    }

    public void RemoveListener(Entity entity)
    {
        if (!_entityToEvents.TryGetValue(entity, out HashSet<ulong>? ids))
            return;
        // Works on a copy, since each removal below changes the entity's set and the last one
        // returns it to the pool.
        _eventsBuffer.Clear();
        _eventsBuffer.AddRange(ids);
        foreach (ulong id in _eventsBuffer)
            RemoveListener(entity, id);
    }

    public void CleanupInvalidListeners()
    {
        _entitiesBuffer.Clear();
        foreach (Entity entity in _entityToEvents.Keys)
            if (IsDead(entity))
                _entitiesBuffer.Add(entity);
        // Collected first because RemoveListener takes keys out of the map that the loop above
        // walks.
        foreach (Entity entity in _entitiesBuffer)
            RemoveListener(entity);
    }

    public void Dispose()
    {
        foreach (HashSet<Entity> entities in _eventToEntities.Values)
            GiveBack(entities);
        foreach (HashSet<ulong> ids in _entityToEvents.Values)
            GiveBack(ids);
        _eventToEntities.Clear();
        _entityToEvents.Clear();
    }

    private static HashSet<TValue> SetOf<TKey, TValue>(Dictionary<TKey, HashSet<TValue>> sets, TKey key)
        where TKey : notnull
    {
        if (!sets.TryGetValue(key, out HashSet<TValue>? set))
            sets[key] = set = ClassicPool<HashSet<TValue>>.Instance.GetItem();
        return set;
    }

    private static void Remove<TKey, TValue>(Dictionary<TKey, HashSet<TValue>> sets, TKey key, TValue value)
        where TKey : notnull
    {
        // A set that still has members stays; an emptied one loses its key, so a key present means
        // at least one member.
        if (!sets.TryGetValue(key, out HashSet<TValue>? set) || !set.Remove(value) || set.Count > 0)
            return;
        sets.Remove(key);
        GiveBack(set);
    }

    private static void GiveBack<T>(HashSet<T> set)
    {
        // Emptied before it goes back, because SetOf uses a pooled set as it comes.
        set.Clear();
        ClassicPool<HashSet<T>>.Instance.ReturnObject(set);
    }
}
