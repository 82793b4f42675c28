using Engine.Composition;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero;
using Game.Kinds;
using Game.Modes.Survivor.Display;
using Game.Shell.Pause;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Run;

/// <summary>Leads a run through the waves of an act: from the hero's entrance to victory, defeat or the player's leaving.</summary>
public sealed class GameLoopStateMachineService : IWaveLoop, ISceneGamemodeCtrl, IInitializable, IFixedTickable, IDisposable
{
    private readonly GameLoopContext _context;
    private readonly StateMachineClass<GameLoopStateMachineService, GameLoopContext> _stateMachine;
    private int _killsCounted;

    public GameLoopStateMachineService(Container diContainer)
    {
        _context = diContainer.Create<GameLoopContext>();
        _stateMachine = new StateMachineClass<GameLoopStateMachineService, GameLoopContext>(this, _context);
    }

    public GameState State => _context.State;
    public GameplayState GameplayState => _context.Pace.GameplayState;
    public ActData ActData => _context.Act;
    public Wave CurrWave => _context.Wave;
    public SubWave? CurrSubWave => _context.IsUnderWay ? _context.SubWave : null;
    public ChunksSettingsAsset? Ground => _context.Level.LevelInstance?.ArenaData.chunksSettings;
    public float SubWaveTimeLeft => State.subWaveTimeLeft;
    public bool IsWaveTimerPaused => State.isWaveTimerPaused;
    public PlayerHero? HeroPlayer => _context.Player;

    public void Initialize()
    {
        _context.Act = _context.Shards.PutInto(
            _context.Level.GetCurrentActWavesData ?? throw new InvalidOperationException("The arena has no act to be played.")
        );
        ArenaData arena = _context.Level.LevelInstance!.ArenaData;
        _context.Bounds.LevelType = arena.levelType;
        _context.Bounds.SetReferenceSettings(arena.spawnSettings);
        _context.State.isWaveTimerPaused = true;
        _context.ExpWave.UseDebtRestore = _context.Act.UseExpDebt;
        _context.Pace.Begin();
        _context.Statistics.onKillEnemy += CountKills;
        EventAggregator.AddListener<LeaveToMainMenuEvent>(this, _ => Leave());
    }

    /// <summary>Ends the wave as if the player had seen it through.</summary>
    public void SkipCurrWave() => _context.SkipCurrWave = true;

    /// <summary>For who tries the act out, also before the first step into it.</summary>
    public void EndNow(bool isWon)
    {
        if (GameplayState == GameplayState.Ended || HeroPlayer is null)
            return;
        if (isWon)
            _stateMachine.GotoState<GameWin>();
        else
            _stateMachine.GotoState<GameLose>();
    }

    public void Run()
    {
        _stateMachine.GotoState<Entry>();
        if (_context.HotBtns is not { } buttons)
            return;
        buttons.OnWinCall = () => EndNow(isWon: true);
        buttons.OnLoseCall = () => EndNow(isWon: false);
        buttons.OnSkipCall = SkipCurrWave;
    }

    /// <summary>Whoever falls has lost at once, also in the calm between two waves.</summary>
    public void FixedTick()
    {
        if (_context.Pace is { GameplayState: GameplayState.Running, IsPaused: false, IsPlayerAlive: false })
            _stateMachine.GotoState<GameLose>();
        _stateMachine.DoUpdate();
    }

    public void Dispose()
    {
        _context.Statistics.onKillEnemy -= CountKills;
        _stateMachine.Dispose();
    }

    private void CountKills()
    {
        int kills = _context.Statistics.Player_TotalKills;
        _context.Currencies.Transfer(CurrencyType.GameKills, kills - _killsCounted);
        _killsCounted = kills;
        WaveIndicator.Instance?.OnEnemyDeath();
    }

    /// <summary>Who has not fought yet has nothing to be told, unless he did before the run was broken off.</summary>
    private void Leave()
    {
        if (GameplayState == GameplayState.Ended)
            return;
        // Nobody is left to run from: all that he leaves is the applause. What still flies to him is his.
        if (_context is { IsCalm: true, IsLastWave: true })
        {
            _context.AddFindsToCome(_context.Record.LvlData);
            _stateMachine.GotoState<GameWin>();
            return;
        }
        if (_context.IsUnderWay || _context.WaveStartNr > 0)
        {
            _stateMachine.GotoState<LeaveToMenu>();
            return;
        }
        _context.SavedRun.PhaseIndexUncompleted = -1;
        UIEvents.HideAllWindowsByType<GameScreen>();
        ArenaState.Module.Leave();
    }
}
