using System.Collections;

namespace Engine.Scenes;

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Override the hooks that matter; the others cost nothing.
/// Created comes once, when the object is first active; Enabled and Disabled whenever that changes;
/// Started before the first step or frame. A parent hears each before its children, components in the order they were added.
/// </summary>
public abstract class Component
{
    private bool _enabled = true;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public GameLoop Loop => Object.Loop;
    public Clock Clock => Object.Loop.Clock;
    public bool IsDestroyed { get; internal set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Life != LifeStage.Loose)
                RefreshLife();
        }
    }

    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && Object.ActiveInHierarchy;

    internal LifeStage Life { get; set; }

    /// <summary>Between Enabled and Disabled.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>
    /// Runs a routine until it ends, is stopped, or this object is deactivated or destroyed.
    /// Its first step runs inside this call. Disabling only the component leaves it running.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Object.StartRoutine(steps, this);

    /// <summary>Stops the routines this component started.</summary>
    public void StopRoutines() => Object.StopRoutines(this);

    protected internal virtual void WhenCreated() { }

    protected internal virtual void WhenEnabled() { }

    protected internal virtual void WhenStarted() { }

    protected internal virtual void EveryStep() { }

    protected internal virtual void EveryFrame() { }

    protected internal virtual void EveryFrameLate() { }

    protected internal virtual void WhenDisabled() { }

    protected internal virtual void WhenDestroyed() { }

    protected internal virtual void WhenFocusChanged(bool hasFocus) { }

    protected internal virtual void WhenQuitting() { }

    /// <summary>The object hangs below another parent now, at its old place in the world or at its old local one.</summary>
    protected internal virtual void WhenParentChanged(bool keptWorld) { }

    /// <summary>Brings the hooks in line with the active state; they may change that state while this runs.</summary>
    internal void RefreshLife()
    {
        if (Object.LoopOrNone is null || IsDestroyed || Life == LifeStage.BeingCreated)
            return;
        if (Life == LifeStage.Added && Object.ActiveInHierarchy)
        {
            Life = LifeStage.BeingCreated;
            GameLoop.Guard(this, static c => c.WhenCreated());
            Life = LifeStage.Created;
        }
        if (!IsDestroyed)
            SetRunning(IsActiveAndEnabled);
    }

    internal void SetRunning(bool run)
    {
        if (run == IsRunning)
            return;
        IsRunning = run;
        if (run)
        {
            Loop.Join(this);
            GameLoop.Guard(this, static c => c.WhenEnabled());
        }
        else
        {
            Loop.Leave(this);
            GameLoop.Guard(this, static c => c.WhenDisabled());
        }
    }

    /// <summary>The last hook, for those that had their first.</summary>
    internal void EndLife()
    {
        if (Life >= LifeStage.BeingCreated)
            GameLoop.Guard(this, static c => c.WhenDestroyed());
    }
}

/// <summary>How far a component has come; it never goes back.</summary>
internal enum LifeStage
{
    Loose,
    Added,
    BeingCreated,
    Created,
    Started,
}
