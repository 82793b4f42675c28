using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

public struct JumpToTargetSettings
{
    public float prepareSpeed;
    public float flySpeed;

    /// <summary>Seconds in the air, however far it is, so that a warning can end just then. 0: as its speed has it.</summary>
    public float flyTime;
    public EntityComponentsProvider? addCompsOnLand;
}

public struct JumpToTargetRequest
{
    public JumpToTargetSettings settings;
}

/// <summary>In the air, towards where the target was when it took off.</summary>
public struct JumpToTarget
{
    public JumpToTargetSettings settings;
    public float t;
    public float duration;
    public Vector3 startPos;
    public Vector3 endPos;
}

public struct JumpToTargetAnim
{
    public AnimBindData jump;
    public AnimBindData flySpeed;
    public AnimBindData actionsSpeed;
}

public sealed class JumpToTargetRequestSystem(World world, WorldObjectAspect objects, AnimatorAspect animators) : ISystem
{
    private const float ShortestFlight = 0.1f;
    private const float TurnSpeed = 360;

    private readonly Pool<JumpToTargetRequest> _requests = world.Pool<JumpToTargetRequest>();
    private readonly Pool<JumpToTarget> _jumps = world.Pool<JumpToTarget>();
    private readonly Pool<DashToPoint> _dashes = world.Pool<DashToPoint>();
    private readonly Pool<JumpToTargetAnim> _anims = world.Pool<JumpToTargetAnim>();
    private readonly Pool<RotateToTarget> _turns = world.Pool<RotateToTarget>();
    private readonly Filter _asking = world
        .Filter<JumpToTargetRequest>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DisableAttackTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _asking)
        {
            JumpToTargetSettings settings = _requests.Get(entity).settings;
            _requests.Remove(entity);
            if (_jumps.Has(entity) || !objects.HasPlacedTarget(entity, out int target))
                continue;
            // Who was pushed takes off from where he is by now.
            _dashes.Remove(entity);
            Vector3 start = objects.TRS.Get(entity).pos;
            (Vector3 end, float duration) = LeapProgress.Plan(start, objects.TRS.Get(target).pos, settings.flySpeed);
            if (settings.flyTime > 0)
                (end, duration) = (objects.TRS.Get(target).pos, settings.flyTime);
            _jumps.Add(entity) = new JumpToTarget
            {
                settings = settings,
                duration = duration,
                startPos = start,
                endPos = end,
            };
            if (animators.Has<JumpToTargetAnim>(entity))
                Show(entity, settings.prepareSpeed, duration);
        }
    }

    /// <summary>It moves from the start; crouching for the take-off is for the eye only.</summary>
    private void Show(int entity, float prepareSpeed, float duration)
    {
        JumpToTargetAnim anim = _anims.Get(entity);
        animators.SetupAnim(entity, anim.jump, true, 1, isDuration: true);
        animators.SetupAnim(entity, anim.actionsSpeed, false, prepareSpeed);
        float takeOff = animators.GetClipLength(entity, anim.actionsSpeed);
        animators.SetupAnim(entity, anim.flySpeed, false, MathF.Max(duration - takeOff, ShortestFlight), isDuration: true);
        if (!_turns.Has(entity))
            _turns.Add(entity) = new RotateToTarget
            {
                degreesPerSecond = TurnSpeed,
                hasLifeTime = true,
                lifetime = takeOff,
            };
    }
}

public sealed class JumpToTargetSystem(World world, EventBus events, TimeService time) : ISystem
{
    private const float Height = 20;

    private readonly Pool<JumpToTarget> _jumps = world.Pool<JumpToTarget>();
    private readonly LeapProgress _leap = new(world);
    private readonly Filter _jumping = world.Filter<JumpToTarget>().With<TRS>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _jumping)
        {
            ref JumpToTarget jump = ref _jumps.Get(entity);
            if (!_leap.Move(entity, ref jump.t, time.deltaTime, jump.duration, jump.startPos, jump.endPos, Height))
                continue;
            EntityComponentsProvider? landing = jump.settings.addCompsOnLand;
            _jumps.Remove(entity);
            landing?.AddCompsAndEvents(world, events, entity);
        }
    }
}
