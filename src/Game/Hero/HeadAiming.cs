using System.Numerics;
using Engine.Scenes;

namespace Game.Hero;

/// <summary>Where a weapon on the head points.</summary>
public enum HeadAimDirection
{
    Left = 0,
    Right = 1,
    Full = 2,
}

/// <summary>Holds a head that is an object of its own in the direction of its weapon. The heads of the usual rig follow their gaze instead.</summary>
public sealed class HeadAiming : Component
{
    private Quaternion? _rotation;

    public SceneObject Head { get; set; } = null!;
    public HeadAimDirection DirectionType { get; set; }

    /// <summary>Whom the weapon is after. Its sweep decides where the head looks.</summary>
    public Transform? Target { get; private set; }

    /// <param name="rotation">In the world, until <see cref="Stop"/>.</param>
    public void SetRotate(Quaternion rotation) => _rotation = rotation;

    public void Stop() => _rotation = null;

    public void LookToTarget(Transform? target) => Target = target;

    protected override void EveryFrameLate()
    {
        if (_rotation is { } held)
            Head.Transform.Rotation = held;
        else
            Head.Transform.LocalRotation = Quaternion.Identity;
    }
}
