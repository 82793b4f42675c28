using Detector;

namespace Roguelike.MergingConsrtuction;

/// <summary>The way into a merge station. It rests from the hero's entering until the hero has left the station.</summary>
public sealed class ConstructionTrigger : DetectingPlace
{
    protected override void WhenStarted() => Begin();

    protected override void Meet(ITarget target)
    {
        target.OnMergeConstructionExit = () => CurrentState?.StartWork();
        target.OnTrigMergeConstruction?.Invoke();
    }
}
