using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks.Rooms;
using Gloomhold;
using Toolkit.Utils;

namespace Game.Battle.Rooms.Maps;

/// <summary>
/// Dresses a floor. The camera looks up the map from its near end, so far walls stand high and near ones are a curb that
/// hides nobody.
/// </summary>
internal sealed class FloorScenery
{
    /// <summary>How much larger than it was sculpted everything stands in the battle.</summary>
    private const float Scale = 5;

    /// <summary>Every so many pieces of a far wall carry something.</summary>
    private const int WallThingSpacing = 2;

    private const float LitterFromWall = 2.4f;
    private const float EmblemRadius = 15;

    private static readonly ModelLook s_ground = new() { HasOutline = false, CastsShadow = false };

    private readonly SceneObject _root;
    private readonly FloorMap _map;
    private readonly IReadOnlyList<Gate> _doors;
    private readonly RoomMood _mood;
    private readonly Scenery _scenery;

    private FloorScenery(SceneObject root, FloorMap map, Mood mood, IReadOnlyList<Gate> doors)
    {
        (_root, _map, _doors, _mood) = (root, map, doors, RoomMood.Of(mood));
        _scenery = root.AddChild("Scenery").Add<Scenery>();
    }

    /// <summary>To have at hand before a floor is shown.</summary>
    public static IEnumerable<ModelKey> Models => RoomMood.Models.Select(KeyOf);

    /// <param name="doors">Those of the gates that can shut.</param>
    /// <param name="fights">The rooms that are meant for a fight.</param>
    public static void AddTo(SceneObject root, FloorMap map, Mood mood, IReadOnlyList<Gate> doors, IEnumerable<int> fights)
    {
        var scenery = new FloorScenery(root, map, mood, doors);
        root.Loop.TryGet<LightManager>()?.SetLightSetting(scenery._mood.Surroundings);
        scenery.LayFloor();
        scenery.BuildWalls();
        scenery.LayCarpets();
        foreach (MapThing thing in map.Things)
            scenery.Place(thing);
        scenery.Litter();
        foreach (int room in fights)
            scenery.PutEmblem(map.MiddleOf(room));
    }

    private void LayFloor()
    {
        foreach (MapCell cell in _map.AllCells().Where(_map.IsFloor))
        {
            int kind = (cell.Column * 2 + cell.Row * 5) % 3 + 1;
            // Trodden paler in the open than along the walls.
            int walls = _map.CountWallsAt(cell);
            float light = 1 - 0.07f * walls - (cell.Column * 7 + cell.Row * 13) % 5 * 0.012f;
            Put(
                $"{_mood.Stone.Prefix}floor-{kind}",
                _map.PlaceOf(cell),
                0,
                s_ground with
                {
                    Tint = new Colour(light, light, light, 1),
                }
            );
        }
    }

    private void BuildWalls()
    {
        var ends = new Dictionary<Vector2, (int AlongX, int AlongZ)>();
        int farPieces = 0;
        foreach (WallPiece wall in _map.Walls)
        {
            bool isAlongX = wall.Side is Side.Far or Side.Near;
            Vector2 along = (isAlongX ? Vector2.UnitX : Vector2.UnitY) * (FloorMap.Cell / 2);
            // Corridors are bridges.
            if (wall.Side == Side.Near || wall.IsCorridor)
            {
                Put(_mood.Stone.Prefix + "curb", wall.Place, isAlongX ? 0 : 90);
                continue;
            }
            foreach (Vector2 end in (ReadOnlySpan<Vector2>)[wall.Place - along, wall.Place + along])
            {
                ends.TryGetValue(end, out (int AlongX, int AlongZ) met);
                ends[end] = isAlongX ? met with { AlongX = met.AlongX + 1 } : met with { AlongZ = met.AlongZ + 1 };
            }
            float turn = wall.Side switch
            {
                Side.Left => 90,
                Side.Right => -90,
                _ => 0,
            };
            Put(_mood.Stone.Prefix + "wall", wall.Place, turn);
            Put(_mood.Stone.Prefix + "wall-top", wall.Place, turn);
            if (wall.Side == Side.Far && farPieces++ % WallThingSpacing == 0)
                Hang(_mood.OnWalls[farPieces / WallThingSpacing % _mood.OnWalls.Length], wall.Place + new Vector2(0, 1));
        }
        // Wherever a wall doesn't simply go on, a post hides the ends of its bricks.
        foreach ((Vector2 place, (int AlongX, int AlongZ) met) in ends)
            if (met is not ((2, 0) or (0, 2)) && !_doors.Any(door => door.EndsAt(place)))
                Put(_mood.Stone.Prefix + "wall-corner", place, 0);
    }

    /// <summary>Seen from the side a gate is a slit behind a wall: a carpet shows that one can walk there.</summary>
    private void LayCarpets()
    {
        const float half = FloorMap.Cell / 2;
        var laid = new HashSet<Vector2>();
        foreach (Gate gate in _doors.Where(door => door.Side is Side.Left or Side.Right))
        foreach (float along in (ReadOnlySpan<float>)[-half, half])
        foreach (float across in (ReadOnlySpan<float>)[-half, half])
            if (laid.Add(gate.Place + new Vector2(along, across)))
                Put("runner", gate.Place + new Vector2(along, across), across > 0 ? 90 : -90, s_ground);
    }

    private void Hang(WallThing thing, Vector2 place)
    {
        Put(thing.Model, place, 0);
        if (thing.Glow is { } glow)
            AddLamp(place + new Vector2(0, 1.6f), thing.GlowHeight, glow, 13);
    }

    /// <summary>Close to the walls, where no one's feet get.</summary>
    private void Litter()
    {
        foreach (MapCell cell in _map.AllCells().Where(cell => _map.IsRoom(cell) && !_map.IsThing(cell) && !_map.IsAtGate(cell)))
        {
            int chance = (cell.Column * 31 + cell.Row * 17) % 7;
            if (chance > 2 || _map.CountWallsAt(cell) == 0)
                continue;
            Vector2 place = _map.PlaceOf(cell) + _map.TowardsWalls(cell) * (FloorMap.Cell / 2 - LitterFromWall);
            Put(_mood.Litter[chance], place, chance * 70 + cell.Row * 40, new ModelLook { CastsShadow = false });
        }
    }

    private void PutEmblem(Vector2 place)
    {
        if (_map.Things.All(thing => Vector2.Distance(thing.Place, place) > EmblemRadius))
            Put(_mood.Stone.Prefix + "emblem", place, 0, s_ground);
    }

    private void Place(MapThing placed)
    {
        if (RoomThings.Find(placed.Sign) is not { Model: { } model } thing)
            return;
        string name = model == RoomThings.Stump ? _mood.Stone.Prefix + model : model;
        ModelLook look = thing.Blocks == Vector2.Zero ? s_ground : new ModelLook();
        Put(name, placed.Place, thing.Turn, look, thing.Size);
        if (thing.Glow is { } glow)
            AddLamp(placed.Place + new Vector2(0, 1.5f), thing.GlowHeight, glow, 13);
    }

    private void AddLamp(Vector2 place, float height, int colour, float radius)
    {
        SceneObject lamp = _root.AddChild("Lamp");
        lamp.Transform.LocalPosition = place.ToVector3XZ(height);
        lamp.Add<Lamp>(light => (light.Colour, light.Radius, light.Strength) = (Colour.FromRgb(colour), radius, 1));
    }

    private void Put(string model, Vector2 place, float turn) => Put(model, place, turn, new ModelLook());

    private void Put(string model, Vector2 place, float turn, in ModelLook look, float size = Scale) =>
        _scenery.Add(
            KeyOf(model),
            Matrix4x4.CreateScale(size)
                * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn))
                * Matrix4x4.CreateTranslation(place.X, 0, place.Y),
            look
        );

    /// <summary>Nobody sees them from near by.</summary>
    private static ModelKey KeyOf(string model) => new(model, 0, 0.6f);
}
