/*
 * Chooses from the command line what to measure. Four modes with their own arguments run alone and
 * end the program; anything else is taken as names of benchmarks, and no arguments at all means
 * every benchmark in the list.
 */
using System.Globalization;
using Benchmarks;
using Engine.Diagnostics;

// The game has much to tell; only trouble matters beside figures.
Action<LogLine> tell = Log.Sink;
// The former sink was kept beforehand, because calling Log.Sink in here would call this same
// function without end.
Log.Sink = line =>
{
    if (line.Level == LogLevel.Error)
        tell(line);
};

// Matches only with exactly three arguments; a lone "play" falls through and is reported as an
// unknown name, along with the usage.
if (args is ["play", string minutes, string every])
{
    LongPlay.Run(float.Parse(minutes, CultureInfo.InvariantCulture), int.Parse(every, CultureInfo.InvariantCulture));
    return 0;
}

if (args is ["start", string times])
{
    Starts.Run(int.Parse(times, CultureInfo.InvariantCulture));
    return 0;
}

if (args is ["slow", string arena, string player])
{
    SlowFrames.Run(float.Parse(arena, CultureInfo.InvariantCulture), player);
    return 0;
}

if (args is ["modes", string length, string record])
{
    AllModes.Run(float.Parse(length, CultureInfo.InvariantCulture), record);
    return 0;
}

// Add yours here: a small class that names its cases.
IBenchmark[] benchmarks =
[
    new EntityLoops(),
    new EntityChanges(),
    new Queries(),
    new Avoidance(),
    new WorldStep(),
    new BattleStep(),
    new Frames(),
    new Horde(),
    new Taps(),
    new HeroRow(),
    new Pictures(),
    new Baking(),
];

// Keeps the order of the list, not that of the arguments, and runs a name given twice only once.
IBenchmark[] chosen = args.Length == 0 ? benchmarks : [.. benchmarks.Where(benchmark => args.Contains(benchmark.Name))];
string[] unknown = [.. args.Where(name => !benchmarks.Any(benchmark => benchmark.Name == name))];
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"No benchmark is called {string.Join(", ", unknown)}.");
    Console.Error.WriteLine($"There are: {string.Join(", ", benchmarks.Select(benchmark => benchmark.Name))}.");
    Console.Error.WriteLine("And one at a time: play MINUTES EVERY, start TIMES, slow MINUTES RECORD, modes MINUTES RECORD.");
    return 1;
}
foreach (IBenchmark benchmark in chosen)
{
    Stopwatches.Compare(benchmark);
}
return 0;
