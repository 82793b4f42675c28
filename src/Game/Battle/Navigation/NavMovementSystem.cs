using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Movement;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero;

namespace Game.Battle.Navigation;

/// <summary>Takes everyone where the crowd has got to, and tells the crowd where everyone wants to go next.</summary>
public sealed class NavMovementSystem(
    World world,
    TimeService timeService,
    AgentsAPI agentsAPI,
    HeroBuilderService heroBuilder,
    AnimatorAspect aspectAnimator,
    LESFeedbacksAspect aspectLESFeedbacks,
    NavMovementSettings? defaultNavSettings = null,
    IWaveLoop? gameLoop = null
) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<StatsCurr> _stats = world.Pool<StatsCurr>();
    private readonly Pool<MoveAnim> _animations = world.Pool<MoveAnim>();
    private readonly Pool<MoveEvents> _events = world.Pool<MoveEvents>();
    private readonly Filter _entities = world.Filter<NavAgent>().With<TRS>().With<StatsCurr>().Build();

    public void Run()
    {
        if (timeService.deltaTime <= 0 || !agentsAPI.Simulation.Collect())
            return;
        Vector3 playerPos = heroBuilder.ActiveHero?.Value.Position ?? Vector3.Zero;
        NavMovementSettings? settings = gameLoop?.CurrSubWave?.OverrideNavMoveSettings ?? defaultNavSettings;
        foreach (int entity in _entities)
        {
            ref NavAgent walker = ref _agents.Get(entity);
            if (walker.agent is not { } agent)
                continue;
            ref TRS place = ref _places.Get(entity);
            StatsCurr stats = _stats.Get(entity);
            float speed = MathF.Abs(stats.moveSpeed);
            bool isMoving = Move(walker, agent, ref place, speed);
            ShowMoving(entity, isMoving, speed);
            if (walker.ignoreSettings || settings is null)
                agent.Radius = stats.bodyRadius;
            else
                Tune(agent, settings.data, stats.bodyRadius, playerPos);
            (walker.isMove, walker.destination) = (false, place.pos);
        }
    }

    /// <summary>Who walks goes where the crowd lets them; who doesn't may have been moved by something else.</summary>
    private static bool Move(in NavAgent walker, Agent agent, ref TRS place, float speed)
    {
        Vector3 way = (walker.destination - agent.Position) with { Y = 0 };
        float distance = way.Length();
        if (!walker.isMove || !(distance > 0))
        {
            (agent.PreferredVelocity, agent.MaxSpeed) = (Vector3.Zero, 0);
            agent.Position = place.pos;
            return false;
        }
        (agent.PreferredVelocity, agent.MaxSpeed) = (way * (speed / distance), speed);
        place.pos = agent.Position;
        return true;
    }

    private static void Tune(Agent agent, in NavMovementData settings, float bodyRadius, Vector3 playerPos)
    {
        float wanted = bodyRadius + GetExtraRoom(settings, Vector3.Distance(agent.Position, playerPos));
        float share = agent.Radius < wanted ? settings.increaseBodyRadiusSpeed : settings.decreaseBodyRadiusSpeed;
        agent.Radius += (wanted - agent.Radius) * share;
        (agent.TimeHorizon, agent.ObstacleTimeHorizon) = (settings.timeHorizon, settings.timeHorizonObst);
    }

    /// <summary>A horde comes spread out and closes up as it arrives.</summary>
    private static float GetExtraRoom(in NavMovementData settings, float distance)
    {
        float span = settings.maxApplyDistance - settings.minApplyDistance;
        float share = span > 0 ? Math.Clamp((distance - settings.minApplyDistance) / span, 0, 1) : 1;
        return float.Lerp(settings.minAddBodyRadius, settings.maxAddBodyRadius, share);
    }

    private void ShowMoving(int entity, bool isMoving, float speed)
    {
        if (_animations.Has(entity))
        {
            ref MoveAnim animation = ref _animations.Get(entity);
            aspectAnimator.SetupAnim(entity, animation.move, isMoving, speed);
            float pace = animation.referenceSpeed > 0 ? speed / animation.referenceSpeed : 1;
            aspectAnimator.SetupAnim(entity, animation.speed, isMoving, pace);
        }
        if (!_events.Has(entity))
            return;
        ref MoveEvents events = ref _events.Get(entity);
        if (events.prevIsMoveState == isMoving)
            return;
        events.prevIsMoveState = isMoving;
        aspectLESFeedbacks.InvokeFrom(entity, isMoving ? events.onMoveEvent : events.onStayEvent);
    }
}

/// <summary>The crowd works its next step out at the end of this one, when everyone has said where they want to go.</summary>
public sealed class NavMovementScheduleSystem(TimeService timeService, AgentsAPI agentsAPI) : ISystem
{
    public void Run() => agentsAPI.Simulation.Schedule(timeService.deltaTime);
}
