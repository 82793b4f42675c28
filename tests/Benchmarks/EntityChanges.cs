/*
 * Compares changing the components of 10,000 entities with setting the same flags and values in
 * plain arrays. The two entity cases share one world and its filters, and each run ends as it
 * began, with everyone unmarked, so that any number of runs does equal work.
 */
using Engine.Worlds;

namespace Benchmarks;

/// <summary>Marking and unmarking everyone within a loop, as most battle rules do.</summary>
internal sealed class EntityChanges : IBenchmark
{
    private const int Count = 10_000;

    public string Name => "changes";

    /// <summary>
    /// Has no fields; only its presence on an entity counts.
    /// </summary>
    private struct Unit;

    private struct Mark
    {
        public float Time;
    }

    public IEnumerable<Case> Prepare()
    {
        var flags = new bool[Count];
        var marks = new Mark[Count];
        yield return new Case(
            $"mark and unmark {Count} in plain arrays",
            () =>
            {
                for (int index = 0; index < Count; index++)
                    (flags[index], marks[index].Time) = (true, 1);
                for (int index = 0; index < Count; index++)
                    (flags[index], marks[index]) = (false, default);
            }
        );

        var world = new World();
        Pool<Unit> units = world.Pool<Unit>();
        Pool<Mark> pool = world.Pool<Mark>();
        Filter unmarked = world.Filter<Unit>().Without<Mark>().Build();
        Filter marked = world.Filter<Unit>().With<Mark>().Build();
        for (int count = 0; count < Count; count++)
            units.Add(world.Create());
        yield return new Case(
            $"mark and unmark {Count} entities in two filters",
            () =>
            {
                // Each Add takes the entity out of the very filter that is being walked and puts
                // it into the other one, which the second loop empties again. The filters have to
                // bear such changes during a loop.
                foreach (int id in unmarked)
                    pool.Add(id).Time = 1;
                foreach (int id in marked)
                    pool.Remove(id);
            }
        );
        yield return new Case(
            $"destroy and create {Count} entities",
            () =>
            {
                // Relies on the marks being gone, or the filter would be empty. Every entity
                // destroyed is replaced, so the count stays the same.
                foreach (int id in unmarked)
                {
                    world.Destroy(id);
                    units.Add(world.Create());
                }
            }
        );
    }
}
