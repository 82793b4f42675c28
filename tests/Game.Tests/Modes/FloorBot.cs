using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Units;
using Game.Looks.Rooms;
using Game.Modes.Floors.Levels;

namespace Game.Tests.Modes;

/// <summary>Plays a floor with nothing but the stick: room after room, away from whoever comes too close, and out.</summary>
internal sealed class FloorBot(GameLoop loop, World world, FloorMap map, bool areGuards)
{
    private const float Closest = 16;
    private const float Orbit = 18;
    private const float Sight = 24;

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RoomMarker> _rooms = world.Pool<RoomMarker>();
    private readonly Filter _allRooms = world.Filter<RoomMarker>().With<TRS>().Build();
    private readonly Filter _enemies = world.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
    private readonly HashSet<MapCell> _open =
    [
        .. map.AllCells()
            .Where(cell =>
                map.IsFloor(cell)
                && !map.Things.Any(thing => map.PlaceOf(cell) == thing.Place && RoomThings.Find(thing.Sign) is { Blocks.X: > 0 })
            ),
    ];

    public void Steer(Vector3 hero, bool isFighting)
    {
        Vector2 here = Flat(hero);
        Vector2 way = isFighting || (areGuards && IsAnyoneNear(here)) ? Dodge(here) : WalkTo(here, FindGoal(here));
        if (way.Length() > 1)
            way = Vector2.Normalize(way);
        loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, way, PadCodes.LeftStick)]);
    }

    private bool IsAnyoneNear(Vector2 here)
    {
        foreach (int enemy in _enemies)
            if (Vector2.Distance(here, Flat(_places.Get(enemy).pos)) < Sight)
                return true;
        return false;
    }

    /// <summary>Guards let the hero pass, but who fights them has the loot.</summary>
    private Vector2 FindGoal(Vector2 here)
    {
        Vector2 goal = map.Things.First(thing => thing.Sign == RoomThings.Exit).Place;
        int next = int.MaxValue;
        float nearest = float.MaxValue;
        foreach (int enemy in _enemies)
            if (areGuards && Vector2.Distance(here, Flat(_places.Get(enemy).pos)) is var distance && distance < nearest)
                (nearest, goal) = (distance, Flat(_places.Get(enemy).pos));
        foreach (int room in _allRooms)
            if (!areGuards && !_rooms.Get(room).isCleared && _rooms.Get(room).id < next && _rooms.Get(room).id >= 0)
                (next, goal) = (_rooms.Get(room).id, Flat(_places.Get(room).pos));
        return goal;
    }

    /// <summary>Runs round the middle of the room, as players do, and gives way to whoever is near.</summary>
    private Vector2 Dodge(Vector2 here)
    {
        Vector2 middle = Middle(here);
        Vector2 fromMiddle = here - middle;
        Vector2 round = new Vector2(-fromMiddle.Y, fromMiddle.X) / MathF.Max(fromMiddle.Length(), 1);
        Vector2 wish = round + fromMiddle * ((Orbit - fromMiddle.Length()) / Orbit / MathF.Max(fromMiddle.Length(), 1));
        foreach (int enemy in _enemies)
        {
            Vector2 apart = here - Flat(_places.Get(enemy).pos);
            float distance = MathF.Max(apart.Length(), 0.1f);
            if (distance < Closest)
                wish += apart / distance * (Closest - distance) / Closest * 2;
        }
        // Never against a wall.
        MapCell at = CellOf(here);
        Vector2 best = Vector2.Zero;
        float bestScore = float.MinValue;
        for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
        {
            if ((x, y) == (0, 0) || !_open.Contains(new MapCell(at.Column + x, at.Row + y)))
                continue;
            Vector2 to = Vector2.Normalize(map.PlaceOf(new MapCell(at.Column + x, at.Row + y)) - here);
            float score = Vector2.Dot(to, wish);
            if (score > bestScore)
                (best, bestScore) = (to, score);
        }
        return best;
    }

    private Vector2 Middle(Vector2 here)
    {
        Vector2 middle = here;
        foreach (int room in _allRooms)
            if (_rooms.Get(room).isPlayerInRoom)
                middle = Flat(_places.Get(room).pos);
        return middle;
    }

    private Vector2 WalkTo(Vector2 here, Vector2 goal)
    {
        MapCell from = CellOf(here);
        MapCell target = _open.MinBy(cell => Vector2.Distance(map.PlaceOf(cell), goal));
        if (from == target)
            return goal - here;
        // From the goal back to the hero, so that the last step found is the first to take.
        var next = new Dictionary<MapCell, MapCell> { [target] = target };
        var queue = new Queue<MapCell>([target]);
        while (queue.TryDequeue(out MapCell cell) && !next.ContainsKey(from))
            foreach ((int x, int y) in ((int, int)[])[(1, 0), (-1, 0), (0, 1), (0, -1)])
                if (
                    new MapCell(cell.Column + x, cell.Row + y) is var beside
                    && _open.Contains(beside)
                    && next.TryAdd(beside, cell)
                )
                    queue.Enqueue(beside);
        return next.TryGetValue(from, out MapCell step)
            ? map.PlaceOf(step) - here
            : map.PlaceOf(_open.MinBy(cell => Vector2.Distance(map.PlaceOf(cell), here))) - here;
    }

    private MapCell CellOf(Vector2 place)
    {
        Vector2 cell = (place + map.HalfSize) / FloorMap.Cell;
        return new MapCell((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
