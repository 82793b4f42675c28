/*
 * Measures steps of a crowd simulation and searches for ways around its obstacles. Prepare yields
 * actions that keep their state between calls, so each chase call continues from the previous one.
 * Both wayfinding cases share a room without agents and use only its outlines.
 */
using System.Numerics;
using Engine.Crowds;

namespace Benchmarks;

/// <summary>A crowd that chases a running target through a room with pillars.</summary>
internal sealed class Avoidance : IBenchmark
{
    private const float Step = 0.02f;
    private const float Speed = 10;

    public string Name => "avoidance";

    public IEnumerable<Case> Prepare()
    {
        yield return new Case("200 agents", Chase(200));
        yield return new Case("1000 agents", Chase(1000));
        Crowd crowd = BuildRoom();
        var ways = new Wayfinder(new FlatBox(new Vector2(-60), new Vector2(60)), 2);
        yield return new Case("ways through the room", () => ways.Update(crowd.Outlines, new Vector2(40, 3), 1));
        yield return new Case("a step's share of those through a hall", FindWaysBitByBit(crowd), GoalMilliseconds: 2);
    }

    public static Crowd BuildRoom()
    {
        var crowd = new Crowd();
        crowd.Add(Outline.FromBox(new FlatBox(new Vector2(-60), new Vector2(60)), isInverse: true));
        for (int pillar = 0; pillar < 25; pillar++)
        {
            // Five by five pillars, 22 apart: number 0 stands at (-44, -44), number 12 in the
            // middle, number 24 at (44, 44).
            var center = new Vector2(pillar % 5 - 2, pillar / 5 - 2) * 22;
            crowd.Add(Outline.FromBox(FlatBox.Around(center, new Vector2(2))));
        }
        return crowd;
    }

    public static void AddAgents(Crowd crowd, int count)
    {
        // The smallest square grid that holds them all: 200 agents give a side of 15 and a spacing
        // of about 7.3, starting at -55 on both axes.
        int side = (int)MathF.Ceiling(MathF.Sqrt(count));
        for (int index = 0; index < count; index++)
        {
            var place = new Vector3(index % side, 0, index / side) * (110f / side);
            crowd.AddAgent(place - new Vector3(55, 0, 55), 1);
        }
    }

    public static void Chase(Crowd crowd, float time)
    {
        var target = new Vector3(MathF.Cos(time), 0, MathF.Sin(time)) * 35;
        foreach (Agent agent in crowd.Agents)
        {
            Vector3 way = target - agent.Position;
            // Within 4 of the target an agent's top speed is 0, so it stops pushing forward.
            agent.MaxSpeed = way.Length() > 4 ? Speed : 0;
            agent.PreferredVelocity = Vector3.Normalize(way) * agent.MaxSpeed;
        }
        crowd.Schedule(Step);
        crowd.Collect();
    }

    private static Action FindWaysBitByBit(Crowd crowd)
    {
        var ways = new Wayfinder(new FlatBox(new Vector2(-100), new Vector2(100)), 2.5f);
        // Starts as true so that the first call begins a search; later calls advance it, and the
        // call after its end begins anew.
        bool isDone = true;
        return () =>
        {
            if (isDone)
            {
                ways.Begin(crowd.Outlines, new Vector2(40, 3), 2);
            }
            isDone = ways.Advance(400);
        };
    }

    private static Action Chase(int count)
    {
        Crowd crowd = BuildRoom();
        AddAgents(crowd, count);
        float time = 0;
        // In each step the target moves about 35 × 0.02 / 3 = 0.23, an agent at most 10 × 0.02 =
        // 0.2, so the target outruns the crowd.
        return () => Chase(crowd, time += Step / 3);
    }
}
