/*
 * Turns shooters into bullet spawn events, one for each bullet of a fan spread around the
 * shooter's heading. Shots come in two ways: one-off MultipleShotEvents, which go out at once and
 * unrotated, and entities with a MultipleShot, which fire when their countdown runs out. Both end
 * in SpawnShot, which creates no bullet itself but puts SpawnPhysicsBulletEvents on the bus.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Shots;

public sealed class ShootingInRadiusSystem(World world, EventBus events, TimeService time, LESFeedbacksAspect feedbacks) : ISystem
{
    private readonly Pool<MultipleShot> _shooters = world.Pool<MultipleShot>();
    private readonly Pool<DefaultAttackLayer> _layers = world.Pool<DefaultAttackLayer>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _shooting = world
        .Filter<MultipleShot>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DisableAttackTag>()
        .Build();

    public void Run()
    {
        foreach (ref MultipleShotEvent shot in events.Take<MultipleShotEvent>())
            SpawnShot(shot.CreatorEntity, shot.shotSettings, shot.DefaultAttackLayer, shot.CreatorPos, Quaternion.Identity);
        // One-off shots have gone out by now even if time stands still. The countdowns need a
        // positive delta, and the negated test turns away NaN too.
        if (!(time.deltaTime > 0))
            return;
        foreach (int entity in _shooting)
            Shoot(entity, ref _shooters.Get(entity));
    }

    private void Shoot(int entity, ref MultipleShot shooter)
    {
        if (!CheckShotCount(shooter))
            return;
        shooter.fireTimeLeft -= time.deltaTime;
        if (shooter.fireTimeLeft > 0)
            return;
        // Added rather than assigned, so that an overshoot counts towards the next shot: 0.01
        // left, a delta of 0.03 and a delay of 0.5 make the next wait 0.48.
        shooter.fireTimeLeft += MathF.Abs(shooter.fireDelay);
        TRS place = _places.Get(entity);
        SpawnShot(world.Pack(entity), shooter, _layers.GetAttackLayerOrDefault(entity), place.pos, place.rot);
        if (shooter.useEvent)
            feedbacks.InvokeFrom(entity, shooter.onShotEvent);
        // Stays last, since shooter refers to the pool entry that is removed here with the last
        // shot.
        if (shooter.shotCount != MultipleShot.Endless && --shooter.shotCount < 1)
            _shooters.Remove(entity);
    }

    private void SpawnShot(Entity shooter, in MultipleShot settings, PhysicsLayer layer, Vector3 pos, Quaternion rot)
    {
        // Both borders of the fan get a bullet, hence the count minus one: 90 degrees and 4
        // bullets make steps of 30 and angles of -45, -15, 15 and 45. The check keeps a single
        // bullet from dividing by zero.
        float step = settings.bulletsCount > 1 ? settings.fireRadius / (settings.bulletsCount - 1) : 0;
        Vector3 origin = settings.ovverideSpawnPoint?.Position ?? pos;
        // From its skin: whoever touches a boss would else be hit by the whole fan at once.
        float skin =
            settings.ovverideSpawnPoint is null && world.TryUnpack(shooter, out int body) && _stats.Has(body)
                ? _stats.Get(body).bodyRadius
                : 0;
        for (int i = 0; i < settings.bulletsCount; i++)
        {
            float angle = step * i - settings.fireRadius / 2;
            Quaternion rotation = rot * Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(angle));
            Vector3 direction = ShotDirections.Ahead(rotation);
            // The height in yPos comes from the shooter's place even when an override sets the
            // starting point.
            events.New<SpawnPhysicsBulletEvent>() = new SpawnPhysicsBulletEvent
            {
                originBullet = settings.bulletPrefab,
                maxDistance = settings.flyDistance,
                rotation = rotation,
                startPoint = origin + direction * skin,
                yPos = pos.Y,
                direction = direction,
                stats = new StatsCurr
                {
                    moveSpeed = settings.flySpeed.RandomRange(),
                    bodyRadius = settings.scale.RandomRange(),
                    damage = settings.damage,
                },
                physicsLayer = layer,
                fromEntity = shooter,
            };
        }
    }

    /// <summary>
    /// Any other count below 1 keeps the shooter silent, and its countdown stands still.
    /// </summary>
    private static bool CheckShotCount(in MultipleShot shooter) => shooter.shotCount is MultipleShot.Endless or > 0;
}
