/*
 * Lets a bot play one floor and sums up the fight in a few numbers that can be compared. Repeat
 * prepares a new game with a hero, parts and a streak, enters the floor and hands over to Watch.
 * Watch gives Play a condition for the end that also takes the measurements each time it is asked,
 * and ToString turns the result into a row of a table.
 */
using System.Globalization;
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>How a bot fared on a floor.</summary>
/// <param name="Taken">Damage, of full health.</param>
internal readonly record struct FloorFight(bool IsWon, float Seconds, int MostInSight, float MeanInSight, float Taken)
{
    /// <summary>On the screen, more or less.</summary>
    private const float InSight = 60;

    /// <summary>From the start of the floor to its end.</summary>
    public static FloorFight Watch(FloorsGame game, Skill skill, int floor)
    {
        // A victory is known by the count of wins rising, so the count is needed from before the
        // fight.
        int wins = game.Player.ActWinLoseAmount.WinAmount;
        Filter enemies = game.World.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
        Pool<TRS> places = game.World.Pool<TRS>();
        (int most, int sum, int frames) = (0, 0, 0);
        (float taken, float before) = (0, 0);
        Assert.True(game.Play(EndAndWatch, skill: skill), $"stuck on floor {floor} at {game.Hero.Position}");
        bool isWon = game.Player.ActWinLoseAmount.WinAmount > wins;
        // The mean covers the frames with an enemy in sight: 3, 0 and 5 seen give 8 / 2 = 4. Max
        // prevents a division by zero when none was ever seen.
        return new FloorFight(isWon, game.SecondsPlayed, most, (float)sum / Math.Max(frames, 1), taken);

        bool EndAndWatch()
        {
            if (game.Run.GameplayState == GameplayState.Ended)
                return true;
            int seen = 0;
            foreach (int enemy in enemies)
                if (Vector3.Distance(places.Get(enemy).pos, game.Hero.Position) < InSight)
                    seen++;
            (most, sum, frames) = (Math.Max(most, seen), sum + seen, frames + (seen > 0 ? 1 : 0));
            if (game.World.TryUnpack(game.Hero.Entity, out int hero) && game.World.Pool<StatsCurr>().Has(hero))
            {
                // Only falls in health are added and healing is not taken off: 100%, 70%, 90%, 60%
                // gives 30% + 30% = 60%, and the sum can pass 100%. As before starts at 0, the
                // first reading adds nothing.
                float health = game.World.Pool<StatsCurr>().Get(hero).hp / game.World.Pool<StatsBase>().Get(hero).hp;
                taken += MathF.Max(before - health, 0);
                before = health;
            }
            return false;
        }
    }

    /// <summary>In a new game, with the given parts.</summary>
    public static FloorFight Repeat(int floor, (PartType, int)[] worn, Skill skill, int seed, HeroesType hero = HeroesType.Morty)
    {
        using var game = new FloorsGame(seed);
        // The streak fits a player who has won every floor so far, up to 3: floor 1 gives 0, floor
        // 3 gives 2 and floor 9 gives 3.
        game.Player.WinStreak.level = Math.Min(floor - 1, 3);
        game.Player.Heroes.TryUnlockHero(hero, defaultHero: false);
        game.Player.Heroes.OnNewHeroView();
        game.Player.Heroes.ActivateHero(hero);
        game.Enter(floor, worn);
        Assert.Equal(hero, game.Player.Heroes.ActiveHero);
        return Watch(game, skill, floor);
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{(IsWon ? "won " : "lost")} {Seconds, 4:0} s  {MostInSight, 3} {MeanInSight, 4:0.0}  {Taken, 4:0%}"
        );
}
