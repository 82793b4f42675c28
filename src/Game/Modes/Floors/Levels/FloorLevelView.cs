using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Modes.Floors.Levels;

/// <summary>A floor in the scene, and how its rooms and corridors come into the battle. <see cref="FloorBuilder"/> makes it.</summary>
public sealed class FloorLevelView : Component
{
    private readonly Dictionary<int, Entity> _roomEntityMap = [];

    public FloorPlan Plan { get; set; } = null!;
    public FloorSettingsAsset DefaultSettings => Plan.Settings;
    public Vector3 PlayerSpawnPoint { get; set; }
    public Bounds WorldLevelBounds { get; set; }

    /// <summary>By room.</summary>
    public List<RoomData> Rooms { get; } = [];

    /// <summary>What stands outside of all rooms, such as the walls.</summary>
    public List<EntityView> OtherEntities { get; } = [];
    public List<CorridorData> Corridors { get; } = [];

    public sealed record RoomData(
        Transform Root,
        Vector2[] Bounds,
        List<EntityView> Entities,
        GuardBehaviorSettings? Guards = null
    );

    public sealed record CorridorData(Transform Place, int[] ConnectedRooms);

    public void ConvertLevelToEntities(World world)
    {
        _roomEntityMap.Clear();
        int outside = ConvertRoom(world, -1, Transform, OtherEntities);
        world.Pool<RoomMarker>().Get(outside).isCleared = true;
        for (int room = 0; room < Rooms.Count; room++)
        {
            RoomData data = Rooms[room];
            int entity = ConvertRoom(world, room, data.Root, data.Entities);
            ref RoomMarker marker = ref world.Pool<RoomMarker>().Get(entity);
            (marker.bounds, marker.guardSettings) = (new Polygon(data.Bounds), data.Guards);
            // Nobody is ever fought there, and the arrow shouldn't lead back to it.
            marker.isCleared = DefaultSettings.rooms[room] is { waves.Length: 0, wavesImmediate.Length: 0 };
            _roomEntityMap[room] = world.Pack(entity);
        }
        for (int corridor = 0; corridor < Corridors.Count; corridor++)
            ConvertCorridor(world, corridor);
    }

    private static int ConvertRoom(World world, int id, Transform root, List<EntityView> views)
    {
        int entity = world.Create();
        world.Pool<TRS>().Add(entity).CopyFromWorld(root);
        world.Pool<Static>().Add(entity);
        world.Pool<RoomMarker>().Add(entity).id = id;
        world.Pool<ConvertChildsRequest>().Add(entity) = new ConvertChildsRequest
        {
            ignoreDisabledGOs = true,
            entities = [.. views],
        };
        return entity;
    }

    private void ConvertCorridor(World world, int id)
    {
        CorridorData data = Corridors[id];
        int entity = world.Create();
        world.Pool<TRS>().Add(entity).CopyFromWorld(data.Place);
        world.Pool<Static>().Add(entity);
        world.Pool<CorridorMarker>().Add(entity) = new CorridorMarker
        {
            id = id,
            connectedRoomEntity_1 = RoomAt(0),
            connectedRoomEntity_2 = RoomAt(1),
        };

        Entity RoomAt(int end) => end < data.ConnectedRooms.Length ? _roomEntityMap[data.ConnectedRooms[end]] : default;
    }
}
