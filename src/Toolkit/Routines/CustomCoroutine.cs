using System.Collections;
using System.Numerics;
using Engine.Scenes;

namespace Toolkit.Routines;

/// <summary>
/// A handle for one routine on a host, with something to do once it has come to its end. What is stopped, or goes with
/// its host, never gets there.
/// </summary>
public sealed class CustomCoroutine(Component host)
{
    private IEnumerator? _body;
    private Routine? _routine;
    private Action? _continueWith;

    public bool IsRunning => ActiveCoroutine is not null;
    public Routine? ActiveCoroutine => _routine is { IsRunning: true } ? _routine : null;

    public CustomCoroutine SetIEnumerator(IEnumerator body)
    {
        _body = body;
        return this;
    }

    /// <summary>The body's first step runs inside this call. One that ends there ends before anything can be made to follow it.</summary>
    public CustomCoroutine Start()
    {
        if (!IsRunning && _body is not null)
            _routine = host.StartRoutine(_body);
        return this;
    }

    public void Stop() => ActiveCoroutine?.Stop();

    public CustomCoroutine ContinueWith(Action action)
    {
        _continueWith = action;
        return this;
    }

    /// <summary>For a body of one's own: its last act.</summary>
    public void OnRoutineEnd() => _continueWith?.Invoke();

    public IEnumerator DoWait(float time)
    {
        yield return Yielders.WaitForSeconds(time);
        OnRoutineEnd();
    }

    public IEnumerator DoWaitFrames(int frames) => DoFor(frames, static () => null);

    public IEnumerator DoFor(int count, Func<IWait?> wait)
    {
        for (int i = 0; i < count; i++)
            yield return wait();
        OnRoutineEnd();
    }

    public IEnumerator DoLerpCustomCo(float duration, Action<float> action) =>
        DoLerpCustomCo(
            duration,
            t =>
            {
                action(t);
                return null;
            }
        );

    /// <summary>Calls the step with the share of the time that has passed; the last call is the first above 1.</summary>
    public IEnumerator DoLerpCustomCo(float duration, Func<float, IWait?> step)
    {
        float t = 0;
        while (t <= 1)
        {
            t = duration > 0 ? t + host.Clock.Delta / duration : MathF.BitIncrement(1);
            yield return step(t);
        }
        OnRoutineEnd();
    }

    public IEnumerator DoLerpPosition(Transform transform, float duration, Vector3 from, Vector3 to) =>
        DoLerpCustomCo(duration, t => transform.Position = Vector3.Lerp(from, to, Math.Min(t, 1)));

    public IEnumerator DoLerpPositionLocal(Transform transform, float duration, Vector3 from, Vector3 to) =>
        DoLerpCustomCo(duration, t => transform.LocalPosition = Vector3.Lerp(from, to, Math.Min(t, 1)));

    public IEnumerator DoLerpRotation(Transform transform, float duration, Quaternion from, Quaternion to) =>
        DoLerpCustomCo(duration, t => transform.Rotation = Quaternion.Lerp(from, to, Math.Min(t, 1)));

    public IEnumerator DoLerpRotationLocal(Transform transform, float duration, Quaternion from, Quaternion to) =>
        DoLerpCustomCo(duration, t => transform.LocalRotation = Quaternion.Lerp(from, to, Math.Min(t, 1)));

    public IEnumerator DoLerpScaleLocal(Transform transform, float duration, Vector3 from, Vector3 to) =>
        DoLerpCustomCo(duration, t => transform.LocalScale = Vector3.Lerp(from, to, Math.Min(t, 1)));
}
