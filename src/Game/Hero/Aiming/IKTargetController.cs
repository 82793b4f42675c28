using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero.Aiming;

/// <summary>Keeps a figure's eyes on someone. Whoever else turns them, such as a weapon in the head, goes first.</summary>
public sealed class IKTargetController : Component
{
    private Vector3? _given;
    private bool _isOff;

    /// <summary>Asked each time: a hero changes its body.</summary>
    public required Func<Gaze?> AimIK { get; init; }
    public required AimTarget AimTarget { get; init; }

    /// <summary>0 looks ahead.</summary>
    public float Weight { get; private set; }

    public void SetTarget(Transform target)
    {
        Weight = 1;
        AimTarget.SetTarget(target);
    }

    public void StopLook()
    {
        Weight = 0;
        AimTarget.SetTarget(null);
    }

    public void UpdateIK()
    {
        if (_isOff || AimIK() is not { } gaze || (gaze.Target is not null && gaze.Target != _given))
            return;
        gaze.Target = _given = Weight > 0 ? AimTarget.Transform.Position : null;
    }

    public void Diactivate(bool value) => _isOff = value;

    protected override void WhenCreated() => StopLook();

    protected override void EveryFrame() => UpdateIK();
}
