using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms.Maps;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Looks.Rooms;
using Stage = Engine.Interface.Stage;

namespace Game.Modes.PvP.Arena;

/// <summary>An arena in the scene: how large it is, where both heroes begin, and what stands about.</summary>
public sealed class PvPLevelView : Component
{
    /// <summary>Nobody can be hit outside of the bounds, so they reach a little beyond the walls.</summary>
    private const float BeyondWalls = 5;
    private const float Height = 50;

    /// <summary>Relative to where the arena stands.</summary>
    public Bounds LevelBounds { get; set; }

    /// <summary>The player's is the first, his opponent's the second.</summary>
    public Transform[] SpawnPoints { get; set; } = [];
    public EntityView[] Entities { get; set; } = [];
    public Bounds WorldLevelBounds => LevelBounds with { Center = LevelBounds.Center + Transform.Position };

    /// <summary>What it is built from as soon as it stands in a scene.</summary>
    public ArenaData? Data { get; init; }

    public static Template TemplateOf(ArenaData data) => new("Arena", root => root.Add(new PvPLevelView { Data = data }));

    public bool TryGetSpawnPoint(int index, out Vector3 position)
    {
        bool isThere = index >= 0 && index < SpawnPoints.Length;
        position = isThere ? SpawnPoints[index].Position : Vector3.Zero;
        return isThere;
    }

    public void ConvertLevelToEntities(World world)
    {
        if (Entities.Length == 0)
        {
            Log.Error("PvPLevelView - entities is null or empty");
            return;
        }
        int arena = world.Create();
        world.Pool<TRS>().Add(arena).CopyFromWorld(Transform);
        world.Pool<Static>().Add(arena);
        world.Pool<ConvertChildsRequest>().Add(arena) = new ConvertChildsRequest
        {
            ignoreDisabledGOs = true,
            entities = Entities,
        };
    }

    protected override void WhenCreated()
    {
        if (Data is { } data)
            Build(data);
    }

    private void Build(ArenaData data)
    {
        var map = new FloorMap(data.Map);
        LevelBounds = new Bounds(Vector3.Zero, new Vector3(map.HalfSize.X + BeyondWalls, Height, map.HalfSize.Y + BeyondWalls));
        // Both are in sight from the start, whatever shape the window has.
        Vector3 side = (Stage.Of(Loop).IsWide ? Vector3.UnitX : -Vector3.UnitZ) * (data.Apart / 2);
        SpawnPoints = [AddSpawnPoint("Player", -side), AddSpawnPoint("Opponent", side)];

        var entities = new List<EntityView>();
        var body = new MapBody(Object, map);
        body.AddWalls(entities);
        foreach (MapThing placed in map.Things)
            if (RoomThings.Find(placed.Sign) is { } thing && thing.Blocks != Vector2.Zero)
                body.AddObstacle(entities, thing.Model ?? "Thing", placed.Place, thing.Blocks);
        Entities = [.. entities];
        FloorScenery.AddTo(Object, map, data.Mood, [], [0]);
        Object.AddChild("Crowd").Add<Spectators>(crowd => crowd.HalfSize = map.HalfSize);
    }

    private Transform AddSpawnPoint(string name, Vector3 place)
    {
        SceneObject point = Object.AddChild(name);
        point.Transform.LocalPosition = place;
        return point.Transform;
    }
}
