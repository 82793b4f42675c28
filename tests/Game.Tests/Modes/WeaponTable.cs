/*
 * Measures the damage a second of each weapon on three floors and prints it as shares of the goal
 * that ShootingRange gives. The test takes one reading a floor from MeasureBoth, which averages
 * two runs of Measure, one for each skill. Measure keeps refilling the health of the enemies, so
 * what is missing at each refill is the damage dealt.
 */
using System.Globalization;
using Engine.Diagnostics;
using Engine.Worlds;
using Gallery;
using Game.Battle.Lifecycle;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero.Catalogue;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>What each weapon makes of its label when nobody stands still: the hero dodges, and those he fights never fall.</summary>
public class WeaponTable
{
    /// <summary>
    /// Everyone is refilled to this, and losses are counted from it. It must stay far above what
    /// one frame can take, or enemies would die and spoil the reading.
    /// </summary>
    private const float Health = 1e6f;
    private const float WarmUp = 2;
    private const float Seconds = 24;

    /// <summary>A pack of biters; the toad, who leaps; the crab, who runs.</summary>
    private static readonly int[] s_floors = [6, 5, 10];

    /// <summary>Takes minutes; read it after changing a weapon. No part should stay under a third of the best both times.</summary>
    [Fact(Explicit = true)]
    public void Every_weapon_is_worth_wearing_to_somebody()
    {
        using IDisposable silence = Log.Capture([]);
        // The readings keep the order of s_floors: 0 is the crowd, 1 and 2 are the two that AtBoss
        // averages.
        Dictionary<PartType, float>[] made = [.. s_floors.Select(MeasureBoth)];
        float bestOfCrowd = made[0].Values.Max();
        float bestOfBoss = made[0].Keys.Max(part => AtBoss(part));
        Console.WriteLine("part                      crowd    toad    crab   of the best: crowd, boss");
        foreach (PartType part in made[0].Keys.OrderBy(Worth))
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{part, -24} {made[0][part], 6:0%} {made[1][part], 7:0%} {made[2][part], 7:0%}   {made[0][part] / bestOfCrowd, 6:0%} {AtBoss(part) / bestOfBoss, 6:0%}"
                )
            );
        Assert.All(made[0].Keys, part => Assert.True(Worth(part) >= 1 / 3f, $"{part} is worth wearing to nobody."));

        // The better of the two places counts: a weapon at 20% of the best in the crowd and 50% at
        // the boss is worth 0.5 and passes.
        float Worth(PartType part) => MathF.Max(made[0][part] / bestOfCrowd, AtBoss(part) / bestOfBoss);
        float AtBoss(PartType part) => (made[1][part] + made[2][part]) / 2;
    }

    /// <summary>By part: damage a second, in shares of what its label promises. People play between the two.</summary>
    private static Dictionary<PartType, float> MeasureBoth(int floor)
    {
        Dictionary<PartType, float> blind = Measure(floor, Skill.Blind);
        // Shares of 0.9 and 0.5 make 0.7. Both runs must measure the same parts, as the lookup
        // throws on a missing key.
        return Measure(floor, Skill.Dodging).ToDictionary(made => made.Key, made => (made.Value + blind[made.Key]) / 2);
    }

    private static Dictionary<PartType, float> Measure(int floor, Skill skill)
    {
        using var game = new FloorsGame(seed: 5, hasModels: true);
        game.Enter(floor, []);
        BodyItemsData parts = PartsContent.Of(game.Loop);
        Pool<StatsCurr> stats = game.World.Pool<StatsCurr>();
        Pool<StatsBase> full = game.World.Pool<StatsBase>();
        Filter enemies = game.World.Filter<UnitMarker>().With<StatsCurr>().Without<DestroyTag>().Build();
        float lost = 0;
        Assert.True(game.Play(() => enemies.Count > 0));
        Play(3);
        Dictionary<PartType, float> made = [];
        foreach (PartType part in ShootingRange.Weapons(parts))
        {
            game.Hero.SetBodyPart(part, 0);
            Play(WarmUp);
            // Drops what the warm-up has added, so only the measured seconds count.
            lost = 0;
            Play(Seconds);
            // A loss of 4800 in 24 seconds is 200 a second; against a goal of 250 that makes 0.8.
            made[part] = lost / Seconds / ShootingRange.Goal(part, 0, parts);
            game.Hero.SwitchDefault(part);
            Play(WarmUp);
        }
        return made;

        void Play(float seconds) => game.Play(Restore, seconds, skill);

        // Passed to game.Play as its condition for the work it does on the way; it returns false
        // each time, so it never ends a stretch early.
        bool Restore()
        {
            foreach (int enemy in enemies)
            {
                ref StatsCurr health = ref stats.Get(enemy);
                // An enemy whose full health is still below Health has not been refilled yet. Its
                // gap is no damage, so it is filled up uncounted.
                if (full.Get(enemy).hp >= Health)
                    lost += MathF.Max(Health - health.hp, 0);
                full.Get(enemy).hp = health.hp = Health;
            }
            if (game.World.TryUnpack(game.Hero.Entity, out int hero))
                stats.Get(hero).hp = Health;
            return false;
        }
    }
}
