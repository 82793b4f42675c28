using Engine.Diagnostics;

namespace Engine.Scenes;

/// <summary>Actions hooked into one phase of the frame, lower orders first, equal ones in the order they came.</summary>
internal sealed class PhaseHooks(GameLoop.Phase phase)
{
    // Replaced on every change, so that a running pass keeps the list it began with.
    private Entry[] _entries = [];

    public IDisposable Add(int order, Action run)
    {
        var entry = new Entry(this, order, run);
        int at = Array.FindIndex(_entries, e => e.Order > order);
        var entries = _entries.ToList();
        entries.Insert(at < 0 ? entries.Count : at, entry);
        _entries = [.. entries];
        return entry;
    }

    public void Run()
    {
        foreach (Entry entry in _entries)
        {
            if (entry.IsRemoved)
                continue;
            try
            {
                entry.Run();
            }
            catch (Exception e)
            {
                Log.Error($"A part of the loop failed in {phase}.", e);
            }
        }
    }

    private sealed class Entry(PhaseHooks owner, int order, Action run) : IDisposable
    {
        public int Order => order;
        public bool IsRemoved { get; private set; }

        public void Run() => run();

        public void Dispose()
        {
            IsRemoved = true;
            owner._entries = Array.FindAll(owner._entries, e => e != this);
        }
    }
}
