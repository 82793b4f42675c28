/*
 * Measures how much slower a loop over a filter with three pools is than the same arithmetic on
 * three arrays. Fill makes a separate world for each entity case and returns the loop to time, so
 * that building it stays outside the measurement. The two entity cases differ only in the order in
 * which the ids received their components.
 */
using System.Numerics;
using Engine.Worlds;

namespace Benchmarks;

/// <summary>What it costs to visit three components of every entity, against the same data in plain arrays.</summary>
internal sealed class EntityLoops : IBenchmark
{
    private const int Count = 10_000;
    private const float Step = 0.02f;

    public string Name => "loops";

    private struct Place
    {
        public Vector3 Value;
    }

    private struct Speed
    {
        public Vector3 Value;
    }

    private struct Health
    {
        public float Value;
    }

    /// <summary>
    /// Nobody gets this component, so the filter leaves no one out, but it still has an exclusion
    /// to respect.
    /// </summary>
    private struct Dead;

    public IEnumerable<Case> Prepare()
    {
        var places = new Place[Count];
        var speeds = new Speed[Count];
        Array.Fill(speeds, new Speed { Value = Vector3.UnitX });
        var healths = new Health[Count];
        yield return new Case(
            $"{Count} in plain arrays",
            () =>
            {
                // Has to do the same work as the loop in Fill, or the comparison says nothing;
                // change both together.
                for (int index = 0; index < places.Length; index++)
                {
                    places[index].Value += speeds[index].Value * Step;
                    healths[index].Value -= Step;
                }
            }
        );
        yield return new Case($"{Count} entities", Fill(isShuffled: false));
        yield return new Case($"{Count} entities that joined in random order", Fill(isShuffled: true));
    }

    private static Action Fill(bool isShuffled)
    {
        var world = new World();
        Pool<Place> places = world.Pool<Place>();
        Pool<Speed> speeds = world.Pool<Speed>();
        Pool<Health> healths = world.Pool<Health>();
        Filter living = world.Filter<Place>().With<Speed>().With<Health>().Without<Dead>().Build();
        // All ids exist before any component is added, so shuffling them changes the order of
        // joining and not the ids themselves. The fixed seed gives the same order each time.
        int[] ids = [.. Enumerable.Range(0, Count).Select(_ => world.Create())];
        if (isShuffled)
            new Random(1).Shuffle(ids);
        foreach (int id in ids)
        {
            places.Add(id);
            speeds.Add(id).Value = Vector3.UnitX;
            healths.Add(id);
        }
        return () =>
        {
            foreach (int id in living)
            {
                places.Get(id).Value += speeds.Get(id).Value * Step;
                healths.Get(id).Value -= Step;
            }
        };
    }
}
