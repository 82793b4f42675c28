/*
 * Holds the event bus of the battle and gives short ways to put events on a bus: world events by
 * id, and orders to kill or collect everything of a kind. The methods only raise events; the
 * effect is up to the systems that take them.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Units;

namespace Game.Battle.Signals;

/// <summary>How the rest of the game speaks to the battle that is on.</summary>
public static class EcsEvents
{
    /// <summary>
    /// Kept with the current game loop rather than in a static field, so another loop has its own.
    /// It is null until someone sets it.
    /// </summary>
    public static EventBus? Game
    {
        get => GameLoop.Current.GetOrCreate<Current>().Events;
        set => GameLoop.Current.GetOrCreate<Current>().Events = value;
    }

    public static void SetInternal(EventBus events) => Game = events;

    /// <summary>
    /// Raises the event whatever the id is. The overloads for TextIDProperty and string end here
    /// too, but silently drop an id that isn't valid.
    /// </summary>
    public static void CallWEvent(this EventBus events, ulong id, Entity source) =>
        events.New<WEvent>() = new WEvent { id = id, fromEntity = source };

    public static void CallWEvent(this EventBus events, TextIDProperty id, Entity source)
    {
        if (id.IsValid)
            events.CallWEvent(id.value, source);
    }

    public static void CallWEvent(this EventBus events, string? id, Entity source) =>
        events.CallWEvent(new TextIDProperty(id), source);

    public static void KillAllUnits(this EventBus events) => events.Single<KillAllEvent<UnitMarker>>().Raise();

    /// <summary>
    /// Each marker has an event type of its own, so a new kind of collectable needs its own line
    /// here.
    /// </summary>
    public static void KillAllCollectables(this EventBus events)
    {
        events.KillCollectable<OrbMarker>();
        events.KillCollectable<SpecialDropMarker>();
        events.KillCollectable<BodyItemMarker>();
        events.KillCollectable<MarkerBonus>();
        events.KillCollectable<MarkerBonusBox>();
    }

    public static void KillCollectable<TMarker>(this EventBus events)
        where TMarker : struct => events.Single<KillAllEvent<TMarker>>().Raise();

    /// <summary>Everything that lies about goes to one entity.</summary>
    public static void CollectAllCollectables(this EventBus events, Entity collector)
    {
        events.CollectAll<Orb>(collector);
        events.CollectAll<BodyItemDrop>(collector);
        events.CollectAll<HeroShard>(collector);
    }

    /// <summary>
    /// New hands out a reference, so the assignment fills in the event already queued.
    /// </summary>
    public static void CollectAll<T>(this EventBus events, Entity collector)
        where T : struct => events.New<PickUpCollectablesAllEvent<T>>().entity = collector;

    private sealed class Current
    {
        public EventBus? Events { get; set; }
    }
}
