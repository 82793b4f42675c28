/*
 * Builds the yard in code: a room of 7 by 9 tiles centred on the world's origin, with the hero at
 * one end and the gate at the other. Build makes one Crowd and shares it between the walls, the
 * pillars, the hero and the creatures, so that they all take part in the same movement. Reaching
 * the gate calls the module's Win through YardHero.Escaped, and the button calls Leave. BuildRoom
 * and Furnish only place models; what stops anyone is the outlines given to the crowd.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Battle;

/// <summary>A room full of creatures that follow the hero round its walls, with a golden gate that leads out.</summary>
internal static class YardScene
{
    public const string Name = "Yard";

    /// <summary>How much larger than it was sculpted everything stands in the battle.</summary>
    public const float Scale = 5;
    private const int Columns = 7;
    private const int Rows = 9;
    /// <summary>
    /// 10 units, which makes the room 70 by 90. Pillars and the creatures' starting area are in
    /// fixed units, so they don't grow with Scale or the number of tiles.
    /// </summary>
    private const float Tile = 2 * Scale;
    private const int Creatures = 36;

    private static readonly Vector2[] s_pillars = [new(-15, 12), new(15, 12), new(0, -6), new(-20, -18), new(20, -18)];

    /// <summary>
    /// Must stay above Models: static fields are initialised in the order of the text, and Models
    /// spreads this array.
    /// </summary>
    private static readonly ModelKey[] s_hero =
    [
        new("monster-body"),
        new("monster-head"),
        new("robot-hands", 1),
        new("sweet-legs"),
        new("skull-back"),
    ];

    /// <summary>
    /// Holds the keys that the hero, the creatures and the furniture use below. A model newly used
    /// in Build or BuildRoom belongs here too.
    /// </summary>
    public static readonly ModelKey[] Models =
    [
        .. s_hero,
        new("bat", 0, 0.4f),
        new("mushroom", 0, 0.4f),
        new("floor-1"),
        new("floor-2"),
        new("floor-3"),
        new("wall"),
        new("wall-top"),
        new("pillar"),
        new("door-frame"),
        new("torch"),
        new("banner"),
    ];

    public static void Build(Scene scene)
    {
        GameLoop loop = scene.Loop;
        var half = new Vector2(Columns, Rows) * Tile / 2;
        Visuals.Of(loop).Atmosphere = Atmosphere.Dungeon;
        loop.Get<GameSounds>().PlayMusic(Tune.Battle);

        var crowd = new Crowd();
        // The room's outline is inverse and keeps the crowd inside; the pillars' outlines are not,
        // and keep it out.
        crowd.Add(Outline.FromBox(new FlatBox(-half, half), isInverse: true));
        scene.Create("Crowd").Add<CrowdStep>(step => step.Crowd = crowd);
        BuildRoom(scene, half);
        foreach (Vector2 pillar in s_pillars)
        {
            // A square of 5 by 5 around the pillar. The model is placed separately, so both must
            // use the same point.
            crowd.Add(Outline.FromBox(new FlatBox(pillar - new Vector2(2.5f), pillar + new Vector2(2.5f))));
            Furnish(scene, new ModelKey("pillar"), new Vector3(pillar.X, 0, pillar.Y));
        }

        SceneObject hero = scene.Create("Hero");
        hero.Transform.LocalScale = new Vector3(Scale * 0.8f);
        // Set before YardHero is added, because its agent starts from this position. With half.Y
        // at 45 the hero begins at Z 33, and the gate lies at Z -45.
        hero.Transform.Position = new Vector3(0, 0, half.Y - 12);
        hero.Add<HeroFigure>(figure => figure.Parts = s_hero);
        // Created before the hero's steering, which needs its Win method.
        YardModule module = scene.Create("Module").Add<YardModule>();
        hero.Add<YardHero>(steering =>
        {
            steering.Escaped = module.Win;
            steering.Crowd = crowd;
            steering.Gate = new Vector3(0, 0, -half.Y);
        });
        var random = loop.Get<Random>();
        for (int i = 0; i < Creatures; i++)
        {
            SceneObject creature = scene.Create("Creature");
            creature.Transform.LocalScale = new Vector3(Scale * 0.6f);
            // X runs from -25 to 25 and Z from -35 to 10, so each creature starts at least 23
            // units from the hero.
            creature.Transform.Position = new Vector3(random.NextSingle() * 50 - 25, 0, random.NextSingle() * 45 - 35);
            // Every third one is a bat, which makes 12 bats and 24 mushrooms.
            creature.Add<HeroFigure>(f => f.Parts = [new ModelKey(i % 3 == 0 ? "bat" : "mushroom", 0, 0.4f)]);
            creature.Add<Chaser>(chaser => (chaser.Crowd, chaser.Target) = (crowd, hero.Transform));
        }

        SceneObject eye = scene.Create("Camera");
        Camera camera = eye.Add<Camera>();
        eye.Add<CameraRig>();
        VirtualCamera view = scene.Create("View").Add<VirtualCamera>();
        (view.Target, view.Lag) = (hero.Transform, 0.3f);
        view.Framing = new Framing { Distance = 95, Pitch = 52 };

        SceneObject canvas = scene.AddCanvas(Name);
        canvas
            .AddIconButton("Leave", Icons.Back, Style.Tool, clicked: module.Leave)
            .Object.Require<Rect>()
            .PinTo(0, 1)
            .At(42, -42);
        canvas.AddLabel("Reach the golden gate", Style.Caption, 800, 90).Object.Require<Rect>().PinTo(0.5f, 1).At(30, -50);

        // Comes last, since the installers take the camera and the module made above.
        scene.Compose(
            new SetCurrentGamemodeInstaller(Gamemode.Floors),
            new MainCameraInstaller(camera),
            new CleanupPoolsOnSceneExitInstaller(),
            new InitStraelSceneCtrlWithInjectInstaller(module)
        );
    }

    private static void BuildRoom(Scene scene, Vector2 half)
    {
        for (int row = 0; row < Rows; row++)
        for (int column = 0; column < Columns; column++)
        {
            // The half tile gives the middle of each tile: columns run from X -30 to 30, rows from
            // Z -40 to 40.
            var at = new Vector3((column + 0.5f) * Tile - half.X, 0, (row + 0.5f) * Tile - half.Y);
            // The remainder is 0 to 2, so the names are floor-1 to floor-3. A step along a row or
            // a column always changes it, so tiles side by side differ.
            Furnish(scene, new ModelKey($"floor-{1 + (column * 2 + row * 5) % 3}"), at, isGround: true);
        }
        // Only the gate's side and the two long sides get wall models. At positive half.Y nothing
        // is drawn, but the crowd's outline still closes the room.
        for (int column = 0; column < Columns; column++)
        {
            var at = new Vector3((column + 0.5f) * Tile - half.X, 0, -half.Y);
            // Column 3 of 7 has its middle at X 0, just where Build puts the gate. An even number
            // of columns would move the door frame off it.
            if (column == Columns / 2)
            {
                Furnish(scene, new ModelKey("door-frame"), at);
                continue;
            }
            Wall(at, 0);
            // Columns 0 and 4 get a torch, 2 and 6 a banner, set one unit into the room from the
            // wall's line.
            if (column % 2 == 0)
                Furnish(scene, new ModelKey(column % 4 == 0 ? "torch" : "banner"), at + new Vector3(0, 0, 1));
        }
        for (int row = 0; row < Rows; row++)
        {
            float z = (row + 0.5f) * Tile - half.Y;
            // The opposite turns make the two long walls mirror each other.
            Wall(new Vector3(-half.X, 0, z), 90);
            Wall(new Vector3(half.X, 0, z), -90);
        }

        void Wall(Vector3 at, float turn)
        {
            Furnish(scene, new ModelKey("wall"), at, turn);
            Furnish(scene, new ModelKey("wall-top"), at, turn);
        }
    }

    private static void Furnish(Scene scene, ModelKey model, Vector3 at, float turn = 0, bool isGround = false)
    {
        SceneObject thing = scene.Create(model.Name);
        // The turn is given in degrees and converted here, so 90 becomes half of pi.
        thing.Transform.SetLocal(at, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180), new Vector3(Scale));
        thing.Add<Furnishing>(furnishing => (furnishing.Model, furnishing.IsGround) = (model, isGround));
    }
}
