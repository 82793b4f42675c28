namespace Engine.Scenes;

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Override the hooks that matter; the others cost nothing.
/// Created comes once, when the object is first active; Enabled and Disabled whenever that changes;
/// Started before the first frame. A parent hears each before its children, components in the order they were added.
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
            Object.Refresh(this);
        }
    }

    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && Object.ActiveInHierarchy;

    internal bool HasCreated { get; set; }
    internal bool HasStarted { get; set; }
    internal bool IsRunning { get; set; }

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
}
