/*
 * Compares ways of asking a SpaceIndex what lies near a point with a plain loop that tests each
 * box. Prepare scatters boxes and points over a square room and yields cases that share them,
 * together with the index and one result list. The query cases are built by Ask, which puts the
 * same question at a thousand points a run. The index starts empty and is filled only by the
 * refill case, so that one has to run before the queries on it.
 */
using System.Numerics;
using Engine.Crowds;

namespace Benchmarks;

/// <summary>A thousand questions about a thousand things in a room.</summary>
internal sealed class Queries : IBenchmark
{
    private const int Count = 1000;
    private const float RoomSize = 120;

    public string Name => "queries";

    public IEnumerable<Case> Prepare()
    {
        // The fixed seed gives the same room on each run, so that results can be compared between
        // runs.
        var random = new Random(1);
        Vector2 AnyPoint() => new(random.NextSingle() * RoomSize, random.NextSingle() * RoomSize);
        FlatBox[] boxes = [.. Enumerable.Range(0, Count).Select(_ => FlatBox.Around(AnyPoint(), Vector2.One))];
        Vector2[] points = [.. Enumerable.Range(0, Count).Select(_ => AnyPoint())];
        // Has room for an id of each box, so that filling it doesn't make it grow while a case is
        // timed.
        var found = new List<int>(Count);
        var index = new SpaceIndex(1);

        Case Ask(string name, Action<Vector2> ask) =>
            new(
                name,
                () =>
                {
                    foreach (Vector2 point in points)
                    {
                        // The queries share one list; without this the answers of earlier points
                        // would pile up and distort time and memory.
                        found.Clear();
                        ask(point);
                    }
                }
            );

        // Comes first because Stopwatches.Compare shows the other cases as ratios to the first.
        yield return Ask(
            "box, by a plain loop over all",
            point =>
            {
                FlatBox area = FlatBox.Around(point, new Vector2(3));
                for (int id = 0; id < boxes.Length; id++)
                {
                    if (boxes[id].Overlaps(area))
                        found.Add(id);
                }
            }
        );
        // Stands before the queries in the turn. It clears first, so the index holds each box once
        // however often this has run, and an id is the box's place in the array.
        yield return new Case(
            "refill the index",
            () =>
            {
                index.Clear();
                for (int id = 0; id < boxes.Length; id++)
                    index.Add(0, id, boxes[id]);
            }
        );
        yield return Ask("box", point => index.OverlapBox(1, FlatBox.Around(point, new Vector2(3)), found));
        yield return Ask("circle", point => index.OverlapCircle(1, point, 3, found));
        yield return Ask("circle along a segment", point => index.CircleCast(1, point, point + Vector2.One, 0.5f, found));
        yield return Ask("nearest", point => index.NearestByCenter(1, point, RoomSize, 1, found));
        yield return Ask("five nearest", point => index.NearestByBox(1, point, 20, 5, found));
        yield return Ask("first on a ray", point => index.Raycast(1, point, Vector2.UnitX, 50, out _));
    }
}
