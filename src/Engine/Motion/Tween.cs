using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>What happens when a tween starts over.</summary>
public enum Repeat
{
    FromStart,

    /// <summary>Every second time runs backwards.</summary>
    PingPong,

    /// <summary>Goes on from where the last time ended: a wheel that turns for ever.</summary>
    Onward,
}

/// <summary>
/// A handle on a change over time. It may outlive the change: then <see cref="IsRunning"/> is false and calls do nothing.
/// Settings are chained right after the start: <c>hat.MoveTo(head, 0.4f).With(Ease.OutBack).After(0.1f)</c>.
/// </summary>
public readonly struct Tween
{
    private readonly TweenRun? _run;
    private readonly int _life;

    internal Tween(TweenRun run) => (_run, _life) = (run, run.Life);

    internal TweenRun? Run => _run is not null && _run.Life == _life && _run.IsAlive ? _run : null;

    public bool IsRunning => Run is not null;

    /// <summary>Runs a number from one value to another on the game's clock. Other clocks have <see cref="Tweens"/> of their own.</summary>
    public static Tween Value(float from, float to, float duration, Action<float> set) =>
        GameLoop.Current.Get<Tweens>().Value(from, to, duration, set);

    public static Tween Value(Vector2 from, Vector2 to, float duration, Action<Vector2> set) =>
        GameLoop.Current.Get<Tweens>().Value(from, to, duration, set);

    public static Tween Value(Vector3 from, Vector3 to, float duration, Action<Vector3> set) =>
        GameLoop.Current.Get<Tweens>().Value(from, to, duration, set);

    public static Tween Value(Colour from, Colour to, float duration, Action<Colour> set) =>
        GameLoop.Current.Get<Tweens>().Value(from, to, duration, set);

    public Tween With(Ease ease)
    {
        if (Run is { } run)
            (run.Ease, run.Curve) = (ease, null);
        return this;
    }

    /// <summary>Spreads the change by a curve, read from 0 to 1.</summary>
    public Tween With(Curve curve)
    {
        if (Run is { } run)
            run.Curve = curve;
        return this;
    }

    public Tween After(float delay)
    {
        if (Run is { } run)
            run.Delay = delay;
        return this;
    }

    public Tween Forever(Repeat repeat = Repeat.FromStart)
    {
        if (Run is { } run)
            (run.IsEndless, run.Repeat) = (true, repeat);
        return this;
    }

    /// <summary>Runs on while the game is slowed or stopped.</summary>
    public Tween InRealTime()
    {
        if (Run is { } run)
            run.UsesRealTime = true;
        return this;
    }

    /// <summary>
    /// Ties the tween to whom it moves: <see cref="Tweens.KillAll"/> finds it by that, and it ends silently
    /// once that object or component is destroyed.
    /// </summary>
    public Tween For(object target)
    {
        if (Run is { } run)
            run.Target = target is Transform transform ? transform.Object : target;
        return this;
    }

    /// <summary>Called once when it has run to its end, not when it is killed.</summary>
    public Tween WhenDone(Action done)
    {
        if (Run is { } run)
            run.Done += done;
        return this;
    }

    public bool IsPaused
    {
        get => Run?.IsPaused ?? false;
        set
        {
            if (Run is { } run)
                run.IsPaused = value;
        }
    }

    /// <summary>How fast its clock runs for it. At 0 only <see cref="Advance"/> moves it on. A sequence keeps its own pace.</summary>
    public float TimeScale
    {
        get => Run?.TimeScale ?? 1;
        set
        {
            if (Run is { } run)
                run.TimeScale = value;
        }
    }

    /// <summary>Moves it on by so many seconds, whatever its clock says.</summary>
    public void Advance(float seconds) => Run?.Advance(seconds);

    /// <summary>Stops where it is. What waits for its end is not called.</summary>
    public void Kill() => Run?.Kill();

    /// <summary>Leaps to the end of the current round and ends as if the time had passed.</summary>
    public void Finish() => Run?.Finish();
}
