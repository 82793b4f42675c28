/*
 * Compares the answers of a spatial index with plain searches over random boxes, and checks its
 * random picks apart from that. For each seed the same things go into the index and into an array,
 * which is then filtered by the layer mask and asked the same questions. Box, circle and nearest
 * queries must agree in order as well as content. Casts are judged against a sampled path, with
 * some tolerance.
 */
using System.Numerics;
using Engine.Crowds;

namespace Engine.Tests.Crowds;

public sealed class SpaceIndexTests
{
    private readonly record struct Thing(int Layer, int Id, FlatBox Box);

    /// <summary>The slow answers below sample or compare everything and share no code with the index but the box itself.</summary>
    [Fact]
    public void Answers_agree_with_looking_at_everything()
    {
        // The seed settles the whole round, so a failing one can be repeated alone.
        for (int seed = 0; seed < 300; seed++)
        {
            var random = new Random(seed);
            var index = new SpaceIndex(3);
            // Next(90) can give 0, so an empty index is asked too. Ids follow the order of adding.
            Thing[] things = [.. Enumerable.Range(0, random.Next(90)).Select(id => RandomThing(random, id))];
            foreach (Thing thing in things)
                index.Add(thing.Layer, thing.Id, thing.Box);
            uint mask = (uint)random.Next(8);
            // The sort is stable: lower layers come first, and within a layer the order of adding
            // stays. Same demands just this order from the index. The mask runs from 0, which asks
            // no layer, to 7, which asks all three.
            Thing[] asked = [.. things.Where(thing => (mask & (1u << thing.Layer)) != 0).OrderBy(thing => thing.Layer)];
            Vector2 point = RandomPoint(random);
            Vector2 goal = RandomPoint(random);
            float radius = random.NextSingle() * 4;
            FlatBox area = FlatBox.Around(point, new Vector2(radius, 2));

            Same(asked.Where(thing => Meets(thing.Box, area)), into => index.OverlapBox(mask, area, into));
            Assert.Equal(asked.Any(thing => Meets(thing.Box, area)), index.AnyInBox(mask, area));

            FlatBox square = FlatBox.Around(point, new Vector2(radius));
            // A thing counts as a circle whose radius is half its box's width in X. With a width
            // of 2 and a radius of 3, centres up to 4 away are found, provided the box also meets
            // the square around the circle.
            Same(
                asked.Where(thing =>
                    Meets(thing.Box, square)
                    && Vector2.Distance(thing.Box.Center, point) <= radius + (thing.Box.Max.X - thing.Box.Min.X) / 2
                ),
                into => index.OverlapCircle(mask, point, radius, into)
            );

            int count = random.Next(1, 6);
            // The reach of 9 is repeated in Nearest and has to be changed in both places.
            Same(
                Nearest(asked, thing => Vector2.Distance(point, thing.Box.Center), count),
                into => index.NearestByCenter(mask, point, 9, count, into)
            );
            Same(
                Nearest(asked, thing => Outside(thing.Box, point), count),
                into => index.NearestByBox(mask, point, 9, count, into)
            );

            CheckCasts(index, mask, asked, point, goal, radius);
        }
    }

    private static void CheckCasts(SpaceIndex index, uint mask, Thing[] asked, Vector2 from, Vector2 to, float radius)
    {
        const float Blur = 0.02f; // how far a sampled path may be off
        float length = Vector2.Distance(from, to);
        var touched = new List<int>();
        index.CircleCast(mask, from, to, radius, touched);
        var crossed = new List<int>();
        index.RaycastAll(mask, from, (to - from) / length, length, crossed);
        foreach (Thing thing in asked)
        {
            // Points lie within 20 by 20, so a path is at most about 28.3 long and its 2000 parts
            // at most 0.0142. The closest sample is then within about 0.007 of the true closest
            // point, well below Blur.
            float gap = Enumerable.Range(0, 2001).Min(step => Outside(thing.Box, Vector2.Lerp(from, to, step / 2000f)));
            // Within Blur of the radius either answer passes, as sampling can't decide there.
            Assert.True(touched.Contains(thing.Id) ? gap <= radius + Blur : gap >= radius - Blur);
            Assert.True(crossed.Contains(thing.Id) ? gap <= Blur : gap > 0);
        }

        bool hits = index.Raycast(mask, from, (to - from) / length, length, out RayHit hit);
        Assert.Equal(crossed.Count > 0, hits);
        if (hits)
        {
            // The things are sorted by layer, so this is the lowest layer crossed. The hit must
            // come from it even if something in a higher layer is nearer.
            int layer = asked.First(thing => crossed.Contains(thing.Id)).Layer;
            Thing first = asked.Single(thing => thing.Id == hit.Id);
            Assert.Equal(layer, first.Layer);
            Assert.True(Outside(first.Box, hit.Point) < 0.001f);
            var before = new List<int>();
            // A ray that ends just short of the hit must cross nothing in that layer, which proves
            // the hit is its nearest.
            index.RaycastAll(1u << layer, from, (to - from) / length, hit.Distance - 0.001f, before);
            Assert.Empty(before);
        }
    }

    [Fact]
    public void A_random_pick_is_without_doubles_and_reaches_everyone()
    {
        var index = new SpaceIndex(1);
        for (int id = 0; id < 7; id++)
            index.Add(0, id, default);
        var random = new Random(4);
        var reached = new HashSet<int>();
        // 300 picks among 7 ids leave practically no chance of missing one, and the fixed seed
        // makes the result repeatable.
        for (int round = 0; round < 100; round++)
        {
            var picked = new List<int>();
            index.PickRandom(0, 3, random, picked);
            Assert.Equal(3, picked.Distinct().Count());
            reached.UnionWith(picked);
        }
        Assert.Equal(7, reached.Count);
        var all = new List<int>();
        // Asking for more than there are gives everyone once, in the order of adding.
        index.PickRandom(0, 50, random, all);
        Assert.Equal(Enumerable.Range(0, 7), all);
    }

    private static void Same(IEnumerable<Thing> expected, Action<List<int>> ask)
    {
        var actual = new List<int>();
        ask(actual);
        Assert.Equal(expected.Select(thing => thing.Id), actual);
    }

    /// <summary>
    /// Layer goes before distance: a thing 8 away in layer 0 precedes one 1 away in layer 1. The
    /// count limits all layers together.
    /// </summary>
    private static IEnumerable<Thing> Nearest(Thing[] asked, Func<Thing, float> distance, int count) =>
        asked.Where(thing => distance(thing) <= 9).OrderBy(thing => thing.Layer).ThenBy(distance).Take(count);

    /// <summary>
    /// Boxes that only touch at an edge or corner meet.
    /// </summary>
    private static bool Meets(FlatBox a, FlatBox b) =>
        !(a.Max.X < b.Min.X || b.Max.X < a.Min.X || a.Max.Y < b.Min.Y || b.Max.Y < a.Min.Y);

    /// <summary>
    /// Zero inside the box or on its edge, else the distance to the nearest edge or corner. For a
    /// box from (0, 0) to (2, 2) and the point (5, 6) the parts are 3 and 4, which gives 5.
    /// </summary>
    private static float Outside(FlatBox box, Vector2 point)
    {
        float x = Math.Max(0, Math.Max(box.Min.X - point.X, point.X - box.Max.X));
        float y = Math.Max(0, Math.Max(box.Min.Y - point.Y, point.Y - box.Max.Y));
        return MathF.Sqrt(x * x + y * y);
    }

    private static Thing RandomThing(Random random, int id) =>
        new(
            random.Next(3),
            id,
            FlatBox.Around(RandomPoint(random), new Vector2(random.NextSingle() * 3, random.NextSingle() * 3))
        );

    private static Vector2 RandomPoint(Random random) => new(random.NextSingle() * 20, random.NextSingle() * 20);
}
