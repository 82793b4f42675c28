/*
 * Remembers one handler per listener object, next to a combined delegate that Invoke passes to
 * Faults.CallEach. Each change touches both, so that the delegate holds just the handlers that the
 * dictionary knows.
 */
using Engine.Diagnostics;

namespace Toolkit.Events;

/// <summary>Like <see cref="EventContainer{T}"/>, but it holds its listeners fast until they are removed.</summary>
public sealed class LiteCodeEventContainer<T> : IEventContainer
{
    private readonly Dictionary<object, Action<T>> _listeners = new(16, ReferenceEqualityComparer.Instance);
    private Action<T>? _eventHandlers;

    public void AddListener(object listener, Action<T> handler)
    {
        // The indexer below would replace only the dictionary entry, and the old handler would
        // stay in the combined delegate.
        RemoveListener(listener);
        _listeners[listener] = handler;
        _eventHandlers += handler;
    }

    public void RemoveListener(object listener)
    {
        if (_listeners.Remove(listener, out Action<T>? handler))
            _eventHandlers -= handler;
    }

    public void Invoke(T value) => Faults.CallEach(_eventHandlers, value);

    public void CleanupAll()
    {
        _eventHandlers = null;
        _listeners.Clear();
    }
}
