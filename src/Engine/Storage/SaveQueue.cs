using System.Collections.Concurrent;

namespace Engine.Storage;

/// <summary>Runs saves one after another on a thread of its own, so that the disk never holds up a frame.</summary>
public sealed class SaveQueue : IDisposable
{
    private readonly object _gate = new();
    private readonly Queue<(Func<bool> Save, Action<bool>? Done)> _waiting = new();
    private readonly ConcurrentQueue<(Action<bool> Done, bool Saved)> _results = new();
    private Thread? _worker;
    private bool _busy;
    private bool _closed;

    /// <summary>The save must not throw: it answers whether it worked.</summary>
    internal void Add(Func<bool> save, Action<bool>? done)
    {
        lock (_gate)
        {
            ObjectDisposedException.ThrowIf(_closed, this);
            _waiting.Enqueue((save, done));
            if (_worker is null)
            {
                _worker = new Thread(Work) { Name = "Saving", IsBackground = true };
                _worker.Start();
            }
            Monitor.PulseAll(_gate);
        }
    }

    /// <summary>Tells those who asked how their saves went. The main thread calls this once a frame.</summary>
    public void HandOutResults()
    {
        while (_results.TryDequeue(out (Action<bool> Done, bool Saved) result))
            result.Done(result.Saved);
    }

    /// <summary>Waits until everything is on the disk. For quitting only: it holds up the caller.</summary>
    public void Finish()
    {
        lock (_gate)
        {
            while (_busy || _waiting.Count > 0)
                Monitor.Wait(_gate);
        }
        HandOutResults();
    }

    public void Dispose()
    {
        Finish();
        lock (_gate)
        {
            _closed = true;
            Monitor.PulseAll(_gate);
        }
    }

    private void Work()
    {
        while (true)
        {
            (Func<bool> Save, Action<bool>? Done) next;
            lock (_gate)
            {
                _busy = false;
                Monitor.PulseAll(_gate);
                while (_waiting.Count == 0)
                {
                    if (_closed)
                        return;
                    Monitor.Wait(_gate);
                }
                next = _waiting.Dequeue();
                _busy = true;
            }
            bool saved = next.Save();
            if (next.Done is not null)
                _results.Enqueue((next.Done, saved));
        }
    }
}
