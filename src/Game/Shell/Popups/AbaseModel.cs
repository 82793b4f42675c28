using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Popups;

#pragma warning disable CA1715 // Named like the models that carry it.
/// <summary>What a popup needs to know of its designs.</summary>
public interface IbaseModel
{
    /// <summary>Closes the popup.</summary>
    Action? OnDone { get; set; }

    SceneObject Object { get; }

    /// <summary>Once, as the popup is created.</summary>
    void Init();
}
#pragma warning restore CA1715

/// <summary>One design of a popup. It shows what it is given, and says when it is done.</summary>
public abstract class AbaseModel : Component, IbaseModel
{
    public Action? OnDone { get; set; }

    public virtual void Init() { }

    /// <summary>It is off the screen, whoever closed it: whatever was left open must come to an end here.</summary>
    public virtual void OnLeft() { }

    protected void StopTweens() => Loop.Get<Tweens>().KillAll(Object);

    // What still moved would otherwise report its end to whatever the popup shows by then.
    protected override void WhenDisabled() => StopTweens();
}
