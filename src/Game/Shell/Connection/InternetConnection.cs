/*
 * Finds out whether the internet can be reached and tells those who asked. CheckConnection
 * collects the askers and starts Check unless one is running; Initialize and Tick go the same way
 * without an asker. Check questions the reach, keeps the result in the flags, answers the askers
 * and only then turns to the state machine. The two states steer Tick through the shared context:
 * Disconnected stops the timed checks and sets a hook, which the next successful check calls to
 * reach Connected.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.States;

namespace Game.Shell;

/// <summary>
/// Whether the player is online. It looks every few seconds until it finds no way out; then it rests until somebody asks
/// and there is one again. Whoever asks during a check hears of its result.
/// </summary>
public sealed class InternetConnection : IInitializable, ITickable, IDisposable
{
    private const int Servers = 3;
    private const int PatienceMilliseconds = 2000;
    private const int PauseMilliseconds = 100;
    private const float _delay_checkTime = 5;

    private readonly GameLoop _loop;
    private readonly IReach _reach;
    private readonly CheckerContext _context = new();
    private readonly StateMachineClass<InternetConnection, CheckerContext> _stateMachine;
    private readonly List<Action<bool>> _askers = [];
    private ConnectionFlags _statusConnection;
    private float _tickCounter;

    public InternetConnection(GameLoop loop, IReach reach)
    {
        (_loop, _reach) = (loop, reach);
        _stateMachine = new StateMachineClass<InternetConnection, CheckerContext>(this, _context);
    }

    /// <summary>The player was told of it in this run, which is enough.</summary>
    public bool HasToldPlayer { get; set; }

    /// <summary>How sure it is, from 0 to 1.</summary>
    public float ConnectionPower =>
        !_statusConnection.Has(ConnectionFlags.IsChecking) ? (_statusConnection.Has(ConnectionFlags.Connected) ? 1 : 0)
        : _statusConnection.Has(ConnectionFlags.NoConnection) ? 0.25f
        : _statusConnection.Has(ConnectionFlags.Connected) ? 0.75f
        : 0.5f;

    /// <summary>
    /// A check adds its flag to the former result, so after a success this stays true during the
    /// next check (0.75). During the very first check it is false (0.5).
    /// </summary>
    public bool IsLazyConnected => ConnectionPower >= 0.75f;

    public static InternetConnection Of(GameLoop loop) =>
        loop.TryGet<InternetConnection>()
        ?? loop.Install(new InternetConnection(loop, loop.TryGet<IReach>() ?? new AlwaysReached()));

    public void Initialize() => CheckConnection(null);

    public void Tick()
    {
        // Where the answer never changes there is nothing to look for.
        if (!_context.AutoCheckEnable || _reach is AlwaysReached)
            return;
        _tickCounter += _loop.Clock.RealDelta;
        if (_tickCounter < _delay_checkTime)
            return;
        _tickCounter = 0;
        CheckConnection(null);
    }

    /// <summary>Each asker is answered once, maybe within this call.</summary>
    public void CheckConnection(Action<bool>? answered)
    {
        if (answered is not null)
            _askers.Add(answered);
        // One check at a time: while one runs, an asker just joins the list and a timed call does
        // nothing.
        if (!_statusConnection.Has(ConnectionFlags.IsChecking))
            FrameTasks.Forget(Check());
    }

    public void Dispose() => _stateMachine.Dispose();

    private async Task Check()
    {
        _statusConnection.Add(ConnectionFlags.IsChecking);
        bool isConnected = _reach.IsReachable && (await PingAny() || await Answers(_reach.Fetch));
        // Replaces all flags, the checking one too, before anyone is called, so an asker that asks
        // again starts a new check.
        _statusConnection = isConnected ? ConnectionFlags.Connected : ConnectionFlags.NoConnection;
        // The list is copied and emptied first, since an asker may add to it while being answered.
        Action<bool>[] askers = [.. _askers];
        _askers.Clear();
        foreach (Action<bool> asker in askers)
            Faults.CallEach(asker, isConnected);
        // The hook is set only after a failure, so a success while already online changes no
        // state.
        if (!isConnected)
            _stateMachine.GotoState<Disconnected>();
        else
            _context.OnConnect?.Invoke();
    }

    /// <summary>
    /// Stops at the first server that answers. If all three stay silent, this takes about 3 × (2000
    /// + 100) = 6300 ms before Check goes on to the page.
    /// </summary>
    private async Task<bool> PingAny()
    {
        for (int server = 0; server < Servers; server++)
        {
            int asked = server;
            if (await Answers(() => _reach.Ping(asked)))
                return true;
            await _loop.Tasks.Delay(PauseMilliseconds, inRealTime: true);
        }
        return false;
    }

    /// <summary>
    /// Takes a function and not a task, so that an exception thrown while asking is caught here too
    /// and counts as no answer.
    /// </summary>
    private async Task<bool> Answers(Func<Task<bool>> ask)
    {
        try
        {
            Task<bool> answer = ask();
            return await _loop.Tasks.EndsWithin(PatienceMilliseconds, answer) && await answer;
        }
        catch (Exception e)
        {
            Log.Info($"connection: {e.Message}");
            return false;
        }
    }

    public sealed class CheckerContext
    {
        public bool AutoCheckEnable { get; set; } = true;
        public Action? OnConnect { get; set; }
    }

    public sealed class Connected : StateBase<InternetConnection, CheckerContext>
    {
        public override void Enter()
        {
            Context.AutoCheckEnable = true;
            Log.Info("*** INTERNEt CONNECTION is restored!");
        }
    }

    public sealed class Disconnected : StateBase<InternetConnection, CheckerContext>
    {
        public override void Enter()
        {
            Context.AutoCheckEnable = false;
            Context.OnConnect = () => GotoState<Connected>();
            Log.Info("*** NO INTERNEt CONNECTION");
        }

        /// <summary>
        /// Otherwise every later success would enter Connected again.
        /// </summary>
        public override void Exit() => Context.OnConnect = null;
    }
}
