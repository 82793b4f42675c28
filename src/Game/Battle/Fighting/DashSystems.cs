using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>Finds the end of a dash for the two systems that choose one.</summary>
internal sealed class DashAim(World world, WorldObjectAspect objects, LevelBoundsService levelBounds, EcsPhysics physics)
{
    private readonly DashEndPositionCorrector _corrector = new(world, levelBounds, physics);

    public void Choose(int entity, int target, ref DashToPointPrepair dash)
    {
        Vector3 start = objects.TRS.Get(entity).pos;
        Vector3 way = objects.TRS.Get(target).pos - start;
        dash.endPos = way == default ? start : start + Vector3.Normalize(way) * dash.settings.lenth;
        _corrector.Correct(entity, ref dash, start);
    }
}

public sealed class DashToPointRequestSystem(
    World world,
    WorldObjectAspect objects,
    LevelBoundsService levelBounds,
    EcsPhysics physics
) : ISystem
{
    private readonly DashAim _aim = new(world, objects, levelBounds, physics);
    private readonly Pool<DashToPointRequest> _requests = world.Pool<DashToPointRequest>();
    private readonly Pool<DashToPointPrepair> _windUps = world.Pool<DashToPointPrepair>();
    private readonly Pool<DashToPoint> _dashes = world.Pool<DashToPoint>();
    private readonly Filter _asking = world
        .Filter<DashToPointRequest>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DisableAttackTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _asking)
        {
            DashToPointSettings settings = _requests.Get(entity).settings;
            _requests.Remove(entity);
            if (_windUps.Has(entity) || _dashes.Has(entity) || !objects.HasPlacedTarget(entity, out int target))
                continue;
            ref DashToPointPrepair windUp = ref _windUps.Add(entity);
            windUp.settings = settings;
            if (settings.directionType == DirectionType.TargetPosBeforePrepair)
                _aim.Choose(entity, target, ref windUp);
        }
    }
}

public sealed class DashToPointPrepairSystem(
    World world,
    TimeService time,
    WorldObjectAspect objects,
    AnimatorAspect animators,
    LevelBoundsService levelBounds,
    EcsPhysics physics
) : ISystem
{
    private readonly DashAim _aim = new(world, objects, levelBounds, physics);
    private readonly Pool<DashToPointPrepair> _windUps = world.Pool<DashToPointPrepair>();
    private readonly Pool<DashToPoint> _dashes = world.Pool<DashToPoint>();
    private readonly Pool<DashToPointAnim> _anims = world.Pool<DashToPointAnim>();
    private readonly Filter _windingUp = world.Filter<DashToPointPrepair>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _windingUp)
        {
            ref DashToPointPrepair windUp = ref _windUps.Get(entity);
            if (!objects.HasPlacedTarget(entity, out int target))
            {
                _windUps.Remove(entity);
                continue;
            }
            windUp.settings.prepair -= time.deltaTime;
            if (windUp.settings.prepair > 0)
                continue;
            if (animators.Has<DashToPointAnim>(entity))
                animators.SetupAnim(entity, _anims.Get(entity).attack, true, 1, isDuration: true);
            if (windUp.settings.directionType == DirectionType.TargetPosAfterPrepair)
                _aim.Choose(entity, target, ref windUp);
            Begin(entity, windUp);
            _windUps.Remove(entity);
        }
    }

    private void Begin(int entity, in DashToPointPrepair windUp)
    {
        Vector3 start = objects.TRS.Get(entity).pos;
        (Vector3 end, float duration) = LeapProgress.Plan(start, windUp.endPos, windUp.settings.moveSpeed);
        _dashes.Set(
            entity,
            new DashToPoint
            {
                settings = windUp.settings,
                duration = duration,
                startPos = start,
                endPos = end,
            }
        );
    }
}

public sealed class DashToPointSystem(World world, EventBus events, TimeService time, AnimatorAspect animators) : ISystem
{
    private readonly Pool<DashToPoint> _dashes = world.Pool<DashToPoint>();
    private readonly Pool<DashToPointAnim> _anims = world.Pool<DashToPointAnim>();
    private readonly LeapProgress _leap = new(world);
    private readonly Filter _dashing = world.Filter<DashToPoint>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _dashing)
        {
            ref DashToPoint dash = ref _dashes.Get(entity);
            if (!_leap.Move(entity, ref dash.t, time.deltaTime, dash.duration, dash.startPos, dash.endPos))
                continue;
            if (animators.Has<DashToPointAnim>(entity))
                animators.SetupAnim(entity, _anims.Get(entity).attack, false, 1, isDuration: true);
            EntityComponentsProvider? landing = dash.settings.addCompsOnLand;
            _dashes.Remove(entity);
            landing?.AddCompsAndEvents(world, events, entity);
        }
    }
}
