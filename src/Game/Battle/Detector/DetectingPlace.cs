using Engine.Scenes;

namespace Detector;

/// <summary>A place in a level with a ball around it that notices who comes in.</summary>
public abstract class DetectingPlace : Component, IDetectable
{
    public IBaseDetector? CurrentState { get; set; }
    public IBaseDetector? PreviousState { get; set; }

    protected override void WhenCreated() =>
        (Object.Get<TriggerBall>() ?? Object.Add<TriggerBall>()).Entered += other => CurrentState?.OnEnterTrigger(other);

    /// <summary>It is at work from now on, until somebody comes.</summary>
    protected void Begin() =>
        ABaseDetector.Begin(
            this,
            target =>
            {
                CurrentState?.StopWork();
                Meet(target);
            }
        );

    protected abstract void Meet(ITarget target);
}
