/*
 * Carries named world events from whoever calls them to the entities that listen, within one step.
 * Requests on entities become registrations in WEventsService plus a WEventsListener component
 * that holds what was heard. Calls taken from the event bus become world events, which are looked
 * up by id and copied into each live listener's list, with a tag marking the change. The cleanup
 * empties lists and tags again, so it must run after the readers of one step and before the next
 * delivery.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;

namespace Game.Battle.Signals;

/// <summary>Forgets what was heard in the last step, and now and then those who can't hear any more.</summary>
public sealed class CleanupWEventsSystem(World world, WEventsService listeners, GameLoop loop) : ISystem
{
    private const double CLEANUP_INVALID_ENTITIES_DELAY = 10;

    private readonly Pool<WEventsListener> _heard = world.Pool<WEventsListener>();
    private readonly Pool<WEventsListenerChangedTag> _changed = world.Pool<WEventsListenerChangedTag>();
    private readonly Filter _listening = world.Filter<WEventsListener>().Without<DestroyTag>().Build();
    private double _nextCleanupTime;

    public void Run()
    {
        // Only the contents go: the component and its borrowed list stay, ready for the next
        // delivery.
        foreach (int entity in _listening)
        {
            _heard.Get(entity).Clear();
            _changed.Remove(entity);
        }
        // The sweep walks every registered entity, so it is spaced out: one at time 12 sets the
        // next for 22 or later. Dead entities may stay registered in between, which Tell allows
        // for.
        if (loop.Clock.RealNow < _nextCleanupTime)
            return;
        _nextCleanupTime = loop.Clock.RealNow + CLEANUP_INVALID_ENTITIES_DELAY;
        listeners.CleanupInvalidListeners();
    }
}

/// <summary>
/// Handles each request once, by removing it after registering. A null array of events registers
/// nothing, yet its request is removed too.
/// </summary>
public sealed class CreateWEventListenerRequestSystem(World world, WEventsService listeners) : ISystem
{
    private readonly Pool<CreateWEventListenerRequest> _single = world.Pool<CreateWEventListenerRequest>();
    private readonly Pool<CreateWEventsListenerRequest> _several = world.Pool<CreateWEventsListenerRequest>();
    private readonly Pool<WEventsListener> _heard = world.Pool<WEventsListener>();
    private readonly Filter _askSingle = world.Filter<CreateWEventListenerRequest>().Without<DestroyTag>().Build();
    private readonly Filter _askSeveral = world.Filter<CreateWEventsListenerRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _askSingle)
        {
            Register(entity, _single.Get(entity).eventID);
            _single.Remove(entity);
        }
        foreach (int entity in _askSeveral)
        {
            foreach (TextIDProperty id in _several.Get(entity).events ?? [])
                Register(entity, id);
            _several.Remove(entity);
        }
    }

    private void Register(int entity, TextIDProperty id)
    {
        // An invalid name is not registered, but the entity still gets its listener component
        // below.
        if (id.IsValid)
            listeners.AddListener(world.Pack(entity), id.value);
        // Init empties the list, so running it on an existing component would lose what was
        // already heard.
        if (!_heard.Has(entity))
            _heard.Add(entity).Init();
    }
}

/// <summary>Turns requests into world events, and hands those out to everyone who listens.</summary>
public sealed class ProcessWEventsSystem(World world, EventBus events, WEventsService listeners) : ISystem
{
    private readonly Pool<WEventsListener> _heard = world.Pool<WEventsListener>();
    private readonly Pool<WEventsListenerChangedTag> _changed = world.Pool<WEventsListenerChangedTag>();

    public void Run()
    {
        // Both kinds of request are worked off before world events are taken, so that what they
        // raise is delivered in this same run.
        foreach (ref CallWEvent call in events.Take<CallWEvent>())
            events.CallWEvent(call.id, Entity.None);
        foreach (ref CallWEvents calls in events.Take<CallWEvents>())
        foreach (TextIDProperty id in calls.ids ?? [])
            events.CallWEvent(id, Entity.None);
        foreach (ref WEvent raised in events.Take<WEvent>())
            if (listeners.GetListeners(raised.id) is { } hearing)
                foreach (Entity listener in hearing)
                    Tell(listener, raised);
    }

    private void Tell(Entity listener, in WEvent raised)
    {
        // A registration can outlive its entity until the next sweep, so a failed unpack is an
        // ordinary case and is skipped.
        if (!world.TryUnpack(listener, out int entity) || !_heard.Has(entity))
            return;
        _heard.Get(entity).Add(raised);
        _changed.GetOrAdd(entity);
    }
}
