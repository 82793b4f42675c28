namespace Engine.Worlds;

/// <summary>
/// The entities that have every included and no excluded component, kept up to date as components change.
/// A foreach visits, in the order they joined, those that matched when it began and still match when their turn comes;
/// entities that join meanwhile are left for the next foreach.
/// </summary>
public sealed class Filter
{
    private const int Hole = -1;
    private const int ToleratedHoles = 8;

    private readonly Pool[] _include;
    private readonly Pool[] _exclude;
    private int[] _ids = new int[64]; // in joining order, with a hole where an entity left
    private int[] _places = []; // entity id -> 1 + its index in _ids, 0 when absent
    private int _end;
    private int _loops;

    internal Filter(Pool[] include, Pool[] exclude) => (_include, _exclude) = (include, exclude);

    public int Count { get; private set; }

    public bool Contains(int id) => (uint)id < (uint)_places.Length && _places[id] != 0;

    public Enumerator GetEnumerator() => new(this);

    /// <summary>The member that joined first, or false when there is none.</summary>
    public bool TryGetFirst(out int id)
    {
        foreach (int member in this)
        {
            id = member;
            return true;
        }
        id = Hole;
        return false;
    }

    internal void JoinIfMatching(int id)
    {
        foreach (Pool pool in _include)
        {
            if (!pool.Has(id))
                return;
        }
        foreach (Pool pool in _exclude)
        {
            if (pool.Has(id))
                return;
        }
        if (id >= _places.Length)
            Array.Resize(ref _places, Math.Max(id + 1, Math.Max(64, _places.Length * 2)));
        if (_end == _ids.Length)
            Array.Resize(ref _ids, _end * 2);
        _ids[_end++] = id;
        _places[id] = _end;
        Count++;
    }

    internal void Leave(int id)
    {
        if (!Contains(id))
            return;
        _ids[_places[id] - 1] = Hole;
        _places[id] = 0;
        Count--;
        CloseHoles();
    }

    /// <summary>
    /// Moves the members together, keeping their order. Waiting until holes outnumber members makes this cheap:
    /// each departure pays for moving one member at most. A running foreach counts on indices that stand still.
    /// </summary>
    private void CloseHoles()
    {
        if (_loops > 0 || _end - Count <= Count + ToleratedHoles)
            return;
        int next = 0;
        for (int index = 0; index < _end; index++)
        {
            int id = _ids[index];
            if (id != Hole)
            {
                _ids[next++] = id;
                _places[id] = next;
            }
        }
        _end = next;
    }

    private void EndLoop()
    {
        _loops--;
        CloseHoles();
    }

    public struct Enumerator : IDisposable
    {
        private readonly Filter _filter;
        private readonly int _end;
        private int _next;

        internal Enumerator(Filter filter)
        {
            _filter = filter;
            _end = filter._end;
            filter._loops++;
        }

        public int Current { get; private set; }

        public bool MoveNext()
        {
            int[] ids = _filter._ids;
            while (_next < _end)
            {
                Current = ids[_next++];
                if (Current != Hole)
                    return true;
            }
            return false;
        }

        public readonly void Dispose() => _filter.EndLoop();
    }
}
