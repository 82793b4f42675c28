/*
 * Checks how a Crowd moves agents among outlines and one another, by playing short scenes and
 * looking at where everybody ends up. A test sets up walls and agents and calls Walk in a loop;
 * Walk gives each agent a speed and direction towards its goal, schedules a step and collects it.
 * Goals are flat points, whose Y stands for the world's Z, and Flat converts positions to match.
 * Only the test about scheduling calls Schedule and Collect itself, because it looks at what
 * happens between them.
 */
using System.Numerics;
using Engine.Crowds;

namespace Engine.Tests.Crowds;

public sealed class CrowdTests
{
    private const float Step = 0.02f;
    private const float Speed = 12;

    private readonly Crowd _crowd = new();

    [Fact]
    public void Nobody_gets_through_a_closed_door_however_fast_and_all_do_once_it_opens()
    {
        Outline door = BuildTwoRooms(new FlatBox(new Vector2(0, -3), new Vector2(0.5f, 3)));
        // Five rows of six, all in the left room: index 7 is in column 1 of row 1, at X -15.8 and
        // Z -3.8.
        for (int index = 0; index < 30; index++)
            _crowd.AddAgent(new Vector3(-18 + index % 6 * 2.2f, 0, -6 + index / 6 * 2.2f), 1);
        var doorway = new Vector2(8, 0);
        for (int step = 0; step < 1500; step++)
        {
            // At 36 a second a step could cover 0.72, more than the 0.5 the door is thick, so an
            // agent tested only at the end of its step could jump it. The positions are checked
            // after each step, so that a brief passage would show too.
            Walk(3 * Speed, _ => doorway);
            Assert.All(_crowd.Agents, agent => Assert.InRange(agent.Position.X, -20f, 0f));
            Assert.All(_crowd.Agents, agent => Assert.InRange(agent.Position.Z, -10f, 10f));
        }

        door.IsActive = false;
        // Made only after the door is open, so that its ways lead through the doorway. The agents
        // then follow it from point to point, since a straight line to the target would end at the
        // wall for many.
        var ways = new Wayfinder(new FlatBox(new Vector2(-20, -10), new Vector2(20, 10)), 1);
        ways.Update(_crowd.Outlines, new Vector2(15, 0), 1);
        for (int step = 0; step < 1500; step++)
            Walk(Speed, agent => ways.NextPoint(Flat(agent)));
        // The wall ends at X 0.5, so from 1 on an agent is through.
        Assert.All(_crowd.Agents, agent => Assert.InRange(agent.Position.X, 1f, 20f));
    }

    [Fact]
    public void A_crowd_closes_round_its_target_without_overlap_and_comes_to_rest()
    {
        Agent target = _crowd.AddAgent(default, 2);
        for (int index = 0; index < 40; index++)
            _crowd.AddAgent(new Vector3(-40 + index % 5 * 2.5f, 0, -10 + index / 5 * 2.5f), 1);
        // A goal equal to the own position means standing still. Target and agents touch at a
        // distance of 3, so who is nearer than 4.2 counts as arrived and stops; the others go on
        // to the middle.
        for (int step = 0; step < 900; step++)
            Walk(Speed, agent => agent == target || Flat(agent).Length() < 4.2f ? Flat(agent) : default);

        // Walk gives a MaxSpeed of 0 to those who stand, so this finds the ones who have arrived.
        Agent[] ring = [.. _crowd.Agents.Where(agent => agent != target && agent.MaxSpeed == 0)];
        Assert.True(ring.Length >= 9, $"only {ring.Length} reached the target");
        // Looks to all four sides for somebody more than 2 out. The crowd came from the left only,
        // so the far side is taken only if agents went round.
        for (int quarter = 0; quarter < 4; quarter++)
        {
            (float sin, float cos) = MathF.SinCos(quarter * MathF.PI / 2);
            Assert.Contains(ring, agent => Vector2.Dot(Flat(agent), new Vector2(cos, sin)) > 2);
        }
        foreach (Agent agent in _crowd.Agents)
        {
            Assert.True(agent.Velocity.Length() < Speed / 4, $"still hurries at {agent.Velocity}");
            Assert.DoesNotContain(
                _crowd.Agents,
                other =>
                    other != agent && Vector3.Distance(other.Position, agent.Position) < 0.85f * (agent.Radius + other.Radius)
            );
        }
    }

    [Fact]
    public void The_same_input_gives_the_same_result()
    {
        // Builds everything anew on each call, so the two plays share no state. Their positions
        // are compared exactly, without tolerance, so even a rounding difference would fail.
        Vector3[] Play()
        {
            var crowd = new Crowd();
            crowd.Add(Outline.FromBox(new FlatBox(new Vector2(-1, -1), new Vector2(1, 5))));
            for (int index = 0; index < 60; index++)
                crowd.AddAgent(new Vector3(index % 8 * 1.5f - 20, 0, index / 8 * 1.5f), 1);
            for (int step = 0; step < 300; step++)
                Walk(crowd, Speed, _ => new Vector2(10, 2));
            return [.. crowd.Agents.Select(agent => agent.Position)];
        }
        Assert.Equal(Play(), Play());
    }

    [Theory]
    [InlineData("a plain wall", false)]
    [InlineData("a wall of an ignored layer", true)]
    [InlineData("a wall of an ignored and another layer", false)]
    [InlineData("a wall that is switched off", true)]
    [InlineData("a wall overhead", true)]
    [InlineData("a wall of its height", false)]
    [InlineData("someone who stands", false)]
    [InlineData("someone parked", true)]
    [InlineData("someone who left", true)]
    public void Only_what_is_in_the_way_stops(string obstacle, bool passes)
    {
        // A lane as wide as the walker, so that there is no way round.
        _crowd.Add(new Outline([new Vector2(-10, 1.1f), new Vector2(20, 1.1f)], isClosed: false));
        _crowd.Add(new Outline([new Vector2(20, -1.1f), new Vector2(-10, -1.1f)], isClosed: false));
        Agent walker = _crowd.AddAgent(default, 1);
        // Ignored is a set of bits. A wall of occupation 4 lies wholly within it and is passed,
        // whereas 4 + 8 has a bit outside it and still stops the walker.
        walker.Ignored = 4;
        if (obstacle.StartsWith("someone", StringComparison.Ordinal))
        {
            Agent other = _crowd.AddAgent(new Vector3(5, 0, 0), 1);
            other.IsParked = obstacle == "someone parked";
            if (obstacle == "someone who left")
                _crowd.Remove(other);
        }
        else
        {
            var wall = new Outline([new Vector2(5, -3), new Vector2(5, 3)], isClosed: false)
            {
                IsActive = obstacle != "a wall that is switched off",
                Baseline = obstacle == "a wall overhead" ? 5 : 0,
                Height = obstacle is "a wall overhead" or "a wall of its height" ? 3 : 0,
                Occupation = obstacle switch
                {
                    "a wall of an ignored layer" => 4,
                    "a wall of an ignored and another layer" => 4 + 8,
                    _ => int.MaxValue,
                },
            };
            _crowd.Add(wall);
        }
        // 100 steps of 0.24 would bring a free walker some 24 far, so one that isn't past X 5 by
        // then was held up.
        for (int step = 0; step < 100; step++)
            Walk(Speed, agent => agent == walker ? new Vector2(30, 0) : Flat(agent));
        Assert.Equal(passes, walker.Position.X > 5);
    }

    [Theory]
    [InlineData(-1.5f)]
    [InlineData(-0.2f)]
    [InlineData(0f)]
    [InlineData(1f)]
    public void A_walker_finds_round_a_rock_and_a_bystander_by_itself(float lane)
    {
        _crowd.Add(Outline.FromBox(FlatBox.Around(new Vector2(10, 0), new Vector2(1.5f))));
        Agent walker = _crowd.AddAgent(new Vector3(0, 0, lane), 1);
        Agent bystander = _crowd.AddAgent(new Vector3(20, 0, lane), 1);
        // The goal lies straight behind both obstacles and no Wayfinder helps, so the crowd's own
        // avoidance has to lead round them. 200 steps allow for 48, which leaves plenty for
        // detours on the way to 30.
        for (int step = 0; step < 200; step++)
            Walk(Speed, agent => agent == bystander ? Flat(agent) : new Vector2(30, lane));
        Assert.Equal(30, walker.Position.X, 0.5f);
    }

    [Fact]
    public void The_press_of_a_crowd_leads_nobody_through_a_wall()
    {
        _crowd.Add(new Outline([new Vector2(0, -5), new Vector2(0, 5)], isClosed: false));
        Agent pressed = _crowd.AddAgent(new Vector3(-0.2f, 0, 0), 1);
        // Towards walls it counts as only 0.1 wide, so it may stand 0.2 from this one although its
        // radius among agents is 1.
        pressed.ObstacleRadius = 0.1f;
        // The giant overlaps it deeply: they are 1.8 apart where their radii add up to 5. It
        // stands still, so the push goes towards the wall, while the pressed one's own goal lies
        // behind the giant.
        Agent giant = _crowd.AddAgent(new Vector3(-2, 0, 0), 4);
        for (int step = 0; step < 20; step++)
        {
            Walk(Speed, agent => agent == giant ? Flat(agent) : new Vector2(-10, 0));
            Assert.True(pressed.Position.X < 0);
        }
    }

    [Fact]
    public void Who_is_caught_in_a_closing_door_gets_out()
    {
        Agent caught = _crowd.AddAgent(new Vector3(0.3f, 0, 0), 1);
        _crowd.Add(Outline.FromBox(new FlatBox(new Vector2(-1, -4), new Vector2(1, 4))));
        for (int step = 0; step < 50; step++)
            Walk(Speed, _ => new Vector2(-10, 0)); // it wants back through the door
        // The nearest way out of the box is its right side at X 1, and with a radius of 1 the
        // agent comes to stand near 2. Its goal on the left must not pull it back in.
        Assert.InRange(caught.Position.X, 1.9f, 3f);
    }

    [Fact]
    public void Who_was_placed_elsewhere_after_scheduling_stays_there()
    {
        Agent moved = _crowd.AddAgent(default, 1);
        (moved.MaxSpeed, moved.PreferredVelocity) = (Speed, new Vector3(Speed, 0, 0));
        // Collect tells whether a step was there to be taken over. None is before the first
        // Schedule, nor after one that lasts no time.
        Assert.False(_crowd.Collect());
        _crowd.Schedule(0);
        Assert.False(_crowd.Collect());
        _crowd.Schedule(Step);
        // Scheduling alone moves nobody; positions change in Collect. The place set between the
        // two therefore has to win over the scheduled result.
        Assert.Equal(default, moved.Position);
        moved.Position = new Vector3(7, 1, 7);
        Assert.True(_crowd.Collect());
        Assert.Equal(new Vector3(7, 1, 7), moved.Position);
        _crowd.Schedule(Step);
        Assert.True(_crowd.Collect());
        // The next step starts from the new place and goes 0.24 along X, while the height of 1 is
        // kept.
        Assert.Equal(new Vector3(7 + Speed * Step, 1, 7), moved.Position);
    }

    private Outline BuildTwoRooms(FlatBox doorPlace)
    {
        // Inverse, so that agents are kept inside this box and not out of it.
        _crowd.Add(Outline.FromBox(new FlatBox(new Vector2(-20, -10), new Vector2(20, 10)), isInverse: true));
        // The inner walls reach to 12, past the outer ones at 10, so no gap is left at the
        // corners. Between -3 and 3 only the door closes the way.
        _crowd.Add(Outline.FromBox(new FlatBox(new Vector2(0, -12), new Vector2(0.5f, -3))));
        _crowd.Add(Outline.FromBox(new FlatBox(new Vector2(0, 3), new Vector2(0.5f, 12))));
        Outline door = Outline.FromBox(doorPlace);
        _crowd.Add(door);
        return door;
    }

    private static Vector2 Flat(Agent agent) => new(agent.Position.X, agent.Position.Z);

    private void Walk(float speed, Func<Agent, Vector2> goalOf) => Walk(_crowd, speed, goalOf);

    /// <summary>One step in which everyone heads for a goal; who is there stands.</summary>
    private static void Walk(Crowd crowd, float speed, Func<Agent, Vector2> goalOf)
    {
        foreach (Agent agent in crowd.Agents)
        {
            Vector2 way = goalOf(agent) - Flat(agent);
            // Also keeps the division below from a length of zero. Who is within 0.01 of the goal
            // is given no speed at all.
            bool arrived = way.Length() < 0.01f;
            agent.MaxSpeed = arrived ? 0 : speed;
            // Scales the way to the wanted speed: a way of (3, 4) is 5 long, and at speed 12
            // becomes 7.2 along X and 9.6 along Z.
            agent.PreferredVelocity = arrived ? default : new Vector3(way.X, 0, way.Y) * (speed / way.Length());
        }
        crowd.Schedule(Step);
        crowd.Collect();
    }
}
