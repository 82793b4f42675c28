using System.Text.RegularExpressions;

namespace Engine.Diagnostics;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the log. <see cref="Cause"/> is set when an exception was caught.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, Exception? Cause);

/// <summary>
/// The game's log. Lines go to the console unless the current thread captures them,
/// so that tests can read what a player's log would say without disturbing each other.
/// </summary>
public static partial class Log
{
    [ThreadStatic]
    private static Action<LogLine>? t_capture;

    /// <summary>Where lines go that no one captures. Worker threads write here too.</summary>
    public static Action<LogLine> Sink { get; set; } = WriteToConsole;

    public static void Info(string text) => Write(new LogLine(LogLevel.Info, text, null));

    public static void Warning(string text) => Write(new LogLine(LogLevel.Warning, text, null));

    public static void Error(string text, Exception? cause = null) => Write(new LogLine(LogLevel.Error, text, cause));

    /// <summary>Without the colours that some lines have for whoever shows the log in the game.</summary>
    public static string Plain(string text) => ColourTags.Replace(text, "");

    /// <summary>Sends this thread's lines to <paramref name="lines"/> until the result is disposed.</summary>
    public static IDisposable Capture(ICollection<LogLine> lines)
    {
        Action<LogLine>? before = t_capture;
        t_capture = lines.Add;
        return new Restore(before);
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTags { get; }

    private static void Write(LogLine line) => (t_capture ?? Sink)(line);

    private static void WriteToConsole(LogLine line)
    {
        string text = Plain(line.Text);
        try
        {
            TextWriter output = line.Level == LogLevel.Error ? Console.Error : Console.Out;
            output.WriteLine(line.Cause is null ? text : $"{text}\n{line.Cause}");
        }
        // Desktops write this into a file. Where it is full or closed, the game goes on without a log.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException) { }
    }

    private sealed class Restore(Action<LogLine>? before) : IDisposable
    {
        public void Dispose() => t_capture = before;
    }
}
