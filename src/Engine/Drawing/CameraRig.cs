/*
 * Each late frame picks one virtual camera, asks it for a pose and writes that pose to the Camera
 * on the same object. When the choice changes, the last pose written becomes the start of a blend
 * towards the new camera, which keeps moving meanwhile. Without a virtual camera, nothing is
 * written and the Camera stays as it was.
 */
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>
/// Moves the camera on the same object as the virtual cameras say: it takes the most important one
/// and blends over whenever that changes, from wherever it just was.
/// </summary>
public sealed class CameraRig : Component
{
    private static long s_turn;

    private Camera? _camera;
    private VirtualCamera? _active;
    private CameraPose _from;
    private CameraPose _now;
    private float _blended;

    public Ease BlendEase { get; set; } = Ease.InOutSine;

    /// <summary>0 cuts.</summary>
    public float BlendTime { get; set; } = 1;
    public bool UsesRealTime { get; set; }

    public VirtualCamera? Active => _active;

    internal static long NextTurn() => Interlocked.Increment(ref s_turn);

    /// <summary>
    /// A step of no time, so that the pose is already set before the first late frame.
    /// </summary>
    protected internal override void WhenStarted() => Move(0);

    protected internal override void EveryFrameLate() => Move(UsesRealTime ? Clock.RealDelta : Clock.Delta);

    private void Move(float delta)
    {
        _camera ??= Object.Require<Camera>();
        if (Choose() is not { } chosen)
            return;
        if (chosen != _active)
        {
            // The first choice counts as fully blended, since there is no earlier pose to come
            // from.
            _blended = _active is null ? BlendTime : 0;
            (_active, _from) = (chosen, _now);
        }
        _now = chosen.Look(_camera.Aspect, delta, UsesRealTime ? Clock.RealNow : Clock.Now);
        // With a BlendTime of 0 this is false at once, which cuts and also avoids dividing by
        // zero.
        if (_blended < BlendTime)
        {
            _blended += delta;
            _now = CameraPose.Blend(_from, _now, BlendEase.At(_blended / BlendTime));
        }
        (_camera.Transform.Position, _camera.Transform.Rotation) = (_now.Position, _now.Rotation);
        (_camera.FieldOfView, _camera.FocusDistance, _camera.Shift) = (_now.FieldOfView, _now.FocusDistance, _now.Shift);
    }

    /// <summary>
    /// Highest priority wins; among equals, the larger EnabledAt.
    /// </summary>
    private VirtualCamera? Choose()
    {
        VirtualCamera? best = null;
        foreach (VirtualCamera camera in Visuals.Of(Loop).VirtualCameras)
            if (
                best is null
                || camera.Priority > best.Priority
                || (camera.Priority == best.Priority && camera.EnabledAt > best.EnabledAt)
            )
                best = camera;
        return best;
    }
}
