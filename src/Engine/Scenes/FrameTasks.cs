using System.Collections.Concurrent;
using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>
/// Lets code of the main thread await delays, frames and work of other threads. Everything that was awaited
/// goes on at one point of the frame, after the frame hooks.
/// </summary>
public sealed class FrameTasks : SynchronizationContext
{
    private readonly Clock _clock;
    private readonly ConcurrentQueue<(SendOrPostCallback Run, object? State)> _posted = new();
    private readonly List<Delayed> _delays = [];
    private readonly List<Delayed> _due = [];

    internal FrameTasks(Clock clock) => _clock = clock;

    /// <summary>Ends on the first frame that is at least this much later, in game time or in real time.</summary>
    public Task Delay(int milliseconds, bool inRealTime = false, CancellationToken cancellation = default)
    {
        double now = inRealTime ? _clock.RealNow : _clock.Now;
        return Add(new Delayed(_clock.Frame, now + milliseconds / 1000.0, inRealTime, cancellation));
    }

    public Task NextFrame(CancellationToken cancellation = default) => Add(new Delayed(_clock.Frame, 0, true, cancellation));

    /// <summary>
    /// Whether a task ends in time; if it fails, so does this. One that takes longer is left to itself, with its failure still logged.
    /// </summary>
    public async Task<bool> EndsWithin(int realMilliseconds, Task task)
    {
        if (!task.IsCompleted)
            await Task.WhenAny(task, Delay(realMilliseconds, inRealTime: true));
        if (!task.IsCompleted)
        {
            Forget(task);
            return false;
        }
        await task;
        return true;
    }

    /// <summary>For tasks that no one awaits: a failure is logged, a cancellation is not worth a word.</summary>
    public static async void Forget(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception e)
        {
            Log.Error("A task failed.", e);
        }
    }

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("No thread may wait for the main one: post, and let the frame come to it.");

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        // What is posted meanwhile waits for the next frame, so that an endless chain can't hold up this one.
        for (int left = _posted.Count; left > 0 && _posted.TryDequeue(out (SendOrPostCallback Run, object? State) next); left--)
        {
            try
            {
                next.Run(next.State);
            }
            catch (Exception e)
            {
                Log.Error("A task failed.", e);
            }
        }
        EndDelays();
    }

    private Task Add(Delayed delayed)
    {
        _delays.Add(delayed);
        return delayed.End.Task;
    }

    private void EndDelays()
    {
        foreach (Delayed delayed in _delays)
            if (delayed.IsDue(_clock))
                _due.Add(delayed);
        if (_due.Count == 0)
            return;
        _delays.RemoveAll(_due.Contains);
        // Ending one runs what awaits it, which may well add further delays.
        foreach (Delayed delayed in _due)
        {
            if (delayed.Cancellation.IsCancellationRequested)
                delayed.End.TrySetCanceled(delayed.Cancellation);
            else
                delayed.End.TrySetResult();
        }
        _due.Clear();
    }

    private sealed class Delayed(long frame, double due, bool inRealTime, CancellationToken cancellation)
    {
        public CancellationToken Cancellation => cancellation;

        public TaskCompletionSource End { get; } = new();

        public bool IsDue(Clock clock) =>
            cancellation.IsCancellationRequested || (clock.Frame > frame && (inRealTime ? clock.RealNow : clock.Now) >= due);
    }
}
