/*
 * Turns each queued SpawnPhysicsBulletEvent into a bullet entity. Spawn creates the entity and its
 * view first, and only if there is a view does it add the stats, the ForwardBullet with heading
 * and layer, the extra components the event brings and the collision set.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Stats;
using Toolkit.Utils;

namespace Game.Battle.Shots;

public sealed class SpawnPhysicsBulletSystem(World world, EventBus events, BulletAspect bullets, EffectsAspect effects) : ISystem
{
    private readonly Pool<ForwardBullet> _forward = world.Pool<ForwardBullet>();

    public void Run()
    {
        foreach (ref SpawnPhysicsBulletEvent shot in events.Take<SpawnPhysicsBulletEvent>())
            Spawn(shot);
    }

    private void Spawn(in SpawnPhysicsBulletEvent shot)
    {
        int bullet = world.Create();
        // The range becomes a time to live, so speed and distance have to be final in the event.
        float lifetime = BulletAspect.FlyDistToDuration(shot.stats.moveSpeed, shot.maxDistance);
        // The bullet flies level, and its look is worked out from this flattened direction. The
        // rotation in the event isn't read here.
        Vector3 direction = shot.direction with { Y = 0 };
        Quaternion rotation = TRSExtentions.GetLookRotationYByDirection(direction);
        var view = bullets.CreateBullet(
            bullet,
            shot.originBullet,
            shot.startPoint,
            rotation,
            lifetime,
            shot.fromEntity,
            shot.stats.bodyRadius,
            shot.muzzle
        );
        if (view is null)
            return;
        bullets.ApplyStats(bullet, UnsafeUtils.Cast<StatsCurr, StatsBase>(shot.stats));
        _forward.Add(bullet) = new ForwardBullet
        {
            moveDirection = direction,
            physicsLayer = shot.physicsLayer,
            targetDeadType = shot.targetDeadType,
            yPos = shot.yPos,
        };
        shot.componentsProvider?.AddCompsAndEvents(world, events, bullet);
        bullets.CreateCollisionsHashset(bullet, shot.fromEntity);
        // Without a curve the bullet gets no speed effect.
        if (shot.speedByLifetimeCurve is { } curve)
            effects.AddEffect_SpeedChange(bullet, 1, shot.animDuration, curve);
    }
}
