/*
 * Drives a duel as a state machine. Run enters Setup, which leads on to waiting and then to
 * fighting. Each fixed tick first checks for a winner, then updates the current state, then moves
 * the level and the camera framing unless the duel is over or paused. The states work on one
 * shared Context: the constructor gives it the level controller, and Setup fills in the phase data
 * and the framing. The gameplay state held by the pace decides which of these steps may act.
 */
using Engine.Composition;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Modes.PvP.Arena;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Game.Shell.Pause;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.PvP.Run;

/// <summary>Leads a duel: from both heroes' entrance to the fall of one, or the player's leaving.</summary>
public sealed class PvPGameCtrl : ISceneGamemodeCtrl, IInitializable, IFixedTickable, IDisposable
{
    private readonly Context _context;
    private readonly StateMachineClass<PvPGameCtrl, Context> _stateMachine;
    private readonly SingleEvent<SetLevelEndEvent> _end;

    public PvPGameCtrl(Container diContainer)
    {
        // The container supplies the constructor's services. The level controller isn't one of
        // them, so it is set by hand before a state or a tick can ask for it.
        _context = diContainer.Create<Context>();
        _context.levelCtrl = new PvPLevelCtrl(diContainer);
        _stateMachine = new StateMachineClass<PvPGameCtrl, Context>(this, _context);
        // The same single event that Running raises from the debug buttons.
        _end = _context.Ecs.Events.Single<SetLevelEndEvent>();
    }

    public GameplayState GameplayState => _context.Pace.GameplayState;
    public bool IsPlayerAlive => _context.Pace.IsPlayerAlive;

    public void Initialize()
    {
        _context.Pace.Begin();
        EventAggregator.AddListener<LeaveToMainMenuEvent>(this, _ => Leave());
    }

    public void Run() => _stateMachine.GotoState<Setup>();

    /// <summary>Off, no window of the battle is left.</summary>
    public void SetGameUIActive(bool isActive)
    {
        if (isActive)
            UIEvents.ShowWindow(GameScreen.PvPDefault);
        else
            UIEvents.HideAllWindowsByType<GameScreen>();
    }

    /// <summary>Holds the duel beside whoever else may hold it, or lets it go on.</summary>
    public void SetPause(bool isPaused, bool affectToTimescale)
    {
        EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused) { Holder = nameof(PvPGameCtrl) });
        // The clock stops only when both flags are true. Any other call sets it to 1, so a hold
        // that leaves the timescale alone also sets normal speed.
        _context.Loop.Clock.Scale = isPaused && affectToTimescale ? 0 : 1;
    }

    public void FixedTick()
    {
        // Checked ahead of the state's update, on what the previous tick has left behind.
        CheckWinLoseConditions();
        _stateMachine.DoUpdate();
        // Read afresh, as the check or the state may have ended the duel in this very tick. A
        // pause holds back the level and the camera, but not the state's own update.
        if (GameplayState == GameplayState.Ended || _context.Pace.IsPaused)
            return;
        _context.levelCtrl.FixedTick();
        _context.framing?.Tick();
    }

    public void Dispose()
    {
        _stateMachine.Dispose();
        _context.levelCtrl.Dispose();
    }

    /// <summary>Who falls together with his opponent has lost.</summary>
    private void CheckWinLoseConditions()
    {
        if (GameplayState != GameplayState.Running || _context.Pace.IsPaused)
            return;
        // Defeat is tested first, and that settles a tie: with both heroes down in one tick, the
        // player loses. A raised event with isWin false also loses, even if the opponent is dead
        // as well.
        if (!IsPlayerAlive || _end is { IsRaised: true, Value.isWin: false })
            _stateMachine.GotoState<Lose>();
        else if (_end.IsRaised || !_context.AiPlayerService.IsAnyAIPlayerAlive())
            _stateMachine.GotoState<Win>();
    }

    private void Leave()
    {
        // Once the duel has ended its result is saved, and leaving must not count a defeat on top
        // of it.
        if (GameplayState != GameplayState.Ended)
            _stateMachine.GotoState<Left>();
    }

    /// <summary>What the states share.</summary>
    public sealed class Context(
        GameLoop loop,
        Container diContainer,
        BattlePace pace,
        EcsStartupService ecs,
        AIPlayerService aiPlayerService,
        DuelBook book,
        HeroesService heroesService,
        SavesService savesService,
        CameraPreset cameraPresets,
        WaveModefiersService? waveModefiers = null,
        LevelsWinLoseAnalytics? levelsAnalytics = null,
        DebugHotButtons? hotBtnsService = null
    )
    {
        public GameLoop Loop => loop;
        public Container DiContainer => diContainer;
        public BattlePace Pace => pace;
        public EcsStartupService Ecs => ecs;
        public AIPlayerService AiPlayerService => aiPlayerService;
        public DuelBook Book => book;
        public HeroesService HeroesService => heroesService;
        public SavesService SavesService => savesService;
        public CameraPreset CameraPresets => cameraPresets;
        public WaveModefiersService? WaveModefiers => waveModefiers;
        public LevelsWinLoseAnalytics? LevelsAnalytics => levelsAnalytics;
        public DebugHotButtons? HotBtnsService => hotBtnsService;
        /// <summary>
        /// Asked of the pace each time, so it can be null before there is a player.
        /// </summary>
        public PlayerHero? Player => pace.Player;
        /// <summary>
        /// The first AI player, or null while the list is empty.
        /// </summary>
        public PlayerHero? Opponent => aiPlayerService.AIPlayers is [var opponent, ..] ? opponent.Value : null;

        public PvPLevelCtrl levelCtrl { get; set; } = null!;
        /// <summary>
        /// Stays null until Setup has found a look point; the tick then does without it.
        /// </summary>
        internal DuelFraming? framing { get; set; }
        /// <summary>
        /// Set early in Setup. A state that runs before that would find null here.
        /// </summary>
        public PvPGameData phaseData { get; set; } = null!;
    }

    public abstract class BaseState : StateBase<PvPGameCtrl, Context>
    {
        /// <summary>
        /// Throws if the current module isn't the duel's scene, instead of handing a null to the
        /// state that wants to leave through it.
        /// </summary>
        protected static PvPSceneCtrl Module =>
            DataPhaseMediator.Instance.Module as PvPSceneCtrl
            ?? throw new InvalidOperationException("A duel needs its scene's module.");
    }
}
