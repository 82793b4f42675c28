/*
 * Tests how tapping the monster earns coins, what its upgrades and bonuses do, and what of that
 * survives a restart or a kill. Most tests first call ReenterWith, because the number of victories
 * decides whether taps pay and which buttons are there. Taps go through the click area of the
 * monster, and results are read back from the player's record and the clicker service. Restart and
 * Kill differ in what is kept: the tests of Kill look at which changes had been saved by then.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Taps;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Utils;

namespace Game.Tests.Menu;

public sealed class TappingTests : IDisposable
{
    private readonly MenuGame _game = new();

    /// <summary>
    /// Resolved at every use and not held in a field, so that after a restart the tests speak to
    /// the service of the running game.
    /// </summary>
    private MergeClickerService Clicker => _game.Loop.Get<Container>().Resolve<DataProvider<MergeClickerService>>().Value!;
    private double Income => Clicker.GetStateSnapshot().incByTapPack.amount;
    private double Balance => _game.Player.currenciesData.currencies[CurrencyType.GameSoft];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(10, 0, false, false)]
    [InlineData(11, 1, false, false)]
    [InlineData(12, 1, true, false)]
    [InlineData(13, 1, true, false)]
    [InlineData(14, 1, true, true)]
    public void The_hero_pays_for_taps_after_some_victories_then_come_bonuses_and_the_pass(
        int wins,
        int taps,
        bool hasBonuses,
        bool hasPass
    )
    {
        // Set before the scene is entered again, like the victories, so the menu comes up with
        // both.
        _game.Player.currenciesData.currencies[CurrencyType.GameKills] = 1000;
        ReenterWith(wins);
        double before = Balance;
        int pokes = 0;
        Clicker.OnPoke += () => pokes++;
        Tap();
        // A tap either pays or pokes. At 10 victories this expects the old balance and one poke,
        // at 11 one Income more and no poke.
        Assert.Equal((before + taps * Income, 1 - taps), (Balance, pokes));
        Assert.Equal((hasBonuses, hasPass), (IsThere("Flurry"), IsThere("Battle pass flag")));

        bool IsThere(string name) => _game.AllOnScreen.Any(thing => thing.Name == name && thing.ActiveInHierarchy);
    }

    [Fact]
    public void A_minute_of_sixty_taps_a_second_loses_none_and_is_saved_now_and_then()
    {
        ReenterWith(11);
        int saves = 0;
        // Lets the first second pass before saves are counted, so one made on entering does not
        // spoil the number.
        _game.Run(1);
        _game.Loop.Get<Container>().Resolve<Master>().OnUserDataSaved += () => saves++;
        // Automatic clicks would add coins of their own, and the sum below has to come from taps
        // alone.
        Clicker.AutoClicksModule.IsActive = false;
        double before = Balance;
        // 60 frames for 60 seconds with one tap in each make 3600 taps, and each must be paid in
        // full.
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            Tap();
            _game.Loop.RunFrame(1 / 60f);
        }
        Assert.Equal((before + 3600 * Income, 2), (Balance, saves));
        // Four more seconds bring the third save, although nobody taps any more.
        _game.Run(4);
        Assert.Equal(3, saves);
    }

    [Fact]
    public void Better_taps_that_were_paid_for_outlive_the_program()
    {
        ReenterWith(11);
        _game.Player.currenciesData.currencies[CurrencyType.GameSoft] = 10_000;
        Assert.True(Clicker.TryBuyIncUpgrade(isFree: false));
        // Read after the price was taken, so the kill may bring back neither the coins spent nor
        // the level before.
        double left = Balance;
        _game.Kill();
        Assert.Equal(1, _game.Player.gameEconomy.clickerData.incUpgradeLvl);
        // He is poked now and then.
        Assert.InRange(Balance, left, left + 10);
    }

    [Fact]
    public void Each_bonus_is_free_once_for_every_victory_also_after_a_restart()
    {
        ReenterWith(12);
        Clicker.UpgradesModule.IncreaseLevel(UpgradesModule.UpgradeType.AutoClicksDuration);
        _game.Tap("Flurry");
        Assert.True(Clicker.BonusesModule.TryGetActiveBonus(BonusesModule.BonusType.SpeedUpAutoClicks, out var flurry));
        // One level of the duration upgrade is already counted in these 22 seconds.
        Assert.Equal(22, flurry.timeLeft);
        double before = Balance;
        _game.Run(5);
        // Five seconds may bring 30 to 42 clicks, which is 6 to 8.4 a second; the range leaves
        // room for where the frames fall.
        Assert.InRange(Balance, before + 30 * Income, before + 42 * Income);

        _game.Restart();
        Assert.Equal(1, Clicker.UpgradesModule.GetLevel(UpgradesModule.UpgradeType.AutoClicksDuration));
        _game.Tap("Flurry");
        // The upgrade came through the restart and so did the mark that this victory's flurry is
        // used. A thirteenth victory frees it again.
        Assert.False(Clicker.BonusesModule.IsBonusActive(BonusesModule.BonusType.SpeedUpAutoClicks));
        ReenterWith(13);
        _game.Tap("Flurry");
        Assert.True(Clicker.BonusesModule.IsBonusActive(BonusesModule.BonusType.SpeedUpAutoClicks));
    }

    [Fact]
    public void A_flurry_whose_coins_are_lost_with_the_program_can_be_had_again()
    {
        ReenterWith(12);
        // Saved before the flurry, so the kill falls back to a record without its coins and
        // without the mark of its use. The two have to go together, or the player would lose the
        // bonus for nothing.
        _game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
        double before = Balance;
        _game.Tap("Flurry");
        _game.Run(5);
        Assert.False(Clicker.IsBonusFree(BonusesModule.BonusType.SpeedUpAutoClicks));
        _game.Kill();
        // He is poked now and then.
        Assert.InRange(Balance, before, before + 10);
        Assert.True(Clicker.IsBonusFree(BonusesModule.BonusType.SpeedUpAutoClicks));
    }

    /// <summary>A prize of the battle pass makes it longer while its button is there to be seen.</summary>
    [Fact]
    public void A_bonus_says_how_long_it_would_run_now()
    {
        ReenterWith(12);
        Clicker.UpgradesModule.IncreaseLevel(UpgradesModule.UpgradeType.AutoClicksDuration);
        // The upgrade is raised while the button is already on the screen, so its text has to be
        // renewed by a frame.
        _game.Run(0.1f);
        Assert.Contains("22 s", _game.Texts);
    }

    /// <summary>
    /// A factor of 0.5 is treated as 1, so a click still pays the full Income; 3 pays three times
    /// that.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(3, 3)]
    public void A_bonus_multiplies_and_never_takes_away(float value, int times)
    {
        Clicker.BonusesModule.ActivateBonus(BonusesModule.BonusType.MultiplyIncome, new(value, 1));
        double before = Balance;
        Clicker.SimulateClick(default, MergeClickerService.ClickType.User);
        Assert.Equal(before + times * Income, Balance);
        // The bonus was given a length of 1, so a tick of 1 uses it up exactly and it must be over
        // at zero.
        Clicker.BonusesModule.Tick(1);
        Assert.False(Clicker.BonusesModule.IsBonusActive(BonusesModule.BonusType.MultiplyIncome));
    }

    private void ReenterWith(int wins)
    {
        // Has to be set before the menu is entered again, since that is when the tests expect the
        // count to take effect.
        _game.Player.ActWinLoseAmount.WinAmount = wins;
        _game.Reenter();
    }

    /// <summary>
    /// Looks the monster up anew, because entering the scene again may bring another one. The press
    /// goes straight to its click area, without a search for what lies under the pointer.
    /// </summary>
    private void Tap() =>
        _game
            .AllOnScreen.First(thing => thing is { Name: "Monster", ActiveInHierarchy: true })
            .Require<UIClickArea>()
            .PointerDown(new PointerEvent(new Vector2(300), default));
}
