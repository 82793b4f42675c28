/*
 * Each frame its object moves part of the way to the given transform in X and Z, and back to the
 * height it had when created; without a living target it stays put.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Hero.Aiming;

/// <summary>A point that glides after someone at its own height.</summary>
public sealed class AimTarget : Component
{
    /// <summary>
    /// At a delta of 0.1 the step covers 0.2 of the gap; from 0.5 on it is clamped to 1, so a slow
    /// frame can't overshoot.
    /// </summary>
    private const float Sharpness = 2;

    private float _yOffset;
    private Transform? _target;

    public void SetTarget(Transform? target) => _target = target;

    protected override void WhenCreated() => _yOffset = Transform.Position.Y;

    protected override void EveryFrame()
    {
        if (_target is { Object.IsDestroyed: false } target)
            Transform.Position = Vector3.Lerp(
                Transform.Position,
                target.Position with
                {
                    Y = _yOffset,
                },
                Math.Clamp(Clock.Delta * Sharpness, 0, 1)
            );
    }
}
