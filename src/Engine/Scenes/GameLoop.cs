using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// Runs the game frame by frame, in one fixed order: scene changes, physics steps, frame hooks, tasks and routines,
/// late hooks, burials; drawing follows outside. Everything that lives as long as the game hangs here.
/// The same loop runs with and without a window.
/// </summary>
public sealed class GameLoop
{
    [ThreadStatic]
    private static GameLoop? t_current;

    private readonly Dictionary<Type, object> _services = [];
    private readonly List<Component> _unstarted = [];
    private readonly HookList _steps = new(nameof(Component.EveryStep));
    private readonly HookList _frames = new(nameof(Component.EveryFrame));
    private readonly HookList _lateFrames = new(nameof(Component.EveryFrameLate));
    private readonly HookList _focusWatchers = new(nameof(Component.WhenFocusChanged), typeof(bool));
    private readonly HookList _quitWatchers = new(nameof(Component.WhenQuitting));
    private readonly PhaseHooks[] _phases = [.. Enum.GetValues<Phase>().Select(phase => new PhaseHooks(phase))];

    public GameLoop()
    {
        t_current = this;
        Clock = new Clock();
        Graveyard = new Graveyard(Clock);
        Routines = new RoutineRunner(Clock);
        Tasks = new FrameTasks(Clock);
        Lasting = new Scene(this, "Lasting");
        Lasting.FinishLoading();
        Scenes = new SceneList(this);
    }

    /// <summary>The loop of this thread; there is one a thread, so that tests can run games side by side.</summary>
    public static GameLoop Current => t_current ?? throw new InvalidOperationException("No game runs on this thread.");

    public Clock Clock { get; }

    /// <summary>Whatever happens by chance asks here: the same seed and the same input make the same run.</summary>
    public Chance Chance { get; } = new();

    /// <summary>The scenes that are open, and the way to load others.</summary>
    public SceneList Scenes { get; }

    /// <summary>Objects that stay when scenes change.</summary>
    public Scene Lasting { get; }

    /// <summary>Awaitable delays and frames.</summary>
    public FrameTasks Tasks { get; }

    internal RoutineRunner Routines { get; }
    internal Graveyard Graveyard { get; }

    /// <summary>When something hooked in by <see cref="Hook"/> runs within a frame.</summary>
    public enum Phase
    {
        BeforeStep,
        AfterStep,
        BeforeFrame,
        Routines,
        EndOfFrame,

        /// <summary>Once, after the components have heard of it: the last moment to save.</summary>
        Quitting,
    }

    /// <summary>A lasting part of the engine or the game (input, tweens, sound), by its type.</summary>
    public T Get<T>()
        where T : class => TryGet<T>() ?? throw new InvalidOperationException($"The game runs without {typeof(T).Name}.");

    public T? TryGet<T>()
        where T : class => _services.TryGetValue(typeof(T), out object? found) ? (T)found : null;

    /// <summary>The one T of this game, made when it is first asked for.</summary>
    public T GetOrCreate<T>()
        where T : class, new() => TryGet<T>() ?? Install(new T());

    public T Install<T>(T service)
        where T : class
    {
        _services[typeof(T)] = service;
        return service;
    }

    /// <summary>Runs an action each frame (or step) in the given phase, lower orders first, until the result is disposed.</summary>
    public IDisposable Hook(Phase phase, int order, Action run) => _phases[(int)phase].Add(order, run);

    public void RunFrame(float realSeconds)
    {
        t_current = this;
        SynchronizationContext? outside = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        try
        {
            Clock.BeginFrame(realSeconds);
            Scenes.Advance();
            while (Clock.TryBeginStep())
                RunStep();
            Clock.EndSteps();
            StartNewcomers();
            Run(Phase.BeforeFrame);
            RunHooks(_frames, static c => c.EveryFrame());
            Scenes.TellWhoWaits();
            Tasks.Run();
            Routines.Run(RoutinePass.Frame);
            Run(Phase.Routines);
            RunHooks(_lateFrames, static c => c.EveryFrameLate());
            Run(Phase.EndOfFrame);
            Routines.Run(RoutinePass.EndOfFrame);
            Graveyard.BuryAll();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outside);
        }
    }

    /// <summary>Tells the components that the player went to another window, or came back.</summary>
    public void ChangeFocus(bool hasFocus)
    {
        t_current = this;
        _focusWatchers.Run(hasFocus ? static c => c.WhenFocusChanged(true) : static c => c.WhenFocusChanged(false));
    }

    /// <summary>The orderly end of the game, after its last frame: everyone may save, then the scenes are taken down.</summary>
    public void Quit()
    {
        t_current = this;
        _quitWatchers.Run(static c => c.WhenQuitting());
        Run(Phase.Quitting);
        Scenes.CloseAll();
        Lasting.Close();
        Graveyard.BuryAll();
    }

    /// <summary>One broken component is logged and the frame goes on.</summary>
    internal static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            Log.Error($"{component.GetType().Name} on '{component.Object.Name}' failed.", e);
        }
    }

    internal void Join(Component component)
    {
        if (component.Life != LifeStage.Started)
            _unstarted.Add(component);
        _steps.Add(component);
        _frames.Add(component);
        _lateFrames.Add(component);
        _focusWatchers.Add(component);
        _quitWatchers.Add(component);
    }

    internal void Leave(Component component)
    {
        _steps.Remove(component);
        _frames.Remove(component);
        _lateFrames.Remove(component);
        _focusWatchers.Remove(component);
        _quitWatchers.Remove(component);
    }

    private void RunStep()
    {
        StartNewcomers();
        Run(Phase.BeforeStep);
        RunHooks(_steps, static c => c.EveryStep());
        Run(Phase.AfterStep);
        Routines.Run(RoutinePass.Step);
    }

    /// <summary>Whatever came since the last hooks hears its start before it hears these.</summary>
    private void RunHooks(HookList hooks, Action<Component> call)
    {
        StartNewcomers();
        hooks.Run(call);
    }

    private void StartNewcomers()
    {
        for (int i = 0; i < _unstarted.Count; i++)
        {
            // Those that left stay listed: they wait for their next return, which lists them anew.
            Component next = _unstarted[i];
            if (!next.IsRunning || next.IsDestroyed || next.Life != LifeStage.Created)
                continue;
            next.Life = LifeStage.Started;
            Guard(next, static c => c.WhenStarted());
        }
        _unstarted.Clear();
    }

    private void Run(Phase phase) => _phases[(int)phase].Run();
}
