/*
 * Overwrites its object's local rotation each frame with a growing angle about Y.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Turns without end, to catch the eye.</summary>
public sealed class Spinning : Component
{
    private const float RadiansPerSecond = 2.5f;

    private float _angle;

    protected override void EveryFrame()
    {
        // The remainder keeps the angle under one full turn, so the float stays small and precise.
        _angle = (_angle + RadiansPerSecond * Clock.Delta) % MathF.Tau;
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _angle);
    }
}
