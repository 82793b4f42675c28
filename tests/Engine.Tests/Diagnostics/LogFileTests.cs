/*
 * Checks a log file on disk: what it keeps of earlier runs, that it can be read while being
 * written, and that its size is bounded. The tests write through the static Log, whose sink they
 * replace with a silent one, so Dispose has to put the former sink back.
 */
using Engine.Diagnostics;

namespace Engine.Tests.Diagnostics;

public sealed class LogFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Field initialisers run before the test's body, so this still holds the sink from before.
    /// </summary>
    private readonly Action<LogLine> _before = Log.Sink;

    public void Dispose()
    {
        Log.Sink = _before;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void This_run_and_the_one_before_can_be_read_while_the_game_runs()
    {
        Log.Sink = _ => { };
        foreach (string run in (string[])["first", "second", "third"])
        {
            using var file = new LogFile(_folder);
            Log.Error($"<color=red>{run}</color>", new InvalidOperationException("reason"));
            Assert.Contains(
                $"Error: {run}\nSystem.InvalidOperationException: reason",
                Read(LogFile.Name),
                StringComparison.Ordinal
            );
        }
        // The third run has moved the second's log here, and the first's is gone.
        string before = Read(LogFile.NameBefore);
        Assert.Contains("second", before, StringComparison.Ordinal);
        Assert.DoesNotContain("first", before, StringComparison.Ordinal);
    }

    [Fact]
    public void A_fault_without_end_doesnt_fill_the_disk()
    {
        Log.Sink = _ => { };
        using var file = new LogFile(_folder);
        for (int i = 0; i < 30; i++)
            Log.Info(new string('x', 100_000));
        // 3,000,000 characters are logged, of which about a million may arrive.
        Assert.InRange(Read(LogFile.Name).Length, 900_000, 1_200_000);
    }

    private string Read(string name)
    {
        // Sharing must allow writing, or opening could fail while the log is still open for it.
        using var file = new FileStream(Path.Combine(_folder, name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        return new StreamReader(file).ReadToEnd();
    }
}
