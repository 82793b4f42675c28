using Game.Shell.Indicators;

namespace Game.Shell.Covers;

/// <summary>Something that turns while the next phase loads.</summary>
public sealed class DefaultLoadingScreen : APhaseScreen
{
    public LoadCircle Spinner { get; set; } = null!;

    public override void Activate(object?[] data) => Spinner.StartRotate();

    public override void OnDeactivate() => Spinner.StopRotate();
}
