using Engine.Diagnostics;

namespace Game.Shell.Mediation;

/// <summary>Whoever is told what happens in the game.</summary>
public interface IEventPort
{
    Task<bool> Start();

    void Send(string name, params string[] fields);
}

/// <summary>Tells nobody but the log. It keeps the last events in memory, for who tunes the game and for playthroughs.</summary>
public sealed class EventBook : IEventPort
{
    private const int Most = 200;

    private readonly Queue<string> _lines = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<string> Lines => _lines;

    /// <summary>Grows with every event, also when old ones are forgotten.</summary>
    public int Count { get; private set; }

    public Task<bool> Start() => Task.FromResult(true);

    public void Send(string name, params string[] fields)
    {
        Count++;
        string line = string.Join(' ', [name, .. fields]);
        Log.Info(line);
        _lines.Enqueue(line);
        if (_lines.Count > Most)
            _lines.Dequeue();
    }
}
