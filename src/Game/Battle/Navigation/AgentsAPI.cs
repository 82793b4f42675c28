using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;

namespace Game.Battle.Navigation;

/// <summary>The battle's crowd: everyone who walks, and all that stands in their way.</summary>
public sealed class AgentsAPI : IDisposable
{
    public const float AGENT_TIME_HORIZON = 1;
    public const float OBST_TIME_HORIZON = 1;

    public AgentsAPI(World world)
    {
        // However an entity ends, nobody must walk round a place where it no longer stands.
        world.Pool<NavAgent>().Removed = RemoveAgentOf;
        world.Pool<NavObstacle>().Removed = static (int _, ref NavObstacle obstacle) => obstacle.Release();
    }

    public Crowd Simulation { get; } = new();

    public Agent CreateAgent(Vector3 position, float radius, NavOccupationLayer occupation, NavIgnoreLayer ignored)
    {
        Agent agent = Simulation.AddAgent(position, radius);
        (agent.Occupation, agent.Ignored) = ((int)occupation, (int)ignored);
        (agent.TimeHorizon, agent.ObstacleTimeHorizon) = (AGENT_TIME_HORIZON, OBST_TIME_HORIZON);
        return agent;
    }

    public void RemoveAgent(Agent agent) => Simulation.Remove(agent);

    public void CreateObstacle(Outline obstacle) => Simulation.Add(obstacle);

    public void RemoveObstacle(Outline obstacle) => Simulation.Remove(obstacle);

    /// <summary>One that is off stands in nobody's way, and can be switched on again.</summary>
    public void SetObstacleActive(Outline obstacle, bool isActive) => obstacle.IsActive = isActive;

    public void Dispose() => Simulation.Clear();

    private void RemoveAgentOf(int entity, ref NavAgent walker)
    {
        if (walker.agent is { } agent)
            RemoveAgent(agent);
    }
}
