using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Customize;
using Game.Menu.Heroes;
using Game.Menu.Lessons;
using Game.Menu.Pass;
using Game.Menu.QuestRewards;
using Game.Menu.Station;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Merge.Taps;
using Game.Modes.Floors.Chest;
using Game.Modes.PvP;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Game.Shell.Tutorials;
using Gloomhold;
using Orix.Addressed;
using Toolkit.Features;
using Toolkit.Utils;

namespace Game.Start;

/// <summary>Lets services ask for the sound by their constructors.</summary>
internal sealed class AudioInstaller(AudioManager audio) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(audio);
}

/// <summary>How those outside a scene reach its board, its shop and its merge station, if it has them.</summary>
public sealed class CoreProvidersInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromNew<MergeConstructionShared>();
        BindFromNew<MergeGridProvider>();
        BindFromNew<PartsShopProvider>();
    }
}

/// <summary>
/// Slots through which what lives as long as the game sees what lives as long as a scene, and services that need nothing else.
/// </summary>
internal sealed class CoreServicesInstaller(GameLoop loop) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromNew<DataProvider<IPartsShopService>>();
        BindFromNew<DataProvider<LevelsSelectorService>>();
        BindFromNew<DataProvider<MergeClickerService>>();
        BindFromNew<TappingDoors>();
        BindFromNew<DataProvider<EcsStartupService>>();
        BindFromNew<DataProvider<BattlePassService>>();
        BindFromNew<DataProvider<MergeGridsService>>();
        BindFromNew<DataProvider<CurrentGamemode>>();
        BindFromNew<DataProvider<AIPlayerService>>();
        BindFromNew<DataProvider<Camera>>();
        BindFromNew<DataProvider<MenuCameraController>>();
        BindFromNew<DataProvider<MenuQueue>>();
        BindFromNew<DataProvider<LevelsScrollView3D>>();
        BindFromNew<DataProvider<ItemComplectsService>>();
        BindFromNew<DataProvider<TimeService>>();
        BindFromNew<HeroCostume>();
        BindFromNew<LuckyDropItemService>();
        BindFromNew<LevelsSelectorService>();
        BindFromNew<QuestRewardsClaimerService>();
        BindFromInstance(TutorialsSequenceAsset.Of(loop));
        BindFromNew<LessonFacts>();
        BindFromNew<TutorialsService>();
    }
}

/// <summary>Brings the phase framework; its start opens the first phase.</summary>
internal sealed class StraelInstaller(GameData gameData) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        var framework = new Template(
            "Master",
            root =>
            {
                root.Add<Master>(master => master.GameData = gameData);
                root.Add<DataPhaseMediator>();
            }
        );
        Container.BindTemplate<Master>(framework, contracts: Contracts.Self);
        Container.Bind<StraelInitProvider>(Contracts.Interfaces);
        BindFromNew<SavesService>();
        BindFromNew<SavesServiceV2>();
    }
}

/// <summary>What a run gathers, over all its battles.</summary>
internal sealed class RunInstaller(ExpProgressData levels) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(levels);
        BindFromNew<RunRecord>();
        BindFromNew<ExpService>();
    }
}

internal sealed class StraelInitProvider(Master master) : IInitializable
{
    public void Initialize() => master.ManualInit(permitStartContinue: true);
}

/// <summary>The order in which the game's services start. Whatever isn't named here has its turn at 0.</summary>
internal sealed class InitOrdersInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        InitOrder<StraelInitProvider>(-13);
        InitOrder<HeroesService>(-10);
        InitOrder<LevelsSelectorService>(-9);
        InitOrder<FeaturesService>(-1);
        InitOrder<CustomizeService>(1);
    }
}

/// <summary>Publishes settings to the whole game. They start before everything else, in their order.</summary>
internal sealed class ResourcesBinderInstaller(IReadOnlyList<object?> resources) : SerializedSceneInstaller
{
    private const int FirstOrder = -10_000;

    protected override void InstallBindings()
    {
        for (int i = 0; i < resources.Count; i++)
        {
            if (resources[i] is not { } asset)
            {
                Log.Error($"[{nameof(ResourcesBinderInstaller)}] Asset with index {i} is null or missing.");
                continue;
            }
            Container.BindInstance(asset.GetType(), asset);
            Container.Order(asset.GetType(), initialize: FirstOrder + i);
            Container.Inject(asset);
        }
        AssetsDB.Initialize();
    }
}
