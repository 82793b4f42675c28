/*
 * Carries out what bonuses do once collected and says which of them can be cleared away. Magnet,
 * bomb and box build on Base_CollectableSystem and override its hooks. Magnet and bomb find the
 * collector through PickedUpByEntity and send an event placed where that collector stands, while
 * the box spawns the bonus it holds. The two systems at the end only give Base_KillAllSystem a
 * filter for loose bonuses or for boxes.
 */
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Shell.Audio;

namespace Game.Battle.Bonuses;

/// <summary>What flashes over the whole screen.</summary>
public enum SurvivorFeedbacksFullScreen
{
    FlickWhiteFast = 0,
}

/// <summary>Sparks from far and wide fly to whoever walked over it.</summary>
public sealed class Magnet_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks
) : Base_CollectableSystem<BonusMagnet, MarkerBonus>(world, events, factory, collectables, feedbacks)
{
    private readonly World _world = world;
    private readonly Pool<PickedUpByEntity> _collectors = world.Pool<PickedUpByEntity>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    protected override void OnCollected(int entity, in BonusMagnet item)
    {
        // Read without a check, so the item must carry PickedUpByEntity by the time this is
        // called.
        Entity collector = _collectors.Get(entity).entity;
        // A collector that is gone or has no place draws nothing in. The circle lies round the
        // collector and not round the item.
        if (_world.TryUnpack(collector, out int who) && _places.Has(who))
            Events.New<PickUpCollectablesInAreaEvent>() = new PickUpCollectablesInAreaEvent
            {
                entity = collector,
                center = _places.Get(who).pos,
                triggerRadius = item.AttractionRadius,
            };
    }
}

/// <summary>Clears the ground round whoever walked over it.</summary>
public sealed class Bomb_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    WaveModefiersService waves,
    ChannelsCollection? channels = null
) : Base_CollectableSystem<BonusBomb, MarkerBonus>(world, events, factory, collectables, feedbacks)
{
    private readonly World _world = world;
    private readonly Pool<PickedUpByEntity> _collectors = world.Pool<PickedUpByEntity>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    protected override void OnCollected(int entity, in BonusBomb item)
    {
        if (!_world.TryUnpack(_collectors.Get(entity).entity, out int who) || !_places.Has(who))
            return;
        // The blow comes from the bonus entity, not from the collector, and lands round the
        // collector. With a Damage of 40 and an hpMult of 0.5 it is 40 * 1.5 = 60, and an hpMult
        // of 0 leaves it at 40.
        Events.New<AttackCircleEvent>() = new AttackCircleEvent
        {
            atkData = new AttackData
            {
                from = _world.Pack(entity),
                // It must go on clearing the ground as monsters grow tougher.
                damage = item.Damage * (1 + waves.GetCurrWaveConfig().unit.hpMult),
                disableFloatingText = true,
            },
            layer = PhysicsLayer.Enemy,
            pos = _places.Get(who).pos,
            radius = item.ExplosionRadius,
        };
        // The flash is optional: without channels, or without this one among them, the attack has
        // still been sent.
        if (channels?.TryGetChannel(ChannelsType.FullScrFeedback, out var flashes) == true)
            flashes.Invoke(SurvivorFeedbacksFullScreen.FlickWhiteFast);
    }
}

/// <summary>Has to be knocked open; the bonus then lies where it stood.</summary>
public sealed class Box_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks
) : Base_CollectableSystem<BoxContainer, MarkerBonusBox>(world, events, factory, collectables, feedbacks)
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    /// <summary>
    /// An empty box drops nothing. The place is read from the box entity, which must therefore
    /// still have its TRS here.
    /// </summary>
    protected override void OnDropFromContainer(
        int entity,
        ref BoxContainer container,
        in Spawning.PointsGenerator.SpawnArgs args
    ) => container.BonusData?.Spawn(_places.Get(entity).pos, Events);
}

/// <summary>
/// Bonuses that someone has already picked up are left out, so clearing the field doesn't take them
/// from their collector.
/// </summary>
public sealed class KillAllBonusesSystem(World world, EventBus events, DestroyAspect destroy)
    : Base_KillAllSystem<MarkerBonus>(
        events,
        destroy,
        world.Filter<MarkerBonus>().With<CollectableItem>().Without<DestroyTag>().Without<PickedUpByEntity>().Build()
    );

/// <summary>A box that goes this way leaves nothing.</summary>
public sealed class KillAllBonusesInBoxesSystem(World world, EventBus events, DestroyAspect destroy)
    : Base_KillAllSystem<MarkerBonusBox>(
        events,
        destroy,
        world.Filter<CollectableContainer<BoxContainer>>().Without<DestroyTag>().Build()
    );
