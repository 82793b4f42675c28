using Engine.Driving;

namespace Playthrough;

/// <summary>Steps from somebody who looks before taking the next: each is answered at once, and one that fails ends nothing.</summary>
internal static class Conversation
{
    /// <summary>Nothing when the game closed well, else what went wrong.</summary>
    public static async Task<string?> HoldAsync(Options options, TextReader steps, TextWriter answers)
    {
        using var player = new Player(options, "live", Environment.CurrentDirectory);
        while (await steps.ReadLineAsync() is { } line)
        {
            string answer;
            try
            {
                answer = Step.Parse(line) is { } step ? await player.DoAsync(step, line) : "ok";
            }
            catch (Exception wrong) when (wrong is FormatException or IOException)
            {
                answer = $"failed {wrong.Message.ReplaceLineEndings(" / ")}";
            }
            await answers.WriteLineAsync(answer);
            await answers.FlushAsync();
        }
        return await player.QuitAsync() is { } trouble ? string.Join("\n  | ", [trouble, .. player.Log]) : null;
    }
}
