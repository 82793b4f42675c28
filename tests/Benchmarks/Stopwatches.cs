using System.Diagnostics;

namespace Benchmarks;

internal static class Stopwatches
{
    private const int Rounds = 301;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(8);

    /// <summary>Times the cases in turns, so that a noisy neighbour on the machine hits all alike.</summary>
    public static void Compare(IBenchmark benchmark)
    {
        Case[] cases = [.. benchmark.Prepare()];
        for (var warming = Stopwatch.StartNew(); warming.Elapsed < TimeSpan.FromSeconds(1); ) // until the runtime has optimised
        {
            foreach (Case one in cases)
                one.Run();
        }

        List<double>[] times = [.. cases.Select(_ => new List<double>(Rounds))];
        long[] bytes = new long[cases.Length];
        var work = new TimeSpan[cases.Length];
        var watch = Stopwatch.StartNew();
        for (int round = 0; round < Rounds && watch.Elapsed < s_patience; round++)
        {
            for (int index = 0; index < cases.Length; index++)
            {
                long allocated = GC.GetTotalAllocatedBytes(precise: true);
                TimeSpan worked = Environment.CpuUsage.TotalTime;
                long start = Stopwatch.GetTimestamp();
                cases[index].Run();
                times[index].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                work[index] += Environment.CpuUsage.TotalTime - worked;
                bytes[index] += GC.GetTotalAllocatedBytes(precise: true) - allocated;
            }
        }
        Print(benchmark.Name, cases, times, work, bytes);
    }

    private static void Print(string name, Case[] cases, List<double>[] times, TimeSpan[] work, long[] bytes)
    {
        Console.WriteLine($"\n{name, -50} {"ratio", 7} {"median", 10} {"95th", 10} {"all cores", 10} {"allocated", 12}");
        double yardstick = Percentile(times[0], 0.5);
        for (int index = 0; index < cases.Length; index++)
        {
            double median = Percentile(times[index], 0.5);
            double slow = Percentile(times[index], 0.95);
            string goal = cases[index].GoalMilliseconds is { } limit
                ? $"  goal {limit} ms: {(slow <= limit ? "reached" : "MISSED")}"
                : "";
            Console.WriteLine(
                $"  {cases[index].Name, -48} {median / yardstick, 6:F1}x {median, 7:F3} ms {slow, 7:F3} ms {(work[index] / times[index].Count).TotalMilliseconds, 7:F3} ms"
                    + $" {bytes[index] / times[index].Count, 10} B{goal}  {cases[index].Remark?.Invoke()}"
            );
        }
    }

    private static double Percentile(List<double> times, double part) => times.Order().ElementAt((int)((times.Count - 1) * part));
}
