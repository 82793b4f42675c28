using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Roster;
using Game.Merge;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Heal;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.DebugTools;

namespace Game.Modes.Survivor.Run;

/// <summary>What the states of a run in the arena share: its services, and how far it is.</summary>
public sealed class GameLoopContext(
    GameLoop loop,
    World world,
    EcsStartupService ecs,
    TimeService timeService,
    BattlePace pace,
    CreateLevelService level,
    LevelBoundsService bounds,
    HeroesService heroes,
    WaveModefiersService waveModefiers,
    PreparePoolsService preparePools,
    ExpWaveService expWave,
    ExpService exp,
    BattleStatisticsService statistics,
    CameraPreset cameras,
    SavesService saves,
    CurrenciesService currencies,
    GameEconomyService economy,
    LevelsWinLoseAnalytics analytics,
    LevelUpRunner growth,
    Crystals crystals,
    ArenaTraps traps,
    Crypts crypts,
    PlayerHealRewardService healOffer,
    NextShards shards,
    DebugHotButtons? hotBtns = null
)
{
    private readonly Filter _sparks = world.Filter<Orb>().With<CollectableItem>().Without<DestroyTag>().Build();
    private readonly Filter _parts = world.Filter<BodyItemDrop>().With<CollectableItem>().Without<DestroyTag>().Build();
    private readonly Filter _shards = world.Filter<HeroShard>().With<CollectableItem>().Without<DestroyTag>().Build();
    private GameState _state;

    public GameLoop Loop => loop;
    public World World => world;
    public EventBus Events => ecs.Events;
    public TimeService TimeService => timeService;
    public BattlePace Pace => pace;
    public CreateLevelService Level => level;
    public LevelBoundsService Bounds => bounds;
    public HeroesService Heroes => heroes;
    public WaveModefiersService WaveModefiers => waveModefiers;
    public PreparePoolsService PreparePools => preparePools;
    public ExpWaveService ExpWave => expWave;
    public ExpService Exp => exp;
    public BattleStatisticsService Statistics => statistics;
    public CameraPreset Cameras => cameras;
    public CurrenciesService Currencies => currencies;
    public GameEconomyService Economy => economy;
    public LevelsWinLoseAnalytics Analytics => analytics;
    public LevelUpRunner Growth => growth;
    public Crystals Crystals => crystals;
    public ArenaTraps Traps => traps;
    public Crypts Crypts => crypts;
    public PlayerHealRewardService HealOffer => healOffer;
    public NextShards Shards => shards;
    public DebugHotButtons? HotBtns => hotBtns;

    public ActData Act { get; set; } = null!;

    /// <summary>0 but for a run that was broken off.</summary>
    public int WaveStartNr { get; set; }

    /// <summary>In the part of this run that was played before it was broken off.</summary>
    public int KillsBefore { get; set; }

    public int Kills => KillsBefore + statistics.Player_TotalKills;

    /// <summary>How many waves were finished in the best run before this one.</summary>
    public int BestBefore { get; set; }

    /// <summary>The wave has been survived, and the next one hasn't begun.</summary>
    public bool IsCalm { get; set; }

    /// <summary>What the player is told of a run, wherever waves are counted.</summary>
    public int WavesFinished => State.waveIndex + (IsCalm ? 1 : 0);

    /// <summary>The first wave has begun: from here on a run has an end that counts.</summary>
    public bool IsUnderWay => pace.GameplayState != GameplayState.WaitingForActivation;

    /// <summary>Asked for by who tries the act out: the wave ends with this step.</summary>
    public bool SkipCurrWave { get; set; }

    public ref GameState State => ref _state;

    public Wave Wave => Act.Waves[State.waveIndex];

    /// <summary>Whoever outlives this wave has won.</summary>
    public bool IsLastWave => State.isEndWaveAndSubWave || Wave.OnEndToMenu;
    public SubWave? SubWave => State.subWaveIndex < Wave.SubWaves.Length ? Wave.SubWaves[State.subWaveIndex] : null;
    public PlayerHero? Player => pace.Player;
    public SurvivorUserData Record => saves.ActualData.SurvivorData;
    public ref LevelData.PhaseData SavedRun => ref Record.LvlData.LaunchedPhaseData;

    /// <summary>Saves the run, so that it can go on with that wave if it is broken off.</summary>
    public void Keep(int nextWave)
    {
        SavedRun.WaveIndexStarted = nextWave;
        SavedRun.ActProgress.TotalKills = Kills;
        exp.Recoil();
        // What a wave has left lying flies to the hero in the calm, and won't come again.
        growth.Keep(IsCalm ? SumSparks() : 0);
        crystals.Keep();
        LevelData run = Record.LvlData;
        (var parts, var shards, var money) = (run.BattlePartsDropList, run.HeroShardDrop, run.CurrencyDrop);
        if (IsCalm)
            AddFindsToCome(run);
        DataPhaseMediator.Instance.RequiredSave();
        // Here they count once they have come.
        (run.BattlePartsDropList, run.HeroShardDrop, run.CurrencyDrop) = (parts, shards, money);
    }

    /// <summary>Parts, shards and money that are on their way to the hero.</summary>
    public void AddFindsToCome(LevelData run)
    {
        (run.BattlePartsDropList, run.HeroShardDrop) = ([.. run.BattlePartsDropList], new(run.HeroShardDrop));
        run.CurrencyDrop = new(run.CurrencyDrop);
        foreach (int part in _parts)
            if (world.Pool<BodyItemDrop>().Get(part) is { collectType: BodyItemDrop.CollectType.AddOnMetaGrid } found)
                run.BattlePartsDropList.Add(new SurvivorUserData.CellItemSave(found.type, found.level, cellIndex: -1));
        foreach (int shard in _shards)
            run.AddHeroShardDrop(world.Pool<HeroShard>().Get(shard).pack);
        foreach (int spark in _sparks)
            run.AddCurrencyDrop(world.Pool<Orb>().Get(spark).cPack1);
    }

    private int SumSparks()
    {
        float sum = 0;
        foreach (int spark in _sparks)
            sum += world.Pool<Orb>().Get(spark).exp;
        return (int)(sum * (1 + (Player?.ExpIncome ?? 0)));
    }
}
