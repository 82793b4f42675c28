using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero.Assembly;

/// <summary>A part that belongs to a hero but moves on its own.</summary>
public abstract class UnparentUnitPart : Component
{
    protected PlayerHero? Hero { get; private set; }

    public virtual void SetPlayerHero(PlayerHero hero) => Hero = hero;
}

/// <summary>Tracks that roll along below the hero and turn after it, a little late as heavy things do.</summary>
public sealed class UnparentTankPart : UnparentUnitPart
{
    /// <summary>Steps below this height don't lift the tracks.</summary>
    private const float StepHeight = 0.15f;
    private const float TrackSpeed = 3;

    /// <summary>In degrees a frame; less than this is going straight on.</summary>
    private const float IgnoreAngle = 1;

    private float _lastRotate;

    /// <summary>How fast it follows a turn, per second; at 0 it turns at once.</summary>
    public float RotationSpeed { get; set; } = 10;

    /// <summary>How far each track has rolled. They run against each other while it turns.</summary>
    public float LeftTrack { get; private set; }
    public float RightTrack { get; private set; }

    public override void SetPlayerHero(PlayerHero hero)
    {
        base.SetPlayerHero(hero);
        (Transform.Position, Transform.Rotation) = (hero.Position, hero.Transform.Rotation);
        _lastRotate = Yaw;
        if (Object.Get<UnitPart>() is not { } part)
            return;
        HeroFigure figure = Object.Get<HeroFigure>() ?? Object.Add<HeroFigure>();
        figure.Parts = [part.Model with { Detail = hero.Detail }];
        figure.Animator.Take(Gait.Roll);
    }

    private float Yaw => Angles.FromRotation(Transform.Rotation).Y;

    protected override void EveryFrameLate()
    {
        // Until it is let go the body carries it.
        if (Hero is not { } hero || Object.Parent is not null)
            return;
        if (hero.IsDestroyed)
        {
            Object.Destroy();
            return;
        }
        Vector3 place = hero.Position;
        float height = Transform.Position.Y;
        Transform.Position = MathF.Abs(place.Y - height) <= StepHeight ? place with { Y = height } : place;
        if (hero.IsMove)
            Roll(hero.Transform.Rotation);
    }

    private void Roll(Quaternion wanted)
    {
        float share = RotationSpeed > 0 ? MathF.Min(Clock.Delta * RotationSpeed, 1) : 1;
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, share);
        float yaw = Yaw;
        float turned = MathF.IEEERemainder(yaw - _lastRotate, 360);
        _lastRotate = yaw;
        float rolled = TrackSpeed * Clock.Delta;
        LeftTrack += turned < -IgnoreAngle ? -rolled : rolled;
        RightTrack += turned > IgnoreAngle ? -rolled : rolled;
    }
}
