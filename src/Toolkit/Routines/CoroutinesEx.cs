/*
 * Runs waits and timed glides as coroutines on a component. Each method ends in the private Start,
 * which makes a CustomCoroutine, has that handle build its own body and starts it. The glide
 * overloads without a starting value read it from the transform at the call and pass it to their
 * fuller twin. The returned handle can stop the routine or take a follow-up through ContinueWith,
 * which has to be set before the body ends.
 */
using System.Collections;
using System.Numerics;
using Engine.Scenes;

namespace Toolkit.Routines;

/// <summary>Starts the routines that everyone needs: a wait, a few frames, a glide from here to there in game time.</summary>
public static class CoroutinesEx
{
    public static CustomCoroutine DoWait(this Component host, float time) => Start(host, handle => handle.DoWait(time));

    /// <summary>
    /// With zero or fewer frames the body ends inside this call, before a caller can use
    /// ContinueWith, so such a follow-up isn't invoked.
    /// </summary>
    public static CustomCoroutine DoWaitFrames(this Component host, int frames) =>
        Start(host, handle => handle.DoWaitFrames(frames));

    /// <summary>
    /// The action gets an unclamped share: with a duration of 1 and steps of 0.25 it sees 0.25,
    /// 0.5, 0.75, 1 and 1.25. A duration of zero or less gives one call, just above 1.
    /// </summary>
    public static CustomCoroutine DoCustomLerp(this Component host, float duration, Action<float> action) =>
        Start(host, handle => handle.DoLerpCustomCo(duration, action));

    /// <summary>As above, but the step says how long to wait until the next one.</summary>
    public static CustomCoroutine DoCustomLerp(this Component host, float duration, Func<float, IWait?> step) =>
        Start(host, handle => handle.DoLerpCustomCo(duration, step));

    public static CustomCoroutine DoLerpPosition(this Component host, Transform transform, float duration, Vector3 to) =>
        host.DoLerpPosition(transform, duration, transform.Position, to);

    public static CustomCoroutine DoLerpPosition(
        this Component host,
        Transform transform,
        float duration,
        Vector3 from,
        Vector3 to
    ) => Start(host, handle => handle.DoLerpPosition(transform, duration, from, to));

    public static CustomCoroutine DoLerpPositionLocal(this Component host, Transform transform, float duration, Vector3 to) =>
        host.DoLerpPositionLocal(transform, duration, transform.LocalPosition, to);

    public static CustomCoroutine DoLerpPositionLocal(
        this Component host,
        Transform transform,
        float duration,
        Vector3 from,
        Vector3 to
    ) => Start(host, handle => handle.DoLerpPositionLocal(transform, duration, from, to));

    public static CustomCoroutine DoLerpRotation(this Component host, Transform transform, float duration, Quaternion to) =>
        host.DoLerpRotation(transform, duration, transform.Rotation, to);

    /// <summary>
    /// Quaternion.Lerp goes the shorter way round and normalizes, so the turn isn't at a perfectly
    /// even speed.
    /// </summary>
    public static CustomCoroutine DoLerpRotation(
        this Component host,
        Transform transform,
        float duration,
        Quaternion from,
        Quaternion to
    ) => Start(host, handle => handle.DoLerpRotation(transform, duration, from, to));

    public static CustomCoroutine DoLerpRotationLocal(this Component host, Transform transform, float duration, Quaternion to) =>
        host.DoLerpRotationLocal(transform, duration, transform.LocalRotation, to);

    public static CustomCoroutine DoLerpRotationLocal(
        this Component host,
        Transform transform,
        float duration,
        Quaternion from,
        Quaternion to
    ) => Start(host, handle => handle.DoLerpRotationLocal(transform, duration, from, to));

    public static CustomCoroutine DoLerpScaleLocal(this Component host, Transform transform, float duration, Vector3 to) =>
        host.DoLerpScaleLocal(transform, duration, transform.LocalScale, to);

    public static CustomCoroutine DoLerpScaleLocal(
        this Component host,
        Transform transform,
        float duration,
        Vector3 from,
        Vector3 to
    ) => Start(host, handle => handle.DoLerpScaleLocal(transform, duration, from, to));

    private static CustomCoroutine Start(Component host, Func<CustomCoroutine, IEnumerator> makeBody)
    {
        // The handle comes first because the body is one of its iterators and calls its
        // OnRoutineEnd; nothing in the body runs before Start.
        var handle = new CustomCoroutine(host);
        return handle.SetIEnumerator(makeBody(handle)).Start();
    }
}
