/*
 * Times how long the built program takes from its launch until it answers that the menu is there.
 * Run launches it again and again on one temporary data folder, leaves the first launch out and
 * prints medians. Start handles one launch: it sends a driving command through the standard input
 * and waits for the answer line.
 */
using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>From the program's start to its menu, as for a player who was there before. Nothing is drawn.</summary>
internal static class Starts
{
    public static void Run(int times)
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        // The first one makes the models that the others find.
        Start(folder);
        (double Seconds, double Work)[] starts = [.. Enumerable.Range(0, times).Select(_ => Start(folder))];
        Directory.Delete(folder, recursive: true);
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"start to menu: median {Median(starts.Select(start => start.Seconds)):F2} s, fastest {starts.Min().Seconds:F2} s, work {Median(starts.Select(start => start.Work)):F2} s"
            )
        );
    }

    private static (double Seconds, double Work) Start(string folder)
    {
        string program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Gloomhold.exe" : "Gloomhold");
        var watch = Stopwatch.StartNew();
        using Process game = Process.Start(
            new ProcessStartInfo(program, ["--drive", "--draw", "none", "--data", folder])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        // Drains the error output, which nobody reads otherwise; a full pipe would block the game
        // and the wait below would not end.
        game.BeginErrorReadLine();
        game.StandardInput.WriteLine("wait MainMenu 60");
        // Blocks until the game answers. Null means its output ended without an answer, which
        // leads to the exception below.
        string? answer = game.StandardOutput.ReadLine();
        (double, double) start = (watch.Elapsed.TotalSeconds, game.TotalProcessorTime.TotalSeconds);
        game.StandardInput.Close();
        game.WaitForExit();
        return answer?.StartsWith("ok", StringComparison.Ordinal) == true
            ? start
            : throw new InvalidOperationException($"The menu did not come: {answer}");
    }

    /// <summary>
    /// Takes the upper of two middle values: the third of four. An empty sequence throws, so at
    /// least one start must be timed.
    /// </summary>
    private static double Median(IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);
}
