/*
 * Runs one kind of loot, T, through its steps: containers asked to drop are emptied, spawn events
 * become items or containers, sweeps collect what lies about, and collected items take effect.
 * Subclasses supply the two hooks, OnDropFromContainer and OnCollected. The factory builds the
 * entities and CollectableAspect holds the rules of picking up, while this class adds the value
 * and the marker that tie an entity to its kind.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Spawning;
using Game.Battle.Views;
using Game.Hero;

namespace Game.Battle.Loot;

/// <summary>Everything one kind of loot goes through. The kinds say what falls out of a container, and what a pick-up brings.</summary>
public abstract class Base_CollectableSystem<T, TMarker>(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks
) : ISystem
    where T : struct
    where TMarker : struct
{
    private readonly Pool<T> _values = world.Pool<T>();
    private readonly Pool<TMarker> _markers = world.Pool<TMarker>();
    private readonly Pool<CollectableContainer<T>> _containers = world.Pool<CollectableContainer<T>>();
    private readonly Filter _dropping = world
        .Filter<CollectableContainer<T>>()
        .With<TRS>()
        .With<DropCollectableRequest>()
        .Build();
    private readonly Filter _lying = world
        .Filter<T>()
        .With<CollectableItem>()
        .Without<PickedUpByEntity>()
        .Without<DestroyTag>()
        .Build();
    private readonly Filter _collected = world
        .Filter<T>()
        .With<CollectableItem>()
        .With<TriggerCollectableEffectRequest>()
        .Build();

    protected EventBus Events { get; } = events;

    public virtual void Init() { }

    public void Run()
    {
        // The hook gets the stored value by reference, so what it changes there stays changed in
        // the container.
        foreach (int container in _dropping)
            OnDropFromContainer(container, ref _containers.Get(container).value, factory.DropAreaOf(container));
        foreach (ref SpawnCollectableEvent<T> spawn in Events.Take<SpawnCollectableEvent<T>>())
            Spawn(spawn);
        // The filter asks for T, so each kind sweeps up only its own loot. Forcing takes items
        // that are still in the air as well.
        foreach (ref PickUpCollectablesAllEvent<T> sweep in Events.Take<PickUpCollectablesAllEvent<T>>())
        foreach (int item in _lying)
            collectables.TrySetItemCollectedSafe(item, sweep.entity, forcePickup: true);
        foreach (int item in _collected)
        {
            feedbacks.InvokeEvent(item, SurvUnitFeedback.OnPickup);
            OnCollected(item, _values.Get(item));
        }
    }

    /// <summary>
    /// Both hooks only log by default, so a kind that lacks one still compiles and shows up as an
    /// error at run time.
    /// </summary>
    protected virtual void OnCollected(int entity, in T item) => Log.Error($"{GetType().Name}: OnCollected not implemented");

    protected virtual void OnDropFromContainer(int entity, ref T container, in PointsGenerator.SpawnArgs args) =>
        Log.Error("OnDropFromContainer not implemented");

    /// <summary>Shows the collector what it got.</summary>
    protected void OnPickUpFeedbacks(int entity, in OnShowLevelReward reward)
    {
        // Needs PickedUpByEntity on the item. A collector that no longer exists gets no feedback.
        if (!world.TryUnpack(collectables.PickedUpByEntity.Get(entity).entity, out int collector))
            return;
        feedbacks.InvokeEvent(collector, MainHeroEvents.OnBodyItemCollected);
        feedbacks.InvokeCodeEvent(collector, reward);
    }

    private void Spawn(in SpawnCollectableEvent<T> spawn)
    {
        // A container carries the value inside and gets neither T nor the marker itself, so the
        // filters for lying and collected items don't match it.
        if (spawn.isContainer)
        {
            factory.TryCreateContainer(spawn, out _);
            return;
        }
        if (!factory.TryCreateItem(spawn, out int entity))
            return;
        _markers.GetOrAdd(entity);
        _values.Set(entity, spawn.data);
    }
}
