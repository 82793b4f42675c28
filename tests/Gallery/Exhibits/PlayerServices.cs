/*
 * Puts together as much of the game as a window needs: services installed on the room's loop, a
 * master with a fresh record, and a container that binds the services to both. The steps build on
 * each other, since preferences need the data folder, sound needs the preferences, and the saves
 * need a master that is already initialised. The caller resolves what it needs from the container
 * that comes back, which is already built.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sound;
using Engine.Storage;
using Game.Battle.Running;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Looks.Sounds;
using Game.Menu;
using Game.Menu.Customize;
using Game.Merge;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Game.Start;
using Gloomhold;
using Toolkit.Features;
using Toolkit.Utils;

namespace Gallery.Exhibits;

/// <summary>A new player's record and the windows in the round, for exhibits that need no more of the game.</summary>
internal static class PlayerServices
{
    /// <param name="features">What the player may collect besides.</param>
    public static Container Open(Room room, params AScriptableObjectFeature[] features)
    {
        Models.ServeTo(room.Loop);
        room.Loop.Install(new ModeList(GameModes.All));
        // A new folder on each call, so nothing saved by one exhibit is found by the next.
        var data = new DataFolder(Directory.CreateTempSubdirectory("gallery-").FullName);
        room.Loop.Install(data);
        Preferences preferences = room.Loop.Install(new Preferences(data));
        // Silent: its sounds are never made.
        room.Loop.Install(new AudioManager(new GameSounds(new SoundMixer()), preferences));
        // The game data is set while the component is being added, so it is there before
        // ManualInit runs below.
        Master master = room
            .Scene.Create("Master")
            .Add<Master>(made =>
                made.GameData = new GameData
                {
                    TransitionScene = "none",
                    Phases = new CustomPhases
                    {
                        Levels = [new MainMenuOneHeroGridsData { heroes = HeroContent.ReadPrices(GameContent.Of(room.Loop)) }],
                    },
                }
            );
        master.Object.Add<DataPhaseMediator>();
        // Starts the record without leave to continue an earlier one. It comes after the mediator
        // is added and before the master is switched off.
        master.ManualInit(permitStartContinue: false);
        // Only the player's record is wanted, not the covers between phases.
        master.Object.ActiveSelf = false;

        var container = new Container(room.Scene);
        container.BindInstance(master);
        container.BindInstance(new SavesService(master));
        container.BindInstance(StylesContent.Of(room.Loop));
        container.BindInstance(HeroesCollectionData.Of(room.Loop));
        container.BindInstance(PartsContent.Of(room.Loop));
        container.BindInstance(PartInfosContent.Of(room.Loop));
        container.BindInstance(new WinStreakDataAsset());
        container.BindInstance(new DataProvider<Camera>());
        container.Bind<HeroesService>();
        container.Bind<CurrenciesService>();
        container.Bind<WinStreakService>();
        container.Bind<HeroBuilderService>();
        // Without features these bindings are left out, so CustomizeService can be resolved only
        // by callers that pass at least one.
        if (features.Length > 0)
        {
            container.Bind<SavesServiceV2>();
            container.BindInstance(new DataProvider<EcsStartupService>());
            new FeatureSettingsInstaller(new FeaturesCollection(features)).InstallInto(container);
            container.Bind<CustomizeService>();
        }
        container.BindTemplate<UIOverlay3DCtrl>(WorldWindowLayouts.Manager);
        container.Build();
        // The provider was bound above with no camera in it and is filled here, after Build.
        // Whatever reads the camera must do so later than this.
        container.Resolve<DataProvider<Camera>>().SetValue(room.Camera);
        return container;
    }
}
