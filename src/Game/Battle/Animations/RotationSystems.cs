/*
 * Turns entities by deltaTime times a speed, either steadily about an axis or towards another
 * entity's position. The steady turns go on for as long as their component is there.
 * RotateToTarget takes its target from the entity's own state and may run out of lifetime, while
 * RotateToEntity carries its target and is removed once that is gone or has no TRS. Neither is
 * removed for having reached its goal, so they keep following.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Views;

namespace Game.Battle.Animations;

public sealed class RotateAnimSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RotateAnim> _turns = world.Pool<RotateAnim>();
    private readonly Filter _turning = world.Filter<RotateAnim>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        // Speed is in whole turns, hence 360: half a turn per second over 0.1 s is 18 degrees.
        foreach (int entity in _turning)
            _places.Get(entity).RotateY(time.deltaTime * _turns.Get(entity).turnPerSecond * 360);
    }
}

public sealed class RotateAroundAxisSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RotateAroundAxis> _turns = world.Pool<RotateAroundAxis>();
    private readonly Filter _turning = world.Filter<RotateAroundAxis>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _turning)
        {
            ref RotateAroundAxis turn = ref _turns.Get(entity);
            _places.Get(entity).Rotate(time.deltaTime * turn.turnPerSecond * 360, turn.axis);
        }
    }
}

public sealed class RotateToTargetSystem(World world, TimeService time, WorldObjectAspect objects) : ISystem
{
    private readonly Pool<RotateToTarget> _turns = world.Pool<RotateToTarget>();
    /// <summary>
    /// DisableMovementTag takes the entity out of the filter, so its lifetime stands still as well
    /// as its turning.
    /// </summary>
    private readonly Filter _turning = world
        .Filter<RotateToTarget>()
        .With<TRS>()
        .With<TargetEntity>()
        .Without<DestroyTag>()
        .Without<DisableMovementTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _turning)
        {
            ref RotateToTarget turn = ref _turns.Get(entity);
            // Lifetime counts down only with hasLifeTime set, and does so even while there is no
            // placed target. The run that uses it up removes the component without turning.
            if (turn.hasLifeTime && (turn.lifetime -= time.deltaTime) <= 0)
                _turns.Remove(entity);
            else if (objects.HasPlacedTarget(entity, out int target))
                objects.TRS.Get(entity).RotateTowardsY(objects.TRS.Get(target).pos, time.deltaTime * turn.degreesPerSecond);
        }
    }
}

public sealed class RotateToEntitySystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RotateToEntity> _turns = world.Pool<RotateToEntity>();
    private readonly Filter _turning = world.Filter<RotateToEntity>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _turning)
        {
            ref RotateToEntity turn = ref _turns.Get(entity);
            if (!world.TryUnpack(turn.target, out int target) || !_places.Has(target))
            {
                _turns.Remove(entity);
                continue;
            }
            ref TRS place = ref _places.Get(entity);
            Vector3 goal = _places.Get(target).pos;
            float most = time.deltaTime * turn.degreesPerSecond;
            // No turn about Y needs more than 180 degrees, so a step that large can face the goal
            // directly: 720 degrees per second over 0.1 s is 72 and turns part of the way, over
            // 0.25 s it is 180 and snaps.
            if (most < 180)
                place.RotateTowardsY(goal, most);
            else
                place.LookRotationYToPos(goal);
        }
    }
}
