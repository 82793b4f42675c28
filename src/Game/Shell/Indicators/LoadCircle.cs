using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>Turns while something loads, and goes on from where it stopped.</summary>
public sealed class LoadCircle : Component
{
    /// <summary>The rate that <see cref="Step"/> is meant for; a faster screen must not spin it faster.</summary>
    private const float FramesPerSecond = 60;

    private bool _rotate;
    private float _rotateZ;

    public SceneObject Circle { get; set; } = null!;

    /// <summary>Degrees a frame.</summary>
    public float Step { get; set; } = 3;

    public void StartRotate() => _rotate = true;

    public void StopRotate() => _rotate = false;

    protected override void EveryFrame()
    {
        if (!_rotate)
            return;
        Circle.Transform.LocalRotation = Angles.ToRotation(new Vector3(0, 0, _rotateZ));
        _rotateZ = (_rotateZ + Step * FramesPerSecond * Clock.RealDelta) % 360;
    }
}
