using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Menu.Pass;
using Game.Merge;
using Game.Merge.Taps;
using Game.Profile.Remote;
using Toolkit.Utils;

namespace Game.Tests.Modes;

/// <summary>Plays all floors as somebody who puts a quarter of his coins into better taps, and weighs a minute of tapping against a minute of floors.</summary>
public class TappingTable
{
    private const int FirstWin = 11;
    private const int TapsASecond = 5;

    /// <summary>Between two floors.</summary>
    private const float SecondsInMenu = 30;

    /// <summary>A single floor may be short or long.</summary>
    private const int FloorsWeighed = 4;

    /// <summary>Takes minutes; read it after changing prices, rewards or what taps bring.</summary>
    [Fact(Explicit = true)]
    public void Floors_pay_better_than_tapping()
    {
        using IDisposable silence = Log.Capture([]);
        using var game = new FloorsGame();
        var economy = game.Loop.Get<Container>().Resolve<GameEconomyService>();
        var currencies = game.Loop.Get<Container>().Resolve<CurrenciesService>();
        var floors = new List<(double Coins, float Seconds)>();
        double purse = 0;
        bool isSmall = true;
        Console.WriteLine("wins  level  a tap   floors a minute  taps a minute  share  with both bonuses");
        while (true)
        {
            int wins = game.Player.ActWinLoseAmount.WinAmount;
            // Some of its prizes make taps better for nothing.
            if (game.Loop.Get<Container>().Resolve<TappingDoors>().IsPassOpen)
                game.Loop.Get<Container>().Resolve<DataProvider<BattlePassService>>().Value!.ClaimAllItems();
            while (wins >= FirstWin && purse >= economy.GetUpgradeClickIncCost().amount)
            {
                purse -= economy.GetUpgradeClickIncCost().amount;
                Assert.True(economy.TryBuyIncUpgrade(isFree: false));
            }
            if (wins >= FirstWin && floors.Count >= FloorsWeighed)
                isSmall &= Weigh(wins, economy, floors);
            if (game.HeroData.floorsCompleted >= 40)
                break;

            // What is put by isn't there for parts.
            currencies.Withdraw(CurrencyType.GameSoft, purse);
            new Shopper(game).Spend();
            currencies.Transfer(CurrencyType.GameSoft, purse);
            double before = game.BalanceOf(CurrencyType.GameSoft);
            game.EnterNext();
            Assert.True(game.Play(), "The floor has no end.");
            float seconds = game.SecondsPlayed;
            game.GoToMenu();
            double earned = game.BalanceOf(CurrencyType.GameSoft) - before;
            floors.Add((earned, seconds + SecondsInMenu));
            // Tapping isn't there yet before, and nobody saves for what he doesn't know.
            if (game.Player.ActWinLoseAmount.WinAmount >= FirstWin)
                purse += earned / 4;
        }
        Assert.True(isSmall, "Tapping pays too much.");
    }

    /// <returns>Whether tapping is worth little enough.</returns>
    private static bool Weigh(int wins, GameEconomyService economy, List<(double Coins, float Seconds)> floors)
    {
        (double Coins, float Seconds)[] last = [.. floors.TakeLast(FloorsWeighed)];
        double fighting = last.Sum(floor => floor.Coins) / last.Sum(floor => floor.Seconds) * 60;
        double income = economy.GetClickIncValue().amount;
        ClickerConfig config = SurvRemoteData.Configs.clicker;
        double taps = 60 * TapsASecond;
        double flurry = config.rewardAutoClicks.clicksPerSecond * config.rewardAutoClicks.duration;
        // Both at once: the flurry lies wholly within the time of double coins.
        double more = flurry + (config.rewardTapMult.mult - 1) * (TapsASecond * config.rewardTapMult.duration + flurry);
        double share = taps * income / fighting;
        double withBonuses = (taps + more) * income / fighting;
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{wins, 4}  {economy.GetCurrUpgradeClickIncLvlIndex(), 5}  {income, 5}  {fighting, 15:0}  {taps * income, 13:0}  {share, 5:0%}  {withBonuses, 5:0%}"
            )
        );
        // One minute with both bonuses, once a floor, may be worth more than a minute there. Further minutes, without them, never come near.
        return share <= 0.6 && withBonuses <= 1.5;
    }
}
