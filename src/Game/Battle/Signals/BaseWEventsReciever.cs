/*
 * Passes the world events that listening entities received in this frame to OnEvent, one by one
 * and in list order, then calls OnRun for the subclass's own work. Init has to come before Run,
 * since it builds the filter, which OnInit can narrow.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;

namespace Game.Battle.Signals;

/// <summary>Answers the world events that entities with a <typeparamref name="T"/> hear.</summary>
public abstract class BaseWEventsReciever<T>(World world, EventBus events) : ISystem
    where T : struct
{
    private readonly Pool<WEventsListener> _poolListener = world.Pool<WEventsListener>();
    private Filter _filterListeners = null!;

    protected World World { get; } = world;
    protected EventBus Events { get; } = events;
    protected Pool<T> Components { get; } = world.Pool<T>();

    public virtual void Init() =>
        _filterListeners = OnInit(
                World.Filter<T>().With<WEventsListener>().With<WEventsListenerChangedTag>().Without<DestroyTag>()
            )
            .Build();

    public virtual void Run()
    {
        foreach (int entity in _filterListeners)
            // An answer may take the listener off.
            for (int i = 0; _poolListener.Has(entity) && i < _poolListener.Get(entity).recievedEventsInFrame?.Count; i++)
                OnEvent(entity, _poolListener.Get(entity).recievedEventsInFrame![i]);
        // After the events, so what an answer starts can already be worked on in the same run.
        OnRun();
    }

    /// <summary>May ask more of those who answer.</summary>
    protected virtual FilterBuilder OnInit(FilterBuilder listeners) => listeners;

    protected virtual void OnRun() { }

    protected abstract void OnEvent(int entity, in WEvent heard);

    /// <summary>
    /// Disposed of while still in the pool, as the entry is gone after Remove. A second call does
    /// nothing.
    /// </summary>
    protected void RemoveListener(int entity)
    {
        if (!_poolListener.Has(entity))
            return;
        _poolListener.Get(entity).Dispose();
        _poolListener.Remove(entity);
    }
}
