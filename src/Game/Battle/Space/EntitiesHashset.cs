using Engine.Worlds;

namespace Game.Battle.Space;

/// <summary>Remembers who touches something, to tell who has just come.</summary>
public sealed class EntitiesHashset
{
    private readonly HashSet<Entity> _hashset = new(64);
    private readonly HashSet<Entity> _entered = [];
    private readonly List<Entity> _left = [];
    private World? _world;

    /// <summary>Begins anew, in this world.</summary>
    public void Init(World world)
    {
        _world = world;
        Clear();
    }

    /// <summary>For who is done with it: it may lie in a pool for long, and a world is large.</summary>
    public void Forget()
    {
        _world = null;
        Clear();
    }

    public void Clear() => _hashset.Clear();

    public bool Contains(Entity entity) => _hashset.Contains(entity);

    public bool Add(Entity entity) => _hashset.Add(entity);

    public bool Remove(Entity entity) => _hashset.Remove(entity);

    /// <summary>Takes over who touches it now.</summary>
    /// <param name="onEnterEntities">Those who didn't before. Good until the next call.</param>
    public void Refresh(HashSet<int> collisions, out HashSet<Entity> onEnterEntities)
    {
        World world = _world ?? throw new InvalidOperationException("Call Init first.");
        _entered.Clear();
        foreach (int id in collisions)
            if (world.IsAlive(id)) // a query may still know those that went since the last step
                _entered.Add(world.Pack(id));
        _left.Clear();
        foreach (Entity member in _hashset)
            if (!_entered.Remove(member))
                _left.Add(member);
        foreach (Entity member in _left)
            _hashset.Remove(member);
        foreach (Entity newcomer in _entered)
            _hashset.Add(newcomer);
        onEnterEntities = _entered;
    }

    public HashSet<Entity>.Enumerator GetEnumerator() => _hashset.GetEnumerator();
}
