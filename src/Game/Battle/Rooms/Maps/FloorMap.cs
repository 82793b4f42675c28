using System.Numerics;

namespace Game.Battle.Rooms.Maps;

public readonly record struct MapCell(int Column, int Row);

/// <summary>Which way a wall's inner face looks: the camera stands at the near side and sees the far walls.</summary>
public enum Side
{
    Far,
    Near,
    Left,
    Right,
}

/// <summary>The border between floor and nothing, as one sign is wide.</summary>
public readonly record struct WallPiece(Vector2 Place, Side Side, bool IsCorridor);

/// <summary>Where a corridor meets a room.</summary>
/// <param name="Width">Along the wall it stands in.</param>
public readonly record struct Gate(int Room, int Corridor, Vector2 Place, float Width, Side Side)
{
    /// <summary>Whether a wall ends there for it.</summary>
    public bool EndsAt(Vector2 place) => MathF.Abs(Vector2.Distance(Place, place) - Width / 2) < 1;
}

/// <param name="Place">Where it leads: in its later room, far enough to wake it.</param>
public sealed record Corridor(Vector2 Place, int[] Rooms);

public readonly record struct MapThing(char Sign, Vector2 Place, int Room);

/// <summary>
/// The ground plan of a floor, read from a map of signs. X grows with the columns and Z with the rows; the plan's middle
/// is the world's.
/// </summary>
public sealed class FloorMap
{
    /// <summary>How wide and deep one sign is.</summary>
    public const float Cell = 10;
    public const int InCorridor = -1;
    private const int Outside = -2;
    private const int Unknown = -3;

    private static readonly (Side Side, int X, int Y)[] s_sides =
    [
        (Side.Far, 0, -1),
        (Side.Near, 0, 1),
        (Side.Left, -1, 0),
        (Side.Right, 1, 0),
    ];

    private readonly string[] _map;
    private readonly int[,] _rooms;
    private readonly Vector2[] _middles;

    /// <exception cref="FormatException">A sign stands in no room.</exception>
    public FloorMap(string[] map)
    {
        _map = map;
        Columns = map.Max(row => row.Length);
        Rows = map.Length;
        _rooms = new int[Columns, Rows];
        foreach (MapCell cell in AllCells())
            _rooms[cell.Column, cell.Row] = SignAt(cell) switch
            {
                ' ' => Outside,
                '+' => InCorridor,
                >= '0' and <= '9' => SignAt(cell) - '0',
                _ => Unknown,
            };
        GiveThingsTheirRooms();
        Things = [.. AllCells().Where(IsThing).Select(cell => new MapThing(SignAt(cell), PlaceOf(cell), RoomAt(cell)))];
        _middles = [.. Enumerable.Range(0, RoomCount).Select(FindMiddle)];
        int[][] corridors = FindCorridors(out int[,] numbers);
        Gates = FindGates(numbers);
        Corridors = [.. corridors.Select((rooms, id) => new Corridor(FindEnd(id, rooms), rooms))];
        Walls =
        [
            .. from cell in AllCells()
            where RoomAt(cell) != Outside
            from side in s_sides
            where RoomAt(Beside(cell, side.Side)) == Outside
            select new WallPiece(PlaceOf(cell) + new Vector2(side.X, side.Y) * (Cell / 2), side.Side, RoomAt(cell) == InCorridor),
        ];
    }

    public int Columns { get; }
    public int Rows { get; }
    public Vector2 HalfSize => new Vector2(Columns, Rows) * (Cell / 2);
    public IReadOnlyList<MapThing> Things { get; }
    public IReadOnlyList<Corridor> Corridors { get; }
    public IReadOnlyList<Gate> Gates { get; }
    public IReadOnlyList<WallPiece> Walls { get; }
    public int RoomCount => _rooms.Cast<int>().Max() + 1;

    public IEnumerable<MapCell> AllCells() =>
        from row in Enumerable.Range(0, Rows)
        from column in Enumerable.Range(0, Columns)
        select new MapCell(column, row);

    public IEnumerable<MapCell> CellsOf(int room) => AllCells().Where(cell => RoomAt(cell) == room);

    public Vector2 PlaceOf(MapCell cell) => (new Vector2(cell.Column, cell.Row) + new Vector2(0.5f)) * Cell - HalfSize;

    public bool IsFloor(MapCell cell) => RoomAt(cell) != Outside;

    public bool IsRoom(MapCell cell) => RoomAt(cell) >= 0;

    public bool IsThing(MapCell cell) => SignAt(cell) is not (' ' or '+' or (>= '0' and <= '9'));

    /// <summary>The middle of the box around a room. The camera asks at every step.</summary>
    public Vector2 MiddleOf(int room) => _middles[room];

    public int CountWallsAt(MapCell cell) => s_sides.Count(side => !IsFloor(Beside(cell, side.Side)));

    /// <summary>1 along each axis on which the cell ends at a wall.</summary>
    public Vector2 TowardsWalls(MapCell cell)
    {
        Vector2 way = Vector2.Zero;
        foreach ((Side side, int x, int y) in s_sides)
            if (!IsFloor(Beside(cell, side)))
                way += new Vector2(x, y);
        return way;
    }

    /// <summary>Right behind one of the room's gates.</summary>
    public bool IsAtGate(MapCell cell) => RoomAt(cell) >= 0 && s_sides.Any(side => RoomAt(Beside(cell, side.Side)) == InCorridor);

    /// <summary>No wall keeps two rooms apart.</summary>
    public bool TouchesAnotherRoom(MapCell cell) =>
        RoomAt(cell) >= 0 && s_sides.Any(side => RoomAt(Beside(cell, side.Side)) is >= 0 and var other && other != RoomAt(cell));

    /// <summary>The room's corners in their order.</summary>
    public Vector2[] OutlineOf(int room)
    {
        // Each side of each cell runs with the room to its right; those inside of it cancel out.
        var next = new Dictionary<MapCell, MapCell>();
        foreach (MapCell cell in CellsOf(room))
        {
            (int x, int y) = cell;
            Add(Side.Far, new(x, y), new(x + 1, y));
            Add(Side.Right, new(x + 1, y), new(x + 1, y + 1));
            Add(Side.Near, new(x + 1, y + 1), new(x, y + 1));
            Add(Side.Left, new(x, y + 1), new(x, y));
            void Add(Side side, MapCell from, MapCell to)
            {
                if (RoomAt(Beside(cell, side)) != room)
                    next[from] = to;
            }
        }
        var corners = new List<Vector2>();
        MapCell start = next.Keys.First();
        MapCell at = start;
        do
        {
            corners.Add(new Vector2(at.Column, at.Row) * Cell - HalfSize);
            at = next[at];
        } while (at != start && corners.Count <= next.Count);
        return [.. corners];
    }

    /// <summary>The walls as few boxes as they make: their middles and how long they are.</summary>
    public IEnumerable<(Vector2 Place, float Length, bool IsAlongX)> JoinWalls()
    {
        foreach (var line in Walls.GroupBy(wall => (wall.Side, Line: wall.Side < Side.Left ? wall.Place.Y : wall.Place.X)))
        {
            bool isAlongX = line.Key.Side < Side.Left;
            float[] places = [.. line.Select(wall => isAlongX ? wall.Place.X : wall.Place.Y).Order()];
            int first = 0;
            for (int i = 1; i <= places.Length; i++)
            {
                if (i < places.Length && places[i] - places[i - 1] < Cell * 1.5f)
                    continue;
                float middle = (places[first] + places[i - 1]) / 2;
                Vector2 place = isAlongX ? new Vector2(middle, line.Key.Line) : new Vector2(line.Key.Line, middle);
                yield return (place, places[i - 1] - places[first] + Cell, isAlongX);
                first = i;
            }
        }
    }

    private int RoomAt(MapCell cell) =>
        cell.Column >= 0 && cell.Row >= 0 && cell.Column < Columns && cell.Row < Rows ? _rooms[cell.Column, cell.Row] : Outside;

    private char SignAt(MapCell cell) => cell.Column < _map[cell.Row].Length ? _map[cell.Row][cell.Column] : ' ';

    private static MapCell Beside(MapCell cell, Side side)
    {
        (_, int x, int y) = s_sides[(int)side];
        return new MapCell(cell.Column + x, cell.Row + y);
    }

    private Vector2 FindMiddle(int room)
    {
        Vector2[] places = [.. CellsOf(room).Select(PlaceOf)];
        return places.Length == 0 ? default : (places.Aggregate(Vector2.Min) + places.Aggregate(Vector2.Max)) / 2;
    }

    /// <summary>A letter belongs to the room whose floor it touches, if need be by way of other letters.</summary>
    private void GiveThingsTheirRooms()
    {
        List<MapCell> left = [.. AllCells().Where(cell => RoomAt(cell) == Unknown)];
        while (left.Count > 0)
        {
            int found = left.RemoveAll(cell =>
            {
                int room = s_sides.Select(side => RoomAt(Beside(cell, side.Side))).Max();
                if (room >= 0)
                    _rooms[cell.Column, cell.Row] = room;
                return room >= 0;
            });
            if (found == 0)
                throw new FormatException($"'{SignAt(left[0])}' in line {left[0].Row + 1} stands in no room.");
        }
    }

    private int[][] FindCorridors(out int[,] numbers)
    {
        var corridors = new List<int[]>();
        numbers = new int[Columns, Rows];
        foreach (MapCell start in CellsOf(InCorridor))
        {
            if (numbers[start.Column, start.Row] > 0)
                continue;
            var cells = new List<MapCell> { start };
            var rooms = new SortedSet<int>();
            numbers[start.Column, start.Row] = corridors.Count + 1;
            for (int i = 0; i < cells.Count; i++)
                foreach ((Side side, _, _) in s_sides)
                {
                    MapCell beside = Beside(cells[i], side);
                    if (RoomAt(beside) >= 0)
                        rooms.Add(RoomAt(beside));
                    if (RoomAt(beside) != InCorridor || numbers[beside.Column, beside.Row] > 0)
                        continue;
                    numbers[beside.Column, beside.Row] = corridors.Count + 1;
                    cells.Add(beside);
                }
            corridors.Add([.. rooms]);
        }
        return [.. corridors];
    }

    private Vector2 FindEnd(int corridor, int[] rooms)
    {
        Gate gate = Gates.FirstOrDefault(gate => gate.Corridor == corridor && gate.Room == rooms[^1]);
        (_, int x, int y) = s_sides[(int)gate.Side];
        return gate.Place + new Vector2(x, y) * (Cell * 1.5f);
    }

    private Gate[] FindGates(int[,] numbers) =>
        [
            .. from cell in CellsOf(InCorridor)
            from side in s_sides
            let room = RoomAt(Beside(cell, side.Side))
            where room >= 0
            let edge = PlaceOf(cell) + new Vector2(side.X, side.Y) * (Cell / 2)
            group edge by (Room: room, Corridor: numbers[cell.Column, cell.Row] - 1, side.Side) into edges
            select new Gate(
                edges.Key.Room,
                edges.Key.Corridor,
                edges.Aggregate(Vector2.Add) / edges.Count(),
                edges.Count() * Cell,
                edges.Key.Side
            ),
        ];
}
