using System.Runtime.CompilerServices;

namespace Engine.Scenes;

/// <summary>Something that takes several frames. Routines yield it, tasks await it; a failure is thrown where it is awaited.</summary>
public class Operation
{
    private readonly TaskCompletionSource _end = new();

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; protected internal set; }

    public bool IsDone => _end.Task.IsCompleted;

    /// <summary>Why it failed, if it did.</summary>
    public Exception? Error { get; private set; }

    public Task Task => _end.Task;

    public TaskAwaiter GetAwaiter() => _end.Task.GetAwaiter();

    protected internal void Finish()
    {
        Progress = 1;
        _end.TrySetResult();
    }

    protected internal void Fail(Exception error)
    {
        Error = error;
        if (_end.TrySetException(error))
            _ = _end.Task.Exception;
    }
}
