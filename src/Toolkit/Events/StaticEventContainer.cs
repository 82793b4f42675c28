namespace Toolkit.Events;

/// <summary>
/// The running game's listeners of one event type: what <see cref="EventAggregator"/> fills and calls.
/// </summary>
public static class StaticEventContainer<T>
{
    private static EventContainer<T> Listeners => EventAggregator.Container<T>();

    public static void AddListener(object listener, Action<T> handler) => Listeners.AddListener(listener, handler);

    public static void RemoveListener(object listener) => Listeners.RemoveListener(listener);

    /// <inheritdoc cref="EventContainer{T}.RemoveListener(ListenerWeakReference{T}, int)"/>
    public static void RemoveListener(ListenerWeakReference<T> weakReference, int index) =>
        Listeners.RemoveListener(weakReference, index);

    /// <inheritdoc cref="EventContainer{T}.TryGetWeakRefOfListener(object, out ListenerWeakReference{T}, out int)"/>
    public static bool TryGetWeakRefOfListener(object listener, out ListenerWeakReference<T> weakReference, out int index) =>
        Listeners.TryGetWeakRefOfListener(listener, out weakReference, out index);

    public static void CleanDeadReferences() => Listeners.CleanDeadReferences();

    public static void Invoke(T value) => Listeners.Invoke(value);

    public static void CleanupAll() => Listeners.CleanupAll();
}
