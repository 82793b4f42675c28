/*
 * Runs the playthrough tool in one of four modes, tried in this order: help, live conversation,
 * kills, or files of steps. Help comes first because it is the one mode that may have no files.
 * The exit code is 0 when all went well, 1 when a game failed, and 2 when the arguments were
 * wrong.
 */
using System.Collections.Concurrent;
using Engine.Driving;
using Engine.Storage;
using Game.Start;
using Playthrough;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException wrong)
{
    Console.Error.WriteLine(wrong.Message);
    return 2;
}

if (options.ShowHelp)
{
    Console.WriteLine(Options.Help);
    Console.WriteLine(Step.Help);
    string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    // The block disposes the data folder before the directory beneath it is deleted.
    using (var data = new DataFolder(folder))
        foreach (string line in GameStart.Begin(data, seed: 1).Loop.Get<Handbook>().Describe())
            Console.WriteLine(line);
    Directory.Delete(folder, recursive: true);
    return 0;
}

if (options.IsLive)
{
    string? trouble = await Conversation.HoldAsync(options, Console.In, Console.Out);
    Console.WriteLine(trouble ?? "The game is closed.");
    return trouble is null ? 0 : 1;
}

if (options.Kills > 0)
{
    var killer = new Kills(options, File.ReadLines(options.Files[0]));
    string beginning = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    await killer.BeginAsync(beginning);
    // Kills run in parallel and may report at the same moment, hence a concurrent queue.
    var faults = new ConcurrentQueue<string>();
    await Parallel.ForEachAsync(
        Enumerable.Range(0, options.Kills),
        async (number, _) =>
        {
            if (await killer.KillAsync(number, beginning) is { } fault)
                faults.Enqueue(fault);
        }
    );
    Directory.Delete(beginning, recursive: true);
    Console.WriteLine($"{options.Kills} kills, {faults.Count} faults");
    foreach (string fault in faults)
        Console.WriteLine(fault);
    return faults.IsEmpty ? 0 : 1;
}

// Games that share a folder or want to be watched are played one after another.
int atOnce = options.Draw == "window" || options.Data is not null ? 1 : Math.Max(Environment.ProcessorCount / 2, 1);
// With 8 processors 4 games play at once; the floor of 1 matters on a single processor, where half
// rounds to 0 and no game would ever get a turn.
using var turn = new SemaphoreSlim(atOnce);
Script[] scripts = [.. options.Files.Select(file => new Script(file, options))];
// Spreading into an array starts every task now; each then waits for its turn.
Task<string?>[] games = [.. scripts.Select(PlayInTurnAsync)];
int failed = 0;
// Awaiting by index keeps the output in the order of the files, even if a later game ends first.
for (int i = 0; i < scripts.Length; i++)
{
    string? failure = await games[i];
    foreach (string answer in scripts[i].Answers)
        Console.WriteLine(answer);
    Console.WriteLine(failure is null ? $"passed {options.Files[i]}" : $"FAILED {failure}");
    failed += failure is null ? 0 : 1;
}
Console.WriteLine($"{options.Files.Count - failed} passed, {failed} failed");
return failed == 0 ? 0 : 1;

async Task<string?> PlayInTurnAsync(Script script)
{
    await turn.WaitAsync();
    try
    {
        return await script.PlayAsync();
    }
    finally
    {
        turn.Release();
    }
}
