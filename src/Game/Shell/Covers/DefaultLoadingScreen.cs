using System.Numerics;
using Engine.Scenes;

namespace Game.Shell.Covers;

/// <summary>Something that turns while the next phase loads.</summary>
public sealed class DefaultLoadingScreen : APhaseScreen
{
    private const float DegreesPerSecond = 100;

    private bool _isTurning;

    public Transform Spinner { get; set; } = null!;

    public override void Activate(object?[] data) => _isTurning = true;

    public override void OnDeactivate() => _isTurning = false;

    protected override void EveryFrame()
    {
        if (_isTurning)
            Spinner.LocalRotation *= Quaternion.CreateFromAxisAngle(
                -Vector3.UnitZ,
                float.DegreesToRadians(DegreesPerSecond * Clock.Delta)
            );
    }
}
