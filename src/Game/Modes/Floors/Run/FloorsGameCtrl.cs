/*
 * Drives the state machine of a run and decides when and how the run ends. Initialize starts the
 * pace and listens for the wish to leave, Run enters Setup, and each FixedTick then checks for an
 * end, updates the current state and ticks the level. The end depends on the hero's life, the end
 * and exit events, and whether the context already holds a booked victory.
 */
using Engine.Composition;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Shell.Pause;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.Floors.Run;

/// <summary>Leads a run over one floor: from the hero's entrance to victory, defeat or the player's leaving.</summary>
public sealed class FloorsGameCtrl : ISceneGamemodeCtrl, IInitializable, IFixedTickable, IDisposable
{
    private readonly FloorsContext _context;
    private readonly StateMachineClass<FloorsGameCtrl, FloorsContext> _stateMachine;
    private readonly SingleEvent<SetLevelEndEvent> _end;
    private readonly SingleEvent<ExitReachedEvent> _exit;

    /// <summary>
    /// The context comes first: the state machine is built around it, and both events come from its
    /// bus.
    /// </summary>
    public FloorsGameCtrl(Container diContainer)
    {
        _context = diContainer.Create<FloorsContext>();
        _stateMachine = new StateMachineClass<FloorsGameCtrl, FloorsContext>(this, _context);
        _end = _context.Events.Single<SetLevelEndEvent>();
        _exit = _context.Events.Single<ExitReachedEvent>();
    }

    /// <summary>None before there is a floor.</summary>
    public RoomProgression? RoomsProgression => _context.LevelCtrl.RoomProgression;
    public GameplayState GameplayState => _context.GameplayState;
    public bool IsPlayerAlive => _context.IsPlayerAlive;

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
            UIEvents.ShowWindow(GameScreen.FloorsUIDefault);
        else
            UIEvents.HideAllWindowsByType<GameScreen>();
    }

    public void FixedTick()
    {
        // Comes first, so that the state update and the level's tick follow any switch made here.
        CheckEnd();
        _stateMachine.DoUpdate();
        // While the battle is held nobody it was asked for comes, and the level would take its rooms for cleared.
        if (GameplayState == GameplayState.Running && !_context.IsPaused)
            _context.LevelCtrl.FixedTick();
    }

    public void Dispose() => _stateMachine.Dispose();

    /// <summary>
    /// The order of the cases decides. Before a victory is booked, death outranks a win raised in
    /// the same tick, and the exit counts only if no end was raised.
    /// </summary>
    private void CheckEnd()
    {
        if (GameplayState != GameplayState.Running || _context.IsPaused)
            return;
        if (_context.Won is not null)
        {
            // With the victory booked, even a dead hero or an end raised as lost leads to Win.
            if (_end.IsRaised || !IsPlayerAlive)
                _stateMachine.GotoState<Win>();
        }
        else if (!IsPlayerAlive || _end is { IsRaised: true, Value.isWin: false })
            _stateMachine.GotoState<Lose>();
        else if (_end.IsRaised)
            _stateMachine.GotoState<Win>();
        else if (_exit.IsRaised)
            _stateMachine.GotoState<ExitReached>();
    }

    /// <summary>
    /// Works during a pause too, unlike CheckEnd. An ended run is left alone, so it isn't closed
    /// twice; after the exit the booked reward is kept through Win, and before it leaving pays
    /// nothing.
    /// </summary>
    private void Leave()
    {
        if (GameplayState == GameplayState.Ended)
            return;
        if (_context.Won is null)
            _stateMachine.GotoState<Left>();
        else
            _stateMachine.GotoState<Win>();
    }
}
