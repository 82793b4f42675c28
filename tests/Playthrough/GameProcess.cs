using System.Diagnostics;
using System.Globalization;

namespace Playthrough;

/// <summary>The real program as a child process that obeys steps. One that hangs is ended.</summary>
internal sealed class GameProcess : IDisposable
{
    private const int LinesOfLogToKeep = 30;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(60);

    /// <summary>What a game that waits for ever still uses of the processor in that time.</summary>
    private static readonly TimeSpan s_standstill = TimeSpan.FromSeconds(0.2);

    private readonly Process _process;
    private readonly Queue<string> _log = [];

    public GameProcess(Options options, string data, string pictures, bool hasTools = false)
    {
        ShareModels(data);
        string program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Gloomhold.exe" : "Gloomhold");
        string luck = options.Seed.ToString(CultureInfo.InvariantCulture);
        string[] size = options.Size is { } wanted ? ["--size", wanted] : [];
        string[] tools = hasTools ? ["--tools"] : [];
        string[] arguments =
        [
            "--drive",
            "--draw",
            options.Draw,
            "--seed",
            luck,
            "--data",
            data,
            "--pictures",
            pictures,
            .. size,
            .. tools,
        ];
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        _process = Process.Start(start)!;
        _process.ErrorDataReceived += (_, line) => Remember(line.Data);
        _process.BeginErrorReadLine();
    }

    /// <summary>What the game logged last.</summary>
    public IReadOnlyList<string> Log
    {
        get
        {
            lock (_log)
                return [.. _log];
        }
    }

    /// <summary>The answer to a step; a failure when there is none.</summary>
    public async Task<string> AskAsync(string step, float gameSeconds)
    {
        try
        {
            await _process.StandardInput.WriteLineAsync(step);
            await _process.StandardInput.FlushAsync();
            Task<string?> answer = _process.StandardOutput.ReadLineAsync();
            await WaitAsync(answer, s_patience + TimeSpan.FromSeconds(gameSeconds));
            return await answer ?? "failed The game ended by itself.";
        }
        catch (Exception gone) when (gone is IOException or ObjectDisposedException or InvalidOperationException)
        {
            return "failed The game ended by itself.";
        }
        catch (TimeoutException)
        {
            Kill();
            return "failed The game hangs.";
        }
    }

    /// <summary>Closes the game as its close button does. Says what went wrong, if anything.</summary>
    public async Task<string?> QuitAsync()
    {
        _process.StandardInput.Close();
        try
        {
            await WaitAsync(_process.WaitForExitAsync(), s_patience);
            return _process.ExitCode == 0 ? null : $"The game ended with code {_process.ExitCode}.";
        }
        catch (TimeoutException)
        {
            Kill();
            return "The game does not close.";
        }
    }

    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        if (!_process.HasExited)
            Kill();
        _process.Dispose();
    }

    /// <summary>On a busy machine a game may hardly get its turn: it hangs when it stands still, or has worked for so long.</summary>
    /// <exception cref="TimeoutException">It does.</exception>
    private async Task WaitAsync(Task end, TimeSpan patience)
    {
        TimeSpan begun = Worked();
        TimeSpan before;
        do
        {
            before = Worked();
            if (await Task.WhenAny(end, Task.Delay(patience)) == end)
                return;
        } while (Worked() - before > s_standstill && Worked() - begun < patience);
        throw new TimeoutException();
    }

    private TimeSpan Worked()
    {
        try
        {
            return _process.TotalProcessorTime;
        }
        catch (InvalidOperationException)
        {
            return TimeSpan.Zero;
        }
    }

    /// <summary>Models of one run serve the next: making them anew for each new player takes longer than the play.</summary>
    private static void ShareModels(string data)
    {
        string cache = Path.Combine(data, "Cache");
        if (Directory.Exists(cache))
            return;
        try
        {
            Directory.CreateDirectory(data);
            string shared = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "models")).FullName;
            Directory.CreateSymbolicLink(cache, shared);
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            // Where links are not allowed, each player makes his own.
        }
    }

    private void Remember(string? line)
    {
        if (line is null)
            return;
        lock (_log)
        {
            _log.Enqueue(line);
            if (_log.Count > LinesOfLogToKeep)
                _log.Dequeue();
        }
    }
}
