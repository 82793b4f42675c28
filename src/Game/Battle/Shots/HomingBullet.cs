using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Shots;

/// <summary>Follows its target; when that is gone it flies on and hurts nobody.</summary>
public struct BulletToTarget
{
    /// <summary>For when it has nobody to follow.</summary>
    public Vector3 direction;
    public Entity target;
}

public struct SpawnAutoBulletEvent : IEventReplicant
{
    public IEntityView? originBullet;
    public float maxDistance;
    public Entity? target;
    public Vector3 startPoint;

    /// <summary>Where it is seen to leave; none: where it begins.</summary>
    public Vector3? muzzle;
    public Vector3 direction;
    public StatsCurr stats;
    public Entity fromEntity;
    public EntityComponentsProvider? componentsProvider;
}

public sealed class SpawnAutoBulletSystem(World world, EventBus events, BulletAspect bullets) : ISystem
{
    private readonly Pool<BulletToTarget> _homing = world.Pool<BulletToTarget>();

    public void Run()
    {
        foreach (ref SpawnAutoBulletEvent shot in events.Take<SpawnAutoBulletEvent>())
            Spawn(shot);
    }

    private void Spawn(in SpawnAutoBulletEvent shot)
    {
        int bullet = world.Create();
        Vector3 direction = shot.direction with { Y = 0 };
        var view = bullets.CreateBullet(
            bullet,
            shot.originBullet,
            shot.startPoint,
            TRSExtentions.GetLookRotationYByDirection(direction),
            BulletAspect.FlyDistToDuration(shot.stats.moveSpeed, shot.maxDistance),
            shot.fromEntity,
            shot.stats.bodyRadius,
            shot.muzzle
        );
        if (view is null)
            return;
        bullets.ApplyStats(bullet, UnsafeUtils.Cast<StatsCurr, StatsBase>(shot.stats));
        _homing.Add(bullet) = new BulletToTarget { direction = direction, target = shot.target ?? default };
        shot.componentsProvider?.AddCompsAndEvents(world, events, bullet);
    }
}

public sealed class AutoBulletMovementSystem(
    World world,
    EventBus events,
    EcsPhysics physics,
    TimeService time,
    BulletAspect bullets,
    DestroyAspect destroy
) : ISystem
{
    private readonly Pool<BulletToTarget> _homing = world.Pool<BulletToTarget>();
    private readonly Pool<ForwardBullet> _forward = world.Pool<ForwardBullet>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _flying = world
        .Filter<BulletToTarget>()
        .With<TRS>()
        .With<StatsCurr>()
        .With<ProjectileMarker>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int bullet in _flying)
        {
            BulletToTarget flight = _homing.Get(bullet);
            if (world.TryUnpack(flight.target, out int target) && bullets.TRS.Has(target))
            {
                Follow(bullet, flight.target, bullets.TRS.Get(target).pos);
                continue;
            }
            _forward.Set(bullet, new ForwardBullet { moveDirection = flight.direction });
            _homing.Remove(bullet);
        }
    }

    private void Follow(int bullet, Entity target, Vector3 goal)
    {
        ref TRS place = ref bullets.TRS.Get(bullet);
        StatsCurr stats = _stats.Get(bullet);
        Vector3 start = place.pos;
        Vector3 direction = MathfEx.LookDirectionXZNormalized(start, goal);
        // A fast one must not leap over its target, back again, and so on.
        float step = MathF.Min(stats.moveSpeed * time.deltaTime, MathfEx.DistanceXZ(start, goal));
        if (physics.IsCollideWithWall(start, direction, step, place.scale, stats.bodyRadius))
        {
            destroy.SoftKill(bullet);
            return;
        }
        place.pos += direction * step;
        place.LookRotationYToPos(goal);
        // Its place before the step counts, so that it is seen to arrive.
        if (MathfEx.DistanceXZ(start, goal) > stats.bodyRadius)
            return;
        events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            atkData = new AttackData { from = bullets.GetOwnerOrSelf(bullet), damage = stats.damage },
            target = target,
        };
        destroy.SoftKill(bullet);
    }
}
