using Engine.Motion;
using Engine.Scenes;

namespace Game.Menu.Popups;

/// <summary>One design of a popup. It shows what it is given, and says when it is done.</summary>
public abstract class AbaseModel : Component
{
    /// <summary>Closes the popup.</summary>
    public Action? OnDone { get; set; }

    /// <summary>Once, as the popup is created.</summary>
    public virtual void Init() { }

    /// <summary>It is off the screen, whoever closed it: whatever was left open must come to an end here.</summary>
    public virtual void OnLeft() { }

    protected void StopTweens() => Loop.Get<Tweens>().KillAll(Object);

    // What still moved would otherwise report its end to whatever the popup shows by then.
    protected override void WhenDisabled() => StopTweens();
}
