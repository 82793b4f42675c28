using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>Plays from a new record through all floors, then each of them again with what was worn there, and prints how it went.</summary>
public class FightTable
{
    private const int Floors = 40;
    private const int MostLossesInARow = 3;
    private const int SideFights = 3;

    /// <summary>On the screen, more or less.</summary>
    private const float InSight = 60;

    private const float SecondsOfTaps = 15;

    /// <summary>It takes as long as six floors.</summary>
    private const int EveningsAnArena = 4;

    /// <summary>Before a fight of any kind.</summary>
    private const float SecondsInMenu = 30;

    private static readonly string[] s_modes = ["floors", "arena", "duels", "taps"];

    private readonly record struct Fight(bool IsWon, float Seconds, int MostInSight, float MeanInSight, float Taken);

    /// <summary>Takes minutes; read it after changing prices, rewards, enemies, floors or parts.</summary>
    [Fact(Explicit = true)]
    public void Forty_floors_are_neither_a_wall_nor_a_walk()
    {
        // The table would drown in the game's log.
        using IDisposable silence = Log.Capture([]);
        var worn = new SortedDictionary<int, (PartType, int)[]>();
        Console.WriteLine("floor  end  seconds  in sight: most, mean  taken  bought  worn  damage health  coins  styles");
        using (var game = new FloorsGame())
        {
            int losses = 0;
            while (game.HeroData.floorsCompleted < Floors)
            {
                int bought = new Shopper(game).Spend();
                int floor = game.HeroData.floorsCompleted + 1;
                worn[floor] = [.. game.HeroData.EquipedItems.Select(part => (part.type, part.level))];
                string means = Describe(game, worn[floor]);
                game.EnterNext();
                Fight fight = Watch(game, Skill.Dodging, floor);
                game.GoToMenu();
                Print($"{floor, 5}  {(fight.IsWon ? "won " : "lost")} {Describe(fight)}  {bought, 2}  {means}");
                losses = fight.IsWon ? 0 : losses + 1;
                Assert.True(losses <= MostLossesInARow, $"Floor {floor} is a wall.");
            }
        }

        Console.WriteLine("floor  won by the blind, by the dodging; seconds, in sight, taken");
        foreach ((int floor, (PartType, int)[] parts) in worn)
            Print($"{floor, 5}  {Repeat(floor, parts, Skill.Blind)}  {Repeat(floor, parts, Skill.Dodging)}");
    }

    /// <summary>
    /// Two players who do whatever is open: between two floors they tap and fight a duel, or play in the arena.
    /// Who dodges has to come through; the blind one may be stopped.
    /// </summary>
    [Theory(Explicit = true)]
    [InlineData(Skill.Dodging)]
    [InlineData(Skill.Blind)]
    public void A_life_of_all_modes_leads_through_forty_floors(Skill skill)
    {
        using IDisposable silence = Log.Capture([]);
        using var game = new FloorsGame();
        var outings = new Outings(game, skill);
        // By floor: what each way to spend time brought.
        var pays = new List<(int Floor, string Mode, Outings.Pay Pay)>();
        int tries = 0;
        Console.WriteLine(
            $"{skill}\nfloor  tries  end  seconds  in sight: most, mean  taken  coins: here, elsewhere  worn  damage health  coins  styles"
        );
        for (int evening = 0; game.HeroData.floorsCompleted < Floors && tries < MostTries(skill); evening++)
        {
            outings.ImproveTaps();
            new Shopper(game).Spend();
            int floor = game.HeroData.floorsCompleted + 1;
            string means = Describe(game, [.. game.HeroData.EquipedItems.Select(part => (part.type, part.level))]);
            double before = game.BalanceOf(CurrencyType.GameSoft);
            game.EnterNext();
            Fight fight = Watch(game, skill, floor);
            game.GoToMenu();
            Note("floors", outings.PayFor(game.BalanceOf(CurrencyType.GameSoft) - before, fight.Seconds));
            double earned = game.BalanceOf(CurrencyType.GameSoft) - before;
            Note("taps", outings.Tap(SecondsOfTaps));
            if (evening % EveningsAnArena == 0)
                Note("arena", outings.Arena());
            else
                Note("duels", outings.Duel());
            double elsewhere = game.BalanceOf(CurrencyType.GameSoft) - before - earned;
            Print(
                $"{floor, 5}  {++tries, 2}  {(fight.IsWon ? "won " : "lost")} {Describe(fight)}  {earned, 7:0} {elsewhere, 7:0}  {means}"
            );
            if (fight.IsWon)
                tries = 0;

            void Note(string mode, Outings.Pay? pay)
            {
                if (pay is { } found)
                    pays.Add((floor, mode, found));
            }
        }
        PrintPay(pays);
        if (skill == Skill.Dodging)
            Assert.Equal(Floors, game.HeroData.floorsCompleted);
    }

    /// <summary>The blind one may be stopped, but not before he has tried in earnest.</summary>
    private static int MostTries(Skill skill) => skill == Skill.Dodging ? MostLossesInARow : 10;

    /// <summary>What an hour brings, the way there and back included.</summary>
    private static void PrintPay(List<(int Floor, string Mode, Outings.Pay Pay)> pays)
    {
        Console.WriteLine("floors    an hour: " + string.Join("   ", s_modes.Select(mode => $"{mode, 10} coins parts")));
        foreach (var some in pays.GroupBy(pay => (pay.Floor - 1) / 5))
        {
            string hours = string.Join("   ", s_modes.Select(mode => Hour([.. some.Where(pay => pay.Mode == mode)], mode)));
            Print($"{some.Key * 5 + 1, 2} to {some.Key * 5 + 5, 2}           {hours}");
        }

        static string Hour((int, string, Outings.Pay Pay)[] found, string mode)
        {
            float hours = found.Sum(one => one.Pay.Seconds + (mode == "taps" ? 0 : SecondsInMenu)) / 3600;
            return hours > 0
                ? string.Create(
                    CultureInfo.InvariantCulture,
                    $"{found.Sum(one => one.Pay.Coins) / hours, 16:0} {found.Sum(one => one.Pay.Parts) / hours, 5:0}"
                )
                : $"{"-", 22}";
        }
    }

    /// <summary>All heroes in the same gear: none may stand out in time or in damage taken.</summary>
    [Fact(Explicit = true)]
    public void Ten_heroes_are_equally_strong()
    {
        using IDisposable silence = Log.Capture([]);
        int[] floors = [5, 12, 20];
        Dictionary<int, (PartType, int)[]> worn = [];
        using (var game = new FloorsGame())
            while (worn.Count < floors.Length)
            {
                new Shopper(game).Spend();
                int floor = game.HeroData.floorsCompleted + 1;
                if (floors.Contains(floor))
                    worn[floor] = [.. game.HeroData.EquipedItems.Select(part => (part.type, part.level))];
                game.EnterNext();
                game.Play();
                game.GoToMenu();
            }
        Console.WriteLine(
            $"hero       {string.Join("   ", floors.Select(floor => $"floor {floor}: won, seconds, in sight, taken"))}"
        );
        foreach (HeroesType hero in Enum.GetValues<HeroesType>().Where(hero => hero != HeroesType.None))
            Print($"{hero, -10} {string.Join("   ", floors.Select(floor => Repeat(floor, worn[floor], Skill.Dodging, hero)))}");
    }

    private static string Repeat(int floor, (PartType, int)[] worn, Skill skill, HeroesType hero = HeroesType.Morty)
    {
        var fights = new Fight[SideFights];
        for (int i = 0; i < fights.Length; i++)
        {
            using var game = new FloorsGame(seed: i + 11);
            game.Player.WinStreak.level = Math.Min(floor - 1, 3);
            game.Player.Heroes.TryUnlockHero(hero, defaultHero: false);
            game.Player.Heroes.OnNewHeroView();
            game.Player.Heroes.ActivateHero(hero);
            game.Enter(floor, worn);
            Assert.Equal(hero, game.Player.Heroes.ActiveHero);
            fights[i] = Watch(game, skill, floor);
        }
        var mean = new Fight(
            false,
            fights.Average(fight => fight.Seconds),
            fights.Max(fight => fight.MostInSight),
            fights.Average(fight => fight.MeanInSight),
            fights.Average(fight => fight.Taken)
        );
        return $"{fights.Count(fight => fight.IsWon)}/{fights.Length} {Describe(mean)}";
    }

    private static Fight Watch(FloorsGame game, Skill skill, int floor)
    {
        int wins = game.Player.ActWinLoseAmount.WinAmount;
        Filter enemies = game.World.Filter<UnitMarker>().With<TRS>().Without<DestroyTag>().Build();
        Pool<TRS> places = game.World.Pool<TRS>();
        (int most, int sum, int frames) = (0, 0, 0);
        (float taken, float before) = (0, 0);
        Assert.True(game.Play(EndAndWatch, skill: skill), $"stuck on floor {floor} at {game.Hero.Position}");
        bool isWon = game.Player.ActWinLoseAmount.WinAmount > wins;
        return new Fight(isWon, game.SecondsPlayed, most, (float)sum / Math.Max(frames, 1), taken);

        bool EndAndWatch()
        {
            if (game.Run.GameplayState == GameplayState.Ended)
                return true;
            int seen = 0;
            foreach (int enemy in enemies)
                if (System.Numerics.Vector3.Distance(places.Get(enemy).pos, game.Hero.Position) < InSight)
                    seen++;
            (most, sum, frames) = (Math.Max(most, seen), sum + seen, frames + (seen > 0 ? 1 : 0));
            if (game.World.TryUnpack(game.Hero.Entity, out int hero) && game.World.Pool<StatsCurr>().Has(hero))
            {
                float health = game.World.Pool<StatsCurr>().Get(hero).hp / game.World.Pool<StatsBase>().Get(hero).hp;
                taken += MathF.Max(before - health, 0);
                before = health;
            }
            return false;
        }
    }

    private static void Print(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    private static string Describe(Fight fight) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{fight.Seconds, 4:0} s  {fight.MostInSight, 3} {fight.MeanInSight, 4:0.0}  {fight.Taken, 4:0%}"
        );

    /// <summary>What the player brings to the floor.</summary>
    private static string Describe(FloorsGame game, (PartType, int)[] worn)
    {
        var parts = game.Loop.Get<Container>().Resolve<IBodyPartsDB>();
        (int damage, int health) = (0, 0);
        foreach ((PartType part, int level) in worn)
            if (parts.TryGetItem(part, level, out ItemData item))
                (damage, health) = (damage + item.AdditionalDamageValue, health + item.AdditionalHealthValue);
        string levels = string.Join(' ', worn.Select(part => part.Item2 + 1));
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{levels, -8} {damage, 7} {health, 6}  {game.BalanceOf(CurrencyType.GameSoft), 7:0}  {DescribeStyles(game)}"
        );
    }

    private static string DescribeStyles(FloorsGame game)
    {
        var heroes = game.Loop.Get<Container>().Resolve<HeroesService>();
        if (!heroes.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return "";
        string open = $"{hero.Data.complects.Count(heroes.IsStyleOpen)} open";
        foreach (ItemComplectType style in hero.Data.complects)
            if (!heroes.IsStyleOpen(style) && heroes.TryGetStyleOpenCost(style, out CurrencyPack cost))
                return $"{open}, {game.BalanceOf(cost.type)}/{cost.amount}";
        return open;
    }
}
