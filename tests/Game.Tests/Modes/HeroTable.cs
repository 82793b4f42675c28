/*
 * Prints a table that compares the heroes on a few floors, for a person to read, as nothing is
 * asserted. One career is played first to find out what gear is worn on each floor; then each hero
 * repeats the same fights in that gear, with the same seeds.
 */
using System.Globalization;
using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>All heroes in the same gear: none may stand out in time or in damage taken.</summary>
public class HeroTable
{
    private const int Fights = 3;

    /// <summary>
    /// Keep these ascending: the career is played until the last one, and gear is looked up for
    /// each of them.
    /// </summary>
    private static readonly int[] s_floors = [5, 12, 20];

    /// <summary>Takes minutes; read it after changing a hero.</summary>
    [Fact(Explicit = true)]
    public void Ten_heroes_are_equally_strong()
    {
        using IDisposable silence = Log.Capture([]);
        var career = new Career(seed: 1, Skill.Dodging, between: []);
        career.Play(until: s_floors[^1]);
        Console.WriteLine($"hero       {string.Join("   ", s_floors.Select(floor => $"floor {floor}: won, seconds, taken"))}");
        foreach (HeroesType hero in Enum.GetValues<HeroesType>().Where(hero => hero != HeroesType.None))
            Console.WriteLine($"{hero, -10} {string.Join("   ", s_floors.Select(floor => Describe(floor, hero)))}");

        string Describe(int floor, HeroesType hero)
        {
            FloorFight[] fights =
            [
                .. Enumerable
                    .Range(11, Fights)
                    .Select(seed => FloorFight.Repeat(floor, career.Worn[floor], Skill.Dodging, seed, hero)),
            ];
            // Averages include lost fights as well as won ones. Taken is a share, so 0.25 prints
            // as 25%.
            return string.Create(
                CultureInfo.InvariantCulture,
                $"{fights.Count(fight => fight.IsWon)}/{Fights} {fights.Average(fight => fight.Seconds), 4:0} s {fights.Average(fight => fight.Taken), 4:0%}"
            );
        }
    }
}
