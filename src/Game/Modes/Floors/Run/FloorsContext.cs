/*
 * Gives the states of a run one place to reach its services and to leave results for each other.
 * Most members only pass on what the constructor received, and the optional services may be null,
 * so the states call them with a null check. The settable properties carry the run's progress:
 * ExitReached stores the booked victory in Won, and from then on FloorsGameCtrl ends the run as a
 * win. The hero and the gameplay state live in BattlePace and are only forwarded.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Boosters;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Rewards;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.DebugTools;
using Game.Shell.Phases;
using Toolkit.Features;

namespace Game.Modes.Floors.Run;

/// <summary>What the states of a run share: its services, and how far it is.</summary>
public sealed class FloorsContext(
    GameLoop loop,
    World world,
    EcsStartupService ecs,
    BattleStatisticsService statistics,
    BattlePace pace,
    WaveModefiersService waveModefiers,
    CameraPreset cameraPresets,
    HeroesService heroService,
    CurrenciesService currencies,
    SavesService savesService,
    SavesServiceV2 records,
    FloorRewardsDistributor rewardsDistributor,
    FloorsLevelCtrl levelCtrl,
    FeaturesService featuresService,
    WinStreakService? winStreakService = null,
    LevelsWinLoseAnalytics? lvlAnalytics = null,
    DebugHotButtons? hotBtnsService = null,
    PetsService? petService = null,
    BodySkinsService? bodySkinService = null,
    UIBoosterService? boostersService = null
)
{
    public GameLoop Loop => loop;
    public World World => world;
    /// <summary>
    /// FloorsGameCtrl takes its end and exit events from this bus in its constructor, so the bus
    /// has to be there by then.
    /// </summary>
    public EventBus Events => ecs.Events;
    public BattleStatisticsService Statistics => statistics;
    public WaveModefiersService WaveModefiers => waveModefiers;
    public CameraPreset CameraPresets => cameraPresets;
    public HeroesService HeroService => heroService;
    public CurrenciesService Currencies => currencies;
    public SavesService SavesService => savesService;
    public SavesServiceV2 Records => records;
    public FloorRewardsDistributor RewardsDistributor => rewardsDistributor;
    public FloorsLevelCtrl LevelCtrl => levelCtrl;

    // What a game may do without.
    public WinStreakService? WinStreakService => winStreakService;
    public LevelsWinLoseAnalytics? LvlAnalytics => lvlAnalytics;
    public DebugHotButtons? HotBtnsService => hotBtnsService;
    public PetsService? PetService => petService;
    public BodySkinsService? BodySkinService => bodySkinService;
    public UIBoosterService? BoostersService => boostersService;
    /// <summary>
    /// Looked up once, when the context is built. Without the feature it stays null, and a won
    /// floor then carries a default chest reward.
    /// </summary>
    public CasinoChestRewardService? CasinoChestRewardService { get; } =
        featuresService.TryGetFeature(out CasinoChestRewardService? chests) ? chests : null;

    /// <summary>
    /// Null until it is set, although the type doesn't say so; don't read it earlier.
    /// </summary>
    public ABaseFloorsGameData PhaseData { get; set; } = null!;

    /// <summary>None before the first.</summary>
    public CameraPresetType? UsedCamPresetType { get; set; }

    /// <summary>The pet that this floor brings nearer, and how near it was and will be, in percent.</summary>
    public PetType PetReward { get; set; }
    /// <summary>
    /// Copied into the result even after a defeat; there PetReward is None, which is what keeps the
    /// pet from counting as on its way.
    /// </summary>
    public float PetLoadFrom { get; set; }
    public float PetLoadTo { get; set; }
    /// <summary>
    /// Reaches the result only on a win; a lost run reports None instead.
    /// </summary>
    public BodySkinType BodySkinReward { get; set; }

    /// <summary>Whether this floor gives a reason to offer help.</summary>
    public bool IsHelpDue { get; set; }

    /// <summary>What the run has come to. None before its exit is reached.</summary>
    public FloorDoneData? Won { get; set; }

    public BattlePace Pace { get; } = pace;
    public PlayerHero? Player => Pace.Player;
    public bool IsPlayerAlive => Pace.IsPlayerAlive;
    public bool IsPlayerReady => Pace.IsPlayerReady;
    public bool IsPaused => Pace.IsPaused;

    /// <summary>
    /// Writes straight through to Pace, so there is no second copy to keep in step. Once a state
    /// sets it to Ended, FloorsGameCtrl stops looking for an end and ignores requests to leave.
    /// </summary>
    public GameplayState GameplayState
    {
        get => Pace.GameplayState;
        set => Pace.GameplayState = value;
    }
}
