/*
 * Gives entities further components when they are dying, when their target has come near or gone
 * far, or when a timer has run out. The systems share one pattern: a filter picks entities that
 * carry a list, Run tests the condition, takes the list off and lets its provider add components
 * and raise events. The two distance systems differ only in their list type, whose IsDue decides.
 * Entities with a DestroyTag are passed over.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Units;

namespace Game.Battle.Behaviours;

// Entities get components when something happens to them. Each list is applied once.

public sealed class AddCompsOnDeathSystem(World world, EventBus events) : ISystem
{
    private readonly Pool<AddCompsOnDeath> _lists = world.Pool<AddCompsOnDeath>();
    private readonly Filter _dying = world.Filter<AddCompsOnDeath>().With<DestroyRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _dying)
        {
            EntityComponentsProvider? added = _lists.Get(entity).addComponents;
            // Removed before the provider runs, so that a list of the same type which the provider
            // adds stays on the entity.
            _lists.Remove(entity);
            added?.AddCompsAndEvents(world, events, entity);
        }
    }
}

public sealed class AddCompsOnTargetInRangeSystem(World world, EventBus events)
    : AddCompsByDistanceSystem<AddCompsOnTargetInRange>(world, events);

public sealed class AddCompsOnTargetOutOfRangeSystem(World world, EventBus events)
    : AddCompsByDistanceSystem<AddCompsOnTargetOutOfRange>(world, events);

/// <summary>Looks how far everyone is from a target that lives.</summary>
public abstract class AddCompsByDistanceSystem<T>(World world, EventBus events) : ISystem
    where T : struct, IAddCompsByDistance
{
    private readonly Pool<T> _lists = world.Pool<T>();
    private readonly Pool<TargetEntity> _targets = world.Pool<TargetEntity>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _waiting = world.Filter<T>().With<TargetEntity>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _waiting)
        {
            // Without a living target that has a place the list is kept, and the entity is looked
            // at again in the next run.
            if (!world.TryUnpack(_targets.Get(entity).value, out int target) || !_places.Has(target))
                continue;
            T list = _lists.Get(entity);
            if (!list.IsDue(Vector3.Distance(_places.Get(entity).pos, _places.Get(target).pos)))
                continue;
            _lists.Remove(entity);
            list.ComponentProvider?.AddCompsAndEvents(world, events, entity);
        }
    }
}

public sealed class AddCompsOnTimerEndSystem(World world, EventBus events, TimeService time) : ISystem
{
    private readonly Pool<AddCompsOnTimerEnd> _lists = world.Pool<AddCompsOnTimerEnd>();
    private readonly Filter _waiting = world.Filter<AddCompsOnTimerEnd>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _waiting)
        {
            ref AddCompsOnTimerEnd list = ref _lists.Get(entity);
            // Counted down and tested in one go: 0.05 left at a deltaTime of 0.02 becomes 0.03,
            // 0.01, then -0.01, which is due.
            if ((list.timeLeft -= time.deltaTime) > 0)
                continue;
            // Read out first, because list points into the pool and must not be used after Remove.
            EntityComponentsProvider? added = list.addComponents;
            _lists.Remove(entity);
            added?.AddCompsAndEvents(world, events, entity);
        }
    }
}
