/*
 * Runs nested enumerators as a coroutine: a stack holds the steps, the innermost on top, and
 * Advance carries the top one on until it yields something that is not over yet. WaitFor then
 * notes what to wait for, and the runner asks IsDue in each pass before it advances the routine
 * again. A stop, a failure and the last step all go through End, and steps are disposed only while
 * none of them is inside MoveNext. RoutineRunner supplies the pass number; the owning object keeps
 * its own list, which the routine leaves through Forget.
 */
using System.Collections;
using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// A method that runs over many frames. It may yield: nothing (one frame), <see cref="WaitSeconds"/>,
/// <see cref="WaitRealSeconds"/>, <see cref="WaitEndOfFrame"/>, <see cref="WaitStep"/>, another routine,
/// further steps (run as its own), an <see cref="Operation"/> or a task.
/// </summary>
public sealed class Routine
{
    private readonly SceneObject _object;
    private readonly Stack<IEnumerator> _steps = new();
    /// <summary>
    /// Only the latest waiter fits here; an earlier one still goes on, through IsDue in a Frame
    /// pass.
    /// </summary>
    private Routine? _waiting;
    private object? _awaited;
    private RoutinePass _pass;
    private double _due;
    private double _dueInRealTime;
    private long _yieldedInPass;
    private long _yieldedInFrame;
    private bool _isStepping;

    internal Routine(SceneObject owner, Component? host, IEnumerator steps)
    {
        (_object, Host) = (owner, host);
        _steps.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Ran to its end: not stopped, not failed.</summary>
    public bool HasFinished { get; private set; }

    internal Component? Host { get; }

    /// <summary>Ends it where it waits.</summary>
    public void Stop() => End(finished: false);

    internal bool IsDue(RoutinePass pass, long passNumber, Clock clock)
    {
        // A routine that yields WaitStep in pass 7 is turned away for the rest of pass 7 and goes
        // on in the next Step pass, even within the same frame.
        if (_pass != pass || _yieldedInPass == passNumber || _isStepping)
            return false;
        if (pass != RoutinePass.Frame)
            return true;
        // At Now 10 a wait of 2.5 seconds is due from 12.5; a wait of 0 still lasts until the next
        // frame, because of the frame stamp.
        if (_yieldedInFrame == clock.Frame || _due > clock.Now || _dueInRealTime > clock.RealNow)
            return false;
        // A failed or cancelled task counts as completed too; its error is not thrown into the
        // steps.
        return _awaited switch
        {
            Routine other => !other.IsRunning,
            Operation operation => operation.IsDone,
            Task task => task.IsCompleted,
            _ => true,
        };
    }

    internal void Advance(long passNumber)
    {
        if (!IsRunning)
            return;
        if (_object.IsDestroyed || Host is { IsDestroyed: true })
        {
            Stop();
            return;
        }
        _isStepping = true;
        try
        {
            while (IsRunning && _steps.TryPeek(out IEnumerator? steps))
            {
                if (!steps.MoveNext())
                    Drop(_steps.Pop());
                else if (steps.Current is IEnumerator inner)
                    _steps.Push(inner);
                else
                {
                    // False means it is over already, so the same steps go on at once without
                    // losing a frame.
                    if (WaitFor(steps.Current, passNumber))
                        break;
                }
            }
        }
        catch (Exception e)
        {
            Log.Error($"A routine on '{_object.Name}' failed.", e);
            End(finished: false);
        }
        _isStepping = false;
        // A step may have stopped its own routine; End left the stack alone then, since an
        // enumerator can't be disposed in the middle of its MoveNext.
        if (!IsRunning)
            DropAll();
        else if (_steps.Count == 0)
            End(finished: true);
    }

    /// <summary>False when what it waits for is over already.</summary>
    private bool WaitFor(object? what, long passNumber)
    {
        Clock clock = _object.Loop.Clock;
        (_awaited, _due, _dueInRealTime, _pass) = (null, 0, 0, RoutinePass.Frame);
        (_yieldedInPass, _yieldedInFrame) = (passNumber, clock.Frame);
        switch (what)
        {
            case null:
                break;
            case WaitSeconds wait:
                _due = clock.Now + wait.Seconds;
                break;
            case WaitRealSeconds wait:
                _dueInRealTime = clock.RealNow + wait.Seconds;
                break;
            case WaitEndOfFrame:
                _pass = RoutinePass.EndOfFrame;
                break;
            case WaitStep:
                _pass = RoutinePass.Step;
                break;
            case Routine other:
                _awaited = other;
                other._waiting = this;
                return other.IsRunning;
            case Operation operation:
                _awaited = operation;
                return !operation.IsDone;
            case Task task:
                _awaited = task;
                return !task.IsCompleted;
            default:
                throw new InvalidOperationException($"A routine can't wait for {what.GetType().Name}.");
        }
        return true;
    }

    private void End(bool finished)
    {
        if (!IsRunning)
            return;
        // Set before any cleanup, so that a Stop called from a 'finally' block returns at once.
        IsRunning = false;
        HasFinished = finished;
        _object.Forget(this);
        if (!_isStepping)
            DropAll();
        // Whoever waits for this one to finish goes on in the same frame.
        if (finished && _waiting is { IsRunning: true, _isStepping: false } waiting && waiting._awaited == this)
            _object.Loop.Routines.Advance(waiting);
    }

    private void DropAll()
    {
        // Innermost first, as when nested calls are left.
        while (_steps.TryPop(out IEnumerator? steps))
            Drop(steps);
    }

    /// <summary>Lets the 'finally' blocks of abandoned steps run.</summary>
    private void Drop(IEnumerator steps)
    {
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception e)
        {
            Log.Error($"The end of a routine on '{_object.Name}' failed.", e);
        }
    }
}

/// <summary>The points of a frame at which routines go on.</summary>
internal enum RoutinePass
{
    Frame,
    Step,
    EndOfFrame,
}
