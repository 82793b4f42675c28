/*
 * Times one step of a battle in which the entity world, the crowd, the space index and the event
 * bus work together. Prepare fills the world with walkers and shots. A step moves the crowd,
 * enters the walkers into the index at their new places, flies the shots through it and finally
 * counts the hits that were gathered as events. This order matters: shots must meet the walkers
 * where they are now, and hits can be taken only after the shots have flown. Fire replaces each
 * spent shot, so the load stays the same from run to run.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;

namespace Benchmarks;

/// <summary>A whole step of a small battle: a crowd walks, shots fly among it, hit, vanish and are fired anew.</summary>
internal sealed class WorldStep : IBenchmark
{
    private const int Units = 1000;
    private const int Shots = 2000;
    private const float Step = 0.02f;

    private readonly EventBus _events = new();
    private readonly SpaceIndex _space = new(1);
    private readonly Crowd _crowd = Avoidance.BuildRoom();
    private readonly List<int> _touched = new(64);
    /// <summary>
    /// The fixed seed makes the battle begin alike each time.
    /// </summary>
    private readonly Random _random = new(1);
    private float _time;

    public string Name => "step";

    private struct Walker
    {
        public Agent Agent;
        public int Hits;
    }

    private struct Shot
    {
        public Vector2 Position;
        public Vector2 Velocity;
    }

    private struct Hit
    {
        public Entity Target;
    }

    public IEnumerable<Case> Prepare()
    {
        var world = new World();
        Pool<Walker> walkers = world.Pool<Walker>();
        Pool<Shot> shots = world.Pool<Shot>();
        Filter walking = world.Filter<Walker>().Build();
        Filter flying = world.Filter<Shot>().Build();
        Avoidance.AddAgents(_crowd, Units);
        foreach (Agent agent in _crowd.Agents)
            walkers.Add(world.Create()).Agent = agent;
        for (int count = 0; count < Shots; count++)
            Fire(world, shots);
        yield return new Case(
            $"{Units} agents and {Shots} shots",
            () =>
            {
                // The time goes on from run to run, so the crowd keeps chasing and isn't measured
                // at rest.
                Avoidance.Chase(_crowd, _time += Step / 3);
                _space.Clear();
                foreach (int id in walking)
                {
                    Vector3 position = walkers.Get(id).Agent.Position;
                    // The index is flat, so the height Y is dropped and Z takes its place. The
                    // entity's id is stored, which lets Fly make a target of what it finds.
                    _space.Add(0, id, FlatBox.Around(new Vector2(position.X, position.Z), Vector2.One));
                }
                foreach (int id in flying)
                    Fly(world, id, shots);
                // The hits name packed entities. One that can't be unpacked any more is passed
                // over, so walkers.Get is asked only for an id that was found.
                foreach (ref Hit hit in _events.Take<Hit>())
                {
                    if (world.TryUnpack(hit.Target, out int id))
                        walkers.Get(id).Hits++;
                }
            },
            GoalMilliseconds: 8
        );
    }

    private void Fly(World world, int id, Pool<Shot> shots)
    {
        ref Shot shot = ref shots.Get(id);
        Vector2 next = shot.Position + shot.Velocity * Step;
        _touched.Clear();
        // Tests the whole way of the step, not just its end. At 40 a second and 0.02 s a shot
        // moves 0.8, and what lies between would be skipped otherwise.
        _space.CircleCast(1, shot.Position, next, 0.3f, _touched);
        shot.Position = next;
        foreach (int target in _touched)
            _events.New<Hit>().Target = world.Pack(target);
        // A shot ends at its first hit or when it is too far out. Targets touched in the same step
        // each get their Hit above. After Destroy the reference shot must not be used any more.
        if (_touched.Count > 0 || next.Length() > 80)
        {
            world.Destroy(id);
            Fire(world, shots);
        }
    }

    private void Fire(World world, Pool<Shot> shots)
    {
        ref Shot shot = ref shots.Add(world.Create());
        // Up to 55 from the middle on either axis, so at most about 78 away in a corner. That is
        // within Fly's limit of 80, and a new shot isn't gone before it has flown.
        shot.Position = new Vector2(_random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f) * 110;
        (float sin, float cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        shot.Velocity = new Vector2(cos, sin) * 40;
    }
}
