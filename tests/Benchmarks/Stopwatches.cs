/*
 * Measures the cases of a benchmark against each other and prints them as a table. Compare
 * collects the cases, lets WarmUp run them until compilation has calmed down, then runs them in
 * rounds and keeps time, processor time and allocated bytes of each run. Print turns these lists
 * into medians and 95th percentiles, with the first case as the yardstick.
 */
using System.Diagnostics;
using System.Runtime;

namespace Benchmarks;

internal static class Stopwatches
{
    /// <summary>
    /// The most rounds there can be; slow cases get fewer, because s_patience ends the measuring.
    /// </summary>
    private const int Rounds = 301;
    private static readonly TimeSpan s_calm = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(8);

    /// <summary>
    /// Times the cases in turns, so that a noisy neighbour on the machine hits all alike. Work is the processor time of all
    /// cores: waiting for a neighbour doesn't count, so goals go by that. Bytes are the usual ones.
    /// </summary>
    public static void Compare(IBenchmark benchmark)
    {
        // Runs Prepare to its end before anything is timed, so the setup between its yields isn't
        // measured.
        Case[] cases = [.. benchmark.Prepare()];
        WarmUp(cases);

        // The lists get their full capacity now, because one that grew between the readings below
        // would count as allocation of the case.
        List<double>[] times = [.. cases.Select(_ => new List<double>(Rounds))];
        List<double>[] bytes = [.. cases.Select(_ => new List<double>(Rounds))];
        List<double>[] work = [.. cases.Select(_ => new List<double>(Rounds))];
        var watch = Stopwatch.StartNew();
        // The time is checked only between rounds, so the cases have equally many runs, and a
        // round that has begun is finished.
        for (int round = 0; round < Rounds && watch.Elapsed < s_patience; round++)
        {
            for (int index = 0; index < cases.Length; index++)
            {
                long allocated = GC.GetTotalAllocatedBytes(precise: true);
                TimeSpan worked = Environment.CpuUsage.TotalTime;
                // The timestamp is taken last and read first, so that the slower readings of
                // memory and processor time stay out of the passed time.
                long start = Stopwatch.GetTimestamp();
                cases[index].Run();
                times[index].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                work[index].Add((Environment.CpuUsage.TotalTime - worked).TotalMilliseconds);
                bytes[index].Add(GC.GetTotalAllocatedBytes(precise: true) - allocated);
            }
        }
        Print(benchmark.Name, cases, times, work, bytes);
    }

    /// <summary>Until the runtime has optimised all of it, which takes the longer the busier the machine is.</summary>
    private static void WarmUp(Case[] cases)
    {
        var warming = Stopwatch.StartNew();
        TimeSpan lastChange = default;
        // Ends once a second has gone by without a newly compiled method, or after eight seconds
        // in any case. With the last change at 2.4 s it stops at the first check past 3.4 s.
        // Starting from 0 makes the first pass count as a change.
        for (long compiled = 0; warming.Elapsed - lastChange < s_calm && warming.Elapsed < s_patience; )
        {
            foreach (Case one in cases)
                one.Run();
            if (JitInfo.GetCompiledMethodCount() != compiled)
                (compiled, lastChange) = (JitInfo.GetCompiledMethodCount(), warming.Elapsed);
        }
    }

    private static void Print(string name, Case[] cases, List<double>[] times, List<double>[] work, List<double>[] bytes)
    {
        Console.WriteLine($"\n{name, -50} {"ratio", 7} {"median", 10} {"95th", 10} {"work", 10} {"95th", 10} {"allocated", 12}");
        double yardstick = Percentile(times[0], 0.5);
        for (int index = 0; index < cases.Length; index++)
        {
            double median = Percentile(times[index], 0.5);
            double slow = Percentile(times[index], 0.95);
            // The goal is held against this 95th percentile of processor time, not the median, so
            // a case that is only usually fast enough misses it.
            double busy = Percentile(work[index], 0.95);
            string goal = cases[index].GoalMilliseconds is { } limit
                ? $"  goal {limit} ms: {(busy <= limit ? "reached" : "MISSED")}"
                : "";
            // A remark is worked out only here, after the measuring, so it may run long without
            // touching the figures of any case.
            Console.WriteLine(
                $"  {cases[index].Name, -48} {median / yardstick, 6:F1}x {median, 7:F3} ms {slow, 7:F3} ms {Percentile(work[index], 0.5), 7:F3} ms {busy, 7:F3} ms"
                    + $" {Percentile(bytes[index], 0.5), 10} B{goal}  {cases[index].Remark?.Invoke()}"
            );
        }
    }

    /// <summary>
    /// Sorts and takes the value at the rounded-down place, without averaging: of 4 values the
    /// second is the median, of 301 the one at index 150. An empty list throws.
    /// </summary>
    private static double Percentile(List<double> times, double part) => times.Order().ElementAt((int)((times.Count - 1) * part));
}
