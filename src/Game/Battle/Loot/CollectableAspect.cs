/*
 * Keeps the component changes that move loot from one state to the next. SetupCollectableEntity
 * makes an entity lie still and collectable, AddSpawnAnimation sends it into the air,
 * EndSpawnAnimation lands it, and the TrySetItemCollected pair hands it to a collector. The states
 * are told apart by which components are present: Static while it rests,
 * SpawningCollectableAnimation while it is thrown, PickedUpByEntity once taken. The public pools
 * let other systems read and change the same components, so these methods must keep them
 * consistent.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Places;
using Game.Battle.Space;

namespace Game.Battle.Loot;

/// <summary>The life of what can be picked up: thrown out, lying about, flying to whoever took it.</summary>
public sealed class CollectableAspect(World world, CollectableData data, Chance chance)
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Static> _standing = world.Pool<Static>();
    private readonly Pool<AnimFlyToEntity> _flights = world.Pool<AnimFlyToEntity>();
    private readonly Pool<AnimLocalPosY> _lifts = world.Pool<AnimLocalPosY>();
    private readonly Pool<AnimFlyFromToPos> _throws = world.Pool<AnimFlyFromToPos>();
    private readonly Pool<AnimScale> _growth = world.Pool<AnimScale>();

    public Pool<RaycastCollider> Collider { get; } = world.Pool<RaycastCollider>();
    public Pool<SpawningCollectableAnimation> SpawningCollectableAnimation { get; } = world.Pool<SpawningCollectableAnimation>();
    public Pool<TriggerCollectableEffectRequest> TriggerEffectRequest { get; } = world.Pool<TriggerCollectableEffectRequest>();
    public Pool<DropCollectableRequest> DropRequest { get; } = world.Pool<DropCollectableRequest>();
    public Pool<DropCollectableOnDeadTag> DropOnDeadTag { get; } = world.Pool<DropCollectableOnDeadTag>();
    public Pool<HasCollectableContainerTag> HasContainer { get; } = world.Pool<HasCollectableContainerTag>();
    public Pool<TriggerCollectableEffectTimeLeft> TriggerEffectTimeLeft { get; } = world.Pool<TriggerCollectableEffectTimeLeft>();
    public Pool<PickedUpByEntity> PickedUpByEntity { get; } = world.Pool<PickedUpByEntity>();
    public Pool<CollectableItem> CollectableItem { get; } = world.Pool<CollectableItem>();
    public Pool<InteractableTimer> InteractableTimer { get; } = world.Pool<InteractableTimer>();
    public Pool<InteractableTimerTimeLeft> InteractTimeLeft { get; } = world.Pool<InteractableTimerTimeLeft>();
    public Pool<InteractWithTimers> InteractWithTimers { get; } = world.Pool<InteractWithTimers>();
    public Pool<InteractTimerEndRequest> InteractTimerEndRequest { get; } = world.Pool<InteractTimerEndRequest>();

    public bool IsInteractableTimer(int entity) => InteractableTimer.Has(entity);

    /// <summary>
    /// Starts the countdown from the entity's InteractableTimer, which must be there on the first
    /// call. Later calls return the running one, so progress isn't reset.
    /// </summary>
    public ref InteractableTimerTimeLeft GetOrCreateInteractTimeLeft(int entity)
    {
        if (InteractTimeLeft.Has(entity))
            return ref InteractTimeLeft.Get(entity);
        InteractableTimer timer = InteractableTimer.Get(entity);
        ref InteractableTimerTimeLeft left = ref InteractTimeLeft.Add(entity);
        (left.timeLeft, left.resetTimeLeft) = (timer.duration, timer.resetProgressNoActivityDuration);
        return ref left;
    }

    /// <summary>
    /// Must come before AddSpawnAnimation, which takes away the Static that is added here.
    /// </summary>
    public void SetupCollectableEntity(int entity, float colliderSize, bool playAnimation, bool pickUpOnlyByBody)
    {
        CollectableItem.Set(entity, new CollectableItem { playAnimation = playAnimation, pickUpOnlyByBody = pickUpOnlyByBody });
        _standing.GetOrAdd(entity);
        Collider.GetOrAdd(entity).Init(PhysicsLayer.Collectable, new Vector2(colliderSize));
    }

    /// <summary>
    /// Throws the item from where it is now, so its TRS must already hold the starting place and
    /// the full scale.
    /// </summary>
    public void AddSpawnAnimation(int entity, Vector3 flyToPos)
    {
        SpawnAnimationData anim = data.SpawnAnimData;
        TRS place = _places.Get(entity);
        // Each throw draws its own length, so drops don't all land together: a range of 0.4 to 0.8
        // with 0.5 drawn gives 0.6 seconds. Path, height, growth and the wait before pick-up all
        // share it.
        float duration = float.Lerp(anim.animDurationRange.X, anim.animDurationRange.Y, chance.NextSingle());
        SpawningCollectableAnimation.GetOrAdd(entity).timeLeft = duration;
        _throws.Set(
            entity,
            new AnimFlyFromToPos
            {
                duration = duration,
                startPos = place.pos,
                endPos = flyToPos,
                speedCurve = anim.animPosCurve01,
            }
        );
        _lifts.Set(
            entity,
            new AnimLocalPosY
            {
                duration = duration,
                startY = place.pos.Y,
                curve = anim.animYCurve,
            }
        );
        // It grows to the scale it had before the throw.
        _growth.Set(
            entity,
            new AnimScale
            {
                duration = duration,
                to = place.scale,
                curve = anim.animScaleCurve01,
            }
        );
        // In flight it must not count as standing; landing puts this back.
        _standing.Remove(entity);
    }

    /// <summary>It has landed, though it may go on growing.</summary>
    public void EndSpawnAnimation(int entity)
    {
        _standing.GetOrAdd(entity);
        // From here on it can be collected without force.
        SpawningCollectableAnimation.Remove(entity);
        _lifts.Remove(entity);
        _throws.Remove(entity);
    }

    /// <summary>
    /// The tag lets others ask for loot without knowing T. Loot of the same kind is replaced, while
    /// different kinds can sit side by side in their own pools.
    /// </summary>
    public void AddContainerTo<T>(int entity, in T value)
        where T : struct
    {
        HasContainer.GetOrAdd(entity);
        world.Pool<CollectableContainer<T>>().GetOrAdd(entity).value = value;
    }

    /// <param name="forcePickup">Also what is still in the air.</param>
    public bool CanCollect(int entity, bool forcePickup) =>
        CollectableItem.Has(entity)
        && !PickedUpByEntity.Has(entity)
        && (forcePickup || !SpawningCollectableAnimation.Has(entity));

    /// <summary>
    /// The guarded way in: an item already taken, or still in the air when not forced, is left
    /// alone, so a second collector can't get it.
    /// </summary>
    public void TrySetItemCollectedSafe(int entity, Entity collectedBy, bool forcePickup)
    {
        if (!CanCollect(entity, forcePickup))
            return;
        // The throw has to end first, or the item would be flown to its landing place and to the
        // collector at once. This also adds Static, which the next call removes.
        if (forcePickup)
            EndSpawnAnimation(entity);
        TrySetItemCollected(entity, collectedBy);
    }

    /// <summary>
    /// Checks only that the collector is alive. The caller must have made sure that the item has
    /// CollectableItem and is not taken yet.
    /// </summary>
    public void TrySetItemCollected(int entity, Entity collectedBy)
    {
        if (!world.IsAlive(collectedBy))
            return;
        // Added even if there is no flight, since this is the countdown to the effect; only the
        // flight writes a duration into it.
        ref float timeLeft = ref TriggerEffectTimeLeft.GetOrAdd(entity).value;
        PickedUpByEntity.GetOrAdd(entity).entity = collectedBy;
        // Without collider and Static it no longer lies there as something to be found.
        Collider.Remove(entity);
        _standing.Remove(entity);
        if (!CollectableItem.Get(entity).playAnimation)
            return;
        CollectAnimationData anim = data.AnimData;
        // Same length as the flight below, so the effect is due when the item arrives.
        timeLeft = anim.animDuration;
        _flights.Set(
            entity,
            new AnimFlyToEntity
            {
                duration = anim.animDuration,
                target = collectedBy,
                endPosOffset = new Vector3(0, anim.animOffsetEndY, 0),
                startPos = _places.Get(entity).pos,
                speedCurve = anim.animSpeedCurve,
            }
        );
    }
}
