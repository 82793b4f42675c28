/*
 * Moves agents on the ground in two halves. Schedule copies agents into bodies, lets steering
 * choose a velocity for each one that can move, moves them along the walls, and has Spacing part
 * them; it does all this before it returns. Collect later writes the result back to the agents
 * that are still where they were. There is one list of bodies, so scheduling again before
 * collecting replaces the earlier outcome. Steering and Spacing share one Walls, which is read
 * anew each step and focused on a body before that body is steered or moved.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Crowds;

/// <summary>
/// Everyone who walks, and the walls between them. <see cref="Schedule"/> works out a step on a copy of what it is given;
/// <see cref="Collect"/> hands the outcome to the agents, usually in the next step. Same input, same result.
/// </summary>
public sealed class Crowd
{
    private readonly List<Agent> _agents = [];
    private readonly List<Outline> _outlines = [];
    private readonly List<Body> _bodies = [];
    private readonly BoxLayer _places = new();
    private readonly Walls _walls = new();
    private readonly Steering _steering;
    private readonly Spacing _spacing;
    private bool _isScheduled;

    public Crowd() => (_steering, _spacing) = (new Steering(_walls), new Spacing(_walls));

    public IReadOnlyList<Agent> Agents => _agents;

    public IReadOnlyList<Outline> Outlines => _outlines;

    /// <summary>
    /// MaxSpeed starts at 0, so a new agent stands still until it is given one.
    /// </summary>
    public Agent AddAgent(Vector3 position, float radius)
    {
        var agent = new Agent
        {
            Position = position,
            Radius = radius,
            ObstacleRadius = radius,
        };
        _agents.Add(agent);
        return agent;
    }

    /// <summary>Takes an agent out for good. Doing it twice does no harm.</summary>
    public void Remove(Agent agent)
    {
        // The mark matters beyond the list: a scheduled body may still hold the agent, and Collect
        // passes over released ones.
        if (_agents.Remove(agent))
            agent.IsReleased = true;
    }

    public void Add(Outline outline)
    {
        if (!_outlines.Contains(outline))
            _outlines.Add(outline);
    }

    public void Remove(Outline outline) => _outlines.Remove(outline);

    public void Clear()
    {
        foreach (Agent agent in _agents)
            agent.IsReleased = true;
        _agents.Clear();
        _outlines.Clear();
        _bodies.Clear();
        _isScheduled = false;
    }

    public void Schedule(float seconds)
    {
        // Written this way round, the test turns away NaN as well as zero and negative times. A
        // step scheduled earlier stays ready to collect.
        if (!(seconds > 0))
            return; // a paused battle
        ReadAgents();
        _walls.Read(_outlines);
        Span<Body> bodies = CollectionsMarshal.AsSpan(_bodies);
        // Velocities are chosen for all before the next loop moves anyone, so that nobody is
        // steered by neighbours that have already moved on.
        for (int index = 0; index < bodies.Length; index++)
        {
            ref Body body = ref bodies[index];
            if (body.MaxSpeed > 0)
            {
                // Walls matter as far as the body can get within its horizon, a tenth of a second
                // at least: radius 0.5, speed 4 and horizon 0 give 0.9.
                _walls.Focus(body, body.ObstacleRadius + body.MaxSpeed * MathF.Max(body.ObstacleHorizon, 0.1f));
                _steering.Steer(bodies, _places, index);
            }
        }
        foreach (ref Body body in bodies)
        {
            if (body.MaxSpeed > 0)
            {
                _walls.Focus(body, body.ObstacleRadius * 2 + body.MaxSpeed * seconds);
                Vector2 reached = _walls.Move(body, body.Position + body.Chosen * seconds);
                // The velocity follows from the way really made: 0.1 instead of 0.2 in 0.05
                // seconds, because of a wall, makes it 2 and not 4.
                body.Chosen = (reached - body.Position) / seconds;
                body.Position = reached;
            }
        }
        _spacing.Part(bodies);
        _isScheduled = true;
    }

    /// <summary>Hands out the scheduled step, once. False when there is none.</summary>
    public bool Collect()
    {
        if (!_isScheduled)
            return false;
        _isScheduled = false;
        foreach (ref readonly Body body in CollectionsMarshal.AsSpan(_bodies))
        {
            Agent agent = body.Agent;
            // The comparison is exact, so even the smallest move by hand wins, and velocity and
            // side stay untouched, too.
            if (agent.IsReleased || agent.Position != body.Start)
                continue; // someone placed it elsewhere meanwhile
            agent.Position = new Vector3(body.Position.X, body.Start.Y, body.Position.Y);
            agent.Velocity = new Vector3(body.Chosen.X, 0, body.Chosen.Y);
            agent.Side = body.Side;
        }
        return true;
    }

    private void ReadAgents()
    {
        _bodies.Clear();
        _places.Clear();
        foreach (Agent agent in _agents)
        {
            Vector3 position = agent.Position;
            Vector3 preferred = agent.PreferredVelocity;
            if (agent.IsParked || !IsFinite(position))
                continue;
            var body = new Body
            {
                Agent = agent,
                Start = position,
                Position = new Vector2(position.X, position.Z),
                Velocity = agent.MaxSpeed > 0 ? new Vector2(agent.Velocity.X, agent.Velocity.Z) : default,
                Preferred = IsFinite(preferred) ? new Vector2(preferred.X, preferred.Z) : default,
                MaxSpeed = agent.MaxSpeed,
                Radius = agent.Radius,
                ObstacleRadius = agent.ObstacleRadius,
                Horizon = agent.TimeHorizon,
                ObstacleHorizon = agent.ObstacleTimeHorizon,
                Occupation = agent.Occupation,
                Ignored = agent.Ignored,
                Side = agent.Side,
            };
            // The id is the index the body is about to get in _bodies. It differs from the one in
            // _agents once somebody has been skipped, and it survives the sorting because Ids move
            // along with the boxes.
            _places.Add(_bodies.Count, FlatBox.Around(body.Position, new Vector2(body.Radius)));
            _bodies.Add(body);
        }
        _places.Sort();
    }

    private static bool IsFinite(Vector3 value) => float.IsFinite(value.X) && float.IsFinite(value.Y) && float.IsFinite(value.Z);
}
