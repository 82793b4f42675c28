/*
 * Stages a battle in a gallery room: a battle container supplies the world and its services, and
 * the constructor sets up bounds, scenery, hero, chasers and stick in that order. Scenery is made
 * twice over: Show puts up models to look at, while AddObstacle creates entities in the world that
 * block the way. SwingingDoor links the two, since it turns the leaf by its own timer and reports
 * through Switched when the way opens or shuts. Positions come from a grid of tiles centred on the
 * origin.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Input;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Templates;
using Game.Kinds;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>
/// Two rooms with a door between them that opens and shuts. The hero is steered by WASD, a gamepad or by dragging the
/// pointer; fifty creatures are after it.
/// </summary>
internal sealed class BattleField
{
    private const float Scale = 5;
    private const int Columns = 7;
    private const int Rows = 8;
    private const int WallRow = 4;
    private const float Tile = 2 * Scale;
    private const int Chasers = 50;
    private const float DoorTime = 30;
    private const float HingeX = -0.76f;
    private const float JambX = 4.4f;

    /// <summary>
    /// The drag exhibit feeds its pointer events once, while the room is built, and no release
    /// follows, so the pointer is still down in the picture. Press and move are in pixels of the
    /// 1200 by 1200 picture, so a new size needs new points.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        new("battle/field", room => new BattleField(room, showsOverlay: false), 2, 12, 32) { Width = 1200, Height = 1200 },
        new("battle/field-overlay", room => new BattleField(room, showsOverlay: true), 2, 12, 32) { Width = 1200, Height = 1200 },
        new("battle/field-drag", room => new BattleField(room, showsOverlay: false).Drag(), 0.8f) { Width = 1200, Height = 1200 },
    ];

    private static readonly Vector2 s_half = new Vector2(Columns, Rows) * Tile / 2;
    /// <summary>
    /// Works out to 4 * 10 - 40 = 0, so the wall between the rooms runs through the origin, with
    /// four rows of tiles on either side.
    /// </summary>
    private static readonly float s_wallZ = WallRow * Tile - s_half.Y;

    private readonly Room _room;
    private readonly Container _battle;
    private readonly World _world;

    private BattleField(Room room, bool showsOverlay)
    {
        _room = room;
        _battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        _world = _battle.Resolve<World>();
        room.Visuals.Atmosphere = Atmosphere.Dungeon;
        room.Look(new Vector3(0, 122, 74), new Vector3(0, 0, 0), 36);

        var bounds = _battle.Resolve<LevelBoundsService>();
        var arena = new Bounds(Vector3.Zero, new Vector3(s_half.X, 50, s_half.Y));
        bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = arena });
        bounds.RefreshBounds();
        // One inverse obstacle covers the whole arena; the outer walls in BuildRooms are shown
        // without obstacles of their own.
        int border = _world.Create();
        _battle.Resolve<NavObstacleAspect>().ApplyTo(border, arena, height: 0, inverse: true);

        BuildRooms();
        BattleHero.Add(room, _battle, new Vector3(0, 0, s_half.Y - 18));
        AddChasers();
        room.Scene.AddCanvas("Stick").Add<UIProvider>(stick => stick.Joystick = _battle.Resolve<Joystick>());
        if (showsOverlay)
            room.Scene.Create("Overlay")
                .Add<BattleOverlay>(overlay =>
                    (overlay.World, overlay.Crowd) = (_world, _battle.Resolve<AgentsAPI>().Simulation)
                );
    }

    /// <summary>For the picture: a pointer that pulls the hero to the lower right.</summary>
    private void Drag() =>
        _room
            .Loop.GetOrCreate<InputState>()
            .BeginFrame([
                new(InputKind.Resized, new(1200, 1200)),
                new(InputKind.PointerDown, new(300, 900)),
                new(InputKind.PointerMove, new(380, 940)),
            ]);

    private void BuildRooms()
    {
        for (int row = 0; row < Rows; row++)
        for (int column = 0; column < Columns; column++)
        {
            // 5 and 2 leave the same rest when divided by 3, so tiles on one diagonal share a
            // model: column 1 of row 0 and column 0 of row 1 both get floor-3.
            ModelView floor = Show(At(column, row), 0, $"floor-{(column * 2 + row * 5) % 3 + 1}");
            (floor.Look.HasOutline, floor.Look.CastsShadow) = (false, false);
        }
        for (int column = 0; column < Columns; column++)
        {
            Show(At(column, 0) with { Z = -s_half.Y }, 0, "wall", "wall-top");
            Vector3 between = At(column, 0) with { Z = s_wallZ };
            // Column 3 is the middle of seven and lies at x = 0; there the door takes the place of
            // a wall piece.
            if (column == Columns / 2)
            {
                AddDoor(between);
                continue;
            }
            Show(between, 0, "wall", "wall-top");
            AddObstacle(between, new Vector3(Tile / 2, 5, 1.5f));
        }
        for (int row = 0; row < Rows; row++)
        {
            Show(At(0, row) with { X = -s_half.X }, 90, "wall", "wall-top");
            Show(At(0, row) with { X = s_half.X }, -90, "wall", "wall-top");
        }
    }

    private void AddDoor(Vector3 at)
    {
        Show(at, 0, "door-frame");
        // The jambs reach from 3.9 to 4.9 on either side, which leaves an opening 7.8 wide for a
        // hero whose body is 4.8 across.
        foreach (float side in (float[])[-1, 1])
            AddObstacle(at + new Vector3(side * JambX, 0, 0), new Vector3(0.5f, 5, 1.5f));
        ModelView leaf = Show(at + new Vector3(HingeX * Scale, 0, 0), 0, "door-leaf");
        // Spans 3.8 to each side, just inside the jambs. AddObstacle adds only a request, so the
        // NavObstacle is looked up when the door switches and must exist by the first time.
        int door = AddObstacle(at, new Vector3(-HingeX * Scale, 5, 1));
        leaf.Object.Add<SwingingDoor>(swing =>
        {
            swing.Period = DoorTime;
            swing.Switched = isShut => _world.Pool<NavObstacle>().Get(door).SetActive(isShut);
        });
    }

    private int AddObstacle(Vector3 at, Vector3 extents)
    {
        int obstacle = _world.Create();
        _world.Pool<TRS>().Add(obstacle) = TRSExtentions.DEFAULT_TRS with { pos = at };
        _world.Pool<RegisterNavObstacleRequest>().Add(obstacle) = new()
        {
            bounds = new Bounds(at, extents),
            useCustomLayers = true,
            raycastsLayer = PhysicsLayer.ObstacleSimpleRectNoRotate,
        };
        return obstacle;
    }

    private void AddChasers()
    {
        var templates = _battle.Resolve<EntityTemplates>();
        for (int i = 0; i < Chasers; i++)
        {
            // Ten to a row and 6 apart, in five rows beyond the wall: creature 23 is in column 3
            // of row 2, at x = -9 and z = -23. The whole-number division i / 10 picks the row.
            var at = new Vector3(i % 10 * 6 - 27, 0, i / 10 * 5.5f - s_half.Y + 6);
            string kind = i % 3 == 0 ? "creatures/bat" : "creatures/biter";
            _battle.Resolve<UnitFactory>().TryCreate(templates.Get(kind), at, Quaternion.Identity, default);
        }
    }

    private ModelView Show(Vector3 at, float turn, params string[] models)
    {
        ModelView view = _room.Show(Models.Get(models.Select(model => new ModelKey(model))), at, turn);
        view.Transform.LocalScale = new Vector3(Scale);
        return view;
    }

    private static Vector3 At(int column, int row) => new((column + 0.5f) * Tile - s_half.X, 0, (row + 0.5f) * Tile - s_half.Y);

    /// <summary>Stands open as long as it was shut.</summary>
    private sealed class SwingingDoor : Component
    {
        private const float OpenAngle = -1.7f;

        private bool _isShut = true;
        /// <summary>
        /// A head start: with a period of 30 the door opens after 3 seconds and shuts again after
        /// 33.
        /// </summary>
        private float _time = 27;
        private float _angle;

        public float Period { get; set; }
        public Action<bool> Switched { get; set; } = null!;

        protected override void EveryStep()
        {
            _time += Clock.FixedDelta;
            bool isShut = (int)(_time / Period) % 2 == 0;
            if (isShut != _isShut)
                Switched(_isShut = isShut);
            // Each fixed step covers 15 percent of the turn that is left, so the leaf starts fast
            // and settles slowly.
            _angle += ((isShut ? 0 : OpenAngle) - _angle) * 0.15f;
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _angle);
        }
    }
}
