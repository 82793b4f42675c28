using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Menu;

/// <summary>The hero on its stage, and the way into the fight.</summary>
internal static class MenuScene
{
    public const string Name = "MainMenu";

    public static readonly ModelKey[] Hero =
    [
        new("monster-body"),
        new("monster-head"),
        new("robot-hands", 1),
        new("sweet-legs"),
        new("skull-back"),
    ];

    public static readonly ModelKey[] Models = [.. Hero, new("stage-floor")];

    public static void Build(Scene scene)
    {
        GameLoop loop = scene.Loop;
        Visuals.Of(loop).Atmosphere = Atmosphere.Stage with { FadeStart = 1.5f, FadeEnd = 3.3f };
        loop.Get<GameSounds>().PlayMusic(Tune.Menu);

        Camera camera = scene.Create("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1.35f, 12);
        camera.FieldOfView = 25;
        camera.LookAt(new Vector3(0, 0.35f, 0));

        scene.Create("Floor").Add<Furnishing>(floor => (floor.Model, floor.IsGround) = (new ModelKey("stage-floor"), true));
        SceneObject hero = scene.Create("Hero");
        hero.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.14f);
        hero.Add<HeroFigure>(figure => figure.Parts = Hero);
        hero.Add<PointerGaze>(gaze => gaze.Camera = camera);

        MenuModule module = scene.Create("Module").Add<MenuModule>();
        SceneObject canvas = scene.AddCanvas(Name);
        canvas.AddLabel("Gloomhold", Style.Shout, 1000, 140).Object.Require<Rect>().PinTo(0.5f, 1).At(0, -90);
        canvas
            .AddTextButton("FIGHT!", Style.Main, Style.Shout, 640, 184, module.Fight)
            .Object.Require<Rect>()
            .PinTo(0.5f, 0)
            .At(0, 120);

        scene.Compose(
            new SetCurrentGamemodeInstaller(Gamemode.Menu),
            new MainCameraInstaller(camera),
            new CleanupPoolsOnSceneExitInstaller(),
            new InitStraelSceneCtrlWithInjectInstaller(module)
        );
    }
}
