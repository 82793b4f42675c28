/*
 * Takes a survivor phase from its loading to its result, with scenes registered by the tests
 * themselves. The first test composes the scene from small installers, loads the phase and looks
 * at the level service that came out of it. The second needs only the scene's controller: it
 * announces the end of a battle through the event aggregator and checks which screens follow. In
 * both, assets and scenes are registered before the phase is loaded, because loading asks for them
 * by name.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Space;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Modes.EndGame;
using Game.Modes.Survivor;
using Game.Shell.Composition;
using Game.Shell.Lights;
using Game.Shell.Phases;
using Game.Tests.Shell.Phases;
using Gloomhold;
using Orix.Addressed;
using Toolkit.Events;

namespace Game.Tests.Modes;

public class SurvivorLevelTests
{
    [Fact]
    public void The_arena_and_the_act_of_the_phase_are_there_before_the_battle()
    {
        var phase = new SurvivorGameData
        {
            name = "Graves",
            Level = new ObjectReference<SurvivorLevelCtrl>("arena"),
            ActWaves = new ObjectReference<ActData>("act"),
            LockRewards = true,
        };
        using var game = new PhaseGame(last: phase);
        var act = new ActData { Waves = [] };
        AssetCatalogue assets = game.Loop.GetOrCreate<AssetCatalogue>();
        assets.Add("act", () => act);
        assets.Add("arena", () => new Template("Arena", BuildArena));
        // Stays null until the registered scene is built, which happens only once the phase is
        // loaded.
        CreateLevelService? level = null;
        game.Loop.Scenes.Register(
            phase.__GameScene,
            scene => level = scene.Compose(new Services(scene), Module(game, scene)).Resolve<CreateLevelService>()
        );

        game.Playing.EndModuleAndLoadPhaseByIndex(EndModuleType.Pass, 2);
        game.Run(5);

        Assert.Same(act, level!.GetCurrentActWavesData);
        // The act is identified by the key of its reference, the same "act" under which the
        // catalogue holds it.
        Assert.Equal(("Graves", "act", true), (level.ActName, level.ActGUID, level.RewardsAreLocked));
        // This point is given only by the Start object in BuildArena, so it must have come from
        // that transform into the arena's data.
        Assert.Equal(new Vector3(3, 0, 4), level.LevelInstance!.ArenaData.playerSpawnPoint);
        Assert.Equal("GameSurvivor", level.LevelInstance.Object.Scene!.Name);
        // The graveyard is named only in the arena's data, so the light shows that the environment
        // was read from the level.
        Assert.Same(
            EnvironmentLights.All.Data.First(set => set.Type == EnvType.Graveyard).Light,
            Visuals.Of(game.Loop).Atmosphere
        );
    }

    [Theory]
    [InlineData(true, "win")]
    [InlineData(false, "lose")]
    public void The_end_of_the_battle_brings_its_result_and_then_the_menu(bool isWon, string screen)
    {
        var phase = new SurvivorGameData();
        using var game = new PhaseGame(last: phase, hasMenu: true);
        game.Loop.Scenes.Register(phase.__GameScene, scene => scene.Create("Module").Add<SurvivorSceneCtrl>());
        game.Loop.Scenes.Register("MainMenu", scene => game.AddModule(scene));
        game.Playing.EndModuleAndLoadPhaseByIndex(EndModuleType.Pass, 2);
        game.Run(5);

        EventAggregator.Invoke(new OnLevelEndEvent(isWon, new WaveEnd_Survivor { WaveComplete = isWon }));
        game.Run(5);
        // Looks at the last three alone, so what was shown on the way into the battle doesn't
        // matter.
        Assert.Equal([screen, "between", "MainMenu"], game.Seen.TakeLast(3));
    }

    private static InitStraelSceneCtrlWithInjectInstaller Module(PhaseGame game, Scene scene) => new(game.AddModule(scene));

    private static void BuildArena(SceneObject root)
    {
        SceneObject start = root.AddChild("Start");
        start.Transform.LocalPosition = new Vector3(3, 0, 4);
        SurvivorLevelCtrl level = root.Add<SurvivorLevelCtrl>();
        level.PlayerSpawnPoint = start.Transform;
        level.ArenaData = new ArenaData(EnvType.Graveyard, LevelType.Infinity, default);
    }

    private sealed class Services(Scene scene) : SerializedSceneInstaller
    {
        protected override void InstallBindings()
        {
            // Works on the loop of the scene, the one whose atmosphere the test looks at.
            BindFromInstance(new LightManager(scene.Loop, EnvironmentLights.All, new(isMainMenu: false)));
            BindFromNew<CreateLevelService>();
            InitOrder<CreateLevelService>(-87);
        }
    }
}
