/*
 * Takes loot from the ground to its effect in steps that hand over through events and components.
 * Each collector announces its area, the next system marks the items it really reaches as picked
 * up, and a countdown on the item then ends in a request for its effect. Two smaller systems feed
 * this path: one makes dying containers ask for their drop, the other ends the flight of items
 * just thrown out.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Hero;

namespace Game.Battle.Loot;

// From lying about to taking effect, in the order of the schedule.

public sealed class CollectablesCollectorSystem(
    World world,
    EventBus events,
    HeroBuilderService heroBuilder,
    LESFeedbacksAspect feedbacks
) : ISystem
{
    private readonly DarkLoot _dark = new(world, feedbacks);
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<CollectablesCollector> _reaches = world.Pool<CollectablesCollector>();
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly Filter _collectors = world.Filter<CollectablesCollector>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        // Widens the reach by a fraction: a range of 4 with a magnet of 0.5 reaches 6. Without an
        // active hero it stays 4.
        float magnet = heroBuilder.ActiveHero?.Value.PlayerSharedData.magnetRadius ?? 0;
        foreach (int entity in _collectors)
            events.New<PickUpCollectablesInAreaEvent>() = new PickUpCollectablesInAreaEvent
            {
                entity = world.Pack(entity),
                center = _places.Get(entity).pos,
                triggerRadius = _reaches.Get(entity).range * (1 + magnet),
                bodyRadius = _colliders.Has(entity) ? _colliders.Get(entity).halfSize.X : 0,
            };
        // Told in every step, also without collectors, for that is when canCollect turns false.
        _dark.Update(canCollect: _collectors.Count > 0);
    }
}

public sealed class ProcessPickUpEventsSystem(World world, EventBus events, EcsPhysics physics, CollectableAspect collectables)
    : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    public void Run()
    {
        foreach (ref PickUpCollectablesInAreaEvent area in events.Take<PickUpCollectablesInAreaEvent>())
        {
            // The collector may have died since it announced its area.
            if (!world.IsAlive(area.entity))
                continue;
            // The wider of both radii only casts the net; IsReached then measures each item
            // against the radius that holds for it.
            float reach = MathF.Max(area.triggerRadius, area.bodyRadius);
            foreach (int item in physics.OverlapCircle(PhysicsLayer.Collectable, area.center, reach))
                if (collectables.CanCollect(item, forcePickup: false) && IsReached(item, area))
                    collectables.TrySetItemCollected(item, area.entity);
        }
    }

    private bool IsReached(int item, in PickUpCollectablesInAreaEvent area)
    {
        // Measured to the item's edge, taken from its half width along X: an item 5 away with a
        // half width of 1 is reached by a radius of 4. Items for the body alone ignore the magnet,
        // and a collector without a collider has a body radius of 0, so it must touch them with
        // its centre.
        float distance = Vector3.Distance(area.center, _places.Get(item).pos);
        if (collectables.Collider.Has(item))
            distance -= collectables.Collider.Get(item).halfSize.X;
        return distance <= (collectables.CollectableItem.Get(item).pickUpOnlyByBody ? area.bodyRadius : area.triggerRadius);
    }
}

/// <summary>Lets things take effect once they have arrived. If nobody is there any more they are lost.</summary>
public sealed class TriggerCollectableEffectSystem(World world, TimeService time, CollectableAspect collectables) : ISystem
{
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Pool<DestroyTag> _tags = world.Pool<DestroyTag>();
    private readonly Filter _taken = world
        .Filter<CollectableItem>()
        .With<PickedUpByEntity>()
        .With<TriggerCollectableEffectTimeLeft>()
        .Without<DestroyTag>()
        .Without<TriggerCollectableEffectRequest>()
        .Build();

    public void Run()
    {
        foreach (int item in _taken)
        {
            // The taker is gone, so the item gets the DestroyTag directly and no request for its
            // effect. The tag also takes it out of this filter, which is why a plain Add will do.
            if (!world.IsAlive(collectables.PickedUpByEntity.Get(item).entity))
            {
                collectables.TriggerEffectTimeLeft.Remove(item);
                _tags.Add(item);
                continue;
            }
            if ((collectables.TriggerEffectTimeLeft.Get(item).value -= time.deltaTime) > 0)
                continue;
            // Without its countdown the item leaves the filter, so the effect is requested once.
            // The request to destroy it is set in the same step.
            collectables.TriggerEffectTimeLeft.Remove(item);
            _requests.GetOrAdd(item);
            collectables.TriggerEffectRequest.GetOrAdd(item);
        }
    }
}

/// <summary>
/// Turns the death of a marked container into a request to drop. It has to see the container
/// between DestroyRequest and DestroyTag, as the filter shuts out those that already have the tag.
/// </summary>
public sealed class DropFromContainerOnDeadSystem(World world, CollectableAspect collectables) : ISystem
{
    private readonly Filter _dying = world
        .Filter<DestroyRequest>()
        .With<HasCollectableContainerTag>()
        .With<DropCollectableOnDeadTag>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int container in _dying)
            collectables.DropRequest.GetOrAdd(container);
    }
}

public sealed class SpawningCollectableAnimationSystem(World world, TimeService time, CollectableAspect collectables) : ISystem
{
    private readonly Filter _thrown = world
        .Filter<SpawningCollectableAnimation>()
        .With<TRS>()
        .With<CollectableItem>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int item in _thrown)
            if (!((collectables.SpawningCollectableAnimation.Get(item).timeLeft -= time.deltaTime) > 0))
                collectables.EndSpawnAnimation(item);
    }
}
