namespace Engine.Worlds;

/// <summary>
/// Entities are ids; each component type has a <see cref="Pool{T}"/>, each question a <see cref="Worlds.Filter"/>.
/// Everything may be created, added, removed or destroyed at any time, also inside a foreach over a filter.
/// </summary>
public sealed class World : IDisposable
{
    private readonly Stack<int> _free = new();
    private readonly List<Pool> _pools = [];
    private readonly Dictionary<Type, Pool> _poolOfType = [];
    private readonly Dictionary<string, Filter> _filterOfQuestion = [];
    private int[] _generations = new int[256]; // above 0 alive, else free (its next life is 1 - value)
    private int _used;

    /// <summary>Set once the world is disposed. Every entity and kept reference then reads as dead.</summary>
    public bool IsDestroyed { get; private set; }

    public int AliveCount { get; private set; }

    public int Create()
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        if (!_free.TryPop(out int id))
        {
            id = _used++;
            if (id == _generations.Length)
                Array.Resize(ref _generations, id * 2);
        }
        _generations[id] = 1 - _generations[id];
        AliveCount++;
        return id;
    }

    /// <summary>
    /// Destroys an entity with all its components. Removal hooks already see it as dead,
    /// so that none can hang a new component on it.
    /// </summary>
    public void Destroy(int id)
    {
        RequireAlive(id);
        _generations[id] = -_generations[id];
        AliveCount--;
        for (int index = 0; index < _pools.Count; index++)
            _pools[index].Remove(id);
        _free.Push(id);
    }

    public bool IsAlive(int id) => (uint)id < (uint)_used && _generations[id] > 0;

    public bool IsAlive(Entity entity) => TryUnpack(entity, out _);

    public Entity Pack(int id)
    {
        RequireAlive(id);
        return new Entity(id, _generations[id]);
    }

    public bool TryUnpack(Entity entity, out int id)
    {
        id = entity.Id;
        return entity.Generation > 0 && (uint)id < (uint)_used && _generations[id] == entity.Generation;
    }

    public Pool<T> Pool<T>()
        where T : struct
    {
        if (_poolOfType.TryGetValue(typeof(T), out Pool? known))
            return (Pool<T>)known;
        var pool = new Pool<T>(this, _pools.Count);
        _pools.Add(pool);
        _poolOfType.Add(typeof(T), pool);
        return pool;
    }

    /// <summary>Starts a question for the entities that have a <typeparamref name="T"/>. It can be asked at any time.</summary>
    public FilterBuilder Filter<T>()
        where T : struct => new FilterBuilder(this).With<T>();

    public void Dispose()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        for (int id = 0; id < _used; id++)
        {
            if (IsAlive(id))
                Destroy(id);
        }
    }

    /// <summary>Equal questions share one filter, whatever order they name the components in.</summary>
    internal Filter GetFilter(IEnumerable<Pool> with, IEnumerable<Pool> without)
    {
        Pool[] include = [.. with.Distinct().OrderBy(pool => pool.Index)];
        Pool[] exclude = [.. without.Distinct().OrderBy(pool => pool.Index)];
        string question =
            string.Join(',', include.Select(pool => pool.Index)) + "!" + string.Join(',', exclude.Select(pool => pool.Index));
        if (_filterOfQuestion.TryGetValue(question, out Filter? known))
            return known;

        var filter = new Filter(include, exclude);
        _filterOfQuestion.Add(question, filter);
        foreach (Pool pool in include)
            pool.Watch(filter, wanted: true);
        foreach (Pool pool in exclude)
            pool.Watch(filter, wanted: false);
        for (int id = 0; id < _used; id++)
        {
            if (IsAlive(id))
                filter.JoinIfMatching(id);
        }
        return filter;
    }

    internal void RequireAlive(int id)
    {
        if (!IsAlive(id))
            throw new InvalidOperationException($"Entity {id} is not alive.");
    }
}
