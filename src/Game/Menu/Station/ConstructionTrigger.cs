using Detector;
using Engine.Scenes;
using Game.Hero;

namespace Roguelike.MergingConsrtuction;

/// <summary>The way into a merge station. It rests from the hero's entering until the hero has left the station.</summary>
public sealed class ConstructionTrigger : Component, IDetectable
{
    public IBaseDetector? CurrentState { get; set; }
    public IBaseDetector? PreviousState { get; set; }

    protected override void WhenCreated() =>
        (Object.Get<TriggerBall>() ?? Object.Add<TriggerBall>()).Entered += visitor => CurrentState?.OnEnterTrigger(visitor);

    protected override void WhenStarted() => ABaseDetector.Begin(this, Admit);

    private void Admit(ITarget target)
    {
        if (target is not PlayerHero)
            return;
        CurrentState?.StopWork();
        target.OnMergeConstructionExit = () => CurrentState?.StartWork();
        target.OnTrigMergeConstruction?.Invoke();
    }
}
