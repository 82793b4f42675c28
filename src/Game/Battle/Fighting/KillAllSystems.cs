/*
 * Answers a raised kill-all event by force-killing what one filter matches, then passing each
 * entity to a hook. The base class owns the loop and the event; a subclass supplies the filter and
 * may override OnKill, as the unit version does to hand unearned experience to the wave service.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Space;
using Game.Battle.Units;

namespace Game.Battle.Fighting;

/// <summary>Ends everything of one kind when told to, without loot or last words.</summary>
public abstract class Base_KillAllSystem<TMarker>(EventBus events, DestroyAspect destroy, Filter filter) : ISystem
    where TMarker : struct
{
    private readonly SingleEvent<KillAllEvent<TMarker>> _order = events.Single<KillAllEvent<TMarker>>();

    public void Run()
    {
        if (!_order.IsRaised)
            return;
        // Cleared before the loop, so one raising gives one sweep, even when the filter matches
        // nothing.
        _order.Clear();
        foreach (int entity in filter)
        {
            // An entity already asked to die keeps its own ending: its loot marks stay and OnKill
            // isn't called for it.
            if (destroy.DestroyRequest.Has(entity))
                continue;
            destroy.ForceKill(entity);
            OnKill(entity);
        }
    }

    protected virtual void OnKill(int entity) { }
}

public sealed class KillAllUnitsSystem(World world, EventBus events, DestroyAspect destroy, ExpWaveService expWaveService)
    : Base_KillAllSystem<UnitMarker>(
        events,
        destroy,
        world.Filter<UnitMarker>().With<RaycastCollider>().Without<DestroyTag>().Build()
    )
{
    private readonly Pool<CollectableContainer<Orb>> _orbs = world.Pool<CollectableContainer<Orb>>();

    /// <summary>Nobody earned its experience yet.</summary>
    protected override void OnKill(int entity)
    {
        if (_orbs.Has(entity))
            expWaveService.ReturnExpToBank((int)_orbs.Get(entity).value.exp);
    }
}
