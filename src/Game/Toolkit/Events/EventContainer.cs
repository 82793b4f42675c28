using Engine.Diagnostics;

namespace Game.Toolkit.Events;

/// <summary>
/// Listeners of one event type, called in the order they came. Each has one handler: whoever subscribes again replaces
/// the old one and moves to the end. Listeners that are gone are dropped before each event.
/// </summary>
public sealed class EventContainer<T> : IEventContainer
{
    private readonly List<ListenerWeakReference<T>> _listeners = new(32);

    // Combined handlers never change once made, so an event under way is not disturbed by who comes and goes.
    private Action<T>? _eventHandlers;

    public void AddListener(object listener, Action<T> handler)
    {
        RemoveListener(listener);
        _eventHandlers += handler;
        _listeners.Add(new ListenerWeakReference<T>(new WeakReference<object>(listener), handler));
    }

    public void RemoveListener(object listener)
    {
        if (IndexOf(listener) is >= 0 and var index)
            RemoveAt(index);
    }

    public bool HasListener(object listener) => IndexOf(listener) >= 0;

    public void CleanDeadReferences()
    {
        for (int i = _listeners.Count - 1; i >= 0; i--)
            if (_listeners[i].IsDead)
                RemoveAt(i);
    }

    public void Invoke(T value)
    {
        CleanDeadReferences();
        Faults.CallEach(_eventHandlers, value);
    }

    public void CleanupAll()
    {
        _eventHandlers = null;
        _listeners.Clear();
    }

    private int IndexOf(object listener)
    {
        for (int i = 0; i < _listeners.Count; i++)
            if (_listeners[i].IsOf(listener))
                return i;
        return -1;
    }

    private void RemoveAt(int index)
    {
        _eventHandlers -= _listeners[index].eventHandler;
        _listeners.RemoveAt(index);
    }
}
