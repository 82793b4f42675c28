/*
 * Prints a table for a person to judge, with one row for each hero and seed; the only thing it
 * asserts is that each run ends. The explicit test picks heroes and seeds by the environment
 * variables FLOORS and SEEDS, and Play takes each pair through a new game and formats its row. The
 * heading and the row format must keep the same columns.
 */
using System.Globalization;
using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>
/// Plays whole runs in the arena as heroes of three strengths, and prints how far they come, how long the last half of their
/// health lasts, and what it pays.
/// </summary>
public class ArenaTable
{
    /// <summary>
    /// An upper limit: SEEDS=3 plays three, but SEEDS=50 still plays ten.
    /// </summary>
    private const int Seeds = 10;
    private const float SecondsInMenu = 30;

    /// <summary>What a bot that bought for itself wore after so many floors.</summary>
    private static readonly (int Floors, (PartType, int)[] Worn)[] s_heroes =
    [
        (7, [(PartType.Head_Wazowski, 5), (PartType.Hands_Minigun, 2), (PartType.Legs_Jetpack, 1), (PartType.Back_Rocket, 3)]),
        (
            12,
            [
                (PartType.Head_Skull, 4),
                (PartType.Hands_KlevetsBoomerang, 3),
                (PartType.Legs_TailSkeleton, 2),
                (PartType.Back_Rocket, 4),
            ]
        ),
        (20, [(PartType.Hands_SMG, 3), (PartType.Hands_Handgun, 5), (PartType.Hands_Shotgun, 2), (PartType.Hands_Railgun, 1)]),
    ];

    /// <summary>Takes minutes; read it after changing waves, enemies, parts or rewards.</summary>
    [Fact(Explicit = true)]
    public void The_arena_is_neither_a_wall_nor_a_walk()
    {
        using IDisposable silence = Log.Capture([]);
        int seeds = int.Parse(Environment.GetEnvironmentVariable("SEEDS") ?? "10", CultureInfo.InvariantCulture);
        Console.WriteLine("floors  seed  end   wave  seconds  kills  last half  most alive  sparks  coins  parts an hour");
        string? only = Environment.GetEnvironmentVariable("FLOORS");
        foreach ((int floors, (PartType, int)[] worn) in s_heroes.Where(hero => only is null || only == $"{hero.Floors}"))
            for (int seed = 1; seed <= Math.Min(seeds, Seeds); seed++)
                Console.WriteLine(Play(floors, worn, seed));
    }

    private static string Play(int floors, (PartType, int)[] worn, int seed)
    {
        using var game = new ArenaGame(seed);
        game.Enter(floors, worn);
        int most = 0;
        (float lastWell, float lastAlive) = (0, 0);
        Assert.True(
            game.Play(() =>
            {
                most = Math.Max(most, game.Alive);
                // Both times move on while their condition holds, so a hero who recovers above
                // half starts the last half anew. Last above half at 80 and last alive at 92.5
                // gives 12.5 seconds.
                if (game.HealthLeft > 0)
                    lastAlive = game.SecondsPlayed;
                if (game.HealthLeft > 0.5f)
                    lastWell = game.SecondsPlayed;
                // Never stops the run; the condition only watches it.
                return false;
            }),
            "The run has no end."
        );
        int wave = game.Run.State.waveIndex + 1;
        int exp = game.Player.LvlData.LaunchedPhaseData.UserExp;
        game.Player.Owed.TryGetValue(CurrencyType.GameSoft, out double pay);
        bool isWon = game.Player.ActWinLoseAmount.WinAmount > 0;
        string end = isWon ? "won " : "lost";
        // Ten parts in a run of 330 seconds, with 30 in the menu, make 10 × 3600 / 360 = 100 an
        // hour.
        float parts = game.Run.ActData.PartsFor(wave, isWon) * 3600 / (game.SecondsPlayed + SecondsInMenu);
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{floors, 6}  {seed, 4}  {end}  {wave, 4}  {game.SecondsPlayed, 7:0}  {game.Kills, 5}  {lastAlive - lastWell, 9:0.0}  {most, 10}  {exp, 6}  {pay, 5:0}  {parts, 5:0}"
        );
    }
}
