using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// Runs the game frame by frame, in one fixed order: physics steps, ticks, routines, late hooks, burials; drawing follows outside.
/// Everything that lives as long as the game hangs here. The same loop runs with and without a window.
/// </summary>
public sealed class GameLoop
{
    [ThreadStatic]
    private static GameLoop? t_current;

    private readonly Dictionary<Type, object> _services = [];
    private readonly List<Component> _unstarted = [];
    private readonly HookList _steps = new(typeof(Component).GetMethod(nameof(Component.EveryStep), Hidden)!);
    private readonly HookList _frames = new(typeof(Component).GetMethod(nameof(Component.EveryFrame), Hidden)!);
    private readonly HookList _lateFrames = new(typeof(Component).GetMethod(nameof(Component.EveryFrameLate), Hidden)!);
    private readonly HookList _focusWatchers = new(typeof(Component).GetMethod(nameof(Component.WhenFocusChanged), Hidden)!);
    private readonly HookList _quitWatchers = new(typeof(Component).GetMethod(nameof(Component.WhenQuitting), Hidden)!);
    private readonly List<SceneObject> _dead = [];
    private readonly List<(Phase Phase, int Order, Action Run)> _phases = [];

    private const System.Reflection.BindingFlags Hidden =
        System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic;

    public GameLoop()
    {
        t_current = this;
        Lasting = new Scene(this, "Lasting");
    }

    /// <summary>The loop of this thread; there is one a thread, so that tests can run games side by side.</summary>
    public static GameLoop Current => t_current ?? throw new InvalidOperationException("No game runs on this thread.");

    public Clock Clock { get; } = new();

    /// <summary>Objects that stay when scenes change.</summary>
    public Scene Lasting { get; }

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

    public T Install<T>(T service)
        where T : class
    {
        _services[typeof(T)] = service;
        return service;
    }

    /// <summary>Runs an action each frame (or step) in the given phase, lower orders first.</summary>
    public void Hook(Phase phase, int order, Action run)
    {
        int at = _phases.FindIndex(p => p.Phase == phase && p.Order > order);
        _phases.Insert(at < 0 ? _phases.Count : at, (phase, order, run));
    }

    public void RunFrame(float realSeconds)
    {
        t_current = this;
        Clock.BeginFrame(realSeconds);
        while (Clock.TryBeginStep())
        {
            StartNewcomers();
            Run(Phase.BeforeStep);
            _steps.Run(this, static c => c.EveryStep());
            Run(Phase.AfterStep);
        }
        Clock.EndSteps();
        StartNewcomers();
        Run(Phase.BeforeFrame);
        _frames.Run(this, static c => c.EveryFrame());
        Run(Phase.Routines);
        _lateFrames.Run(this, static c => c.EveryFrameLate());
        Run(Phase.EndOfFrame);
        BuryTheDead();
    }

    /// <summary>Tells the components that the player went to another window, or came back.</summary>
    public void ChangeFocus(bool hasFocus)
    {
        t_current = this;
        _focusWatchers.Run(this, hasFocus ? static c => c.WhenFocusChanged(true) : static c => c.WhenFocusChanged(false));
    }

    /// <summary>The orderly end of the game, after its last frame.</summary>
    public void Quit()
    {
        t_current = this;
        _quitWatchers.Run(this, static c => c.WhenQuitting());
        Run(Phase.Quitting);
    }

    /// <summary>One broken component is logged and the frame goes on.</summary>
    internal void Guard(Component component, Action<Component> hook)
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
        if (!component.HasStarted)
            _unstarted.Add(component);
        _steps.Add(component);
        _frames.Add(component);
        _lateFrames.Add(component);
        _focusWatchers.Add(component);
        _quitWatchers.Add(component);
    }

    internal void Leave(Component component)
    {
        _unstarted.Remove(component);
        _steps.Remove(component);
        _frames.Remove(component);
        _lateFrames.Remove(component);
        _focusWatchers.Remove(component);
        _quitWatchers.Remove(component);
    }

    internal void BuryLater(SceneObject root) => _dead.Add(root);

    private void BuryTheDead()
    {
        for (int i = 0; i < _dead.Count; i++)
            _dead[i].Bury();
        _dead.Clear();
    }

    private void StartNewcomers()
    {
        while (_unstarted.Count > 0)
        {
            Component next = _unstarted[0];
            _unstarted.RemoveAt(0);
            next.HasStarted = true;
            Guard(next, static c => c.WhenStarted());
        }
    }

    private void Run(Phase phase)
    {
        for (int i = 0; i < _phases.Count; i++)
        {
            if (_phases[i].Phase != phase)
                continue;
            try
            {
                _phases[i].Run();
            }
            catch (Exception e)
            {
                Log.Error($"A part of the loop failed in {phase}.", e);
            }
        }
    }
}
