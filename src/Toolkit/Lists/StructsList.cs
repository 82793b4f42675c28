using System.Runtime.CompilerServices;

namespace Toolkit.Lists;

/// <summary>
/// Records side by side in one array, without gaps: the last one moves into the hole that a removal leaves.
/// While the list is locked removals wait, so that a pass can walk it by place:
/// <c>Lock</c>, then 0 up to <c>Count</c> asked anew each time, then <c>Unlock</c> in a <c>finally</c>.
/// </summary>
public sealed class StructsList<T> : IStructsList<T>
    where T : struct
{
    private readonly Stack<(int Id, int Gen)> _waitingRemovals = new(32);
    private T[] _items;

    // By id: how often it was given out, and its record's place + 1 (0 when it is free).
    private int[] _generations;
    private int[] _places;

    // By place: the id of the record there.
    private int[] _ids;
    private int[] _freeIds;
    private int _freeCount;
    private int _locks;

    public StructsList(int size = 8)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(size, 1);
        _items = new T[size];
        _generations = new int[size];
        _places = new int[size];
        _ids = new int[size];
        _freeIds = new int[size];
    }

    public int Count { get; private set; }
    public int Size => _items.Length;
    public bool IsLocked => _locks > 0;

    public PackedDataID Add(T item)
    {
        int place = Count++;
        if (Count > Size)
            Grow();
        int id = _freeCount > 0 ? _freeIds[--_freeCount] : place;
        _items[place] = item;
        _places[id] = place + 1;
        _ids[place] = id;
        return new PackedDataID(this, id, ++_generations[id]);
    }

    public bool Has(int id, int gen) => (uint)id < (uint)_places.Length && _places[id] > 0 && _generations[id] == gen;

    public int GetRawIndex(int id, int gen) => Has(id, gen) ? _places[id] - 1 : -1;

    /// <summary>The record itself, to be read and changed in place; good until the next <see cref="Add"/>.</summary>
    public ref T GetRaw(int index) => ref _items[index];

    public void Remove(int id, int gen)
    {
        if (!Has(id, gen))
            return;
        if (IsLocked)
        {
            _waitingRemovals.Push((id, gen));
            return;
        }
        int hole = _places[id] - 1;
        _places[id] = 0;
        _freeIds[_freeCount++] = id;
        Count--;
        if (hole < Count)
        {
            _items[hole] = _items[Count];
            _ids[hole] = _ids[Count];
            _places[_ids[hole]] = hole + 1;
        }
        if (RuntimeHelpers.IsReferenceOrContainsReferences<T>())
            _items[Count] = default;
    }

    public void RemoveRaw(int index) => Remove(_ids[index], _generations[_ids[index]]);

    /// <summary>Holds removals back. One lock at a time.</summary>
    public void Lock() => _locks++;

    public void Unlock()
    {
        _locks = Math.Max(_locks - 1, 0);
        if (_locks > 0)
            throw new InvalidOperationException("Not balanced locks and unlocks");
        Release();
    }

    /// <summary>Ends every lock, also those that a broken pass has left behind.</summary>
    internal void Release()
    {
        _locks = 0;
        while (_waitingRemovals.TryPop(out (int Id, int Gen) removal))
            Remove(removal.Id, removal.Gen);
    }

    /// <summary>Empties the list. Handles given before stay dead, whatever comes after.</summary>
    public void Clear()
    {
        if (RuntimeHelpers.IsReferenceOrContainsReferences<T>())
            Array.Clear(_items, 0, Count);
        Count = 0;
        _freeCount = 0;
        Array.Clear(_places);
    }

    /// <summary>Locks the list for the length of a loop over what it holds now.</summary>
    public Enumerator GetEnumerator() => new(this);

    private void Grow()
    {
        int size = Size * 2;
        Array.Resize(ref _items, size);
        Array.Resize(ref _generations, size);
        Array.Resize(ref _places, size);
        Array.Resize(ref _ids, size);
        Array.Resize(ref _freeIds, size);
    }

    public struct Enumerator : IDisposable
    {
        private readonly StructsList<T> _list;
        private readonly int _count;
        private int _index = -1;

        internal Enumerator(StructsList<T> list)
        {
            (_list, _count) = (list, list.Count);
            list.Lock();
        }

        public readonly ref T Current => ref _list.GetRaw(_index);

        public bool MoveNext() => ++_index < _count;

        public readonly void Dispose() => _list.Unlock();
    }
}
