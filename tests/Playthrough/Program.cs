using Engine.Driving;
using Engine.Storage;
using Game.Shell;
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
    using (var data = new DataFolder(folder))
        foreach (string line in GameStart.Begin(data, seed: 1).Loop.Get<Handbook>().Describe())
            Console.WriteLine(line);
    Directory.Delete(folder, recursive: true);
    return 0;
}

int failed = 0;
foreach (string file in options.Files)
{
    string? failure = await new Script(file, options).PlayAsync();
    Console.WriteLine(failure is null ? $"passed {file}" : $"FAILED {failure}");
    failed += failure is null ? 0 : 1;
}
Console.WriteLine($"{options.Files.Count - failed} passed, {failed} failed");
return failed == 0 ? 0 : 1;
