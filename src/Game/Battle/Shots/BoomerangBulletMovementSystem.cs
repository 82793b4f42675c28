/*
 * Moves each boomerang out, lets it hover and brings it home, raising an AttackSingleTargetEvent
 * for each hit. The moving states sweep a circle along the stretch covered in this step and hit
 * only newcomers, which they find with the entity's CollisionsHashset. The hover ignores that set
 * and hits whoever is in reach at fixed intervals. State, timers and speed live in
 * BoomerangBullet, so the system itself remembers nothing between steps.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Toolkit.Utils;

namespace Game.Battle.Shots;

/// <summary>
/// On its way, a boomerang hits whoever it begins to touch; where it hovers, it hits everyone again and again.
/// </summary>
public sealed class BoomerangBulletMovementSystem(
    World world,
    EventBus events,
    EcsPhysics physics,
    TimeService time,
    BulletAspect bullets,
    StatsAspect stats,
    DestroyAspect destroy
) : ISystem
{
    private const float DefaultBodyRadius = 1;

    private readonly Pool<BoomerangBullet> _boomerangs = world.Pool<BoomerangBullet>();
    private readonly Pool<AnimScale> _scales = world.Pool<AnimScale>();
    private readonly Filter _flying = world
        .Filter<BoomerangBullet>()
        .With<TRS>()
        .With<ProjectileMarker>()
        .With<CollisionsHashset>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        // While the battle clock stands still nothing may move or hit; a hover timer already at 0
        // would otherwise strike during a pause. The negated form also turns away NaN.
        if (!(time.deltaTime > 0))
            return;
        foreach (int entity in _flying)
        {
            // Both are references into the pools, so what the state methods write to them stays.
            ref BoomerangBullet bullet = ref _boomerangs.Get(entity);
            ref TRS place = ref bullets.TRS.Get(entity);
            // Happens once, in the first step. The switch below then runs in that same step, so
            // the boomerang sets off without delay.
            if (bullet.currentState is null)
            {
                bullet.settings.animToPoint.ApplyTo(_scales, entity);
                bullet.currentState = BoomerangBullet.State.MoveTo;
            }
            switch (bullet.currentState)
            {
                case BoomerangBullet.State.MoveTo:
                    MoveToState(entity, ref bullet, ref place);
                    break;
                case BoomerangBullet.State.Stay:
                    StayState(entity, ref bullet, place);
                    break;
                case BoomerangBullet.State.MoveBack:
                    MoveBackState(entity, ref bullet, ref place);
                    break;
            }
        }
    }

    private void MoveToState(int entity, ref BoomerangBullet bullet, ref TRS place)
    {
        Vector3 before = place.pos;
        // Must be set before MoveToPoint, which reads moveSpeed.
        bullet.settings.moveSpeed = bullet.settings.moveSpeedTo;
        if (MoveToPoint(bullet, ref place, bullet.settings.moveToPoint))
        {
            bullet.currentState = BoomerangBullet.State.Stay;
            // A full interval, so the first hover hit comes one interval after arrival; those
            // touched on the way in have just been hit by the sweep.
            bullet.nextDamageTimeLeft = bullet.settings.damageTickRateOnStay;
        }
        // Comes after the move, since it sweeps from the old position to the new one. The arriving
        // step is swept too, although the state is already Stay.
        UpdateTargetsAndDamage(entity, bullet, place, before);
    }

    private void StayState(int entity, ref BoomerangBullet bullet, in TRS place)
    {
        // Hits are dealt before the wait is checked, so the last step can still strike. With a
        // wait of 1, an interval of 0.5 and steps of 0.25, the second and fourth steps hit, and
        // the fourth also starts the way back.
        bullet.settings.waitTimeBeforeBack -= time.deltaTime;
        bullet.nextDamageTimeLeft -= time.deltaTime;
        if (bullet.nextDamageTimeLeft <= 0)
        {
            // Starts afresh without carrying over the overshoot: at most one round of hits a step,
            // and an interval of 0 hits in each step.
            bullet.nextDamageTimeLeft = bullet.settings.damageTickRateOnStay;
            PhysicsLayer layer = bullets.DefaultAttackLayer.Get(entity).value;
            foreach (int target in physics.OverlapCircle(layer, place.pos, GetEntityBodyRadius(entity, place.scale)))
                if (world.IsAlive(target))
                    Damage(entity, target, bullet);
        }
        if (bullet.settings.waitTimeBeforeBack > 0)
            return;
        bullet.currentState = BoomerangBullet.State.MoveBack;
        bullet.settings.animBackToEntity.ApplyTo(_scales, entity);
    }

    private void MoveBackState(int entity, ref BoomerangBullet bullet, ref TRS place)
    {
        Vector3 before = place.pos;
        bullet.settings.moveSpeed = bullet.settings.moveSpeedBack;
        bool isAwaited = world.TryUnpack(bullet.settings.moveBackToEntity, out int thrower) && bullets.TRS.Has(thrower);
        // The thrower's position is read anew in each step, so the boomerang follows one who
        // walks. If the thrower is gone, it ends where it is; the check comes first because the
        // thrower id means nothing then.
        if (!isAwaited || MoveToPoint(bullet, ref place, bullets.TRS.Get(thrower).pos))
            destroy.SoftKill(entity);
        // Runs even after SoftKill, so the last stretch still hits. This relies on SoftKill
        // leaving the components in place for now.
        UpdateTargetsAndDamage(entity, bullet, place, before);
    }

    /// <returns>Whether it is there.</returns>
    private bool MoveToPoint(in BoomerangBullet bullet, ref TRS place, Vector3 endPos)
    {
        Vector3 way = endPos - place.pos;
        float distance = way.Length();
        float step = bullet.settings.moveSpeed * time.deltaTime;
        // Also catches a distance of 0, so the division below is never by zero. At speed 20, a
        // delta of 0.1 and a distance of 10, the step is 2 and the boomerang covers a fifth of the
        // way.
        if (step >= distance)
        {
            place.pos = endPos;
            return true;
        }
        place.pos += way * (step / distance);
        return false;
    }

    private void UpdateTargetsAndDamage(int entity, in BoomerangBullet bullet, in TRS place, Vector3 before)
    {
        // Touch is judged on the ground plane alone; height is checked later, in Damage.
        Vector2 from = before.ToVector2XZ();
        Vector2 way = place.pos.ToVector2XZ() - from;
        // Stays 0 without a move across the ground. The direction is then left at zero instead of
        // becoming NaN, and the cast covers just the circle in place.
        float distance = way.Length();
        HashSet<int> touched = physics.CircleCastLineAll(
            bullets.DefaultAttackLayer.Get(entity).value,
            from,
            distance > 0 ? way / distance : default,
            distance,
            GetEntityBodyRadius(entity, place.scale)
        );
        // Someone who stays in touch over several steps is hit once, not in each of them. The
        // hover does not refresh the set, so the way back is compared with those touched on
        // arrival.
        bullets.CollisionsHashset.Get(entity).value!.Refresh(touched, out HashSet<Entity> entered);
        foreach (Entity packed in entered)
            if (world.TryUnpack(packed, out int target))
                Damage(entity, target, bullet);
    }

    /// <summary>
    /// Uses the wider ground axis and ignores Y: a base radius of 2 at scale (1, 5, 1.5) gives 3.
    /// </summary>
    private float GetEntityBodyRadius(int entity, Vector3 scale) =>
        stats.GetBaseBodyRadius(entity, DefaultBodyRadius) * MathF.Max(scale.X, scale.Z);

    private void Damage(int entity, int target, in BoomerangBullet bullet)
    {
        // Only raises the event and takes no health itself. The attack counts as the owner's, or
        // as the boomerang's own if it has none.
        if (bullets.IsHeightDiffOk(entity, target, bullet.settings.yPos))
            events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                atkData = new AttackData
                {
                    from = bullets.GetOwnerOrSelf(entity),
                    damage = bullet.settings.damage,
                    deadAnimType = bullet.settings.targetDeadType,
                },
                target = world.Pack(target),
            };
    }
}
