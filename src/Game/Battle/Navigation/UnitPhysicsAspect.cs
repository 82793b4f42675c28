/*
 * Gives entities an agent in the crowd and a collider if a layer is named, then sets where they
 * walk. ApplyTo must come before SetMoveDirection, which reads the NavAgent without asking whether
 * there is one. SetTimeHorizon and RemoveAgent can be called either way.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Stats;

namespace Game.Battle.Navigation;

/// <summary>Lets entities walk in the crowd, and steers them.</summary>
public sealed class UnitPhysicsAspect(World world, AgentsAPI agentsAPI)
{
    private const float DefaultBodyRadius = 0.5f;
    private const float StepsAhead = 4;

    /// <summary>Someone who follows a direction minds only what is right before them.</summary>
    private const float Foresight = 0.25f;

    public Pool<StatsBase> StatsBase { get; } = world.Pool<StatsBase>();
    public Pool<RaycastCollider> Collider { get; } = world.Pool<RaycastCollider>();
    public Pool<NavAgent> Agent { get; } = world.Pool<NavAgent>();
    public Pool<TRS> TRS { get; } = world.Pool<TRS>();

    public void ApplyTo(
        int entity,
        Vector2 halfSize,
        NavOccupationLayer layerOccupation,
        NavIgnoreLayer layerIgnore,
        PhysicsLayer? layer = null
    )
    {
        if (!TRS.Has(entity))
            TRS.Add(entity) = TRSExtentions.DEFAULT_TRS;
        ref TRS place = ref TRS.Get(entity);
        // A circle stands in for the box: the mean of both half sizes, times the larger ground
        // scale. Half sizes of 0.5 and 0.7 at scales 1 and 2 give 0.6 * 2 = 1.2.
        float radius = (halfSize.X + halfSize.Y) / 2 * MathF.Max(place.scale.X, place.scale.Z);
        ref NavAgent walker = ref Agent.Add(entity);
        // Its own place as destination, so that a new agent has nowhere to go until it is told.
        walker.destination = place.pos;
        walker.agent = agentsAPI.CreateAgent(place.pos, radius, layerOccupation, layerIgnore);
        // The collider gets the half size as it came, without the scale that went into the radius.
        if (layer is { } found)
            Collider.GetOrAdd(entity).Init(found, halfSize);
    }

    public void CreateAgentForPlayer(int entity)
    {
        if (Agent.Has(entity))
            return;
        float radius = StatsBase.Has(entity) ? StatsBase.Get(entity).bodyRadius : DefaultBodyRadius;
        ApplyTo(entity, new Vector2(radius), NavOccupationLayer.Player, NavIgnoreLayer.Player, PhysicsLayer.Player);
        Agent.Get(entity).ignoreSettings = true;
    }

    public bool RemoveAgent(int entity) => Agent.Remove(entity);

    public void SetTimeHorizon(int entity, float timeHorizonObst, float timeHorizonAgents)
    {
        if (Agent.Has(entity) && Agent.Get(entity).agent is { } agent)
            (agent.ObstacleTimeHorizon, agent.TimeHorizon) = (timeHorizonObst, timeHorizonAgents);
    }

    /// <summary>Only where the direction points on the ground counts, not how long it is.</summary>
    public void SetMoveDirection(int entity, Vector3 myPos, Vector3 direction, float moveSpeed, float deltaTime)
    {
        var flat = new Vector3(direction.X, 0, direction.Z);
        float length = flat.Length();
        float step = moveSpeed * deltaTime;
        // Dividing by length takes the direction's own size out. At speed 5 and 0.02 seconds a
        // step is 0.1, so the destination lies 0.4 ahead, beyond what one step covers. With no
        // direction on the ground the division is skipped and the agent is sent to where it
        // stands.
        Agent.Get(entity).SetDestination(length > 0 ? myPos + flat * (StepsAhead * step / length) : myPos);
        SetTimeHorizon(entity, Foresight * step, Foresight * step);
    }
}
