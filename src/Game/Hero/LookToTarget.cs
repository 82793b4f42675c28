using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Hero;

/// <summary>Turns the hero's model towards whom it has its eyes on, and back when there is nobody.</summary>
public sealed class LookToTarget
{
    private const float TurnTime = 0.15f;
    private const float Sharpness = 10;

    private float _turned = TurnTime;
    private bool _stopLook;

    public Transform? Target { get; private set; }

    /// <summary>What turns; the hero itself goes where it is steered.</summary>
    public Transform? ModelContainer { get; set; }

    /// <summary>While set the hero keeps looking where it looks.</summary>
    public void DiactivateLooking(bool value) => _stopLook = value;

    public void SetTarget(Transform target)
    {
        if (_stopLook)
            return;
        // The same one again is no reason to start anew: it is told every step.
        if (Target != target)
            _turned = 0;
        Target = target;
    }

    public void StopLook()
    {
        if (_stopLook)
            return;
        (Target, _turned) = (null, TurnTime);
    }

    public void DoUpdate(float deltaTime)
    {
        if (ModelContainer is not { Object.IsDestroyed: false } model)
            return;
        _turned = MathF.Min(_turned + deltaTime, TurnTime);
        if (Target is not { Object.IsDestroyed: false } target)
        {
            float share = MathF.Min(deltaTime * Sharpness, 1);
            model.LocalRotation = Quaternion.Slerp(model.LocalRotation, Quaternion.Identity, share);
            return;
        }
        Vector3 way = (target.Position - model.Position) with { Y = 0 };
        if (way.LengthSquared() > 1e-6f)
            model.Rotation = Quaternion.Slerp(model.Rotation, Facing.Towards(way), _turned / TurnTime);
    }
}
