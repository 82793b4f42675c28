using System.Collections;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.States;

/// <summary>Carries one routine of a state on, whenever it is told to. Used again and again: see <see cref="Version"/>.</summary>
public sealed class EnumeratorProcessor
{
    private readonly Stack<IEnumerator> _callStack = new();
    private IEnumerator? _current;

    // Whose step runs right now. Disposing it would run its 'finally' blocks under its feet.
    private IEnumerator? _stepping;
    private bool _isWaitForRealtime;
    private double _waitForTime = -1;

    public bool IsExecuting { get; private set; }

    /// <summary>Ran to its end.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Changes whenever this begins a new routine or drops one.</summary>
    public short Version { get; private set; }

    public double CurrentEngineTime
    {
        get
        {
            Clock clock = GameLoop.Current.Clock;
            return _isWaitForRealtime ? clock.RealNow : clock.Now;
        }
    }

    public void Create(IEnumerator routine)
    {
        Cleanup();
        _current = routine;
        (IsExecuting, IsDone) = (true, false);
    }

    /// <summary>Drops the routine, letting its 'finally' blocks run.</summary>
    public void Cleanup()
    {
        Version++;
        IsExecuting = false;
        _waitForTime = -1;
        IEnumerator? dropped = _current;
        _current = null;
        while (dropped is not null)
        {
            if (dropped != _stepping)
                (dropped as IDisposable)?.Dispose();
            _callStack.TryPop(out dropped);
        }
    }

    /// <summary>Takes the next step, if it is time. False once there is nothing left to carry on.</summary>
    public bool Advance()
    {
        short version = Version;
        while (_current is { } routine)
        {
            if (_waitForTime > CurrentEngineTime)
                return true;
            bool hasYielded = Step(routine);
            if (Version != version)
            {
                // Its own code ended its state, and with it this routine: what it yielded last counts no more.
                (routine as IDisposable)?.Dispose();
                return false;
            }
            if (hasYielded)
            {
                if (WaitFor(routine.Current))
                    return true;
            }
            else if (!_callStack.TryPop(out _current))
            {
                (IsExecuting, IsDone) = (false, true);
            }
        }
        return false;
    }

    private bool Step(IEnumerator routine)
    {
        IEnumerator? outside = _stepping;
        _stepping = routine;
        try
        {
            return routine.MoveNext();
        }
        catch
        {
            Cleanup();
            throw;
        }
        finally
        {
            _stepping = outside;
        }
    }

    /// <summary>False when it goes on at once, with the steps it yielded.</summary>
    private bool WaitFor(object? what)
    {
        _waitForTime = -1;
        switch (what)
        {
            case null:
                return true;
            case WaitRealSeconds wait:
                _isWaitForRealtime = true;
                _waitForTime = CurrentEngineTime + wait.Seconds;
                return true;
            case WaitSeconds wait:
                _isWaitForRealtime = false;
                _waitForTime = CurrentEngineTime + wait.GetSeconds();
                return true;
            case IEnumerator inner:
                _callStack.Push(_current!);
                _current = inner;
                return false;
            default:
                Log.Error($"{what} - Not supported");
                return true;
        }
    }
}
