using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine.Diagnostics;

/// <summary>
/// Keeps the log of this run, and that of the one before, for who reports a fault: whoever starts the game by its icon
/// sees no console.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "log.txt";
    public const string NameBefore = "log-before.txt";

    /// <summary>The beginning tells most. A fault that repeats must not fill the disk.</summary>
    private const int MostSigns = 1 << 20;

    private readonly Lock _gate = new();
    private readonly string _path;
    private StreamWriter? _writer;
    private int _signs;

    /// <summary>The game goes on without, where the disk refuses.</summary>
    public LogFile(string folder)
    {
        _path = Path.Combine(folder, Name);
        Try(() =>
        {
            if (File.Exists(_path))
                File.Move(_path, Path.Combine(folder, NameBefore), overwrite: true);
        });
        Try(() => _writer = new StreamWriter(_path) { AutoFlush = true });
        Write(new LogLine(LogLevel.Info, Heading(), null));
        Action<LogLine> before = Log.Sink;
        Log.Sink = line =>
        {
            before(line);
            Write(line);
        };
    }

    public override string ToString() => _path;

    /// <summary>What is logged from now on isn't kept.</summary>
    public void Dispose()
    {
        lock (_gate)
        {
            Try(() => _writer?.Dispose());
            _writer = null;
        }
    }

    /// <summary>The lines that a stack trace names are those of one version, and the times below it those of one day.</summary>
    private static string Heading()
    {
        var program = Assembly.GetEntryAssembly();
        string? version = program?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion;
        return $"{program?.GetName().Name} {version}, {TimeProvider.System.GetUtcNow():yyyy-MM-dd}, "
            + $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}";
    }

    private void Write(LogLine line)
    {
        string text = $"{TimeProvider.System.GetUtcNow():HH:mm:ss} {line.Level}: {Log.Plain(line.Text)}";
        if (line.Cause is not null)
            text += $"\n{line.Cause}";
        lock (_gate)
        {
            if (_writer is null || _signs > MostSigns)
                return;
            _signs += text.Length;
            Try(() => _writer.WriteLine(_signs > MostSigns ? "..." : text));
        }
    }

    private static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }
}
