using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.DebugTools;
using Game.Hero;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu.Station;
using Game.Merge;
using Game.Merge.Board;
using Game.Screens.Lights;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Menu;

/// <summary>The hero on its stage and the merge board before it. The windows over them belong to the game, not to this scene.</summary>
internal static class MenuScene
{
    public const string Name = "MainMenu";

    /// <summary>The first hero and its stage. What else is worn comes in as it is baked.</summary>
    public static readonly ModelKey[] Models =
    [
        new("monster-body"),
        new("monster-head"),
        new("monster-hands"),
        new("monster-legs"),
        new("stage-floor"),
    ];

    public static void Build(Scene scene)
    {
        GameLoop loop = scene.Loop;
        loop.Get<GameSounds>().PlayMusic(Tune.Menu);

        Camera camera = scene.Create("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1.35f, 12);
        camera.FieldOfView = 33;
        camera.LookAt(new Vector3(0, -0.55f, 0));

        SceneObject stage = scene.Create("Stage");
        stage.AddChild("Floor").Add<Furnishing>(floor => (floor.Model, floor.IsGround) = (new ModelKey("stage-floor"), true));

        var board = new MergeBoard(scene.Create("Board"), camera);
        SceneObject hero = stage.AddChild("Hero");
        hero.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.14f);
        hero.Add<StageHero>(shown => shown.Slots = board.Slots);

        scene
            .Create("Station")
            .Add<MergeManager>(station => (station.MergeController, station.ItemsToActivate) = (board.Controller, [board.Root]));
        MainMenuSceneCtrl module = scene.Create("Module").Add<MainMenuSceneCtrl>();
        module.Object.Add<PhaseEndKeys>(keys => keys.Module = module);
        scene.Compose(
            new SetCurrentGamemodeInstaller(Gamemode.Menu),
            new MainCameraInstaller(camera),
            new LightInstaller(isMainMenu: true, EnvType.OutdoorLab),
            new CleanupPoolsOnSceneExitInstaller(),
            new MergeBoardInstaller(board),
            new SetupMenuInstaller(),
            new InitStraelSceneCtrlWithInjectInstaller(module)
        );
    }
}
