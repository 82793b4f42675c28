/*
 * Applies the flagged actions of an event to a virtual camera, in a fixed order and not in that of
 * the flags. Blend settings go to the CameraRig of the main camera, the rest to DefaultVCam. A
 * shake outlives its event: PlayShake keeps the container, and EveryStep reads its gains on each
 * fixed step until the time is up, then sets both to zero.
 */
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>Switches, ranks and shakes the object's virtual camera, and says how the picture glides to the next one.</summary>
public sealed class LES_RigVCamera : LESListenerBase<RigVCamEventContainer>
{
    private VirtualCamera? _camera;
    private RigVCamEventContainer? _shake;
    private float _shakeT;

    /// <summary>None: the one on the same object.</summary>
    public VirtualCamera? DefaultVCam
    {
        get => _camera ??= Object.Get<VirtualCamera>();
        // Setting null brings back the lookup: the next read searches the object again and keeps
        // what it finds.
        set => _camera = value;
    }

    /// <summary>
    /// Replaces a running shake and starts from time 0. The container is kept, not copied, so
    /// changes to its gains or ShakeTime show while the shake runs.
    /// </summary>
    public void PlayShake(RigVCamEventContainer container)
    {
        (_shake, _shakeT) = (container, 0);
        SetShakeParams(container.ShakeAmplitudeGain.At(0), container.ShakeFrequencyGain.At(0));
    }

    public void StopShake()
    {
        _shake = null;
        SetShakeParams(0, 0);
    }

    public void SetShakeParams(float amplitude, float frequency)
    {
        if (DefaultVCam is { } camera)
            (camera.ShakeAmplitude, camera.ShakeFrequency) = (amplitude, frequency);
    }

    protected override void OnLocalEventRecieved(RigVCamEventContainer container)
    {
        RigVCamActions actions = container.Actions;
        if (actions.HasFlag(RigVCamActions.Blend))
        {
            if (Visuals.Of(Loop).MainCamera?.Object.Get<CameraRig>() is not { IsActiveAndEnabled: true } rig)
                return;
            (rig.BlendEase, rig.BlendTime) = (container.BlendStyle, container.BlendTime);
        }
        if (DefaultVCam is { } camera)
        {
            if (actions.HasFlag(RigVCamActions.Priority))
                camera.Priority = container.Priority;
            if (actions.HasFlag(RigVCamActions.SetOff))
                camera.Enabled = false;
            if (actions.HasFlag(RigVCamActions.SetOn))
                camera.Enabled = true;
            // Stop comes before play, so with both flags the new shake survives; likewise SetOn
            // wins over SetOff above.
            if (actions.HasFlag(RigVCamActions.StopShake))
                StopShake();
            if (actions.HasFlag(RigVCamActions.PlayShake))
                PlayShake(container);
        }
        // Stands outside the camera block, so the callback also fires on an object without a
        // camera.
        if (actions.HasFlag(RigVCamActions.Callback))
            container.CallbackEvent?.DoEvent(CurrEventService, oneCallPerFrame: true);
    }

    protected override void EveryStep()
    {
        if (_shake is null)
            return;
        // Progress is a share of the whole: steps of 0.02 s in a shake of 0.5 s add 0.04 each,
        // about 25 steps. A ShakeTime of zero or less counts as done, which also avoids the
        // division.
        _shakeT = _shake.ShakeTime > 0 ? _shakeT + Clock.FixedDelta / _shake.ShakeTime : 1;
        if (_shakeT >= 1)
            StopShake();
        else
            SetShakeParams(_shake.ShakeAmplitudeGain.At(_shakeT), _shake.ShakeFrequencyGain.At(_shakeT));
    }
}

[Flags]
public enum RigVCamActions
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

public sealed class RigVCamEventContainer : LESContainerBase
{
    public RigVCamActions Actions { get; set; }
    public int Priority { get; set; } = 10;
    public Ease BlendStyle { get; set; } = Ease.InOutSine;
    public float BlendTime { get; set; } = 2;
    public float ShakeTime { get; set; } = 1;

    /// <summary>Units of swing, and swings a second.</summary>
    public ShakeParameter ShakeAmplitudeGain { get; set; }
    public ShakeParameter ShakeFrequencyGain { get; set; }
    public LESDoDelayedEventSelector? CallbackEvent { get; set; }

    /// <summary>Steady, or drawn over the shake's time from 0 to 1.</summary>
    public readonly record struct ShakeParameter(float Value, Curve? ValueCurve = null)
    {
        public float At(float time) => ValueCurve?.At(time) ?? Value;
    }
}
