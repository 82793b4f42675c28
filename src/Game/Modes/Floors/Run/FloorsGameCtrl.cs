using Engine.Composition;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Hero;
using Game.Modes.Floors.Levels;
using Game.Shell.Phases;
using Game.Toolkit.Events;
using Game.Toolkit.States;

namespace Game.Modes.Floors.Run;

/// <summary>Leads a run over one floor: from the hero's entrance to victory, defeat or the player's leaving.</summary>
public sealed class FloorsGameCtrl : ISceneGamemodeCtrl, IInitializable, IFixedTickable, IDisposable
{
    private readonly FloorsContext _context;
    private readonly StateMachineClass<FloorsGameCtrl, FloorsContext> _stateMachine;
    private readonly SingleEvent<SetLevelEndEvent> _end;

    public FloorsGameCtrl(Container diContainer)
    {
        _context = diContainer.Create<FloorsContext>();
        _context.IsPlayerReady = false;
        _stateMachine = new StateMachineClass<FloorsGameCtrl, FloorsContext>(this, _context);
        _end = _context.Events.Single<SetLevelEndEvent>();
    }

    /// <summary>None before there is a floor.</summary>
    public RoomProgression? RoomsProgression => _context.LevelCtrl.RoomProgression;
    public GameplayState GameplayState => _context.GameplayState;
    public bool IsPlayerAlive => _context.IsPlayerAlive;

    /// <summary>Before the battle takes the hero in: it may be ready at once.</summary>
    public void Initialize()
    {
        EventAggregator.AddListener<SetGamePauseStateEvent>(this, asked => _context.IsPaused = asked.isPaused);
        EventAggregator.AddListener<LeaveToMainMenuEvent>(this, _ => Leave());
        EventAggregator.AddListener<OnPlayerReady>(this, _ => _context.IsPlayerReady = true);
    }

    public void Run() => _stateMachine.GotoState<Setup>();

    public void FixedTick()
    {
        CheckEnd();
        _stateMachine.DoUpdate();
        // While the battle is held nobody it was asked for comes, and the level would take its rooms for cleared.
        if (_context is { GameplayState: GameplayState.Running, IsPaused: false })
            _context.LevelCtrl.FixedTick();
    }

    public void Dispose() => _stateMachine.Dispose();

    /// <summary>Who dies on the way out has lost.</summary>
    private void CheckEnd()
    {
        if (_context is not { GameplayState: GameplayState.Running, IsPaused: false })
            return;
        if (!_context.IsPlayerAlive || _end is { IsRaised: true, Value.isWin: false })
            _stateMachine.GotoState<Lose>();
        else if (_end.IsRaised)
            _stateMachine.GotoState<Win>();
    }

    private void Leave()
    {
        if (_context.GameplayState != GameplayState.Ended)
            _stateMachine.GotoState<Left>();
    }
}
