using System.Collections.Concurrent;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Tools;

/// <summary>Collects what the game logs, to be read in the tools window. Any thread may log.</summary>
internal sealed class ErrorLog : Component
{
    private const int Most = 500;

    private readonly ConcurrentQueue<LogLine> _arrived = new();
    private readonly List<IMessage> _messages = [];
    private Action<LogLine> _sink = null!;
    private Action<LogLine> _before = null!;

    public interface IMessage
    {
        string Title { get; set; }
        string Message { get; set; }

        /// <summary>Only the title shows, until it is pressed.</summary>
        bool ExpandButtonActive { get; set; }
    }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<IMessage> Messages => _messages;

    /// <summary>Something has come or gone. Whoever shows it sets it back.</summary>
    public bool HasChanged { get; set; }

    public void Clear()
    {
        _messages.Clear();
        HasChanged = true;
    }

    /// <summary>Warnings are not kept.</summary>
    public void HandleLog(LogLine line)
    {
        IMessage? message = line switch
        {
            { Level: LogLevel.Error, Cause: { } cause } => new ErrorMessage(line.Text, $"\nStack Trace:{cause}", hideBody: true),
            { Level: LogLevel.Error } => new ErrorMessage("Error:", line.Text, hideBody: true),
            { Level: LogLevel.Info } => new LogMessage("Log:", line.Text, hideBody: false),
            _ => null,
        };
        if (message is null)
            return;
        _messages.Add(message);
        if (_messages.Count > Most)
            _messages.RemoveAt(0);
        HasChanged = true;
    }

    protected override void WhenCreated()
    {
        _before = Log.Sink;
        _sink = line =>
        {
            _arrived.Enqueue(line);
            _before(line);
        };
        Log.Sink = _sink;
    }

    protected override void EveryFrame()
    {
        while (_arrived.TryDequeue(out LogLine line))
            HandleLog(line);
    }

    // Somebody may have put another sink over this one, which still needs it.
    protected override void WhenDestroyed()
    {
        if (Log.Sink == _sink)
            Log.Sink = _before;
    }

    public sealed class ErrorMessage(string title, string message, bool hideBody) : IMessage
    {
        public string Title { get; set; } = title;
        public string Message { get; set; } = message;
        public bool ExpandButtonActive { get; set; } = hideBody;
    }

    public sealed class LogMessage(string title, string message, bool hideBody) : IMessage
    {
        public string Title { get; set; } = title;
        public string Message { get; set; } = message;
        public bool ExpandButtonActive { get; set; } = hideBody;
    }
}
