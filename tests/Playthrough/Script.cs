using Engine.Driving;

namespace Playthrough;

/// <summary>One file of steps, played from its first line to its last or to the first that fails.</summary>
internal sealed class Script(string file, Options options)
{
    /// <summary>What the game answered to steps that ask it to print.</summary>
    public List<string> Answers { get; } = [];

    /// <summary>Nothing when all steps worked, else the place and the reason.</summary>
    public async Task<string?> PlayAsync()
    {
        if (!File.Exists(file))
            return $"There is no file '{file}'.";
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

        using var player = new Player(options, Path.GetFileNameWithoutExtension(file), Path.GetDirectoryName(file)!);
        for (int i = 0; i < lines.Length; i++)
        {
            if (steps[i] is not { } step)
                continue;
            string answer = await player.DoAsync(step, lines[i]);
            if (!answer.StartsWith("ok", StringComparison.Ordinal))
            {
                string reason = answer[(answer.IndexOf(' ') + 1)..];
                return await ReportAsync(player, $"{file}:{i + 1}: {lines[i].Trim()}\n  {reason}", i + 1);
            }
            if (step.Kind == StepKind.Print)
                Answers.Add($"{step.Subject}: {answer[2..].Trim()}");
        }
        return await player.QuitAsync() is { } trouble ? await ReportAsync(player, $"{file}: {trouble}", lines.Length) : null;
    }

    /// <summary>Adds to a failure what helps to understand it: the picture and the last words of the log.</summary>
    private async Task<string> ReportAsync(Player player, string failure, int line)
    {
        string name = $"failed-line-{line}";
        var look = new Step(StepKind.Picture, name);
        if (options.Draw != "none" && (await player.DoAsync(look, $"picture {name}")).StartsWith("ok", StringComparison.Ordinal))
            failure += $"\n  Picture: {Path.Combine(player.Pictures, name)}.png";
        return string.Join("\n  | ", [failure, .. player.Log]);
    }
}
