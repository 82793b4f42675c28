/*
 * Runs a single floor through a state machine whose states share one LevelContext with the framing
 * and the boss scene. Initialize puts level and round into the context and enters CreateLevel;
 * from then on FixedTick moves everything forward. The controller keeps no facts about the fight
 * itself: its properties read the context anew each time, so they follow whatever is written
 * there.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero;
using Game.Modes.Floors.Rewards;
using Toolkit.Features;
using Toolkit.States;

namespace Game.Modes.Floors.Levels;

/// <summary>Builds one floor, and fights it room by room.</summary>
public sealed class FloorsLevelCtrl : IDisposable
{
    private readonly LevelContext _context;
    private readonly StateMachineClass<FloorsLevelCtrl, LevelContext> _stateMachine;
    private readonly RoomFraming _framing;
    private readonly BossScene _bossScene;

    public FloorsLevelCtrl(LevelContext context)
    {
        _context = context;
        // The framing has to exist before the boss scene, which is given the same one.
        _framing = new RoomFraming(context);
        _bossScene = new BossScene(context, _framing);
        _stateMachine = new StateMachineClass<FloorsLevelCtrl, LevelContext>(this, context);
    }

    /// <summary>None before there is a floor.</summary>
    public RoomProgression? RoomProgression => _context.RoomProgression;
    /// <summary>
    /// Null until a floor has been built, although the type doesn't say so.
    /// </summary>
    public FloorLevelView LevelInstance => _context.LevelInstance;

    /// <summary>A room's waves are on.</summary>
    public bool IsFighting => _context.IsFighting;
    /// <summary>
    /// Like the other questions to RoomProgression here, this is false as long as there is none, so
    /// it can be asked before a floor exists.
    /// </summary>
    public bool IsBossOnlyLvl => RoomProgression is { IsBossOnlyFloor: true };
    public bool HasBoss => RoomProgression is { HasBoss: true };
    internal bool IsBossFight => RoomProgression is { IsBossFight: true };
    public bool IsStaticUnitsLvl => RoomProgression is { IsStaticUnitsOnlyFloor: true };

    /// <exception cref="Engine.Storage.ContentException">The floor's file is missing or wrong.</exception>
    public void Initialize(LevelsSequenceAsset.LevelData level, int round)
    {
        (_context.Level, _context.Round) = (level, round);
        // Level and round are written first, so that CreateLevel already finds them in the context
        // when it is entered.
        _stateMachine.GotoState<CreateLevel>();
    }

    public void FixedTick()
    {
        // The states go first, so the boss scene and then the framing work with what this tick has
        // changed in the context.
        _stateMachine.DoUpdate();
        _bossScene.Tick();
        _framing.Tick();
    }

    public void Dispose() => _stateMachine.Dispose();
}

/// <summary>What the states of a floor share.</summary>
public sealed class LevelContext(
    Scene scene,
    World world,
    EventBus events,
    EntityTemplates templates,
    TimeService timeService,
    HeroBuilderService heroBuilderService,
    LevelBoundsService levelBoundsService,
    BattleStatisticsService battleStatistics,
    SpawnMarkersDB spawnMarkersDB,
    WorldObjectAspect objects,
    DestroyAspect destroyAspect,
    FloorRewardsDistributor floorRewardsDistributor,
    NextTokens nextTokens,
    FeaturesService features,
    WaysToPlayer ways
)
{
    public Scene Scene => scene;
    public World World => world;
    public EventBus Events => events;
    public EntityTemplates Templates => templates;
    public TimeService TimeService => timeService;
    public LevelBoundsService LevelBoundsService => levelBoundsService;
    public BattleStatisticsService BattleStatistics => battleStatistics;
    public SpawnMarkersDB SpawnMarkersDB => spawnMarkersDB;
    public WorldObjectAspect Objects => objects;
    public DestroyAspect Destroy => destroyAspect;
    public FloorRewardsDistributor FloorRewardsDistributor => floorRewardsDistributor;
    public NextTokens NextTokens => nextTokens;
    public FeaturesService Features => features;
    public WaysToPlayer Ways => ways;
    /// <summary>
    /// Made together with the context, so all who share the context share this one too.
    /// </summary>
    public WorldArrowToTargetFabric WorldArrowToTargetFabric { get; } = new(world, objects, destroyAspect);

    /// <summary>
    /// Made on first use and then kept. It takes the context itself, which an initializer can't
    /// hand over.
    /// </summary>
    internal ChoiceOfChests ChoiceOfChests => field ??= new(this);

    /// <summary>
    /// Null until Initialize sets it. LevelInstance and LevelSettings below start as null in the
    /// same way, so they may be read only once they have been set.
    /// </summary>
    public LevelsSequenceAsset.LevelData Level { get; set; } = null!;

    /// <summary>How often the road has been walked to its end.</summary>
    public int Round { get; set; }
    public FloorLevelView LevelInstance { get; set; } = null!;
    public FloorSettingsAsset LevelSettings { get; set; } = null!;
    public RoomProgression? RoomProgression { get; set; }
    public bool IsFighting { get; set; }
    public bool IsBossIntroduced { get; set; }

    /// <summary>Where the player fights; -1 for nowhere.</summary>
    public int CurrentActiveRoomIndex { get; set; } = -1;

    /// <summary>
    /// Asked anew on each call, so it follows a change of hero; null while none is active.
    /// </summary>
    public PlayerHero? Hero => heroBuilderService.ActiveHero?.Value;
    /// <summary>
    /// Throws when there is no hero, so callers must be sure of one. Player below is gentler and
    /// gives a default entity, which has to be unpacked with a check before use.
    /// </summary>
    public PlayerSharedData PlayerData => Hero!.PlayerSharedData;
    public Entity Player => Hero?.Entity ?? default;
}
