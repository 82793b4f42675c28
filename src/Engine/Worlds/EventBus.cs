namespace Engine.Worlds;

/// <summary>
/// What systems and the outside tell each other. Many-instance events queue up until a system takes them;
/// of a single event there is at most one, however often it is raised. All wait while no system runs.
/// </summary>
public sealed class EventBus
{
    private readonly Dictionary<Type, IEventStore> _queues = [];
    private readonly Dictionary<Type, IEventStore> _singles = [];

    /// <summary>The queue of one kind, for systems that keep it at hand.</summary>
    public EventQueue<T> Queue<T>()
        where T : struct
    {
        if (!_queues.TryGetValue(typeof(T), out IEventStore? queue))
            _queues.Add(typeof(T), queue = new EventQueue<T>());
        return (EventQueue<T>)queue;
    }

    public ref T New<T>()
        where T : struct => ref Queue<T>().New();

    public bool Has<T>()
        where T : struct => Queue<T>().Count > 0;

    /// <inheritdoc cref="EventQueue{T}.Take"/>
    public EventQueue<T>.Pass Take<T>()
        where T : struct => Queue<T>().Take();

    /// <summary>The single event of one kind, for systems that keep it at hand.</summary>
    public SingleEvent<T> Single<T>()
        where T : struct
    {
        if (!_singles.TryGetValue(typeof(T), out IEventStore? single))
            _singles.Add(typeof(T), single = new SingleEvent<T>());
        return (SingleEvent<T>)single;
    }

    /// <summary>Drops every waiting event of every kind.</summary>
    public void ClearAll()
    {
        foreach (IEventStore queue in _queues.Values)
            queue.Clear();
        foreach (IEventStore single in _singles.Values)
            single.Clear();
    }
}

internal interface IEventStore
{
    void Clear();
}
