using System.Collections.Concurrent;
using System.Globalization;
using Engine.Diagnostics;

namespace Game.Tests.Modes;

/// <summary>Plays several lives side by side and prints in one table whether the numbers of the game are good.</summary>
public class FightTable
{
    private const int Floors = 40;

    /// <summary>From the fortieth on they come again.</summary>
    private const int WithRepeats = 60;

    /// <summary>
    /// Takes minutes; read it after changing prices, rewards, enemies, floors or parts. SEED names one seed or several,
    /// BETWEEN what is played between floors.
    /// </summary>
    [Fact(Explicit = true)]
    public void Forty_floors_are_neither_a_wall_nor_a_walk()
    {
        int[] seeds = [.. Ask("SEED", "1,2,3").Select(seed => int.Parse(seed, CultureInfo.InvariantCulture))];
        string[] between = Ask("BETWEEN", "arena,duels,taps");
        Assert.All(between, mode => Assert.Contains(mode, Career.Modes.Skip(1)));
        Career[] busy = between.Length > 0 ? [.. seeds.Select(one => new Career(one, Skill.Dodging, between))] : [];
        Career[] plain = [.. seeds.Select(one => new Career(one, Skill.Dodging, []))];
        Career[] blind = [.. seeds.Select(one => new Career(one, Skill.Blind, []))];
        Exception?[] troubles = PlayAll([.. busy, .. plain, .. blind]);
        Console.WriteLine($"\nSeeds {string.Join(", ", seeds)}; between floors: {string.Join(", ", between)}");
        new FightSummary(busy, plain, blind).Print();
        Assert.All(troubles, Assert.Null);
    }

    private static string[] Ask(string name, string otherwise) =>
        (Environment.GetEnvironmentVariable(name) ?? otherwise).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Each game has its own thread, and nothing in common with the others. Half of the machine is left to who works on it.</summary>
    /// <returns>What ended a career that should have gone on.</returns>
    private static Exception?[] PlayAll(Career[] careers)
    {
        var troubles = new Exception?[careers.Length];
        Parallel.ForEach(
            // One by one, since the first ones take the longest.
            Partitioner.Create(Enumerable.Range(0, careers.Length), EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount / 2, 1) },
            i =>
            {
                // The table would drown in the game's log.
                using IDisposable silence = Log.Capture([]);
                Career career = careers[i];
                troubles[i] = Record.Exception(() =>
                {
                    career.Play(until: career.GoesOut ? Floors : WithRepeats);
                    if (career.Skill == Skill.Dodging)
                        career.LendToTheBlind(until: Floors);
                });
                Console.WriteLine(career);
            }
        );
        return troubles;
    }
}
