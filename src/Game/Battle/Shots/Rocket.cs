using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Shots;

/// <summary>Flies a high arc. What happens where it lands is up to the components it is given.</summary>
public struct RocketBullet
{
    public float flyDuration;

    /// <summary>How high the arc bends.</summary>
    public float flyPower;
    public Vector3 targetPosition;
    public Vector3 startPosition;
    public float flyT;

    /// <summary>It lands where he is then, unless he is very quick.</summary>
    public Entity? prey;
}

public struct SpawnRocketEvent : IEventReplicant
{
    public IEntityView? originBullet;
    public Quaternion? rotation;
    public Vector3 startPoint;

    /// <summary>Where it is seen to leave; none: where it begins.</summary>
    public Vector3? muzzle;
    public float flyDuration;
    public float flyPower;

    /// <summary>None: it picks an enemy.</summary>
    public Vector3? targetPosition;

    /// <summary>Whom it follows on its way.</summary>
    public Entity? prey;
    public EntityComponentsProvider? componentsProvider;
    public Entity fromEntity;
}

public sealed class SpawnRocketSystem(World world, EventBus events, EcsPhysics physics, BulletAspect bullets) : ISystem
{
    private const int Candidates = 5;

    /// <summary>How far it flies when there is nobody to hit.</summary>
    private const float Ahead = 20;

    private readonly Pool<RocketBullet> _rockets = world.Pool<RocketBullet>();

    public void Run()
    {
        foreach (ref SpawnRocketEvent shot in events.Take<SpawnRocketEvent>())
            Spawn(shot);
    }

    private void Spawn(in SpawnRocketEvent shot)
    {
        int rocket = world.Create();
        Quaternion rotation = shot.rotation ?? Quaternion.Identity;
        Vector3 target = shot.targetPosition ?? FindTarget(shot.fromEntity) ?? AheadOf(shot, rotation);
        if (
            bullets.CreateBullet(
                rocket,
                shot.originBullet,
                shot.startPoint,
                rotation,
                shot.flyDuration,
                shot.fromEntity,
                1,
                shot.muzzle
            )
            is null
        )
            return;
        _rockets.Add(rocket) = new RocketBullet
        {
            flyDuration = shot.flyDuration,
            flyPower = shot.flyPower,
            startPosition = shot.startPoint,
            targetPosition = target,
            prey = shot.prey,
        };
        shot.componentsProvider?.AddCompsAndEvents(world, events, rocket);
    }

    /// <summary>In a duel nobody is an enemy but the other hero.</summary>
    private Vector3? FindTarget(Entity from)
    {
        if (FindTarget(PhysicsLayer.Enemy, from) is { } enemy)
            return enemy;
        bool fightsHeroes =
            world.TryUnpack(from, out int shooter)
            && bullets.DefaultAttackLayer.GetAttackLayerOrDefault(shooter).Has(PhysicsLayer.Player);
        return fightsHeroes ? FindTarget(PhysicsLayer.Player, from) : null;
    }

    private Vector3? FindTarget(PhysicsLayer layer, Entity from)
    {
        foreach (int target in physics.RandomEntitiesOnLayer(Candidates, layer))
            if (world.IsAlive(target) && world.Pack(target) != from && bullets.TRS.Has(target))
                return bullets.TRS.Get(target).pos;
        return null;
    }

    private Vector3 AheadOf(in SpawnRocketEvent shot, Quaternion rotation)
    {
        bool hasShooter = world.TryUnpack(shot.fromEntity, out int shooter) && bullets.TRS.Has(shooter);
        TRS place = hasShooter ? bullets.TRS.Get(shooter) : new TRS(shot.startPoint, rotation, Vector3.One);
        return place.pos + ShotDirections.Ahead(place.rot) * Ahead;
    }
}

public sealed class RocketMovementSystem(
    World world,
    EcsPhysics physics,
    TimeService time,
    BulletAspect bullets,
    DestroyAspect destroy
) : ISystem
{
    private const float BodyRadius = 0.5f;

    /// <summary>How fast the place where a rocket lands follows its prey: faster than a pack, slower than a hero.</summary>
    private const float Turning = 20;

    private readonly Pool<RocketBullet> _rockets = world.Pool<RocketBullet>();
    private readonly Filter _flying = world
        .Filter<RocketBullet>()
        .With<TRS>()
        .With<ProjectileMarker>()
        .Without<DestroyTag>()
        .Without<DestroyOnExplosionTag>()
        .Build();

    public void Run()
    {
        foreach (int rocket in _flying)
            if (!Fly(rocket, ref _rockets.Get(rocket)))
                _rockets.Remove(rocket);
    }

    /// <returns>Whether it is still on its way.</returns>
    private bool Fly(int rocket, ref RocketBullet flight)
    {
        float share = flight.flyDuration > 0 ? time.deltaTime / flight.flyDuration : 1;
        flight.flyT += share;
        if (flight.prey is { } packed && world.TryUnpack(packed, out int prey) && bullets.TRS.Has(prey))
            Follow(ref flight.targetPosition, bullets.TRS.Get(prey).pos);
        ref TRS place = ref bullets.TRS.Get(rocket);
        (Vector3 start, Vector3 end) = (flight.startPosition, flight.targetPosition);
        Vector3 direction = MathfEx.LookDirectionNormalized(place.pos, end);
        if (physics.IsCollideWithWall(place.pos, direction, share * MathfEx.DistanceXZ(start, end), place.scale, BodyRadius))
        {
            destroy.SoftKill(rocket);
            return true;
        }
        Vector3 aboveStart = start + Vector3.UnitY * flight.flyPower;
        Vector3 aboveEnd = end with { Y = aboveStart.Y };
        place.pos = Bezier.GetPoint(start, aboveStart, aboveEnd, end, flight.flyT);
        place.rot = Facing.Towards(Bezier.GetFirstDerivative(start, aboveStart, aboveEnd, end, flight.flyT));
        return flight.flyT < 1;
    }

    private void Follow(ref Vector3 goal, Vector3 prey)
    {
        Vector3 way = (prey - goal) with { Y = 0 };
        goal += way * MathF.Min(Turning * time.deltaTime / MathF.Max(way.Length(), 1e-3f), 1);
    }
}
