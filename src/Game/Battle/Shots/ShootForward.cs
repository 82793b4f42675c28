using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Shots;

/// <summary>Fires the way it faces, over and over.</summary>
public struct ShootForward
{
    public IEntityView? bulletPrefab;

    /// <summary>Where shots leave, if not from the entity's own place.</summary>
    public Transform? ovverideSpawnPoint;
    public bool useEvent;
    public LESDoEventSelector? onShotEvent;
    public float shootDelay;
    public float nextShootTimeleft;
    public float colliderRadius;
    public float damage;
    public float flyDistance;
    public float flySpeed;

    /// <summary>It aims where its target will be if he runs on like that.</summary>
    public bool aimsAhead;
}

/// <summary>Changes the shooting that is there already.</summary>
public struct ShootForwardOverride : IOtherComponentModify
{
    public Mask mask;
    public float damage;

    [Flags]
    public enum Mask
    {
        None = 0,
        Damage = 1,
    }

    public readonly void Modify(int entity, World world)
    {
        Pool<ShootForward> shooters = world.Pool<ShootForward>();
        if (mask.HasFlag(Mask.Damage) && shooters.Has(entity))
            shooters.Get(entity).damage = damage;
    }
}

public sealed class ShootForwardSystem(
    World world,
    EventBus events,
    TimeService time,
    LESFeedbacksAspect feedbacks,
    WorldObjectAspect objects
) : ISystem
{
    /// <summary>Nobody looks farther ahead.</summary>
    private const float MostAhead = 1;

    private readonly Pool<ShootForward> _shooters = world.Pool<ShootForward>();
    private readonly Pool<DefaultAttackLayer> _layers = world.Pool<DefaultAttackLayer>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Filter _shooting = world
        .Filter<ShootForward>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DisableAttackTag>()
        .Build();

    public void Run()
    {
        if (!(time.deltaTime > 0))
            return;
        foreach (int entity in _shooting)
        {
            ref ShootForward shooter = ref _shooters.Get(entity);
            shooter.nextShootTimeleft -= time.deltaTime;
            if (shooter.nextShootTimeleft > 0)
                continue;
            shooter.nextShootTimeleft += MathF.Abs(shooter.shootDelay);
            Shoot(entity, shooter);
            if (shooter.useEvent)
                feedbacks.InvokeFrom(entity, shooter.onShotEvent);
        }
    }

    private void Shoot(int entity, in ShootForward shooter)
    {
        TRS place = _places.Get(entity);
        events.New<SpawnPhysicsBulletEvent>() = new SpawnPhysicsBulletEvent
        {
            originBullet = shooter.bulletPrefab,
            maxDistance = shooter.flyDistance,
            startPoint = shooter.ovverideSpawnPoint?.Position ?? place.pos,
            yPos = place.pos.Y,
            direction = shooter.aimsAhead ? AimAhead(entity, place, shooter.flySpeed) : ShotDirections.Ahead(place.rot),
            stats = new StatsCurr
            {
                moveSpeed = shooter.flySpeed,
                bodyRadius = shooter.colliderRadius,
                damage = shooter.damage,
            },
            physicsLayer = _layers.GetAttackLayerOrDefault(entity),
            fromEntity = world.Pack(entity),
        };
    }

    private Vector3 AimAhead(int entity, in TRS place, float speed)
    {
        if (
            !objects.HasPlacedTarget(entity, out int target)
            || !_agents.Has(target)
            || _agents.Get(target).agent is not { } runner
        )
            return ShotDirections.Ahead(place.rot);
        Vector3 goal = _places.Get(target).pos;
        float time = MathF.Min(Vector3.Distance(goal, place.pos) / speed, MostAhead);
        Vector3 way = (goal + runner.Velocity * time - place.pos) with { Y = 0 };
        return way.LengthSquared() > 1e-3f ? Vector3.Normalize(way) : ShotDirections.Ahead(place.rot);
    }
}

internal static class ShotDirections
{
    /// <summary>Forward on the ground; none when it faces straight up or down.</summary>
    public static Vector3 Ahead(Quaternion rotation)
    {
        Vector3 forward = Vector3.Transform(TRSExtentions.FORWARD, rotation) with { Y = 0 };
        float length = forward.LengthSquared();
        return float.IsNormal(length) ? forward / MathF.Sqrt(length) : default;
    }
}
