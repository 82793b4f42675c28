/*
 * Plays the floors one after another from a new record and prints a row for each try. Before each
 * floor SpendMoney buys parts and has Tidy merge them and put on the best; then the floor is
 * played, and the news is closed back in the menu. The run fails if the hero gets stuck, the news
 * doesn't end or too many losses come in a row. Whether the growth is pleasant is for the reader
 * of the table to judge.
 */
using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Battle.Stats;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Modes.Floors.Run;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Plays on from a new record as a sensible player would, and prints how money, parts and difficulty grow.</summary>
public class EconomyCurve
{
    private const int Floors = 30;
    /// <summary>
    /// Three losses in a row are borne; the fourth fails the run.
    /// </summary>
    private const int MostLossesInARow = 3;

    /// <summary>Takes minutes; read it after changing prices, rewards, enemies or parts.</summary>
    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Thirty_floors_are_neither_a_wall_nor_a_walk(int seed)
    {
        // The table would drown in the game's log.
        using IDisposable silence = Log.Capture([]);
        using var game = new FloorsGame(seed);
        Console.WriteLine($"\nSeed {seed}");
        Console.WriteLine("floor  end   time  health  coins before > after  bought  worn         tokens  styles");
        int lossesInARow = 0;
        // Counts floors completed, not tries. A run that no longer gets on is ended by the check
        // for losses.
        while (game.HeroData.floorsCompleted < Floors)
        {
            // Taken before shopping, so the two balances in the row span both what was spent and
            // what the floor brought in.
            double before = game.BalanceOf(CurrencyType.GameSoft);
            int bought = SpendMoney(game);
            string worn = string.Join(' ', game.HeroData.EquipedItems.Select(part => part.level + 1));
            int floor = game.HeroData.floorsCompleted + 1;
            // The result is read from this count: if it has grown after the floor, the floor was
            // won.
            int wins = game.Player.ActWinLoseAmount.WinAmount;
            game.EnterNext();
            float health = 0;
            Assert.True(game.Play(EndAndWatch), $"stuck on floor {floor} at {game.Hero.Position}");
            bool isWon = game.Player.ActWinLoseAmount.WinAmount > wins;
            lossesInARow = isWon ? 0 : lossesInARow + 1;
            game.GoToMenu();
            CloseNews(game);

            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{floor, 5}  {(isWon ? "won " : "lost")} {game.SecondsPlayed, 4:0} s  {(isWon ? health : 0), 5:0%}  {before, 12:0} > {game.BalanceOf(CurrencyType.GameSoft), -8:0}  {bought, 4}   {worn, -9}  {DescribeStyles(game)}"
                )
            );
            // Checked after printing, so that the row of the floor that failed is still in the
            // table.
            Assert.True(lossesInARow <= MostLossesInARow, $"Floor {floor} is a wall.");

            // Asked by Play whether the floor is over, it also notes the hero's health. What
            // remains is the last share seen before the end: 30 of 120 gives 25%. If his entity is
            // gone the old value stays, which is why lost floors print 0 instead.
            bool EndAndWatch()
            {
                if (game.Run.GameplayState == GameplayState.Ended)
                    return true;
                if (game.World.TryUnpack(game.Hero.Entity, out int hero))
                    health = game.World.Pool<StatsCurr>().Get(hero).hp / game.World.Pool<StatsBase>().Get(hero).hp;
                return false;
            }
        }
    }

    /// <summary>Buys while there is money, merges what is alike, and wears the best.</summary>
    private static int SpendMoney(FloorsGame game)
    {
        GameEconomyService economy = game.Loop.Get<Container>().Resolve<GameEconomyService>();
        int before = economy.GetItemPuchaseCount(isMeta: true);
        int bought;
        do
        {
            // Counted before the tap. The loop goes on only if the tap raised the count, so a
            // purchase that fails for whatever reason ends it.
            bought = economy.GetItemPuchaseCount(isMeta: true);
            game.Game.Tap("Part");
            game.Game.Run(0.1f);
            CloseNews(game);
            Tidy(game);
        } while (economy.GetItemPuchaseCount(isMeta: true) > bought);
        // The last round bought nothing, so its count is the final one: from 12 to 15 makes 3.
        return bought - before;
    }

    private static void Tidy(FloorsGame game)
    {
        MergeLobbyManager hand = game.Game.Find<MergeLobbyManager>();
        // Merging comes first: the best is sent to the hero only when no merge is left. It ends
        // when neither does anything.
        while (MergeOnce(game, hand.Rule) || hand.Rule.TrySendEquipBest())
        {
            game.Game.Tap("Wear the best");
            game.Game.Run(0.1f);
            CloseNews(game);
        }
    }

    /// <summary>Into what the hero wears first, then on the board.</summary>
    private static bool MergeOnce(FloorsGame game, MergeRule rule)
    {
        var board = game.Loop.Get<Container>().Resolve<MergeGridProvider>();
        // Returns after one merge, because the cells have changed by then and the search must
        // start over.
        foreach (PlayerItemCell slot in board.GetCells())
        foreach (Cell cell in board.GetCurrentGrid()!.Cells)
            if (rule.TryMergeItems(cell, slot))
                return true;
        return board.CheckMerge(out List<Cell> pair) && rule.TryMergeItems(pair[0], pair[1]);
    }

    private static void CloseNews(FloorsGame game)
    {
        // The limit turns a window that keeps coming back into a failure instead of an endless
        // loop.
        for (int news = 0; UIEvents.IsAnyWindowOpen<Screens3D>(); news++)
        {
            Assert.True(news < 20, "The news doesn't end.");
            game.Game.TapAll("Great!");
            game.Game.Run(0.5f);
        }
    }

    private static string DescribeStyles(FloorsGame game)
    {
        var heroes = game.Loop.Get<Container>().Resolve<HeroesService>();
        if (!heroes.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return "";
        // Open styles, preceded by balance and price of the first closed one that has a price: 30
        // coins towards 50 print as 30/50.
        string open = string.Join(' ', hero.Data.complects.Where(heroes.IsStyleOpen));
        foreach (ItemComplectType style in hero.Data.complects)
            if (!heroes.IsStyleOpen(style) && heroes.TryGetStyleOpenCost(style, out CurrencyPack cost))
                return $"{game.BalanceOf(cost.type), 4}/{cost.amount, -4} {open}";
        return open;
    }
}
