/*
 * Sets up the scene of a run: music, camera, the module that reports to the phases, and the
 * container with its services. Build goes from the objects that installers need as arguments,
 * through composing, to the canvas that takes its joystick from the finished container.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Cameras;
using Game.Battle.Display;
using Game.Battle.Players;
using Game.Battle.Rooms.Maps;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Modes.Floors.Run;
using Game.Shell.Composition;
using Game.Shell.DebugTools;
using Game.Shell.Lights;
using Gloomhold;

namespace Game.Modes.Floors;

/// <summary>The scene that a run is played in. The floor itself is built when the run begins.</summary>
internal static class FloorsScene
{
    /// <summary>
    /// Also the name under which FloorsMode registers its mode.
    /// </summary>
    public const string Name = "GameFloors";

    /// <summary>What every floor is built of. Whoever lives there comes in as it is baked.</summary>
    public static readonly ModelKey[] Models =
    [
        new("gate-post"),
        new("gate-bars"),
        new("keyhole"),
        new("platform"),
        new("awning"),
        new("gift"),
        .. FloorScenery.Models,
    ];

    /// <summary>
    /// Has nothing in it; the installer gets a bare object to use as the canvas of the world.
    /// </summary>
    private static readonly Template s_worldCanvas = new("World canvas", static _ => { });

    public static void Build(Scene scene)
    {
        GameLoop loop = scene.Loop;
        AudioManager.Instance.PlayMusic(play: true, Tune.Battle);

        Camera camera = BattleCamera.AddTo(scene);
        // Camera and module must exist before composing, since two of the installers are given
        // them.
        FloorsSceneCtrl module = scene.Create("Module").Add<FloorsSceneCtrl>();
        // The keys that end a run are added if the switch is there and turned on; a missing switch
        // counts as off.
        if (loop.TryGet<PhaseEndKeys.Switch>() is { IsOn: true })
            module.Object.Add<RunEndKeys>();
        Container container = scene.Compose(
            new MainCameraInstaller(camera),
            new LightInstaller(isMainMenu: false, EnvType.OutdoorLab),
            new CleanupPoolsOnSceneExitInstaller(),
            new WorldCanvasInstaller(s_worldCanvas),
            new FloorsGameLoopInstaller(scene),
            new InitStraelSceneCtrlWithInjectInstaller(module),
            new FloorsOrdersInstaller()
        );
        // Has to follow Compose, as the joystick is resolved from the container that it returns.
        scene.AddCanvas("Stick").Add<UIProvider>(stick => stick.Joystick = container.Resolve<Joystick>());
    }
}
