/*
 * Switches a detector between two states: Working reports targets that enter, Idle ignores them.
 * Begin builds both and enters Working by way of the idle one. DetectingPlace stops the work on a
 * report, so it needs a new start to notice anyone again.
 */
using Engine.Scenes;
using Toolkit.States;

namespace Detector;

public abstract class ABaseDetector(IDetectable owner)
    : ABaseStateTypal<IDetectable, ABaseDetector, IBaseDetector>(owner),
        IBaseDetector
{
    public Action<ITarget>? OnDetect { get; set; }

    /// <summary>Gives the owner its detector, which is at work from now on.</summary>
    public static void Begin(IDetectable owner, Action<ITarget> onDetect)
    {
        var idle = new Idle(owner);
        var working = new Working(owner) { OnDetect = onDetect, AvailableStates = [idle] };
        // The two refer to each other, so this link has to wait until working exists.
        idle.AvailableStates = [working];
        idle.GotoState<Working>();
    }

    public virtual void OnEnterTrigger(SceneObject collider) { }

    public virtual void StartWork() { }

    public virtual void StopWork() { }
}

/// <summary>Lets everybody pass.</summary>
public sealed class Idle(IDetectable owner) : ABaseDetector(owner)
{
    public override void StartWork() => GotoState<Working>();
}

public sealed class Working(IDetectable owner) : ABaseDetector(owner)
{
    public override void OnEnterTrigger(SceneObject collider)
    {
        if (collider.Get<ITarget>() is { } target)
            OnDetect?.Invoke(target);
    }

    public override void StopWork() => GotoState<Idle>();
}
