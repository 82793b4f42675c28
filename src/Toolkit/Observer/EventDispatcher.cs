/*
 * Keeps a plain list of listeners that get every event, and further lists keyed by event type.
 * DispatchEvent calls the plain list first, then the list whose key equals the event's Type, each
 * in the order of adding. Keys are compared by Equals, so boxed enum values match when enum type
 * and value both agree.
 */
namespace Toolkit.Observer;

public delegate void EventCallback(BaseEvent e);

public class BaseEvent(object type, object? target)
{
    public object Type { get; } = type;
    public object? Target { get; } = target;
}

public sealed class StreamEvent(object type, object? data) : BaseEvent(type, null)
{
    public object? Data { get; } = data;
}

/// <summary>
/// Hands events to those who listen for their type, after those who hear everything.
/// A listener must not add or remove listeners of the list that is being called.
/// </summary>
public sealed class EventDispatcher
{
    private readonly Dictionary<object, List<EventCallback>> _listeners = [];
    private readonly List<EventCallback> _globalListeners = [];

    public void AddGlobalListener(EventCallback callback) => _globalListeners.Add(callback);

    public void RemoveGlobalListener(EventCallback callback) => _globalListeners.Remove(callback);

    public void AddEventListener(object eventType, EventCallback callback)
    {
        if (!_listeners.TryGetValue(eventType, out List<EventCallback>? callbacks))
            _listeners.Add(eventType, callbacks = []);
        // Duplicates are not filtered: a callback added twice is called twice, and each removal
        // takes out one entry.
        callbacks.Add(callback);
    }

    public void RemoveEventListener(object eventType, EventCallback callback)
    {
        if (!_listeners.TryGetValue(eventType, out List<EventCallback>? callbacks))
            return;
        callbacks.Remove(callback);
        // An emptied list is dropped so that HasEventListener can judge by the key alone.
        if (callbacks.Count == 0)
            _listeners.Remove(eventType);
    }

    public bool HasEventListener(object eventType) => _listeners.ContainsKey(eventType);

    public void DispatchEvent(BaseEvent? e)
    {
        foreach (EventCallback callback in _globalListeners)
            callback(e!);
        // A null event has no type to look up, so it ends with the global listeners.
        if (e is null || !_listeners.TryGetValue(e.Type, out List<EventCallback>? callbacks))
            return;
        foreach (EventCallback callback in callbacks)
            callback(e);
    }
}
