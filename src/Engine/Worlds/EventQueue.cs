namespace Engine.Worlds;

/// <summary>
/// The events of one kind, in the order they were raised. Kept in pages that never move, so that the ref from
/// <see cref="New"/> stays good while filling it raises further events.
/// </summary>
public sealed class EventQueue<T> : IEventStore
    where T : struct
{
    private const int PageBits = 5;
    private const int PageSize = 1 << PageBits;

    private T[][] _pages = [new T[PageSize]];
    private int _head;
    private int _end;
    private int _loops;

    internal EventQueue() { }

    public int Count => _end - _head;

    /// <summary>Raises an event; the caller fills it in.</summary>
    public ref T New()
    {
        if (_end == _pages.Length * PageSize)
            _pages = [.. _pages, new T[PageSize]];
        ref T raised = ref At(_end++);
        raised = default;
        return ref raised;
    }

    /// <summary>
    /// Visits the events that are waiting now and removes each as its turn comes.
    /// What is raised during the pass waits for the next one.
    /// </summary>
    public Pass Take() => new(this);

    public void Clear()
    {
        _head = _end;
        MoveToFront();
    }

    private ref T At(int index) => ref _pages[index >> PageBits][index & (PageSize - 1)];

    private void MoveToFront()
    {
        if (_loops > 0 || _head == 0)
            return;
        int count = Count;
        for (int index = 0; index < count; index++)
            At(index) = At(_head + index);
        for (int index = count; index < _end; index++)
            At(index) = default; // lets go of what the events referred to
        (_head, _end) = (0, count);
    }

    public ref struct Pass
    {
        private readonly EventQueue<T> _queue;
        private int _end;
        private int _current;

        internal Pass(EventQueue<T> queue) => _queue = queue;

        public readonly ref T Current => ref _queue.At(_current);

        public Pass GetEnumerator()
        {
            _end = _queue._end;
            _queue._loops++;
            return this;
        }

        public bool MoveNext()
        {
            _current = _queue._head; // a pass within this one may have taken some
            if (_current >= _end)
                return false;
            _queue._head++;
            return true;
        }

        public readonly void Dispose()
        {
            _queue._loops--;
            _queue.MoveToFront();
        }
    }
}
