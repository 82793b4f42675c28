/*
 * Builds the arena's scene and wires up the services of its battle. Build makes the camera and the
 * module first, because the installers take them, then composes the container, and last adds the
 * objects that need something from it. SurvGameLoopInstaller binds what a run uses, and
 * SurvivorOrdersInstaller settles in which order the services start and step.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Display;
using Game.Battle.Loot;
using Game.Battle.Passives;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Heal;
using Game.Modes.Survivor.Results;
using Game.Modes.Survivor.Run;
using Game.Shell.Composition;
using Game.Shell.DebugTools;
using Game.Shell.Lights;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Gloomhold;

namespace Game.Modes.Survivor;

/// <summary>The scene of the arena: open ground that has no end, and a hero in its middle.</summary>
internal static class SurvivorScene
{
    /// <summary>
    /// SurvivorGameData names its scene with the same text, so the two must be changed together.
    /// </summary>
    public const string Name = "GameSurvivor";

    private static readonly Template s_worldCanvas = new("World canvas", static _ => { });

    public static void Build(Scene scene)
    {
        AudioManager.Instance.PlayMusic(play: true, Tune.Battle);
        Camera camera = BattleCamera.AddTo(scene);
        SurvivorSceneCtrl module = scene.Create("Module").Add<SurvivorSceneCtrl>();
        // The test keys are added only if the switch exists and is on, and before the container is
        // composed.
        if (scene.Loop.TryGet<PhaseEndKeys.Switch>() is { IsOn: true })
            module.Object.Add<RunKeys>();
        // Everything below that resolves or injects needs this container, so it can't be moved up.
        Container container = scene.Compose(
            new MainCameraInstaller(camera),
            new LightInstaller(isMainMenu: false, EnvType.Graveyard),
            new CleanupPoolsOnSceneExitInstaller(),
            new WorldCanvasInstaller(s_worldCanvas),
            new SurvGameLoopInstaller(scene),
            new InitStraelSceneCtrlWithInjectInstaller(module),
            new SurvivorOrdersInstaller()
        );
        // Made after the scene was composed, so it is injected by hand.
        container.Inject(scene.Create("Winner").Add<WinScreenContent>(winner => winner.MainCamera = camera));
        // The active hero's type is asked of the container once, while the scene is built.
        scene
            .Create("Loser")
            .Add<LoserPuddle>(loser =>
                (loser.MainCamera, loser.Hero) = (camera, container.Resolve<HeroesService>().ActiveHeroType)
            );
        scene.AddCanvas("Stick").Add<UIProvider>(stick => stick.Joystick = container.Resolve<Joystick>());
    }
}

/// <summary>The battle as it is played in the arena.</summary>
internal sealed class SurvGameLoopInstaller(Scene scene) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        // Brings the services of a battle for this game mode; the bindings below add what the
        // arena needs besides.
        BattleServices.Bind(Container, scene, Gamemode.Survivor);
        BindFromInstance(CameraPreset.Of(scene.Loop));
        BindFromNew<CreatePlayerService>();
        BindFromNew<CreateLevelService>();
        BindFromNew<NextShards>();
        Container.Bind<BattlePace>(Contracts.Self);
        BindFromNew<LevelsWinLoseAnalytics>();
        // One ready instance with its pickup rule set, so whoever asks for the asset gets this
        // rule.
        BindFromInstance(new Level3DAbilitiesChoiceAsset { PickupRule = PickupRule.ShowPopupWithRewardOffer });
        BindFromNew<Crystals>();
        BindFromNew<ArenaTraps>();
        BindFromNew<Crypts>();
        BindFromNew<ChoisePassiveSkillService>();
        BindFromNew<ChoiseBodyPartService>();
        BindFromNew<AbillityRestoreManager>();
        BindFromNew<LevelUpRunner>();
        BindFromNew<PlayerHealRewardService>();
        BindFromNew<GameLoopStateMachineService>();
        BindFromNewPrefab<UIOverlay3DCtrl>(WorldWindowLayouts.Manager);
    }
}

/// <summary>Hero and act stand before the run's leader looks for them, and he leads before the battle steps.</summary>
internal sealed class SurvivorOrdersInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        // Lower numbers go first: hero at -89, level at -87, the leader of the run at -79. A
        // service that the leader looks for at his start needs a number below his.
        InitOrder<CreatePlayerService>(-89);
        InitOrder<CreateLevelService>(-87);
        InitOrder<GameLoopStateMachineService>(-79);
        // Comes after the three above, so the module's runner starts when hero, level and leader
        // have had their turn.
        InitOrder<StraelSceneModuleRunner>(100);
        // A separate order for the fixed steps: the states change first, and the battle then steps
        // with what they have set.
        FixedUpdateOrder<GameLoopStateMachineService>(-102);
    }
}
