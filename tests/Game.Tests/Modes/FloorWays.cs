/*
 * Turns a FloorMap into a grid of cells one can stand on and answers where to walk on it. The open
 * cells and the portal pairs are worked out once, at construction, and every search relies on
 * them. CellOf turns places into cells, routes are searched over the four direct neighbours, and
 * the answer comes back as a direction relative to the walker.
 */
using System.Numerics;
using Game.Battle.Rooms.Maps;
using Game.Looks.Rooms;

namespace Game.Tests.Modes;

/// <summary>Where on a floor one can walk.</summary>
internal sealed class FloorWays(FloorMap map)
{
    /// <summary>
    /// A thing closes a cell only if it stands exactly at the cell's place and its kind has a
    /// positive Blocks.X.
    /// </summary>
    private readonly HashSet<MapCell> _open =
    [
        .. map.AllCells()
            .Where(cell =>
                map.IsFloor(cell)
                && !map.Things.Any(thing => map.PlaceOf(cell) == thing.Place && RoomThings.Find(thing.Sign) is { Blocks.X: > 0 })
            ),
    ];

    /// <summary>From each portal to the other.</summary>
    private readonly Dictionary<MapCell, MapCell> _portals = map.AllCells()
        .Where(cell => map.Things.Any(thing => thing.Sign == RoomThings.Portals && map.PlaceOf(cell) == thing.Place))
        .SelectMany(cell =>
        {
            (MapCell left, MapCell right) = (cell with { Column = cell.Column - 1 }, cell with { Column = cell.Column + 1 });
            // A portal in column 5 links columns 4 and 6 of its row both ways. ToDictionary throws
            // on a repeated key, so two portals of one row can't stand two columns apart.
            return new[] { (left, right), (right, left) };
        })
        .ToDictionary();

    public FloorMap Map => map;

    /// <summary>Whether one gets there without a portal.</summary>
    public bool AreJoined(Vector2 here, Vector2 there)
    {
        if (_portals.Count == 0)
            return true;
        // The start counts as reached even if its cell isn't open; the goal must be open unless it
        // is the same cell.
        var seen = new HashSet<MapCell> { CellOf(here) };
        var queue = new Queue<MapCell>(seen);
        MapCell goal = CellOf(there);
        while (queue.TryDequeue(out MapCell cell))
            foreach (MapCell beside in Beside(cell))
                if (_open.Contains(beside) && seen.Add(beside))
                    queue.Enqueue(beside);
        return seen.Contains(goal);
    }

    public bool IsOpen(Vector2 place) => _open.Contains(CellOf(place));

    public bool IsRoom(Vector2 place) => map.IsRoom(CellOf(place));

    /// <summary>Of the eight cells around a place.</summary>
    public int CountWallsAround(Vector2 place) => Around(CellOf(place)).Count(cell => !_open.Contains(cell));

    /// <summary>The first step of the shortest way.</summary>
    public Vector2 To(Vector2 here, Vector2 goal)
    {
        MapCell from = CellOf(here);
        MapCell target = _open.MinBy(cell => Vector2.Distance(map.PlaceOf(cell), goal));
        if (from == target)
            return goal - here;
        // From the goal back to the hero, so that the last step found is the first to take.
        var next = new Dictionary<MapCell, MapCell> { [target] = target };
        var queue = new Queue<MapCell>([target]);
        // Each entry of next names the cell to go to from its key. A portal pair counts as one
        // step, so with columns 4 and 6 linked a hero in 4 is sent straight towards 6, through the
        // portal.
        while (queue.TryDequeue(out MapCell cell) && !next.ContainsKey(from))
            foreach (MapCell beside in _portals.TryGetValue(cell, out MapCell other) ? Beside(cell).Append(other) : Beside(cell))
                if (_open.Contains(beside) && next.TryAdd(beside, cell))
                    queue.Enqueue(beside);
        // No entry means the hero's cell is closed or cut off from the target; then he heads for
        // the nearest open cell.
        return next.TryGetValue(from, out MapCell step)
            ? map.PlaceOf(step) - here
            : map.PlaceOf(_open.MinBy(cell => Vector2.Distance(map.PlaceOf(cell), here))) - here;
    }

    /// <summary>The way most like a wish that doesn't end at a wall.</summary>
    public Vector2 Along(Vector2 here, Vector2 wish) =>
        Around(CellOf(here))
            .Where(_open.Contains)
            .Select(map.PlaceOf)
            .Select(place => Vector2.Normalize(place - here))
            .DefaultIfEmpty()
            .MaxBy(way => Vector2.Dot(way, wish));

    private static MapCell[] Beside(MapCell cell) =>
        [
            cell with
            {
                Column = cell.Column + 1,
            },
            cell with
            {
                Column = cell.Column - 1,
            },
            cell with
            {
                Row = cell.Row + 1,
            },
            cell with
            {
                Row = cell.Row - 1,
            },
        ];

    private static IEnumerable<MapCell> Around(MapCell middle)
    {
        for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
            if ((x, y) != (0, 0))
                yield return new MapCell(middle.Column + x, middle.Row + y);
    }

    public MapCell CellOf(Vector2 place)
    {
        // The map's middle lies at the origin, hence the half size. Floor keeps -0.2 in cell -1,
        // where a plain cast would put it in cell 0.
        Vector2 cell = (place + map.HalfSize) / FloorMap.Cell;
        return new MapCell((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }
}
