using System.Collections;
using Orix.ClassicPool;

namespace Toolkit.States;

/// <summary>The running routines of one state. Any of them may start, stop or drop others, itself included.</summary>
public sealed class EnumeratorProcessorList
{
    private readonly List<EnumeratorProcessor> _enumerators = [];

    /// <summary>Where the running pass is; removals before it move it back.</summary>
    private int _at;

    public bool IsEmpty => _enumerators.Count == 0;

    public EnumeratorProcessor Add(IEnumerator routine)
    {
        EnumeratorProcessor processor = ClassicPool<EnumeratorProcessor>.Instance.GetItem();
        processor.Create(routine);
        _enumerators.Add(processor);
        Advance(processor);
        return processor;
    }

    public void Execute()
    {
        for (_at = 0; _at < _enumerators.Count; _at++)
            Advance(_enumerators[_at]);
    }

    public void Remove(EnumeratorProcessor? processor)
    {
        int place = processor is null ? -1 : _enumerators.IndexOf(processor);
        if (place < 0)
            return;
        _enumerators.RemoveAt(place);
        if (place <= _at)
            _at--;
        Drop(processor!);
    }

    public void Clear()
    {
        // Whatever starts from here on belongs to the next tick.
        _at = int.MaxValue - 1;
        while (_enumerators.Count > 0)
        {
            EnumeratorProcessor last = _enumerators[^1];
            _enumerators.RemoveAt(_enumerators.Count - 1);
            Drop(last);
        }
    }

    private void Advance(EnumeratorProcessor processor)
    {
        // Dropped ones may be at work elsewhere by now.
        short version = processor.Version;
        if (!processor.Advance() && processor.Version == version)
            Remove(processor);
    }

    private static void Drop(EnumeratorProcessor processor)
    {
        processor.Cleanup();
        ClassicPool<EnumeratorProcessor>.Instance.ReturnObject(processor);
    }
}
