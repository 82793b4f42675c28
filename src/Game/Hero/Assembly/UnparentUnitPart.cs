using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero.Assembly;

/// <summary>A part that belongs to a hero but moves on its own.</summary>
public abstract class UnparentUnitPart : Component
{
    protected PlayerHero? Hero { get; private set; }

    /// <summary>Where the part's spell stays, unless the part itself names a place.</summary>
    public Transform? SpellAnchor { get; set; }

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

    /// <summary>The plates of a track look alike, so it only ever moves on by one.</summary>
    private const float PlateLength = 0.08f;
    private const float PlateAngle = 30;
    private const float PlatesPerRoll = 3;

    private HeroFigure? _figure;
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
        _figure ??= Object.Add<HeroFigure>();
        _figure.Parts = [part.Model with { Detail = hero.Detail }];
        _figure.Animator.Take(Gait.Roll);
        _figure.Animator.IsManual = true;
    }

    private float Yaw => Angles.FromRotation(Transform.Rotation).Y;

    protected override void EveryFrameLate()
    {
        if (Hero is not { } hero)
            return;
        if (hero.IsDestroyed)
        {
            Object.Destroy();
            return;
        }
        // Until it is let go the body carries it.
        if (Object.Parent is null)
            Follow(hero);
        if (_figure is not null)
            Show(_figure.Animator);
    }

    private void Follow(PlayerHero hero)
    {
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
        LeftTrack += turned > IgnoreAngle ? -rolled : rolled;
        RightTrack += turned < -IgnoreAngle ? -rolled : rolled;
    }

    private void Show(Animator animator)
    {
        animator.Advance(Clock.Delta);
        Pose pose = animator.Pose;
        pose.Weight = 1;
        Scroll("treadL", "rollL", LeftTrack);
        Scroll("treadR", "rollR", RightTrack);

        void Scroll(string top, string front, float rolled)
        {
            float plates = rolled * PlatesPerRoll;
            plates -= MathF.Round(plates);
            pose.Shift(pose.Rig.Find(top), 0, 0, plates * PlateLength);
            pose.Turn(pose.Rig.Find(front), plates * PlateAngle);
        }
    }
}
