/*
 * Sets down areas that strike at a steady beat. SpawnDamageAreaSystem turns a SpawnDamageAreaEvent
 * into a bullet entity with a view, a lifetime and an owner, and puts the event's DamageArea on
 * it. DamageAreaSystem counts each area down and at every beat sends an AttackBoxEvent or
 * AttackCircleEvent. It takes no health itself: the strike is carried out by whoever reads those
 * events.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Fighting;

/// <summary>Hits everyone in it again and again.</summary>
public struct DamageArea
{
    public CastType castType;
    public float radius;

    /// <summary>Of a box, which stands along the world's axes however the entity is turned.</summary>
    public Vector2 halfSize;
    public float damage;
    public float damageInHpPercents;
    /// <summary>
    /// Seconds between two strikes, not strikes per second: 0.5 means two in a second.
    /// </summary>
    public float damageRickRate;
    /// <summary>
    /// Seconds until the next strike. An area that starts with 0 strikes in its first step, a
    /// larger value holds the first strike back.
    /// </summary>
    public float nextDamageTimeleft;

    public enum CastType
    {
        Circle = 0,
        Box = 1,
    }

    /// <summary>How much larger than made its view has to be.</summary>
    public readonly float Scale => castType == CastType.Box ? MathF.Max(halfSize.X, halfSize.Y) : radius;
}

public struct DamageAreaData
{
    /// <summary>
    /// What the view is made from; with null the event spawns nothing.
    /// </summary>
    public IEntityView? originBullet;
    public float lifetime;
    public DamageArea data;
}

/// <summary>Puts one where its sender stands.</summary>
public struct SpawnDamageAreaEvent
    : IEventReplicant,
        IEventWithTopmostOwner,
        IEventWithCreatorPos,
        IEventWithCreatorDefaultAttackLayer
{
    public DamageAreaData data;

    public Entity TopmostOwner { get; set; }
    public Vector3 CreatorPos { get; set; }
    public PhysicsLayer DefaultAttackLayer { get; set; }
}

public sealed class SpawnDamageAreaSystem(World world, EventBus events, BulletAspect bullets) : ISystem
{
    private readonly Pool<DamageArea> _areas = world.Pool<DamageArea>();

    public void Run()
    {
        foreach (ref SpawnDamageAreaEvent wanted in events.Take<SpawnDamageAreaEvent>())
            if (wanted.data.originBullet is not null)
                Spawn(wanted);
    }

    private void Spawn(in SpawnDamageAreaEvent wanted)
    {
        int area = world.Create();
        // The view has a single scale, so a box with half sides 3 and 5 is shown at 5.
        var view = bullets.CreateBullet(
            area,
            wanted.data.originBullet,
            wanted.CreatorPos,
            Quaternion.Identity,
            wanted.data.lifetime,
            wanted.TopmostOwner,
            wanted.data.data.Scale
        );
        // Without a view the entity gets no DamageArea, so nothing unseen can hurt.
        if (view is null)
            return;
        bullets.DefaultAttackLayer.GetOrAdd(area).value = wanted.DefaultAttackLayer;
        // DamageArea is a struct, so each area counts down its own copy.
        _areas.Set(area, wanted.data.data);
    }
}

public sealed class DamageAreaSystem(World world, EventBus events, TimeService time, BulletAspect bullets) : ISystem
{
    private readonly Pool<DamageArea> _areas = world.Pool<DamageArea>();
    private readonly Filter _hurting = world.Filter<DamageArea>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        // While the clock stands still an area whose countdown is already at or below zero would
        // strike in each frame. Written as a negation, the check also stops on NaN.
        if (!(time.deltaTime > 0))
            return;
        foreach (int entity in _hurting)
        {
            ref DamageArea area = ref _areas.Get(entity);
            area.nextDamageTimeleft -= time.deltaTime;
            if (area.nextDamageTimeleft > 0)
                continue;
            // Added rather than set, so the beat does not drift: with a rate of 0.5, 0.02 left and
            // a step of 0.05, the countdown goes to -0.03 and then to 0.47. There is one strike at
            // most in a step, even after a long one.
            area.nextDamageTimeleft += area.damageRickRate;
            Attack(entity, area);
        }
    }

    private void Attack(int entity, in DamageArea area)
    {
        Vector3 place = bullets.TRS.Get(entity).pos;
        PhysicsLayer layer = bullets.DefaultAttackLayer.GetAttackLayerOrDefault(entity);
        // The strike is made in the owner's name, and in the area's own when it has none.
        var attack = new AttackData
        {
            from = bullets.GetOwnerOrSelf(entity),
            damage = area.damage,
            damageInPercents = area.damageInHpPercents,
        };
        // Any type other than Box strikes as a circle. The box is laid flat on X and Z and takes
        // no rotation from the entity.
        if (area.castType == DamageArea.CastType.Box)
            events.New<AttackBoxEvent>() = new AttackBoxEvent
            {
                atkData = attack,
                layer = layer,
                bounds = FlatBox.Around(place.ToVector2XZ(), area.halfSize),
            };
        else
            events.New<AttackCircleEvent>() = new AttackCircleEvent
            {
                atkData = attack,
                layer = layer,
                pos = place,
                radius = area.radius,
            };
    }
}
