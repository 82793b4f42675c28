/*
 * Each seed gets its own world and an empty model, and Play changes both in step through Mutate.
 * Loop then walks the filter while more changes happen, some from a nested loop over the same
 * filter. After each step the filter's members, their order and the number of living entities must
 * agree with the model. At the end the world is disposed and has to report the removal of what was
 * left.
 */
using Engine.Worlds;

namespace Engine.Tests.Worlds;

/// <summary>Plays random operations, many of them inside loops, against the world and a naive model, and compares.</summary>
public sealed class WorldModelTests : IDisposable
{
    private const int KindCount = 3;

    private readonly World _world = new();
    private readonly Dictionary<Entity, int?[]> _values = []; // the model: entity -> its values of Red, Green and Blue
    private readonly List<Entity> _matching = []; // those with Red and Green but no Blue, in joining order
    private readonly List<Entity> _dead = [];
    /// <summary>
    /// Entities changed since the current Loop began. Only these may be missing from what it
    /// visited.
    /// </summary>
    private readonly HashSet<Entity> _touched = [];
    private int _removals;
    private Random _random = new(0);

    private struct Red
    {
        public int Value;
    }

    private struct Green
    {
        public int Value;
    }

    private struct Blue
    {
        public int Value;
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Changes_inside_loops_agree_with_the_model()
    {
        for (int seed = 0; seed < 100; seed++)
        {
            using var game = new WorldModelTests();
            game.Play(seed, steps: 150);
        }
    }

    private void Play(int seed, int steps)
    {
        string where = $"seed {seed}";
        // The same seed repeats the same operations, so the seed named in a failure is enough to
        // replay it.
        _random = new Random(seed);
        _world.Pool<Red>().Removed = (int _, ref Red _) => _removals++;
        Filter filter = _world.Filter<Red>().With<Green>().Without<Blue>().Build();
        for (int step = 0; step < steps; step++)
        {
            Mutate();
            Loop(filter, where);

            // Compared in order too: the filter must list its entities as they joined, even after
            // others have left from the middle.
            Assert.Equal(_matching.Select(entity => entity.Id), Members(filter));
            Assert.Equal(_matching.Count, filter.Count);
            Assert.Equal(_values.Count, _world.AliveCount);
            // A destroyed entity has to stay dead even if its id is given to a new one.
            Assert.DoesNotContain(_dead, _world.IsAlive);
            // The same conditions, named in another order, must find the existing filter and not
            // build a second.
            Assert.Same(filter, _world.Filter<Green>().Without<Blue>().With<Red>().Build());
        }
        // Built only now, so it has to find the entities that already carry Blue, and it lists
        // them by ascending id.
        Filter late = _world.Filter<Blue>().Build();
        Assert.Equal(_values.Where(pair => pair.Value[2] is not null).Select(pair => pair.Key.Id).Order(), Members(late));

        int withRed = _values.Values.Count(values => values[0] is not null);
        int removalsBefore = _removals;
        _world.Dispose();
        // Disposing the world calls the Removed hook once for each Red still there.
        Assert.Equal(withRed, _removals - removalsBefore);
        Assert.DoesNotContain(_values.Keys, _world.IsAlive);
        Assert.Empty(Members(filter));
    }

    private void Loop(Filter filter, string where)
    {
        _touched.Clear();
        // A copy, because Mutate changes _matching while the loop runs.
        Entity[] atStart = [.. _matching];
        var seen = new List<Entity>();
        foreach (int id in filter)
        {
            Entity entity = _world.Pack(id);
            seen.Add(entity);
            // Asks the model as it is at this moment, so an entity that lost its match earlier in
            // the same loop must be skipped.
            Assert.True(_matching.Contains(entity), $"{where}: visited an entity that no longer matches");
            Assert.Equal(_values[entity][0], _world.Pool<Red>().Get(id).Value);
            if (_random.Next(3) == 0)
                Mutate();
            if (_random.Next(9) == 0)
            {
                foreach (int _ in filter)
                    Mutate();
            }
        }
        // Holds only if the visited ones were all there at the start, came in that order and came
        // once. An entity that joins during the loop has to wait for the next.
        Assert.Equal(atStart.Where(seen.Contains), seen);
        Assert.DoesNotContain(atStart, entity => !_touched.Contains(entity) && !seen.Contains(entity));
    }

    private void Mutate()
    {
        // A new entity has no components and so matches nothing yet, which is why only _values
        // changes here.
        if (_values.Count == 0 || _random.Next(5) == 0)
        {
            _values.Add(_world.Pack(_world.Create()), new int?[KindCount]);
            return;
        }
        Entity entity = _values.Keys.ElementAt(_random.Next(_values.Count));
        _touched.Add(entity);
        if (_random.Next(12) == 0)
        {
            _world.Destroy(entity.Id);
            _values.Remove(entity);
            _matching.Remove(entity);
            _dead.Add(entity);
            return;
        }

        int kind = _random.Next(KindCount);
        // Toggles the component: a missing one gets a random value, a present one gets null, which
        // Apply takes as a removal.
        int? value = _values[entity][kind] is null ? _random.Next() : null;
        _values[entity][kind] = value;
        Apply(entity.Id, kind, value);

        // Red and Green given, Blue missing, as the filter in Play asks. An entity that stops
        // matching and later matches again joins at the end of the list.
        bool matches = _values[entity] is [not null, not null, null];
        if (!matches)
            _matching.Remove(entity);
        else if (!_matching.Contains(entity))
            _matching.Add(entity);
    }

    private void Apply(int id, int kind, int? value)
    {
        if (value is not { } given)
        {
            Pool[] pools = [_world.Pool<Red>(), _world.Pool<Green>(), _world.Pool<Blue>()];
            // The model says that the component is there, so Remove has to confirm it.
            Assert.True(pools[kind].Remove(id));
        }
        else if (kind == 0)
        {
            _world.Pool<Red>().Add(id).Value = given;
        }
        else if (kind == 1)
        {
            _world.Pool<Green>().Add(id).Value = given;
        }
        else
        {
            _world.Pool<Blue>().Add(id).Value = given;
        }
    }

    private static List<int> Members(Filter filter)
    {
        var ids = new List<int>();
        foreach (int id in filter)
            ids.Add(id);
        return ids;
    }
}
