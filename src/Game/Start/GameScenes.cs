/*
 * Registers the scenes by name and says how each is built. Boot holds the Bootstrap component,
 * which starts the mediation, readies models and then loads Initial; that scene composes the
 * game's container. One more scene per mode follows, built by the mode's own recipe. Registering
 * only stores the builders, so Register must run before the first scene is loaded.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Waves;
using Game.Looks;
using Game.Menu;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Remote;
using Game.Profile.Streak;
using Game.Shell.Audio;
using Game.Shell.Composition;
using Game.Shell.Covers;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Game.Tools;
using Gloomhold;
using Orix.Addressed;
using Toolkit.LocalEvents;

namespace Game.Start;

/// <summary>Every scene of the game. The first one brings up the rest.</summary>
internal static class GameScenes
{
    /// <summary>
    /// Names both the scene and the object in it that carries Bootstrap.
    /// </summary>
    public const string Boot = "Boot";
    private const string Initial = "Initial";
    private const string FirstLoadScreen = "FirstLoadScreen";

    public static void Register(GameLoop loop)
    {
        SceneList scenes = loop.Scenes;
        // Puts the first load screen in the catalogue under the key that Bootstrap's reference
        // uses below; without it the boot finds no screen and fails.
        loop.GetOrCreate<AssetCatalogue>().Add(FirstLoadScreen, static () => LoadScreens.First);
        scenes.Register(
            Boot,
            scene =>
                scene
                    .Create(Boot)
                    .Add<Bootstrap>(boot =>
                    {
                        // Only the method is handed over; Bootstrap calls it once its screen has
                        // had a frame. The object is created under Lasting, so it doesn't go with
                        // the boot scene.
                        boot.SdkInstaller = loop
                            .Lasting.Create("Mediation")
                            .Add<SDK_Installer>(sdk => sdk.useManualInitialization = true)
                            .Initialize;
                        boot.FirstLoadSceenRef = new(FirstLoadScreen);
                        boot.PermanentResources = Mascot.Parts;
                        // Asked for early but not waited for by Bootstrap, unlike the permanent
                        // parts.
                        boot.NextResources = MenuScene.Models;
                        boot.InitialScene = Initial;
                    })
        );
        scenes.Register(Initial, ComposeGame);
        // Builds nothing: the scene has only to exist under the name that the phase data gives.
        scenes.Register(GamePhases.TransitionScene, static _ => { });
        foreach (GameMode mode in GameModes.All)
            scenes.Register(new SceneRecipe(mode.Scene, mode.Build, () => Preparation.Of(loop, mode.Models(loop))));
    }

    /// <summary>The game's own container outlives the scene that makes it: every phase's container stands on it.</summary>
    private static void ComposeGame(Scene scene)
    {
        GameLoop loop = scene.Loop;
        // The arguments are evaluated in order, before Compose runs, so whatever they read from
        // the loop, such as the audio manager or the content, must be installed already.
        loop.Install(
            loop.Lasting.Compose(
                new QualityLevelInstaller(GraphicsQuality.BestLevel),
                new ResourcesBinderInstaller([new ChannelsCollection((ChannelsType.FullScrFeedback, new LESEventsChannel()))]),
                new CoreServicesInstaller(loop),
                new CoreProvidersInstaller(),
                new AudioInstaller(loop.Get<AudioManager>()),
                new GlobalUIInstaller(loop),
                new StraelInstaller(GamePhases.Create(loop)),
                new EconomyInstaller(loop),
                new WinStreakInstaller(loop),
                new RunInstaller(ExpProgressData.Of(loop)),
                new FeatureSettingsInstaller(GameFeatures.Of(loop)),
                new CustomizeServiceInstaller(),
                new PatchInstaller(),
                new PlaytimeChurnInstaller(),
                new ToolsInstaller(),
                new InitOrdersInstaller()
            )
        );
    }
}
