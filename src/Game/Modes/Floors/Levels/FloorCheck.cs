/*
 * Looks for the first fault in a floor and answers with a sentence about it, or null. FindFault
 * builds the map first, because the later checks read rooms, gates and corridors from it, and then
 * goes from the floor as a whole to the way through it, the puzzles and the single rooms.
 * FindFaultOfLocks is an entry of its own: it needs a finished plan and the templates, since only
 * an enemy's prefab tells which key it carries. The class holds no state.
 */
using System.Numerics;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Looks.Rooms;
using Toolkit.Utils;

namespace Game.Modes.Floors.Levels;

/// <summary>Finds what would leave a player stuck, before anyone plays it.</summary>
public static class FloorCheck
{
    /// <returns>None if the floor is sound.</returns>
    public static string? FindFault(FloorData data)
    {
        FloorMap map;
        try
        {
            map = new FloorMap(data.Map);
        }
        catch (FormatException e)
        {
            // Without a map no other check can run, so the parser's message is the answer itself.
            return e.Message;
        }
        // This has to come before the checks below, which use a room's number on the map as an
        // index into data.Rooms.
        if (map.RoomCount != data.Rooms.Length)
            return $"The map has {map.RoomCount} rooms, but {data.Rooms.Length} are described.";
        // If all signs are known, FirstOrDefault gives the default, which the pattern turns down:
        // '\0' means that nothing was found.
        if (map.Things.FirstOrDefault(thing => RoomThings.Find(thing.Sign) is null) is { Sign: not '\0' } unknown)
            return $"Nothing is known as '{unknown.Sign}'.";
        if (Array.Find(data.RoofedWaysTo, room => RoofedCorridor.FindGates(map, room) is null) is not 0 and var lost)
            return $"No way to room {lost} fits below a roof.";
        return FindFaultOfWay(map, data) ?? PuzzleCheck.FindFault(map, data) ?? FindFaultOfRooms(map, data.Rooms);
    }

    /// <summary>A gate whose keys nobody carries would never open.</summary>
    public static string? FindFaultOfLocks(FloorPlan plan, EntityTemplates templates)
    {
        // A key listed twice has to be called twice, hence the grouping: keys a, a, b ask for two
        // carriers of a and one of b. A lock without keys makes no groups and passes.
        foreach (RoomLock it in plan.Locks)
        foreach (IGrouping<ulong, TextIDProperty> key in it.Keys.GroupBy(key => key.value))
        {
            // Guards and waves both count, and an entry counts by its amount: one entry with
            // amount 3 brings three carriers.
            int carriers = plan
                .Settings.rooms.SelectMany(room => room.waves.Concat(room.wavesImmediate))
                .SelectMany(wave => wave.enemies)
                .Where(enemy => KeyOf(enemy.GetPrefab(templates)) == key.Key)
                .Sum(enemy => enemy.amount);
            carriers += PuzzleCheck.CountCalls(plan.Map, templates, key.Key);
            if (carriers < key.Count())
                return $"Room {it.Room} needs {key.Count()} keys, but only {carriers} are carried.";
        }
        return null;
    }

    /// <summary>
    /// The key is the event among the components that are added on death. Null, for whoever has
    /// none, equals no key in the comparison above, so such enemies aren't counted.
    /// </summary>
    private static ulong? KeyOf(EntityView carrier) =>
        carrier.ComponentsProvider?.TryGetComponent(out AddCompsOnDeath last) == true
        && last.addComponents?.TryGetComponent(out CallWEvent call) == true
            ? call.id.value
            : null;

    private static string? FindFaultOfWay(FloorMap map, FloorData data)
    {
        MapThing[] starts = [.. map.Things.Where(thing => thing.Sign == RoomThings.Start)];
        MapThing[] exits = [.. map.Things.Where(thing => thing.Sign == RoomThings.Exit)];
        // Exactly one of each, because the checks below look only at the first start and the first
        // exit.
        if (starts.Length != 1 || exits.Length != 1)
            return $"A floor needs one start ('{RoomThings.Start}') and one exit ('{RoomThings.Exit}').";
        if (data.Rooms[exits[0].Room].waves.Length > 0 || data.Rooms[starts[0].Room].waves.Length > 0)
            return "The start and the exit need rooms of their own, without waves.";
        // The fallback cell has column -1 because column 0 would be a real cell; the pattern takes
        // only columns from 0 on. Rows count from 0 but lines in the message from 1.
        if (map.AllCells().FirstOrDefault(map.TouchesAnotherRoom, new MapCell(-1, 0)) is { Column: >= 0 } touching)
            return $"Two rooms touch in line {touching.Row + 1}; a corridor or a gap must part them.";
        // The count of corridors at the end proves something only if each of them is a single link
        // between two rooms.
        if (map.Corridors.Any(corridor => corridor.Rooms.Length != 2))
            return "Every corridor joins two rooms.";

        // With one way only nobody reaches the exit past a fight.
        List<int> reached = [starts[0].Room];
        // The list is queue and result in one: it grows while the loop walks it, until no corridor
        // leads to a new room. Except drops rooms already known, so each is added once and the
        // loop ends.
        for (int i = 0; i < reached.Count; i++)
            reached.AddRange(
                map.Corridors.Where(corridor => corridor.Rooms.Contains(reached[i]))
                    .SelectMany(corridor => corridor.Rooms)
                    .Except(reached)
                    .ToArray()
            );
        if (reached.Count != map.RoomCount)
            return "One room can't be reached.";
        // All rooms are reached by now, which takes at least one corridor fewer than there are
        // rooms. Any more close a loop: five rooms need four corridors, and a fifth would be a
        // second way.
        return map.Corridors.Count == map.RoomCount - 1 ? null : "There is more than one way to the same room.";
    }

    private static string? FindFaultOfRooms(FloorMap map, RoomSettings[] rooms)
    {
        // TotalEnemies counts the waves only, so the first condition means a room that has guards
        // but nobody to fight in waves.
        if (
            rooms.Any(room => room.TotalEnemies == 0 && room.wavesImmediate.Length > 0)
            && rooms.Any(room => room.waves.Length > 0)
        )
            return "A room with guards only makes guards of all enemies on its floor, and no wave would ever come.";
        for (int id = 0; id < rooms.Length; id++)
        {
            RoomSettings room = rooms[id];
            if (!map.CellsOf(id).Any())
                return $"Room {id} isn't on the map.";
            if (map.Gates.Any(gate => gate.Room == id && gate.Width < 2 * FloorMap.Cell))
                return $"A gate of room {id} is too narrow for a crowd.";
            // Cells at a gate don't count towards the nine, and rooms without waves may be
            // smaller.
            if (room.waves.Length > 0 && map.CellsOf(id).Count(cell => !map.IsAtGate(cell)) < 9)
                return $"Room {id} is too small to fight in.";
            IEnumerable<AObjectInfo> all =
            [
                .. room.waves.Concat(room.wavesImmediate).SelectMany(wave => wave.enemies),
                .. room.chests.SelectMany(group => group.entities),
            ];
            foreach (AObjectInfo info in all)
            {
                if (info.amount < 1)
                    return $"Room {id} holds {info.amount} of '{info.prefab}'.";
                // An empty list is fine, as FloorPlan then finds the places. A list that is begun
                // must reach: three enemies with two places are a fault, with four they aren't.
                if (info.localPositions.Length > 0 && info.localPositions.Length < info.amount)
                    return $"Room {id} needs a place for each '{info.prefab}'.";
                Vector2 middle = map.MiddleOf(id);
                // Places are offsets from the room's middle, so they are moved onto the map before
                // the test.
                if (info.localPositions.Any(place => !IsInRoom(middle + place.ToVector2XZ(), id)))
                    return $"In room {id} a '{info.prefab}' stands outside.";
            }
        }
        return null;

        // Inside means at most half a cell away from some cell of the room on both axes, edge
        // included. With cells of 10, a place that is off by (5, 3) is in and one off by (6, 0) is
        // not.
        bool IsInRoom(Vector2 place, int id) =>
            map.CellsOf(id)
                .Select(cell => Vector2.Abs(map.PlaceOf(cell) - place))
                .Any(away => MathF.Max(away.X, away.Y) <= FloorMap.Cell / 2);
    }
}
