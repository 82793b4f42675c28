/*
 * Lets a hero attack in a running battle without the usual weapons behind him. Attacks are only
 * asked for here: most cases put a spawn event on the bus, while the explosion and the jump are
 * components set on the hero's own entity, and the battle's systems have to act on them.
 * ShootNearest is the steady fire and counts its pause in fixed steps, while Do carries out one
 * attack for a letter. Both aim through Nearest, and both make plain bullets through Shoot.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Gallery.Exhibits;

/// <summary>Everything that can be thrown at an enemy, each by a letter.</summary>
internal sealed class HeroAttacks
{
    private const float SecondsBetweenShots = 0.16f;

    /// <summary>
    /// Growth for the way out, from full size to double in 0.3 seconds. The boomerang turns it
    /// round for the way back with a changed copy, so this shared value stays as it is.
    /// </summary>
    private static readonly BoomerangScaleAnim s_growth = new()
    {
        duration = 0.3f,
        from = Vector3.One,
        to = new Vector3(2),
    };

    private readonly World _world;
    private readonly EventBus _events;
    private readonly EntityTemplates _templates;
    private readonly int _hero;
    private readonly Filter _units;
    private float _untilShot;

    public HeroAttacks(Container battle, int hero)
    {
        (_world, _events, _hero) = (battle.Resolve<World>(), battle.Resolve<EventBus>(), hero);
        _templates = battle.Resolve<EntityTemplates>();
        // Units already marked for destruction are left out, so that no attack is aimed at one
        // that is about to vanish.
        _units = _world.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
        // Sets the layer that the hero's attacks are meant for by default, in the constructor, so
        // that it is in place before the first attack.
        _world.Pool<DefaultAttackLayer>().GetOrAdd(hero).value = PhysicsLayer.Enemy;
    }

    /// <summary>
    /// Read anew at each use, so an attack starts from where the hero stands now.
    /// </summary>
    private Vector3 Place => _world.Pool<TRS>().Get(_hero).pos;
    private Entity Packed => _world.Pack(_hero);

    /// <summary>
    /// Takes one fixed step off the pause per call, so it should be called once in each fixed step;
    /// more calls would raise the rate of fire.
    /// </summary>
    public void ShootNearest()
    {
        _untilShot -= GameLoop.Current.Clock.FixedDelta;
        // While the pause lasts, the search for a target is skipped. With nobody to shoot at, the
        // counter goes on sinking below zero, so the first unit to appear is shot at without
        // delay.
        if (_untilShot > 0 || Nearest() is not { } target)
            return;
        // The pause is set afresh and does not make up for the overshoot. With steps of 0.05 the
        // counter runs 0.11, 0.06, 0.01, -0.04, so a shot leaves every fourth step, 0.2 seconds
        // apart.
        _untilShot = SecondsBetweenShots;
        Shoot(_world.Pool<TRS>().Get(target).pos - Place, 12);
    }

    public void Do(char key)
    {
        // With no unit about, the attacks that need just a point go 20 ahead of the hero along Z.
        // Those that need a living target have a "when" on their case and do nothing then, as does
        // any unknown letter; letters must be capitals.
        Vector3 aim = Nearest() is { } nearest ? _world.Pool<TRS>().Get(nearest).pos : Place + Vector3.UnitZ * 20;
        switch (key)
        {
            case 'E':
                // The request sits on the hero, so a second press before it has been dealt with
                // replaces the first instead of adding another blast.
                _world.Pool<ExplosionRequest>().GetOrAdd(_hero) = new ExplosionRequest
                {
                    damage = 30,
                    radius = 14,
                    targetDeadType = UnitDeadAnimPreset.Type.Directional,
                };
                break;
            case 'F':
                // A full ring of 24 bullets, 15 degrees apart. Bullet 0 flies along Z, and bullet
                // 6, a quarter turn on, along X.
                for (int i = 0; i < 24; i++)
                    Shoot(new Vector3(MathF.Sin(i * MathF.Tau / 24), 0, MathF.Cos(i * MathF.Tau / 24)), 15);
                break;
            case 'R':
                // The rocket gets a point, not an entity: it is sent to where the unit stood when
                // the letter came.
                _events.New<SpawnRocketEvent>() = new SpawnRocketEvent
                {
                    originBullet = _templates.Get("shots/ember"),
                    startPoint = Place + Vector3.UnitY * 4,
                    flyDuration = 0.8f,
                    flyPower = 14,
                    targetPosition = aim,
                    fromEntity = Packed,
                };
                break;
            case 'B':
                _events.New<SpawnBoomerangBulletEvent>() = new SpawnBoomerangBulletEvent
                {
                    originBullet = _templates.Get("shots/ember"),
                    settings = new BoomerangBulletData
                    {
                        moveBackToEntity = Packed,
                        moveToPoint = aim,
                        waitTimeBeforeBack = 0.5f,
                        moveSpeedTo = 40,
                        moveSpeedBack = 40,
                        damage = 15,
                        damageTickRateOnStay = 0.1f,
                        animToPoint = s_growth,
                        animBackToEntity = s_growth with { from = s_growth.to, to = s_growth.from },
                    },
                };
                break;
            case 'H' when Nearest() is { } target:
                // The target is passed as an entity here, and the starting direction is plain Z
                // wherever the target stands.
                _events.New<SpawnAutoBulletEvent>() = new SpawnAutoBulletEvent
                {
                    originBullet = _templates.Get("shots/ember"),
                    target = _world.Pack(target),
                    maxDistance = 90,
                    startPoint = Place,
                    direction = Vector3.UnitZ,
                    stats = new StatsCurr
                    {
                        moveSpeed = 30,
                        damage = 20,
                        bodyRadius = 1,
                    },
                    fromEntity = Packed,
                };
                break;
            case 'L' when Nearest() is { } target:
                _events.New<SpawnElectroBulletEvent>() = new SpawnElectroBulletEvent
                {
                    originBullet = _templates.Get("shots/hero/lightning"),
                    spawnpoint = _world.Pool<Ref<Transform>>().Get(_hero).value,
                    target = _world.Pack(target),
                    stats = new StatsCurr { damage = 10 },
                    lifetime = 1.5f,
                    cooldown = 0.15f,
                    fromEntity = Packed,
                };
                break;
            case 'V':
                _events.New<SpawnDamageAreaEvent>() = new SpawnDamageAreaEvent
                {
                    data = new DamageAreaData
                    {
                        originBullet = _templates.Get("shots/hero/fizz"),
                        lifetime = 3,
                        data = new DamageArea
                        {
                            radius = 10,
                            damage = 8,
                            damageRickRate = 0.25f,
                        },
                    },
                    CreatorPos = aim,
                    TopmostOwner = Packed,
                    DefaultAttackLayer = PhysicsLayer.Enemy,
                };
                break;
            case 'J' when Nearest() is { } target:
                // A jump takes two components on the hero: one says at whom, the other asks for
                // the jump and gives its speed.
                _world.Pool<TargetEntity>().GetOrAdd(_hero).value = _world.Pack(target);
                _world.Pool<JumpToTargetRequest>().GetOrAdd(_hero).settings = new JumpToTargetSettings { flySpeed = 40 };
                break;
            case 'K':
                Game.Battle.Signals.EcsEvents.KillAllUnits(_events);
                break;
        }
    }

    private void Shoot(Vector3 direction, float damage) =>
        _events.New<SpawnPhysicsBulletEvent>() = new SpawnPhysicsBulletEvent
        {
            originBullet = _templates.Get("shots/ember"),
            maxDistance = 50,
            startPoint = Place,
            direction = Vector3.Normalize(direction with { Y = 0 } + new Vector3(1e-4f, 0, 0)),
            stats = new StatsCurr
            {
                moveSpeed = 60,
                bodyRadius = 0.8f,
                damage = damage,
            },
            physicsLayer = PhysicsLayer.Enemy,
            targetDeadType = UnitDeadAnimPreset.Type.Directional,
            fromEntity = Packed,
        };

    /// <summary>
    /// Gives the unit closest to the hero, or null when the filter is empty. Squared distances are
    /// enough for comparing, as 9 &lt; 16 orders the same as 3 &lt; 4, and on a tie the unit met
    /// first stays.
    /// </summary>
    private int? Nearest()
    {
        int? nearest = null;
        float least = float.PositiveInfinity;
        foreach (int unit in _units)
        {
            float distance = Vector3.DistanceSquared(_world.Pool<TRS>().Get(unit).pos, Place);
            if (distance < least)
                (nearest, least) = (unit, distance);
        }
        return nearest;
    }
}
