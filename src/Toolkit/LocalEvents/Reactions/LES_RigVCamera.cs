/*
 * Applies camera events to one VirtualCamera and drives its shake. OnLocalEventRecieved works
 * through the container's flags; PlayShake copies the shake's settings into fields, and EveryStep
 * then advances it on the fixed clock until it runs out or StopShake ends it. A single set of
 * fields holds the shake, so a new one replaces the one under way. The blend goes to the CameraRig
 * of the main camera instead.
 */
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Switches, ranks and shakes the object's virtual camera, and says how the picture glides to the next one.</summary>
public sealed class LES_RigVCamera : LESListenerBase<RigVCamEventContainer>
{
    private VirtualCamera? _camera;
    private bool _isPlaying;
    private float _shakeT;
    private float _shakeDuration;
    private RigVCamEventContainer.ShakeParameter _amplitudeGain;
    private RigVCamEventContainer.ShakeParameter _frequencyGain;

    /// <summary>None: the one on the same object.</summary>
    public VirtualCamera? DefaultVCam
    {
        // A camera once found is kept and not looked up again; while none is found, each read
        // looks again.
        get => _camera ??= Object.Get<VirtualCamera>();
        set => _camera = value;
    }

    public void PlayShake(RigVCamEventContainer container)
    {
        (_isPlaying, _shakeT, _shakeDuration) = (true, 0, container.ShakeTime);
        (_amplitudeGain, _frequencyGain) = (container.ShakeAmplitudeGain, container.ShakeFrequencyGain);
        // Writes the start values at once, before the first step; a steady gain gets its value
        // here, as DoShakeTick skips it.
        SetShakeParams(_amplitudeGain.At(0), _frequencyGain.At(0));
    }

    public void StopShake()
    {
        _isPlaying = false;
        SetShakeParams(0, 0);
    }

    public void SetShakeParams(float amplitude, float frequency)
    {
        if (DefaultVCam is { } camera)
            (camera.ShakeAmplitude, camera.ShakeFrequency) = (amplitude, frequency);
    }

    protected override void OnLocalEventRecieved(RigVCamEventContainer container)
    {
        RigVCamEventContainer.Actions actions = container.actions;
        if (actions.Has(RigVCamEventContainer.Actions.Blend))
        {
            if (Visuals.Of(Loop).MainCamera?.Object.Get<CameraRig>() is not { IsActiveAndEnabled: true } rig)
                return;
            (rig.BlendEase, rig.BlendTime) = (container.BlendStyle, container.BlendTime);
        }
        // The callback lies outside this check, so it is raised even when there is no camera.
        if (DefaultVCam is { } camera)
        {
            if (actions.Has(RigVCamEventContainer.Actions.Priority))
                camera.Priority = container.Priority;
            if (actions.Has(RigVCamEventContainer.Actions.SetOff))
                camera.Enabled = false;
            // Comes after SetOff, so with both flags (3) the camera ends up enabled.
            if (actions.Has(RigVCamEventContainer.Actions.SetOn))
                camera.Enabled = true;
            if (actions.Has(RigVCamEventContainer.Actions.StopShake))
                StopShake();
            // Comes after StopShake, so that both flags (48) start the shake afresh rather than
            // cancel it.
            if (actions.Has(RigVCamEventContainer.Actions.PlayShake))
                PlayShake(container);
        }
        if (actions.Has(RigVCamEventContainer.Actions.Callback))
            container.CallbackEvent?.DoEvent(CurrEventService, oneCallPerFrame: true);
    }

    protected override void EveryStep()
    {
        if (_isPlaying && DefaultVCam is { } camera)
            DoShakeTick(camera);
    }

    /// <summary>A value that isn't animated may be set from elsewhere meanwhile.</summary>
    private void DoShakeTick(VirtualCamera camera)
    {
        // Time is a share of the duration: with a duration of 2 and a step of 0.02 it grows by
        // 0.01, about 100 steps in all. A duration of 0 or less goes straight to 1, so the shake
        // ends on its first step and nothing is divided by zero.
        _shakeT = _shakeDuration > 0 ? _shakeT + Clock.FixedDelta / _shakeDuration : 1;
        if (_amplitudeGain.UseAnimation)
            camera.ShakeAmplitude = _amplitudeGain.At(_shakeT);
        if (_frequencyGain.UseAnimation)
            camera.ShakeFrequency = _frequencyGain.At(_shakeT);
        // The last curve values are written just before this sets both gains to 0, the steady ones
        // too.
        if (_shakeT >= 1)
            StopShake();
    }
}

public sealed class RigVCamEventContainer : LESContainerBase
{
    /// <summary>Done in the order: blend, priority, off, on, the shakes, callback. Without a rig to blend, none of them.</summary>
    [Flags]
    public enum Actions
    {
        None = 0,
        SetOff = 1,
        SetOn = 2,
        Priority = 4,
        Blend = 8,
        StopShake = 16,
        PlayShake = 32,
        Callback = 64,
    }

    public Actions actions { get; set; }
    public int Priority { get; set; } = 10;
    public Ease BlendStyle { get; set; } = Ease.InOutSine;
    public float BlendTime { get; set; } = 2;
    public float ShakeTime { get; set; } = 1;

    /// <summary>Units of swing, and swings a second.</summary>
    public ShakeParameter ShakeAmplitudeGain { get; set; }
    public ShakeParameter ShakeFrequencyGain { get; set; }
    public LESDoDelayedEventSelector? CallbackEvent { get; set; }

    /// <summary>Steady, or drawn over the shake's time from 0 to 1.</summary>
    public readonly record struct ShakeParameter(float Value)
    {
        public ShakeParameter(Curve valueCurve)
            : this(0) => (UseAnimation, ValueCurve) = (true, valueCurve);

        public bool UseAnimation { get; init; }
        public Curve? ValueCurve { get; init; }

        /// <summary>
        /// An animated parameter without a curve gives 0, and Value is then ignored.
        /// </summary>
        public float At(float time) => UseAnimation ? ValueCurve?.At(time) ?? 0 : Value;
    }

    protected override void OnHashEventCode() => CallbackEvent?.HashEventCode();
}

public static class RigVCamEventContainerActionsEx
{
    public static bool Has(this RigVCamEventContainer.Actions value, RigVCamEventContainer.Actions flags) =>
        (value & flags) == flags;
}
