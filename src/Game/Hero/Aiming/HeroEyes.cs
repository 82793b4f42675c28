/*
 * Gives the hero a gliding aim point and a controller that turns the present model's gaze to it,
 * then each frame compares the hero's target with the last one seen and passes on only a change,
 * null included.
 */
using System.Numerics;
using Engine.Scenes;

namespace Game.Hero.Aiming;

/// <summary>Lets a hero in battle eye whom he fights.</summary>
public sealed class HeroEyes : Component
{
    private const float EyesOfOthers = 2.5f;

    private IKTargetController _eyes = null!;
    private Transform? _target;

    public required PlayerHero Hero { get; init; }

    protected override void WhenCreated()
    {
        SceneObject aim = Object.AddChild("Aim");
        // Raised before AimTarget is added, because that keeps whatever Y it finds when created.
        aim.Transform.Position = Transform.Position + new Vector3(0, EyesOfOthers, 0);
        _eyes = Object.Add(new IKTargetController { AimIK = () => Hero.Model?.Animator.Gaze, AimTarget = aim.Add<AimTarget>() });
    }

    protected override void EveryFrame()
    {
        if (Hero.LookToTarget.Target == _target)
            return;
        _target = Hero.LookToTarget.Target;
        if (_target is { } target)
            _eyes.SetTarget(target);
        else
            _eyes.StopLook();
    }
}
