/*
 * Brings a built floor into the battle world as entities. ConvertLevelToEntities takes what stands
 * outside, then the rooms, then the corridors; each room leaves its entity in a shared dictionary
 * where the corridors look it up, so rooms have to come first. The views inside a room aren't
 * converted here: a request on the room's entity asks for that. Plan, Rooms and Corridors must be
 * filled before any of it is called.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Rooms.Maps;
using Game.Battle.Space;
using Game.Battle.Views;

namespace Game.Modes.Floors.Levels;

/// <summary>A floor in the scene, and how its rooms and corridors come into the battle. <see cref="FloorBuilder"/> makes it.</summary>
public sealed class FloorLevelView : Component
{
    private const int Outside = -1;
    private const float Coarseness = 10;

    /// <summary>
    /// Filled by ConvertRoom and read by ConvertCorridor; the marker in the scene is the key that
    /// both know.
    /// </summary>
    private readonly Dictionary<FloorRoomMarker, Entity> _roomEntityMap = [];

    /// <summary>
    /// Null until it is set, and DefaultSettings and ConvertRoom fail without it.
    /// </summary>
    public FloorPlan Plan { get; set; } = null!;
    public FloorSettingsAsset DefaultSettings => Plan.Settings;
    public Vector3 PlayerSpawnPoint { get; set; }
    public Bounds WorldLevelBounds { get; set; }

    /// <summary>By room.</summary>
    public List<RoomData> Rooms { get; } = [];

    /// <summary>What stands outside of all rooms, such as the walls.</summary>
    public List<EntityView> OtherEntities { get; } = [];
    public List<CorridorData> Corridors { get; } = [];

    public sealed record RoomData(FloorRoomMarker room, Vector2[] roomBoundVertixes, List<EntityView> entities);

    public sealed record CorridorData(FloorCorridorMarker corridor, FloorRoomMarker[] connectedRooms);

    public void ConvertLevelToEntities(World world)
    {
        // Otherwise corridors could be joined to entities of an earlier conversion.
        _roomEntityMap.Clear();
        // Starts at -1, so a floor with three rooms converts -1, 0, 1 and 2.
        for (int room = Outside; room < Rooms.Count; room++)
            ConvertRoom(world, room);
        for (int corridor = 0; corridor < Corridors.Count; corridor++)
            ConvertCorridor(world, corridor);
    }

    /// <param name="index">-1 for what stands outside of all rooms.</param>
    public void ConvertRoom(World world, int index)
    {
        // A wrong index is logged and skipped, so the rest of the floor is still converted.
        if (index < Outside || index >= Rooms.Count)
        {
            Log.Error($"{Object.Name}: Room index out of range: {index}");
            return;
        }
        // From here on null data stands for the outside, which uses this component's own transform
        // and OtherEntities.
        RoomData? data = index == Outside ? null : Rooms[index];
        int entity = Place(world, data?.room.Transform ?? Transform);
        ref RoomMarker marker = ref world.Pool<RoomMarker>().Add(entity);
        marker.id = index;
        // Where nobody is ever fought the arrow shouldn't lead back to.
        marker.isCleared = data is null || DefaultSettings.rooms[index] is { waves.Length: 0, wavesImmediate.Length: 0 };
        // The outside keeps the marker's default bounds and guards, and no corridor can find it.
        if (data is not null)
        {
            (marker.bounds, marker.guardSettings) = (BoundsOf(data), data.room.GuardSettings);
            _roomEntityMap[data.room] = world.Pack(entity);
        }
        world.Pool<ConvertChildsRequest>().Add(entity) = new ConvertChildsRequest
        {
            ignoreDisabledGOs = true,
            entities = [.. data?.entities ?? OtherEntities],
        };
    }

    public void ConvertCorridor(World world, int index)
    {
        if (index < 0 || index >= Corridors.Count)
        {
            Log.Error($"{Object.Name}: Corridor index out of range: {index}");
            return;
        }
        (FloorCorridorMarker place, FloorRoomMarker[] rooms) = Corridors[index];
        // The first room is read without a further check below, so an empty list has to stop here.
        if (rooms.Length == 0)
        {
            Log.Error($"{Object.Name}: Corridor {index} has no corridor prefab or connected rooms");
            return;
        }
        int entity = Place(world, place.Transform);
        // A corridor with a single room leaves its second end at default, and so does a room that
        // hasn't been converted yet.
        world.Pool<CorridorMarker>().Add(entity) = new CorridorMarker
        {
            id = index,
            connectedRoomEntity_1 = _roomEntityMap.GetValueOrDefault(rooms[0]),
            connectedRoomEntity_2 = rooms.Length > 1 ? _roomEntityMap.GetValueOrDefault(rooms[1]) : default,
        };
    }

    /// <summary>One that was built by hand has no corners of its own.</summary>
    private static Polygon? BoundsOf(RoomData data) =>
        data.roomBoundVertixes.Length > 0
            ? new Polygon(data.roomBoundVertixes)
            : LevelUtils.CreatePolygonFromHierarchy(data.room.RoomRootTransform.Object, Coarseness);

    /// <summary>
    /// The common base of rooms and corridors: a new entity with the world transform of its place,
    /// marked as static. The caller adds the marker that tells which of the two it is.
    /// </summary>
    private static int Place(World world, Transform place)
    {
        int entity = world.Create();
        world.Pool<TRS>().Add(entity).CopyFromWorld(place);
        world.Pool<Static>().Add(entity);
        return entity;
    }
}
