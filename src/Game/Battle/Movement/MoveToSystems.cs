using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Movement;

public sealed class MoveToTargetSystem(
    World world,
    TimeService timeService,
    WorldObjectAspect aspectWorldObject,
    WaysToPlayer ways
) : ISystem
{
    private readonly Pool<MoveToTarget> _movements = world.Pool<MoveToTarget>();
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _entities = world
        .Filter<MoveToTarget>()
        .With<NavAgent>()
        .With<TargetEntity>()
        .With<TRS>()
        .With<StatsCurr>()
        .Without<DestroyTag>()
        .Without<DisableMovementTag>()
        .Build();

    public void Run()
    {
        ways.Refresh();
        foreach (int entity in _entities)
        {
            if (!aspectWorldObject.HasPlacedTarget(entity, out int target))
                continue;
            MoveToTarget movement = _movements.Get(entity);
            ref TRS place = ref _places.Get(entity);
            Vector3 goal = _places.Get(target).pos;
            goal.X += place.pos.X < goal.X ? -movement.besideDist : movement.besideDist;
            Walk.Towards(
                ref _agents.Get(entity),
                ref place,
                ways.GetNextPoint(place.pos, target, goal),
                isAway: Vector3.Distance(place.pos, goal) > movement.arriveDist,
                movement.rotateDegreesPerSecond,
                _stats.Get(entity).moveSpeed,
                timeService.deltaTime
            );
        }
    }
}

public sealed class MoveToPointIfNoTargetSystem(World world, TimeService timeService, WorldObjectAspect aspectWorldObject)
    : ISystem
{
    private readonly Pool<MoveToPointIfNoTarget> _movements = world.Pool<MoveToPointIfNoTarget>();
    private readonly Pool<DisableMovementTag> _disabled = world.Pool<DisableMovementTag>();
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Filter _entities = world
        .Filter<MoveToPointIfNoTarget>()
        .With<NavAgent>()
        .With<StatsCurr>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            MoveToPointIfNoTarget movement = _movements.Get(entity);
            if (_disabled.Has(entity) && !movement.ignoreDisableMovementTag)
                continue;
            bool isOver = aspectWorldObject.HasValidTarget(entity, out _, HealthUtils.MIN_HP)
                ? movement.removeSelfIfTargetExists
                : WalkOn(entity, movement) && movement.removeSelfIfArriveToPoint;
            if (isOver)
                _movements.Remove(entity);
        }
    }

    /// <returns>Whether it has arrived.</returns>
    private bool WalkOn(int entity, in MoveToPointIfNoTarget movement)
    {
        ref TRS place = ref _places.Get(entity);
        if (Vector3.Distance(place.pos, movement.point) <= movement.arriveDist)
            return true;
        Walk.Towards(
            ref _agents.Get(entity),
            ref place,
            movement.point,
            isAway: true,
            movement.rotateDegreesPerSecond,
            _stats.Get(entity).moveSpeed,
            timeService.deltaTime
        );
        return false;
    }
}

public sealed class MoveForwardSystem(World world) : ISystem
{
    /// <summary>Only the direction matters: the goal moves on with the walker.</summary>
    private const float GoalDistance = 20;

    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _entities = world
        .Filter<MoveForward>()
        .With<NavAgent>()
        .With<TRS>()
        .With<StatsCurr>()
        .Without<DestroyTag>()
        .Without<DisableMovementTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            ref TRS place = ref _places.Get(entity);
            Vector3 ahead = Vector3.Transform(TRSExtentions.FORWARD, place.rot) * GoalDistance;
            _agents.Get(entity).SetDestination(place.pos + ahead);
        }
    }
}

internal static class Walk
{
    /// <summary>Who has to turn walks where they face; they keep turning after they have arrived.</summary>
    public static void Towards(
        ref NavAgent walker,
        ref TRS place,
        Vector3 goal,
        bool isAway,
        float rotateDegreesPerSecond,
        float moveSpeed,
        float deltaTime
    )
    {
        if (rotateDegreesPerSecond != 0)
        {
            place.RotateTowardsY(goal, rotateDegreesPerSecond * deltaTime);
            if (isAway)
                walker.SetForwardMoveDirection(place, deltaTime, moveSpeed);
        }
        else if (isAway)
        {
            walker.SetDestination(goal);
        }
    }
}
