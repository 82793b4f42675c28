/*
 * Describes a boomerang and brings it into the world. A SpawnBoomerangBulletEvent carries the
 * settings; SpawnBoomerangBulletSystem creates the bullet at the thrower's position and copies the
 * settings into its BoomerangBullet component. From there BoomerangBulletMovementSystem takes it
 * through MoveTo, Stay and MoveBack, and changes that copy as it goes.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Signals;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Shots;

public struct BoomerangScaleAnim
{
    public float t;
    public float duration;
    public Vector3 from;
    public Vector3 to;

    /// <summary>
    /// GetOrAdd, because the animation for the way back may find the outward one still on the
    /// entity; it then overwrites all four values, progress included.
    /// </summary>
    public readonly void ApplyTo(Pool<AnimScale> scales, int entity)
    {
        ref AnimScale anim = ref scales.GetOrAdd(entity);
        (anim.t, anim.duration, anim.from, anim.to) = (t, duration, from, to);
    }
}

public struct BoomerangBulletData
{
    /// <summary>Who threw it and gets it back.</summary>
    public Entity moveBackToEntity;
    public Vector3 moveToPoint;

    /// <summary>How long it hovers there.</summary>
    public float waitTimeBeforeBack;
    /// <summary>
    /// The speed in use. It is overwritten from moveSpeedTo or moveSpeedBack in each moving step,
    /// so set those two instead.
    /// </summary>
    public float moveSpeed;
    public float moveSpeedTo;
    public float moveSpeedBack;
    public UnitDeadAnimPreset.Type targetDeadType;

    /// <summary>Counts as its height in place of its own.</summary>
    public float? yPos;
    public float damage;
    /// <summary>
    /// Seconds between two hits while hovering, not hits per second: 0.5 hits twice a second.
    /// </summary>
    public float damageTickRateOnStay;
    public BoomerangScaleAnim animToPoint;
    public BoomerangScaleAnim animBackToEntity;
}

public struct BoomerangBullet
{
    /// <summary>None before its first step.</summary>
    public State? currentState;
    public BoomerangBulletData settings;
    /// <summary>
    /// Runs down only in Stay, and is set on arrival.
    /// </summary>
    public float nextDamageTimeLeft;

    public enum State
    {
        MoveTo = 0,
        Stay = 1,
        MoveBack = 2,
    }
}

public struct SpawnBoomerangBulletEvent : IEventReplicant
{
    public IEntityView? originBullet;
    public BoomerangBulletData settings;

    /// <summary>Gets the boomerang into its <see cref="SpawnEntitiesResult"/>.</summary>
    public Entity? writeResultToEntity;
}

public sealed class SpawnBoomerangBulletSystem(World world, EventBus events, BulletAspect bullets) : ISystem
{
    private readonly Pool<BoomerangBullet> _boomerangs = world.Pool<BoomerangBullet>();
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();

    public void Run()
    {
        // The thrower may be gone by the time the event is read. Without it there is neither a
        // start nor a way back, so the shot is dropped and no result is written.
        foreach (ref SpawnBoomerangBulletEvent shot in events.Take<SpawnBoomerangBulletEvent>())
            if (world.TryUnpack(shot.settings.moveBackToEntity, out int thrower) && bullets.TRS.Has(thrower))
                Spawn(shot, bullets.TRS.Get(thrower).pos);
    }

    private void Spawn(in SpawnBoomerangBulletEvent shot, Vector3 start)
    {
        int boomerang = world.Create();
        Entity thrower = shot.settings.moveBackToEntity;
        if (bullets.CreateBullet(boomerang, shot.originBullet, start, Quaternion.Identity, null, thrower, 1) is null)
            return;
        _boomerangs.Add(boomerang).settings = shot.settings;
        // The movement system's filter asks for this set; without it the boomerang would hang
        // where it was created.
        bullets.CreateCollisionsHashset(boomerang, thrower);
        // The listener may have died since it asked. GetOrAdd lets several boomerangs gather in
        // one result.
        if (shot.writeResultToEntity is { } packed && world.TryUnpack(packed, out int listener))
            _results.GetOrAdd(listener).Add(world.Pack(boomerang));
    }
}
