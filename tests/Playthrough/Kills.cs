using System.Globalization;

namespace Playthrough;

/// <summary>
/// Ends the game hard at random moments of buying, merging, fighting, leaving by the exit and claiming, and looks after the
/// next start whether the player has what they had before or after it: never half of it, and nothing twice.
/// </summary>
/// <param name="road">The steps of a won floor, from its door to its result.</param>
internal sealed class Kills(Options options, IEnumerable<string> road)
{
    private const string Exit = "stick 1 0 0.8";
    private const int Places = 16;
    private const int Slots = 4;

    /// <summary>What the first floor pays, more or less: twice as much is a reward paid twice.</summary>
    private const double LeastReward = 35;

    private static readonly string[] s_buy = ["tap Part", "run 0.5", "run 0.5", "run 0.5"];
    private static readonly string[] s_merge = ["drag cell 0 to cell 1", "run 0.5", "run 0.5", "run 0.5"];
    private static readonly string[] s_fight = ["stick 0 1 3", "stick 1 0 2"];
    private static readonly string[] s_leave = [.. Enumerable.Repeat("stick 1 0 0.1", 8), .. Enumerable.Repeat("run 0.1", 20)];
    private static readonly string[] s_claim = ["run 0.2", "tap Claim", "run 0.2", "run 0.2"];

    private readonly string[] _enter = ["tap FIGHT!", "wait GameFloors 9", "run 2"];
    private readonly string[] _dress = [.. s_merge, "wait Great! 3", "tap Great!", "run 1", "drag cell 1 to slot 0", "run 1"];
    private readonly string[] _toExit =
    [
        .. road.Where(step => step.StartsWith("stick", StringComparison.Ordinal)).TakeWhile(step => step != Exit),
    ];

    /// <param name="Parts">What all parts are worth, counted in parts of the first level.</param>
    /// <param name="Battle">The floor that is next.</param>
    private readonly record struct Belongings(double Money, int Parts, int Battle);

    /// <summary>One life after another, each from the same beginning; says what went wrong, if anything.</summary>
    public async Task<string?> KillAsync(int number, string beginning)
    {
        var chance = new Random(number);
        string data = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        try
        {
            Copy(beginning, data);
            (string what, string[] before, string[] during) = (number % 5) switch
            {
                0 => ("buying", [], s_buy),
                1 => ("merging", [], s_merge),
                2 => ("fighting", _enter, s_fight),
                3 => ("leaving", [.. _dress, .. _enter, .. _toExit], s_leave),
                _ => ("claiming", (string[])[.. _dress, .. _enter, .. _toExit, Exit, "wait Victory! 9"], s_claim),
            };
            Belongings had;
            int step = chance.Next(during.Length);
            using (var game = new GameProcess(options, data, data))
            {
                had = await LookAsync(game);
                await DoAsync(game, [.. before, .. during[..step]]);
                Task<string> last = game.AskAsync(during[step], 0);
                await Task.Delay(chance.Next(60));
                game.Kill();
                await last;
            }
            using var next = new GameProcess(options, data, data);
            Belongings has = await LookAsync(next);
            string moment = $"{what}, in '{during[step]}', step {step + 1}: {had} became {has}";
            Console.WriteLine(moment);
            return IsWhole(had, has) && (what != "claiming" || has.Battle > had.Battle) ? null : moment;
        }
        catch (InvalidOperationException stuck)
        {
            return $"Kill {number} found no moment: {stuck.Message}";
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>Two equal parts on the board, money for more, and models that needn't be made again.</summary>
    public async Task BeginAsync(string data)
    {
        using var game = new GameProcess(options, data, data);
        await DoAsync(game, ["wait MainMenu 9", "run 1", "tap Part", "run 1", "tap Part", "run 1"]);
        await game.QuitAsync();
    }

    private static bool IsWhole(Belongings had, Belongings has) =>
        has.Battle == had.Battle
            ? has == had || (has.Parts == had.Parts + 1 && has.Money < had.Money)
            : has.Battle == had.Battle + 1
                && has.Parts == had.Parts
                && has.Money - had.Money is >= LeastReward and < 2 * LeastReward;

    private static async Task<Belongings> LookAsync(GameProcess game)
    {
        await DoAsync(game, ["wait MainMenu 9", "run 1"]);
        double money = double.Parse(await AskAsync(game, "print balance"), CultureInfo.InvariantCulture);
        int parts = 0;
        for (int place = 0; place < Places + Slots; place++)
        {
            string item = await AskAsync(game, place < Places ? $"print cell {place}" : $"print slot {place - Places}");
            if (item != "empty")
                parts += 1 << (int.Parse(item.Split(' ')[1], CultureInfo.InvariantCulture) - 1);
        }
        string screen = await AskAsync(game, "print screen");
        string battle = screen[(screen.IndexOf("FLOOR ", StringComparison.Ordinal) + 6)..].Split(' ')[0];
        return new Belongings(money, parts, int.Parse(battle, CultureInfo.InvariantCulture));
    }

    private static async Task DoAsync(GameProcess game, IEnumerable<string> steps)
    {
        foreach (string step in steps)
            await AskAsync(game, step);
    }

    private static async Task<string> AskAsync(GameProcess game, string step)
    {
        string answer = await game.AskAsync(step, 30);
        return answer.StartsWith("ok", StringComparison.Ordinal)
            ? answer[2..].Trim()
            : throw new InvalidOperationException($"{step}: {answer}");
    }

    private static void Copy(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
