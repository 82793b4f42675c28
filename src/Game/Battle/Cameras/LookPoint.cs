using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sound;
using Game.Battle.Waves;
using Gloomhold;
using Toolkit.LocalEvents.Reactions;
using Toolkit.Utils;

namespace Game.Battle.Cameras;

/// <summary>Leads the camera of a scene: whom it follows, from how far, and when it shakes. Stands on its virtual camera.</summary>
public sealed class LookPoint : OneInScene<LookPoint>
{
    /// <summary>Of its distance. A wide window sees far enough to the sides for the hero to be larger.</summary>
    private const float NearerWhenWide = 0.74f;

    /// <summary>A tall one sees less to the sides than most shooters come near.</summary>
    private const float FartherWhenTall = 1.15f;

    private VirtualCamera _camera = null!;
    private LES_RigVCamera _shaker = null!;

    /// <summary>Of the camera that shows the scene.</summary>
    public static Quaternion MainCameraRotation =>
        Visuals.Of(GameLoop.Current).MainCamera?.Transform.Rotation ?? Quaternion.Identity;

    /// <summary>Just enough to be felt: heroes are hurt all the time.</summary>
    public float NoiseAmplitudeGain { get; set; } = 0.5f;
    public float NoiseFrequencyGain { get; set; } = 12;
    public float ShakeDuration { get; set; } = 0.25f;

    /// <summary>The last targets that were set, also while the camera rests.</summary>
    public Transform? Cache_follow { get; private set; }
    public Transform? Cache_lookAt { get; private set; }

    /// <summary>Moves what the camera looks at away from whom it follows.</summary>
    public Vector3 Offset
    {
        get => _camera.TargetOffset;
        set => _camera.TargetOffset = value;
    }

    /// <summary>How far the window shows the scene to each side of what the camera looks at.</summary>
    public float Breadth =>
        _camera.Framing.Distance
        * _camera.Nearness
        * MathF.Tan(_camera.Framing.FieldOfView * MathF.PI / 360)
        * (Visuals.Of(Loop).MainCamera?.Aspect ?? 1);

    public void SetTarget(Transform? follow, Transform? lookAt)
    {
        (Cache_follow, Cache_lookAt) = (follow, lookAt);
        StartFollow();
    }

    /// <summary>The camera stays where it is while its target is carried away.</summary>
    public void StopFollow()
    {
        if (Visuals.Of(Loop).MainCamera is { } shown)
        {
            (Transform.Position, Transform.Rotation) = (shown.Transform.Position, shown.Transform.Rotation);
            _camera.FieldOfView = shown.FieldOfView;
        }
        (_camera.Target, _camera.LookTarget) = (null, null);
    }

    public void StartFollow() => (_camera.Target, _camera.LookTarget) = (Cache_follow, Cache_lookAt);

    /// <summary>Glides to a new framing from wherever the last glide has got to.</summary>
    public void SetData(in CameraData data, float timeLerp) =>
        _camera.Reframe(_camera.Framing with { Distance = data.Distance, Place = data.ScreenXY }, timeLerp);

    /// <summary>How the picture goes over to another virtual camera from now on.</summary>
    public void SetSpeed(float time, Ease curve)
    {
        if (Visuals.Of(Loop).MainCamera?.Object.Get<CameraRig>() is { } rig)
            (rig.BlendTime, rig.BlendEase) = (time, curve);
    }

    public void ShakeCamera() => ShakeCamera(1);

    /// <summary>A knock that dies away.</summary>
    public void ShakeCamera(float strength)
    {
        if (Loop.TryGet<AudioManager>() is { HapticOn: true })
            Loop.Get<InputState>().Rumble = ShakeDuration;
        _shaker.PlayShake(
            new RigVCamEventContainer
            {
                ShakeTime = ShakeDuration,
                ShakeAmplitudeGain = new(Curve.Straight((0, NoiseAmplitudeGain * strength), (1, 0))),
                ShakeFrequencyGain = new(NoiseFrequencyGain),
            }
        );
    }

    /// <summary>The player hears from where the hero stands, left and right as on the screen.</summary>
    private void Listen()
    {
        if (_camera.Target is { } hero && Visuals.Of(Loop).MainCamera is { } shown && Loop.TryGet<SoundMixer>() is { } mixer)
            mixer.Listener = new Listener(hero.Position, shown.Lens.Right, Near: 25, Far: 130);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _camera = Object.Require<VirtualCamera>();
        _shaker = Object.Add<LES_RigVCamera>();
        (Cache_follow, Cache_lookAt) = (_camera.Target, _camera.LookTarget);
    }

    /// <summary>It stays installed until the next scene has one; the battle that it looked at must not.</summary>
    protected override void WhenDestroyed() => (Cache_follow, Cache_lookAt) = (null, null);

    protected override void WhenEnabled() => Services.OnTakeDamage += ShakeCamera;

    protected override void WhenDisabled() => Services.OnTakeDamage -= ShakeCamera;

    protected override void EveryFrame()
    {
        Listen();
        _camera.Nearness = Stage.Of(Loop).IsWide ? NearerWhenWide : FartherWhenTall;
    }
}
