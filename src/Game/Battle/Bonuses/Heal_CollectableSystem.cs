/*
 * Turns a collected heal bonus into a HealEvent for whoever picked it up, with its strength given
 * as a share of their maximum.
 */
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Bonuses;

public sealed class Heal_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    StatsAspect stats
) : Base_CollectableSystem<BonusHeal, MarkerBonus>(world, events, factory, collectables, feedbacks)
{
    private readonly World _world = world;
    private readonly Pool<PickedUpByEntity> _collectors = world.Pool<PickedUpByEntity>();

    protected override void OnCollected(int entity, in BonusHeal item)
    {
        Entity collector = _collectors.Get(entity).entity;
        // No event is sent for a collector that no longer exists or for whom HasMoreThanFull
        // holds.
        if (_world.TryUnpack(collector, out int who) && !stats.HasMoreThanFull(who))
            Events.New<HealEvent>() = new HealEvent { target = collector, percentOfMax = item.HealValue };
    }
}
