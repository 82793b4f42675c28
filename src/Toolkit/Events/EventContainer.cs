using Engine.Diagnostics;

namespace Toolkit.Events;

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
        if (TryGetWeakRefOfListener(listener, out ListenerWeakReference<T> weakReference, out int index))
            RemoveListener(weakReference, index);
    }

    /// <param name="weakReference">What the listener is remembered by.</param>
    /// <param name="index">Its place among the listeners, for those who know it.</param>
    public void RemoveListener(ListenerWeakReference<T> weakReference, int index = -1)
    {
        if (index < 0)
            index = _listeners.IndexOf(weakReference);
        if (index < 0)
            return;
        _eventHandlers -= weakReference.eventHandler;
        _listeners.RemoveAt(index);
    }

    public bool HasListener(object listener) => TryGetWeakRefOfListener(listener, out _);

    public bool TryGetWeakRefOfListener(object listener, out ListenerWeakReference<T> weakReference) =>
        TryGetWeakRefOfListener(listener, out weakReference, out _);

    /// <summary>Finds the very same object, not an equal one; -1 if it doesn't listen.</summary>
    public bool TryGetWeakRefOfListener(object listener, out ListenerWeakReference<T> weakReference, out int index)
    {
        for (index = 0; index < _listeners.Count; index++)
        {
            weakReference = _listeners[index];
            if (weakReference.IsOf(listener))
                return true;
        }
        (weakReference, index) = (default, -1);
        return false;
    }

    public void CleanDeadReferences()
    {
        for (int i = _listeners.Count - 1; i >= 0; i--)
            if (_listeners[i].IsDead)
                RemoveListener(_listeners[i], i);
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
}
