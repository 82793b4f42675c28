using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>
/// A way to look at the scene that a <see cref="CameraRig"/> can take up. With a <see cref="Target"/> it follows and frames it;
/// without one it looks from its own object, to <see cref="LookTarget"/> if there is one.
/// </summary>
public sealed class VirtualCamera : Component
{
    private const int ShakeSeed = 7;

    private Framing _framing = new();
    private Framing _framingBefore;
    private float _reframeTime;
    private float _reframed;
    private Vector3 _followed;
    private bool _follows;

    /// <summary>The rig takes the highest that is enabled; among equals the one enabled last.</summary>
    public int Priority { get; set; }
    public Transform? Target { get; set; }
    public Vector3 TargetOffset { get; set; }
    public Transform? LookTarget { get; set; }

    /// <summary>Seconds in which the camera makes up most of its lag. 0 sticks to the target.</summary>
    public float Lag { get; set; }

    /// <summary>How much of the framing's distance is kept from the target.</summary>
    public float Nearness { get; set; } = 1;

    /// <summary>Vertical degrees for a camera without a target; with one the framing tells.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <inheritdoc cref="Camera.Shift"/>
    public Vector2 Shift { get; set; }

    /// <summary>Units of swing, and swings a second.</summary>
    public float ShakeAmplitude { get; set; }
    public float ShakeFrequency { get; set; } = 12;

    /// <summary>Setting it cuts; <see cref="Reframe"/> glides.</summary>
    public Framing Framing
    {
        get => _framing;
        set => (_framing, _reframeTime) = (value, 0);
    }

    internal long EnabledAt { get; private set; }

    /// <summary>Glides to a new framing on the rig's clock.</summary>
    public void Reframe(in Framing framing, float seconds)
    {
        _framingBefore = CurrentFraming;
        (_framing, _reframeTime, _reframed) = (framing, seconds, 0);
    }

    /// <summary>Stands at a place and makes a point the focus, for a camera without a target.</summary>
    public void LookFrom(Vector3 place, Vector3 point)
    {
        (Transform.Position, Transform.Rotation) = (place, Facing.Towards(point - place));
        Framing = new Framing { Distance = MathF.Max(Vector3.Distance(place, point), 0.01f) };
    }

    protected internal override void WhenEnabled()
    {
        EnabledAt = CameraRig.NextTurn();
        _follows = false;
        Visuals.Of(Loop).Add(this);
    }

    protected internal override void WhenDisabled() => Visuals.Of(Loop).Remove(this);

    internal CameraPose Look(float aspect, float delta, double now)
    {
        CameraPose pose = Target?.Object.IsDestroyed == false ? Follow(Target.Position, aspect, delta) : LookFromHere();
        pose = pose with { Shift = Shift };
        if (ShakeAmplitude <= 0)
            return pose;
        Vector3 swing = Shake.At((float)(now * ShakeFrequency % 100_000) + 1, 1, ShakeSeed) * ShakeAmplitude;
        return pose with { Position = pose.Position + Vector3.Transform(swing with { Z = 0 }, pose.Rotation) };
    }

    private Framing CurrentFraming =>
        _reframeTime > 0 ? Framing.Blend(_framingBefore, _framing, Ease.InOutSine.At(_reframed / _reframeTime)) : _framing;

    private CameraPose Follow(Vector3 target, float aspect, float delta)
    {
        _reframed = MathF.Min(_reframed + delta, _reframeTime);
        target += TargetOffset;
        float share = !_follows || Lag <= 0 ? 1 : 1 - MathF.Exp(-3 * delta / Lag);
        _followed = Vector3.Lerp(_followed, target, share);
        _follows = true;
        Framing framing = CurrentFraming;
        return (framing with { Distance = framing.Distance * Nearness }).Around(_followed, aspect);
    }

    private CameraPose LookFromHere()
    {
        Vector3 position = Transform.Position;
        if (LookTarget?.Object.IsDestroyed != false)
            return new CameraPose(position, Transform.Rotation, FieldOfView, _framing.Distance);
        Vector3 way = LookTarget.Position + TargetOffset - position;
        return new CameraPose(position, Facing.Towards(way), FieldOfView, MathF.Max(way.Length(), 0.01f));
    }
}
