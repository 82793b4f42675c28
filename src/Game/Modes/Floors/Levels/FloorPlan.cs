/*
 * Works out a floor's file once, in the constructor: the signs become a map, and whatever has no
 * places of its own is given some in its room. The records from the file aren't changed; rooms,
 * waves and groups are copied with the places filled in.
 */
using System.Numerics;
using Game.Battle.Rooms.Maps;

namespace Game.Modes.Floors.Levels;

/// <summary>A floor's file, worked out: where its rooms lie, and where everyone in them comes up.</summary>
public sealed class FloorPlan
{
    public FloorPlan(FloorData data)
    {
        (Name, Hint, Mood) = (data.Name, data.Hint, data.Mood);
        (Locks, HasAlarm, RoofedWaysTo) = (data.Locks, data.HasAlarm, data.RoofedWaysTo);
        Map = new FloorMap(data.Map);
        // FindPlaces reads Map, so this can't move above the line before.
        Settings = new FloorSettingsAsset([.. data.Rooms.Select(FindPlaces)]);
    }

    public string Name { get; }
    public string Hint { get; }
    public Mood Mood { get; }
    public RoomLock[] Locks { get; }
    public bool HasAlarm { get; }
    public int[] RoofedWaysTo { get; }
    public FloorMap Map { get; }
    public FloorSettingsAsset Settings { get; }

    /// <summary>Those of the gates that shut: where waves are fought.</summary>
    public IEnumerable<Gate> Doors =>
        Map.Gates.Where(gate => Settings.rooms[gate.Room].waves.Length > 0 || Locks.Any(it => it.Room == gate.Room));

    private RoomSettings FindPlaces(RoomSettings room, int id)
    {
        // A room that isn't on the map has no cells to search and stays as it was described.
        if (id >= Map.RoomCount)
            return room;
        var places = new RoomPlaces(Map, id);
        // All waves of guards hand on this one list of taken places, as they stand in the room
        // together. Each wave that is fought gets an empty list instead.
        var standing = new List<Vector3>();
        return room with
        {
            wavesImmediate = [.. room.wavesImmediate.Select((wave, turn) => Place(wave, standing, turn))],
            waves = [.. room.waves.Select((wave, turn) => Place(wave, [], turn))],
            chests =
            [
                .. room.chests.Select(group =>
                    group with
                    {
                        entities = [.. group.entities.Select(chest => Complete(chest, () => [places.Middle]))],
                    }
                ),
            ],
        };

        WaveSettings Place(WaveSettings wave, List<Vector3> taken, int turn) =>
            wave with
            {
                enemies = [.. wave.enemies.Select(enemy => Complete(enemy, () => places.Spread(enemy.amount, taken, turn)))],
            };
    }

    /// <summary>
    /// Places given in the file win; the search runs only when there are none.
    /// </summary>
    private static T Complete<T>(T info, Func<Vector3[]> find)
        where T : AObjectInfo => info.localPositions.Length > 0 ? info : info with { localPositions = find() };
}
