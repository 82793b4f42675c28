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
    LESFeedbacksAspect feedbacks
) : Base_CollectableSystem<BonusHeal, MarkerBonus>(world, events, factory, collectables, feedbacks)
{
    private readonly Pool<PickedUpByEntity> _collectors = world.Pool<PickedUpByEntity>();

    protected override void OnCollected(int entity, in BonusHeal item) =>
        Events.New<HealEvent>() = new HealEvent { target = _collectors.Get(entity).entity, percentOfMax = item.HealValue };
}
