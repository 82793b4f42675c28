using System.Numerics;
using Game.Battle.Rooms.Maps;

namespace Game.Modes.Floors.Levels;

/// <summary>
/// Finds places in a room for those whose level file names none, away from the gates. Few stand spread out, many come in packs.
/// </summary>
public sealed class RoomPlaces
{
    private const float FromGates = 22;

    /// <summary>From this number on a kind comes up in packs, so that the room keeps a quiet side.</summary>
    private const int Many = 8;
    private const int MostInPack = 14;

    /// <summary>Between two who come up at the same time.</summary>
    private const float Closest = 2.6f;
    private const float Scatter = 3;

    /// <summary>By how much a worse place may win, so that packs aren't always in the same corners.</summary>
    private const float Whim = 12;

    private readonly Vector3[] _cells;
    private readonly Vector3[] _spots;
    private readonly int _room;

    public RoomPlaces(FloorMap map, int room)
    {
        _room = room;
        Vector2 middle = map.MiddleOf(room);
        Vector2[] free = [.. map.CellsOf(room).Where(cell => !map.IsThing(cell)).Select(map.PlaceOf)];
        Vector2[] calm = [.. free.Where(place => map.Gates.All(gate => Vector2.Distance(gate.Place, place) >= FromGates))];
        Vector2[] cells = [.. (calm.Length > 0 ? calm : free).OrderBy(place => Vector2.DistanceSquared(place, middle))];
        _cells = [.. cells.Select(ToLocal)];
        _spots = [.. cells.SelectMany(SpotsIn).Select(ToLocal)];
        Vector3 ToLocal(Vector2 place) => new(place.X - middle.X, 0, place.Y - middle.Y);
    }

    /// <summary>The free place nearest to the room's middle.</summary>
    public Vector3 Middle => _cells.Length > 0 ? _cells[0] : Vector3.Zero;

    /// <summary>Adds places apart from those taken. <paramref name="turn"/> lets each wave come up elsewhere.</summary>
    public Vector3[] Spread(int count, List<Vector3> taken, int turn)
    {
        // The same in every run: a player who tries again knows what to expect.
        var luck = new Random(_room * 1000 + turn * 100 + count);
        bool isCrowd = count >= Many;
        int packs = isCrowd ? Math.Max(2, (count + MostInPack - 1) / MostInPack) : count;
        // Packs keep away from each other, and from the room's middle: that is where the hero mostly is.
        List<Vector3> apart = isCrowd ? [Vector3.Zero] : taken;
        var places = new List<Vector3>();
        for (int pack = 0; pack < packs; pack++)
        {
            Vector3 middle =
                pack == 0 && taken.Count == 0
                    ? FirstOf(turn)
                    : _cells.MaxBy(cell => FromNearest(cell, apart) + luck.NextSingle() * Whim);
            if (isCrowd)
                apart.Add(middle);
            int size = count / packs + (pack < count % packs ? 1 : 0);
            Vector3[] found = FindAround(middle, size, taken, luck);
            places.AddRange(found);
            taken.AddRange(found);
        }
        // A room too full for all: the rest share places.
        while (places.Count < count)
            places.Add(_spots[luck.Next(_spots.Length)]);
        return [.. places];
    }

    /// <summary>One of the outer cells, far from that of the turn before.</summary>
    private Vector3 FirstOf(int turn)
    {
        int inner = _cells.Length / 2;
        return _cells[inner + turn * 7 % (_cells.Length - inner)];
    }

    /// <summary>The nearest free spots, a little out of line: they aren't on parade.</summary>
    private Vector3[] FindAround(Vector3 middle, int count, List<Vector3> taken, Random luck) =>
        [
            .. _spots
                .Where(spot => taken.Count == 0 || FromNearest(spot, taken) > Closest)
                .OrderBy(spot => Vector3.Distance(spot, middle) + luck.NextSingle() * FloorMap.Cell / 2)
                .Take(count)
                .ToArray()
                .Select(spot => spot + new Vector3(luck.NextSingle() - 0.5f, 0, luck.NextSingle() - 0.5f) * Scatter),
        ];

    private static float FromNearest(Vector3 place, List<Vector3> others) => others.Min(other => Vector3.Distance(place, other));

    private static IEnumerable<Vector2> SpotsIn(Vector2 cell) =>
        from x in (float[])[-1, 1]
        from y in (float[])[-1, 1]
        select cell + new Vector2(x, y) * (FloorMap.Cell / 4);
}
