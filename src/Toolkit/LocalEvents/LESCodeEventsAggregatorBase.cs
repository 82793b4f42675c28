using Toolkit.Events;

namespace Toolkit.LocalEvents;

/// <summary>Delivers values of any type to the code that asked for that type.</summary>
public abstract class LESCodeEventsAggregatorBase : LESComposite
{
    private readonly Dictionary<Type, IEventContainer> _listeners = [];

    /// <summary>A listener has one handler a type; another one replaces it.</summary>
    public void AddCodeEventListener<T>(object listener, Action<T> handler)
    {
        if (Find<T>() is not { } container)
            _listeners[typeof(T)] = container = new LiteCodeEventContainer<T>();
        container.AddListener(listener, handler);
    }

    public void RemoveCodeEventListener<T>(object listener) => Find<T>()?.RemoveListener(listener);

    public virtual void Invoke<T>(T value) => Find<T>()?.Invoke(value);

    public void ClearCodeEventSubscribes()
    {
        foreach (IEventContainer container in _listeners.Values)
            container.CleanupAll();
    }

    private LiteCodeEventContainer<T>? Find<T>() =>
        _listeners.TryGetValue(typeof(T), out IEventContainer? found) ? (LiteCodeEventContainer<T>)found : null;
}
