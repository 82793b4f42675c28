using System.Numerics;

namespace Game.Modes.Floors.Levels;

/// <summary>Finds places in a room for those whose level file names none, away from the gates: few stand spread out, many come in packs.</summary>
public sealed class RoomPlaces
{
    private const float FromGates = 22;

    /// <summary>From this number on a kind comes up in packs, so that the room keeps a quiet side.</summary>
    private const int Many = 8;
    private const int MostInPack = 14;

    /// <summary>Between two neighbours of a pack.</summary>
    private const float Step = 4.4f;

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
        var luck = new Random(_room * 1000 + turn * 100 + count);
        int packs = count < Many ? count : Math.Max(2, (count + MostInPack - 1) / MostInPack);
        // Packs keep away from the room's middle too: that is where the hero mostly is.
        List<Vector3> apart = count < Many ? taken : [Vector3.Zero];
        var places = new List<Vector3>();
        for (int pack = 0; pack < packs; pack++)
        {
            int outer = _cells.Length / 2;
            Vector3 middle =
                pack == 0 && taken.Count == 0
                    ? _cells[outer + turn * 7 % (_cells.Length - outer)]
                    : _cells.MaxBy(cell => FromNearest(cell, apart) + luck.NextSingle() * 12);
            if (count >= Many)
                apart.Add(middle);
            int size = count / packs + (pack < count % packs ? 1 : 0);
            foreach (
                Vector3 spot in _spots
                    .Where(spot => taken.Count == 0 || FromNearest(spot, taken) > Step * 0.6f)
                    .OrderBy(spot => Vector3.Distance(spot, middle) + luck.NextSingle() * 5)
                    .Take(size)
                    .ToArray()
            )
            {
                Vector3 place = spot + new Vector3(luck.NextSingle() - 0.5f, 0, luck.NextSingle() - 0.5f) * 3;
                places.Add(place);
                taken.Add(place);
            }
        }
        // A room too full for all: the rest share places.
        while (places.Count < count)
            places.Add(_spots[luck.Next(_spots.Length)]);
        return [.. places];
    }

    private static float FromNearest(Vector3 place, List<Vector3> others) => others.Min(other => Vector3.Distance(place, other));

    private static IEnumerable<Vector2> SpotsIn(Vector2 cell) =>
        from x in (float[])[-1, 1]
        from y in (float[])[-1, 1]
        select cell + new Vector2(x, y) * (FloorMap.Cell / 4);
}
