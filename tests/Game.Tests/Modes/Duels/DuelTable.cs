/*
 * Fights many DuelTrials and prints tables on how strong the parts are, how long duels last and
 * what steering is worth. The tests are explicit, so they run only when asked for, and just the
 * one about weapons that kill their wearer asserts anything; the others are there to be read. The
 * constructor sorts the weapons by the place they are worn, and Draw picks one for each place from
 * a seed, so that a table can be repeated. Environment variables set the number of rounds and
 * narrow the parts.
 */
using System.Globalization;
using Engine.Diagnostics;
using Engine.Scenes;
using Gallery;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Modes.PvP;
using Game.Shell;

namespace Game.Tests.Modes.Duels;

/// <summary>Fights duels by the hundred and prints how they went. Read it after changing parts, the arena or how heroes move.</summary>
public class DuelTable
{
    /// <summary>
    /// Levels count from 0 here and from 1 in print, so these appear as 1, 4 and 8.
    /// </summary>
    private static readonly int[] s_levels = [0, 3, 7];

    /// <summary>Of a kind. Fewer are quicker, and say less.</summary>
    private static int Rounds => int.TryParse(Environment.GetEnvironmentVariable("DUELS"), out int asked) ? asked : 134;

    /// <summary>For whoever weighs just a few: their names, or a part of them, with commas between.</summary>
    private static string[] Asked => Environment.GetEnvironmentVariable("PARTS")?.Split(',') ?? [""];

    private readonly List<PartType> _weapons;

    /// <summary>By where they are worn.</summary>
    private readonly PartType[][] _places;

    public DuelTable()
    {
        GameLoop loop = LoopWithContent.Create();
        StylesContent.Of(loop);
        _weapons = [.. ShootingRange.Weapons(PartsContent.Of(loop))];
        // The index is the rank of a slot among those that have weapons, not the slot's own
        // number. Groups are never empty, so Draw finds a part in each.
        _places =
        [
            .. _weapons.GroupBy(part => part.ToSlotPosIndex()).OrderBy(group => group.Key).Select(group => group.ToArray()),
        ];
    }

    [Fact(Explicit = true)]
    public void No_weapon_kills_its_wearer()
    {
        // Kept rather than dropped, because the errors in it are checked after the last duel.
        var said = new List<LogLine>();
        using IDisposable silence = Log.Capture(said);
        Console.WriteLine("weapon                  fallen after, health left: worn by the player | by the opponent");
        int suicides = 0;
        foreach (PartType weapon in _weapons)
        {
            var line = $"{weapon, -24}";
            // Sides are numbered like DuelResult.Loser, 0 for the player and 1 for the opponent,
            // so the two can be compared directly. The other side stays bare.
            for (int side = 0; side < 2; side++)
            {
                (PartType, int)[][] worn =
                [
                    [],
                    [],
                ];
                worn[side] = [(weapon, 0)];
                DuelResult result = new DuelTrial(worn[0], worn[1]).Fight();
                string fallen =
                    result.Loser < 0 ? "nobody"
                    : result.Loser == side ? "ITSELF"
                    : "other ";
                suicides += result.Loser == side ? 1 : 0;
                line += string.Create(
                    CultureInfo.InvariantCulture,
                    $"  {fallen} {result.Seconds, 5:0.0} s {result.Left[side], 5:0%}"
                );
            }
            Console.WriteLine(line);
        }
        Console.WriteLine($"{_weapons.Count} weapons, {suicides} killed their wearer");
        Assert.Equal(0, suicides);
        // A weapon that fails on its way out would pass for a weak one.
        Assert.DoesNotContain(said, line => line.Level == LogLevel.Error);
    }

    [Fact(Explicit = true)]
    public void Equal_gear_gives_equal_chances()
    {
        using IDisposable silence = Log.Capture([]);
        foreach (int level in s_levels)
        {
            var times = new List<float>();
            // Indexed by Loser + 1: nobody, the player, the opponent. A fallen opponent is a win
            // for the player, which is why the row prints losses[2] for the player and losses[1]
            // for the opponent.
            int[] losses = [0, 0, 0];
            for (int seed = 1; seed <= Rounds; seed++)
            {
                (PartType, int)[] worn = Draw(seed, level);
                // Both wear the same, and each second duel swaps the starting places, so that a
                // better place doesn't pass for a better side.
                DuelResult result = new DuelTrial(worn, worn, seed: seed, swapsPlaces: seed % 2 == 0).Fight();
                losses[result.Loser + 1]++;
                times.Add(result.Seconds);
            }
            times.Sort();
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"level {level + 1}: player {losses[2]}, opponent {losses[1]}, nobody {losses[0]}; tenth {At(0.1f):0.0} s, median {At(0.5f):0.0} s, ninetieth {At(0.9f):0.0} s, between 10 and 30 s {times.Count(time => time is >= 10 and <= 30) / (float)times.Count:0%}"
                )
            );
            // Needs sorted times and at least one round. With 134 times the median is at index 66
            // and the ninetieth percentile at (int)(0.9 * 133) = 119.
            float At(float share) => times[(int)(share * (times.Count - 1))];
        }
    }

    /// <summary>Fully dressed on equal levels, one of them always with the same part.</summary>
    [Fact(Explicit = true)]
    public void No_part_decides_a_duel_alone()
    {
        using IDisposable silence = Log.Capture([]);
        Console.WriteLine("part                    won with it   median  shortest");
        var shares = new List<(PartType Part, float Share, float Median, float Shortest)>();
        // A part is weighed if its name contains one of the pieces asked for, with upper and lower
        // case told apart.
        foreach (PartType weapon in _weapons.Where(part => Asked.Any($"{part}".Contains)))
        {
            var times = new List<float>();
            int wins = 0;
            for (int seed = 1; seed <= Rounds; seed++)
            {
                (PartType, int)[] worn = Draw(seed, 3);
                // Replaces what was drawn for the same place, at the same level as the rest. The
                // index is always found, since the places are made of these very weapons.
                worn[Array.FindIndex(_places, parts => parts.Contains(weapon))] = (weapon, 3);
                // By turns, since one of the two sides is a little better off.
                int side = seed % 2;
                (PartType, int)[] other = Draw(seed + 5000, 3);
                DuelResult result = (
                    side == 0 ? new DuelTrial(worn, other, seed: seed) : new DuelTrial(other, worn, seed: seed)
                ).Fight();
                // Counts only if the other side fell. A duel without a loser has -1, which matches
                // neither side, so it lowers the share.
                wins += result.Loser == 1 - side ? 1 : 0;
                times.Add(result.Seconds);
            }
            times.Sort();
            // The times are sorted by now: the first is the shortest, and of 134 the one at index
            // 67 serves as the median.
            shares.Add((weapon, (float)wins / Rounds, times[times.Count / 2], times[0]));
        }
        foreach ((PartType part, float share, float median, float shortest) in shares.OrderByDescending(found => found.Share))
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"{part, -24}{share, 11:0%} {median, 6:0.0} s {shortest, 6:0.0} s")
            );
    }

    /// <summary>Both wear parts of their own on equal levels, as in the game.</summary>
    [Fact(Explicit = true)]
    public void Steering_decides()
    {
        using IDisposable silence = Log.Capture([]);
        AIGenerationSettings[] presets = PvPFakePlayerGenSettings.Read(GameContent.Of(LoopWithContent.Create())).settings;
        Console.WriteLine("won by the player       equal rival | " + string.Join(" | ", presets));
        foreach (Lead lead in Enum.GetValues<Lead>())
        {
            // A default preset has zeros throughout, so the rival gets neither other levels nor
            // another health.
            var line = $"{lead, -24}{Win(lead, default), 11:0%}";
            foreach (AIGenerationSettings preset in presets)
                line += $" | {Win(lead, preset):0%}";
            Console.WriteLine(line);
        }
    }

    /// <summary>
    /// The share of rounds in which the opponent fell. Duels that run out of time count as not won.
    /// </summary>
    private float Win(Lead lead, AIGenerationSettings preset)
    {
        int wins = 0;
        for (int seed = 1; seed <= Rounds; seed++)
        {
            (PartType, int)[] rival = Draw(seed + 5000, 3);
            // The whole difference goes to a single part, which changes with the seed: with four
            // places, seed 6 shifts the part at index 2.
            if (preset.partsLvlDiff != 0)
                rival[seed % rival.Length].Item2 += preset.partsLvlDiff;
            var duel = new DuelTrial(Draw(seed, 3), rival, lead, seed, opponentHealth: preset.hpMult);
            wins += duel.Fight().Loser == 1 ? 1 : 0;
        }
        return (float)wins / Rounds;
    }

    private (PartType, int)[] Draw(int seed, int level)
    {
        // The level has no say in the choice, so one seed gives the same parts on each level.
        // Callers add 5000 to the seed to dress the rival differently.
        var chance = new Chance((ulong)seed * 104729);
        return [.. _places.Select(parts => (parts[chance.Next(parts.Length)], level))];
    }
}
