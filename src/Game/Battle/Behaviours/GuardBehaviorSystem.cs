/*
 * Moves guards between rest and pursuit, as told by isTargetDetected: null before the first turn,
 * false at rest, true in pursuit. Run first drops a lost target, then looks for a new one, and
 * only then compares the state with that from the start of the turn. On a change, OnChanged
 * switches sight, avoidance and behaviour, and either wakes neighbours or sends the guard home.
 * Ways home are kept per guard in _waysHome, and _hasFoundWay limits the search to one new way in
 * each Run.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Sight;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Behaviours;

/// <summary>Lets guards wake up when they see someone close to their post or are hurt, wake those around them, and walk back when they have lost him.</summary>
public sealed class GuardBehaviorSystem(
    World world,
    EventBus events,
    TimeService time,
    EcsPhysics physics,
    WorldObjectAspect objects,
    UnitBehaviorAspect behavior,
    LESFeedbacksAspect feedbacks,
    StatsAspect stats,
    WaysToPlayer ways
) : ISystem
{
    private readonly SingleEvent<EnemiesHealthDecrease> _weakness = events.Single<EnemiesHealthDecrease>();
    private readonly Pool<GuardBehavior> _guards = world.Pool<GuardBehavior>();
    private readonly Pool<MoveToPointIfNoTarget> _ways = world.Pool<MoveToPointIfNoTarget>();
    private readonly Pool<Ref<Wayfinder>> _waysHome = world.Pool<Ref<Wayfinder>>();
    private readonly Pool<Ref<GuardSight>> _sights = world.Pool<Ref<GuardSight>>();
    private readonly Filter _units = world.Filter<GuardBehavior>().With<TRS>().With<NavAgent>().Without<DestroyTag>().Build();

    /// <summary>No step has to find more than one.</summary>
    private bool _hasFoundWay;

    public void Run()
    {
        _hasFoundWay = false;
        foreach (int unit in _units)
        {
            ref GuardBehavior guard = ref _guards.Get(unit);
            // Remembered before anything below changes it. Since null always turns into false or
            // true in this turn, a new guard passes through OnChanged once and starts out properly
            // asleep or awake.
            bool? before = guard.isTargetDetected;
            if (before is null)
                OpenEyes(unit, guard);
            if (before is null || (before is true && IsTargetLost(unit, ref guard)))
            {
                // The target has to go before OnChanged sends the guard home, because that walk is
                // set to remove itself if a target exists.
                objects.TargetEntity.Remove(unit);
                (guard.isTargetDetected, guard.alarmTimeLeft) = (false, null);
            }
            // A guard that lost its target just now still has true in before, so it rests for at
            // least this turn before it can detect anyone again.
            if (before is not true)
                TryDetectNewTarget(unit, ref guard);
            // A resting guard gets its walk set anew in each turn until it is back at its post.
            // That is how it goes from one corner to the next.
            if (guard.isTargetDetected != before)
                OnChanged(unit, guard);
            else if (before is false && IsAwayFromPost(unit, guard))
                GoToOriginPosition(unit, guard);
        }
    }

    private void OpenEyes(int unit, in GuardBehavior guard)
    {
        if (objects.TransformRef.Has(unit) && objects.TransformRef.Get(unit).value is { } body)
            _sights.GetOrAdd(unit).value = GuardSight.Of(body.Object, guard, physics);
    }

    /// <summary>
    /// Null when the guard had no body in its first turn. Callers compare the result of CheckPoint
    /// with false, so a guard without sight counts as seeing freely.
    /// </summary>
    private GuardSight? SightOf(int unit) => _sights.Has(unit) ? _sights.Get(unit).value : null;

    private void OnChanged(int unit, in GuardBehavior guard)
    {
        SightOf(unit)?.Turn(isAwake: guard.isTargetDetected is true);
        // Else one who goes home would get no further than to the first sleeper in his way.
        if (objects.NavAgent.Get(unit).agent is { } agent)
            agent.Ignored = (int)NavIgnoreLayer.Unit | (guard.isTargetDetected is true ? 0 : (int)NavOccupationLayer.Unit);
        if (guard.isTargetDetected is true)
        {
            behavior.Enable(unit);
            feedbacks.InvokeEvent(unit, SurvUnitFeedback.OnTargetAcquired);
            WakeNeighbours(unit);
            return;
        }
        behavior.Disable(unit);
        GoToOriginPosition(unit, guard);
        feedbacks.InvokeEvent(unit, SurvUnitFeedback.OnTargetLost);
    }

    /// <summary>
    /// Not those behind a wall: nobody could tell why they come. Nor those who would give up at once: two of them would go on
    /// waking each other.
    /// </summary>
    private void WakeNeighbours(int unit)
    {
        Vector3 here = objects.TRS.Get(unit).pos;
        if (!objects.HasPlacedTarget(unit, out int target))
            return;
        foreach (int other in _units)
        {
            // Only a sleeper with no alarm running is roused, so a second call doesn't start its
            // delay again. Distance and line of sight run between the two guards, while the target
            // is measured from the neighbour's own post.
            ref GuardBehavior neighbour = ref _guards.Get(other);
            if (
                neighbour is { isTargetDetected: false, alarmTimeLeft: null }
                && Vector3.Distance(here, objects.TRS.Get(other).pos) <= neighbour.alarmDistance
                && IsTargetInRange(target, neighbour, neighbour.lostTargetDistance)
                && SightOf(other)?.CheckPoint(here) != false
            )
                neighbour.alarmTimeLeft = neighbour.alarmDelay;
        }
    }

    private bool IsTargetLost(int unit, ref GuardBehavior guard)
    {
        if (!objects.HasValidTarget(unit, out int target, HealthUtils.MIN_HP))
            return true;
        // Both must fail before the target is lost. With a lostTargetDistance of 20 and a
        // triggerDistance of 8, a target 25 away from the post is still hunted while the guard is
        // within 8 of it.
        if (guard.guardLostTargetType == GuardLostTargetType.Distance)
            return !IsTargetInRange(target, guard, guard.lostTargetDistance) && !IsBeside(unit, target, guard.triggerDistance);
        // For the other types time decides: each turn with the target inside triggerDistance
        // refills the clock, and each turn outside runs it down.
        if (IsTargetInRange(target, guard, guard.triggerDistance))
        {
            guard.lostTargetTimeLeft = guard.lostTargetTime;
            return false;
        }
        guard.lostTargetTimeLeft -= time.deltaTime;
        // Negated instead of written as <= 0, so that a value which can't be compared, such as
        // NaN, counts as lost too.
        return !(guard.lostTargetTimeLeft > 0);
    }

    private void TryDetectNewTarget(int unit, ref GuardBehavior guard)
    {
        // IsRoused comes first because it also counts the alarm down. While that still runs it
        // gives false, and the guard can wake earlier by seeing the target itself.
        if (
            !objects.IsValidTarget(guard.targetEntity, out int target, HealthUtils.MIN_HP)
            || !(IsRoused(unit, target, ref guard) || Sees(unit, target, guard))
        )
            return;
        objects.TargetEntity.GetOrAdd(unit).value = guard.targetEntity;
        // Filled up at the start of each hunt, or the rest of the last one could end this one too
        // soon.
        guard.lostTargetTimeLeft = guard.lostTargetTime;
        guard.isTargetDetected = true;
    }

    /// <summary>By a wound or by the others.</summary>
    private bool IsRoused(int unit, int target, ref GuardBehavior guard)
    {
        // A running alarm leaves wounds out of account. With 0.5 left and a deltaTime of 0.2 it
        // goes to 0.3, 0.1 and -0.1, and rouses the guard on the third turn.
        if (guard.alarmTimeLeft is { } left)
            return (guard.alarmTimeLeft = left - time.deltaTime) <= 0;
        // If max is 100 and the weakness takes 20 of it, a guard with 80 hp is unhurt and one with
        // 79 is wounded. Health is not compared with that of the last turn, so a lasting wound
        // rouses again whenever the target is in range.
        return stats.MaxHealth.Has(unit)
            && stats.Curr.Get(unit).hp < UnhurtHealth(stats.MaxHealth.Get(unit).value)
            && IsTargetInRange(target, guard, guard.lostTargetDistance);
    }

    /// <summary>What weakens all enemies is felt by none of them.</summary>
    private float UnhurtHealth(float max) => _weakness.IsRaised ? max - _weakness.Value.LossOf(max) : max;

    private bool Sees(int unit, int target, in GuardBehavior guard) =>
        IsTargetInRange(target, guard, guard.triggerDistance) && SightOf(unit)?.CheckPoint(objects.TRS.Get(target).pos) != false;

    private bool IsAwayFromPost(int unit, in GuardBehavior guard) =>
        Vector3.Distance(objects.TRS.Get(unit).pos, guard.originPosition) > guard.minArriveToOriginDistance;

    private void GoToOriginPosition(int unit, in GuardBehavior guard)
    {
        Vector3? corner = IsAwayFromPost(unit, guard) ? FindCornerOnWayHome(unit, guard) : null;
        // A corner has to be reached exactly, the post only to within the distance that
        // IsAwayFromPost tests, so a guard who has arrived isn't sent off again.
        _ways.Set(
            unit,
            new MoveToPointIfNoTarget
            {
                point = corner ?? guard.originPosition,
                arriveDist = corner is null ? guard.minArriveToOriginDistance : 0,
                rotateDegreesPerSecond = guard.rotateDegreesPerSecond,
                removeSelfIfTargetExists = true,
                ignoreDisableMovementTag = true,
            }
        );
    }

    /// <summary>He may have followed someone into another room.</summary>
    private Vector3? FindCornerOnWayHome(int unit, in GuardBehavior guard)
    {
        // Held by reference, so a way found here stays with the guard for later walks. One who
        // gets none in this run heads straight for the post and asks again in the next.
        ref Wayfinder? home = ref _waysHome.GetOrAdd(unit).value;
        if (home is null && !_hasFoundWay)
            (home, _hasFoundWay) = (ways.FindAllTo(guard.originPosition), true);
        Vector3 here = objects.TRS.Get(unit).pos;
        // Null when there is no next point or it is the end of the way, and the caller then takes
        // the post itself. The way is flat, so the guard's own height is put back in.
        return home?.NextPoint(here.ToVector2XZ()) is { } next && next != home.Target ? next.ToVector3XZ(here.Y) : null;
    }

    /// <summary>Who is still at someone's heels doesn't turn back for being far from home.</summary>
    private bool IsBeside(int unit, int target, float range) =>
        Vector3.Distance(objects.TRS.Get(unit).pos, objects.TRS.Get(target).pos) <= range;

    /// <summary>Measured from the post, not from where the guard has got to.</summary>
    private bool IsTargetInRange(int target, in GuardBehavior guard, float range)
    {
        if (!objects.TRS.Has(target))
            return false;
        Vector3 way = objects.TRS.Get(target).pos - guard.originPosition;
        // Both limits must hold. With a range of 10 and a maxHeightDiff of 3, an offset of (0, 4,
        // 5) is only about 6.4 long but fails by its height.
        return way.Length() <= range && MathF.Abs(way.Y) < guard.maxHeightDiff;
    }
}
