using System.Globalization;
using Engine.Driving;

namespace Playthrough;

/// <summary>One file of steps, played from its first line to its last or to the first that fails.</summary>
internal sealed class Script(string file, Options options)
{
    private readonly string _pictures = Path.GetFullPath(Path.Combine(options.Out, Path.GetFileNameWithoutExtension(file)));

    /// <summary>What the game answered to steps that ask it to print.</summary>
    public List<string> Answers { get; } = [];

    /// <summary>Nothing when all steps worked, else the place and the reason.</summary>
    public async Task<string?> PlayAsync()
    {
        string[] lines = await File.ReadAllLinesAsync(file);
        var steps = new Step?[lines.Length];
        for (int i = 0; i < lines.Length; i++)
        {
            try
            {
                steps[i] = Step.Parse(lines[i]);
            }
            catch (FormatException wrong)
            {
                return $"{file}:{i + 1}: {wrong.Message}";
            }
        }

        string data = options.Data ?? Directory.CreateTempSubdirectory("gloomhold-").FullName;
        GameProcess game = Start(data);
        try
        {
            for (int i = 0; i < lines.Length; i++)
            {
                if (steps[i] is not { } step)
                    continue;
                string? failure;
                if (step.Kind is StepKind.Restart or StepKind.Kill)
                {
                    failure = await EndAsync(game, step.Kind);
                    game.Dispose();
                    game = Start(data);
                }
                else if (step.Kind == StepKind.Cut)
                {
                    failure = Cut(Path.Combine(data, step.Subject), int.Parse(step.Target, CultureInfo.InvariantCulture));
                }
                else if (step.Kind == StepKind.Put)
                {
                    File.Copy(Path.Combine(Path.GetDirectoryName(file)!, step.Subject), Path.Combine(data, step.Target), true);
                    failure = null;
                }
                else
                {
                    failure = await DoAsync(game, step, lines[i]);
                }
                if (failure is not null)
                    return await ReportAsync(game, $"{file}:{i + 1}: {lines[i].Trim()}\n  {failure}", i + 1);
            }
            return await game.QuitAsync() is { } reason ? await ReportAsync(game, $"{file}: {reason}", lines.Length) : null;
        }
        finally
        {
            game.Dispose();
            if (options.Data is null)
                Directory.Delete(data, recursive: true);
        }
    }

    private GameProcess Start(string data) => new(options.Draw, options.Seed, data, _pictures);

    private static string? Cut(string path, int length)
    {
        if (!File.Exists(path))
            return $"There is no file '{path}'.";
        using FileStream file = File.OpenWrite(path);
        file.SetLength(length);
        return null;
    }

    private static async Task<string?> EndAsync(GameProcess game, StepKind how)
    {
        if (how == StepKind.Restart)
            return await game.QuitAsync();
        game.Kill();
        return null;
    }

    private async Task<string?> DoAsync(GameProcess game, Step step, string line)
    {
        string answer = await game.AskAsync(line, step.Seconds);
        if (!answer.StartsWith("ok", StringComparison.Ordinal))
            return answer[(answer.IndexOf(' ') + 1)..];
        if (step.Kind == StepKind.Print)
            Answers.Add($"{step.Subject}: {answer[2..].Trim()}");
        return null;
    }

    /// <summary>Adds to a failure what helps to understand it: the picture and the last words of the log.</summary>
    private async Task<string> ReportAsync(GameProcess game, string failure, int line)
    {
        string name = $"failed-line-{line}";
        if (options.Draw != "none" && (await game.AskAsync($"picture {name}", 0)).StartsWith("ok", StringComparison.Ordinal))
            failure += $"\n  Picture: {Path.Combine(_pictures, name)}.png";
        return string.Join("\n  | ", [failure, .. game.Log]);
    }
}
