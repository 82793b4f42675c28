using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// One running change, reused once it has ended. Values travel as four floats, so that one kind of run serves
/// numbers, vectors, colours and rotations, and static functions can apply them without a closure.
/// </summary>
internal sealed class TweenRun
{
    private const float GoesOn = -1;

    private enum State
    {
        Running,
        Ended,
        Killed,
    }

    private State _state;
    private float _delay;

    /// <summary>Seconds into the current round; negative while the delay lasts.</summary>
    private float _time;
    private int _round;

    public int Life { get; private set; }
    public bool IsAlive => _state == State.Running;
    public bool HasBegun { get; private set; }

    public object? Subject { get; private set; }
    public Vector4 From { get; set; }
    public Vector4 To { get; private set; }
    public float Duration { get; private set; }

    /// <summary>Gets the share of the way that is done; null for a mere wait.</summary>
    public Action<TweenRun, float>? Apply { get; private set; }

    /// <summary>Reads the start value off the subject when the delay is over; null if it is given.</summary>
    public Func<TweenRun, Vector4>? ReadFrom { get; set; }

    /// <summary>Spare numbers of the special moves.</summary>
    public Vector4 Extra { get; set; }

    /// <summary>Swings about a size and comes back to it, so the next one must not take a size on the way for the true one.</summary>
    public bool IsSwing { get; set; }

    public Sequence? Steps { get; set; }

    /// <summary>Driven by a sequence instead of the clock.</summary>
    public bool IsHeld { get; set; }

    public object? Target { get; set; }
    public Ease Ease { get; set; }
    public Curve? Curve { get; set; }
    public bool IsEndless { get; set; }
    public Repeat Repeat { get; set; }
    public bool UsesRealTime { get; set; }
    public bool IsPaused { get; set; }
    public float TimeScale { get; set; } = 1;
    public Action? Done { get; set; }

    public float Delay
    {
        set
        {
            _delay = value;
            if (!HasBegun)
                _time = -value;
        }
    }

    public void Start(object? subject, Vector4 from, Vector4 to, float duration, Action<TweenRun, float>? apply)
    {
        (Subject, From, To, Duration, Apply) = (subject, from, to, duration, apply);
        (_state, _time, _round) = (State.Running, 0, 0);
    }

    /// <summary>Forgets everything, so that old handles and callbacks hold nothing alive.</summary>
    public void Release()
    {
        Life++;
        (Subject, Apply, ReadFrom, Steps, Target, Curve, Done) = (null, null, null, null, null, null, null);
        (_delay, Extra, Ease, Repeat) = (0, default, default, default);
        (HasBegun, IsHeld, IsSwing, IsEndless, UsesRealTime, IsPaused) = (false, false, false, false, false, false);
        TimeScale = 1;
    }

    /// <summary>Back to the start; one that ran out runs again, one that was killed stays so.</summary>
    public void Rewind()
    {
        if (_state == State.Killed)
            return;
        (_state, _time, _round) = (State.Running, -_delay, 0);
        Steps?.Rewind();
    }

    public void Kill()
    {
        _state = State.Killed;
        Steps?.Kill();
    }

    public void Finish()
    {
        _time = MathF.Max(0, Duration);
        try
        {
            Begin();
            Steps?.Finish();
            Apply?.Invoke(this, Share());
            End();
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    /// <summary>Returns the time it did not need any more, or a negative number while it goes on.</summary>
    public float Advance(float delta)
    {
        if (IsAlive && !TargetExists())
            Kill();
        if (!IsAlive)
            return delta;
        if (IsPaused)
            return GoesOn;
        try
        {
            return Move(delta);
        }
        catch (Exception e)
        {
            Fail(e);
            return delta;
        }
    }

    private float Move(float delta)
    {
        _time += delta;
        if (_time < 0)
            return GoesOn;
        Begin();
        if (Steps is not null)
            return MoveSteps(MathF.Min(delta, _time));
        SkipPassedRounds();
        // Where no round takes time, an endless run counts as one.
        bool ends = _time >= Duration;
        float spare = ends ? MathF.Min(delta, _time - MathF.Max(0, Duration)) : GoesOn;
        Apply?.Invoke(this, Share());
        if (ends)
            End();
        return IsAlive ? GoesOn : spare;
    }

    private void SkipPassedRounds()
    {
        if (!IsEndless || Duration <= 0)
            return;
        int passed = (int)MathF.Min(_time / Duration, int.MaxValue / 2);
        _round += passed;
        _time -= passed * Duration;
    }

    private float MoveSteps(float left)
    {
        while (IsAlive)
        {
            float spare = Steps!.Advance(left);
            if (spare < 0)
                return GoesOn;
            if (!IsEndless)
            {
                End();
                return spare;
            }
            Steps.Rewind();
            // A round that took no time would turn for ever within this frame.
            if (spare >= left)
                return GoesOn;
            left = spare;
        }
        return left;
    }

    private void Begin()
    {
        // Read once only: the next round of a sequence would begin where the last one ended.
        if (!HasBegun && ReadFrom is { } read)
            From = read(this);
        HasBegun = true;
    }

    private float Share()
    {
        float time = Duration > 0 ? MathF.Min(_time / Duration, 1) : 1;
        if (Repeat == Repeat.PingPong && _round % 2 == 1)
            time = 1 - time;
        float share = Spread(time);
        return Repeat == Repeat.Onward ? share + _round * Spread(1) : share;
    }

    private float Spread(float time) => Curve?.At(time) ?? Ease.At(time);

    private void End()
    {
        if (!IsAlive)
            return;
        _state = State.Ended;
        Done?.Invoke();
    }

    private bool TargetExists() =>
        Target switch
        {
            SceneObject thing => thing.Exists(),
            Component component => component.Exists(),
            _ => true,
        };

    /// <summary>One broken callback ends its own tween and nothing else.</summary>
    private void Fail(Exception cause)
    {
        Kill();
        string whose = Target switch
        {
            SceneObject thing => thing.Name,
            null => "no one",
            object other => other.GetType().Name,
        };
        Log.Error($"A tween of '{whose}' failed.", cause);
    }
}
