/*
 * Plays the prize ladder of the battle pass through a running menu game: kills are put on the
 * currency service, prizes are claimed on the pass, and the effect is read from balances,
 * wardrobe, windows or on-screen texts. Each test has its own MenuGame, disposed afterwards, and
 * the service properties look things up in the current loop on every use. Restart and Reenter
 * stand between a claim and its check wherever the record has to last or the menu has to be built
 * anew. Two tests build a second pass by hand over the same saves, to have a ladder with steps of
 * their own. Tests of the window must open it before they call FindWindow.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Menu.Lessons;
using Game.Menu.Pass;
using Game.Merge;
using Game.Merge.Taps;
using Game.Profile.Saves;
using Game.Shell.Tutorials;
using Orix.Saves;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class BattlePassTests : IDisposable
{
    private readonly MenuGame _game = new();

    /// <summary>
    /// Looked up on every use and not stored, so that code after a Restart asks the loop that is
    /// current then.
    /// </summary>
    private Container Services => _game.Loop.Get<Container>();
    private BattlePassService Pass => Services.Resolve<DataProvider<BattlePassService>>().Value!;
    private CurrenciesService Money => Services.Resolve<CurrenciesService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_prize_is_had_once_however_often_the_game_begins()
    {
        // Without kills the first prize is refused. The 810 that follow reach three prizes: one is
        // claimed here, two are still available after the restart.
        Assert.False(Pass.ClaimItem(0));
        Money.Transfer(CurrencyType.GameKills, 810);
        // Coin prizes are measured in the cost of the next part, so the cost is read before any
        // claim and serves as the unit for all later sums.
        double price = Services.Resolve<GameEconomyService>().GetNextPartCost(isMeta: true).amount;
        double before = Money.GetBalance(CurrencyType.GameSoft);
        Assert.True(Pass.ClaimItem(0));
        Assert.False(Pass.ClaimItem(0));
        Assert.Equal(before + 2 * price, Money.GetBalance(CurrencyType.GameSoft));

        // The restart must neither pay the prize again nor forget the claim, hence the same
        // balance and the state Claimed.
        _game.Restart();
        Assert.Equal(before + 2 * price, Money.GetBalance(CurrencyType.GameSoft));
        Assert.Equal((BattlePassService.ItemState.Claimed, 2), (Pass.GetItemState(0), Pass.AvailableRewardItems));
        // The two remaining prizes bring three more part prices, 2 + 3 = 5, and one level of the
        // longer double-click upgrade. A second call finds nothing and returns false.
        Assert.True(Pass.ClaimAllItems());
        Assert.False(Pass.ClaimAllItems());
        UpgradesModule taps = Services.Resolve<DataProvider<MergeClickerService>>().Value!.UpgradesModule;
        Assert.Equal(1, taps.GetLevel(UpgradesModule.UpgradeType.X2ClicksIncDuration));
        Assert.Equal(before + 5 * price, Money.GetBalance(CurrencyType.GameSoft));
    }

    /// <summary>His record was damaged, that of the prizes wasn't.</summary>
    [Fact]
    public void Whoever_has_to_begin_anew_has_the_prizes_before_him()
    {
        Money.Transfer(CurrencyType.GameKills, 810);
        Assert.True(Pass.ClaimItem(0));
        // Only the kills go back to zero, while the claim stays on record. After the restart the
        // prize must read Locked and not Claimed, because the balance no longer reaches it.
        Money.Set(CurrencyType.GameKills, 0);
        _game.Restart();
        Assert.Equal(BattlePassService.ItemState.Locked, Pass.GetItemState(0));
    }

    /// <summary>His record of the prizes says nothing yet about how far he had come.</summary>
    [Fact]
    public void Whoever_took_his_prizes_long_ago_may_begin_anew_as_well()
    {
        // The text has the list of claims but no m_reached, so that field is left as the
        // deserializer leaves a missing one.
        var old = new FullJsonSerializer().Deserialize<BattlePassService.SaveData>("""{"m_claimedItems":[0]}""");
        // The fields are written into the record that the saves service hands out, as the pass
        // begins from there after the restart. No kills were earned, so prize 0 is out of reach
        // though it is listed as claimed.
        BattlePassService.SaveData claims = Services.Resolve<SavesServiceV2>().GetDataOrDefault<BattlePassService.SaveData>();
        (claims.m_claimedItems, claims.m_reached) = (old!.m_claimedItems, old.m_reached);
        _game.Restart();
        Assert.Equal(BattlePassService.ItemState.Locked, Pass.GetItemState(0));
    }

    [Fact]
    public void A_prize_is_had_once_also_when_it_has_become_dearer()
    {
        Money.Transfer(CurrencyType.GameKills, 210);
        Assert.True(Pass.ClaimItem(0));
        // The first step now asks for 250 instead of what 210 kills were enough for. With 50 more
        // the balance is 260, so a refusal can only come from the earlier claim.
        BattlePassItem dearer = new(250, [new(BattlePassRewardType.SoftCurrency) { value = 1 }]);
        // A second pass over the same saves sees the claim made through the first. It gets a
        // provider of its own, so the registered pass stays in place for the rest of the game.
        using var pass = new BattlePassService(
            Money,
            Services.Resolve<SavesService>(),
            Services.Resolve<SavesServiceV2>(),
            Services.Resolve<GameEconomyService>(),
            new DataProvider<BattlePassService>(),
            asset: new BattlePassRewardsAsset(CurrencyType.GameKills, [dearer], [])
        );
        pass.Initialize();
        Money.Transfer(CurrencyType.GameKills, 50);
        Assert.False(pass.ClaimItem(0));
    }

    [Fact]
    public void The_menu_may_be_left_with_the_window_open()
    {
        var log = new List<LogLine>();
        // Errors are gathered while the menu is torn down under an open window. The capture must
        // enclose the opening as well as the Reenter, and the list is checked after it has ended.
        using (Log.Capture(log))
        {
            int told = 0;
            Assert.True(Pass.OpenWindow(() => told++));
            _game.Run(1);
            _game.Reenter();
            // Leaving the menu is not closing the window: the callback handed to OpenWindow must
            // not be called.
            Assert.Equal(0, told);
        }
        Assert.DoesNotContain(log, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_skin_goes_into_the_wardrobe_and_one_that_is_there_is_paid_for()
    {
        var wardrobe = Services.Resolve<CustomizeService>();
        Money.Transfer(CurrencyType.GameKills, 12_000);
        // 12,000 kills reach prize 4 as well as prize 9. The first of them puts a skin into the
        // wardrobe.
        Assert.True(Pass.ClaimItem(4));
        Assert.True(wardrobe.IsUnlocked(BodySkinType.Venom));

        // The skin of prize 9 is unlocked beforehand, so claiming it has nothing to add and must
        // pay coins instead.
        wardrobe.SetUnlockState(BodySkinType.Frut, isUnlocked: true);
        double before = Money.GetBalance(CurrencyType.GameSoft);
        Assert.True(Pass.ClaimItem(9));
        Assert.True(Money.GetBalance(CurrencyType.GameSoft) > before);
    }

    [Fact]
    public void Who_has_all_prizes_is_on_the_way_to_none()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 14;
        Money.Transfer(CurrencyType.GameKills, 45_000);
        _game.Reenter();
        Assert.True(Pass.ClaimAllItems());
        // The menu is entered again after the last claim, so that the button is built with no
        // prize left and has to show a full bar rather than a share of some next step.
        _game.Reenter();
        UIOpenBattlePassButton flag = _game
            .AllOnScreen.Select(thing => thing.Get<UIOpenBattlePassButton>())
            .OfType<UIOpenBattlePassButton>()
            .First();
        Assert.True(flag.Object.ActiveInHierarchy);
        Assert.Equal(1, flag.ProgressSlider.Value);

        Pass.OpenWindow(null);
        _game.Run(1);
        Assert.Contains("All taken!", _game.Texts);
        Rect mark = FindWindow().Progress.Object.Require<Rect>();
        // The far corner of the progress mark is tested, not its centre, so a mark that is partly
        // cut off at the end of the ladder fails too.
        Assert.True(IsInSight(FindWindow(), mark, mark.Max));
    }

    [Theory]
    [InlineData(4, BodySkinType.Venom)]
    [InlineData(9, BodySkinType.Frut)]
    public void The_skin_that_was_taken_is_the_one_on_show(int prize, BodySkinType skin)
    {
        Money.Transfer(CurrencyType.GameKills, 12_000);
        Pass.OpenWindow(null);
        // This way of claiming also fills the display of collected prizes. The window has to be
        // open first, since the icon is read from it.
        Assert.True(Pass.ClaimItemWithFeedback(prize));
        Assert.True(Services.Resolve<CustomizeService>().TryGetItemData(skin, out IItemData? item));
        UIBattlePassRewardIco shown = FindWindow().Collected.Icons[(int)BattlePassRewardType.BodySkin];
        Assert.True(shown.Object.ActiveInHierarchy);
        // The very same surface object is asked for, so a picture of another skin can't pass.
        Assert.Same(item.Icon, shown.Icon.Surface);
    }

    [Fact]
    public void The_hand_points_out_of_the_window_only_when_nothing_waits_there()
    {
        Money.Transfer(CurrencyType.GameKills, 810);
        Pass.OpenWindow(null);
        // The tutorial is struck from the list of finished ones, so that it can be opened here.
        _game.Player.tutorialsData.doneTutorials.Remove(TutorialScreen.Menu_BattlePass);
        Assert.True(Services.Resolve<TutorialsService>().TryOpen(TutorialScreen.Menu_BattlePass, null, 0));
        Vector2? atPrizes = Hand();
        Assert.NotNull(atPrizes);

        Assert.True(Pass.ClaimItemWithFeedback(0));
        // While the collected prize is on display no hand is shown. Once it is dismissed the hand
        // returns to the same place, as two of the three prizes are still waiting.
        Assert.Null(Hand());
        _game.Tap("Great!");
        Assert.Equal(atPrizes, Hand());

        Assert.True(Pass.ClaimAllItems());
        Assert.Null(Hand());
        _game.Tap("Great!");
        Assert.NotNull(Hand());
        // With nothing left to claim the hand comes back at another place than that of the prizes.
        Assert.NotEqual(atPrizes, Hand());

        // Gives the window a second to settle before it reads where the hand starts. Null means
        // that no hand is shown.
        Vector2? Hand()
        {
            _game.Run(1);
            return HandTutorial.ShownIn(_game.Loop)?.From;
        }
    }

    /// <summary>Two steps that ask for the same are no gap to divide by.</summary>
    [Fact]
    public void The_way_to_the_next_prize_is_a_share()
    {
        BattlePassReward coins = new(BattlePassRewardType.SoftCurrency) { value = 1 };
        // The steps are 5, 10, 10 and 14. At 9 the share is (9 - 5) / (10 - 5) = 0.8; at 10 two
        // steps are reached at once, so three prizes are available; at 13 it is (13 - 10) / (14 -
        // 10) = 0.75.
        BattlePassItem[] ladder = [new(5, [coins]), new(10, [coins]), new(10, [coins]), new(14, [coins])];
        using var pass = new BattlePassService(
            Money,
            Services.Resolve<SavesService>(),
            Services.Resolve<SavesServiceV2>(),
            Services.Resolve<GameEconomyService>(),
            new DataProvider<BattlePassService>(),
            asset: new BattlePassRewardsAsset(CurrencyType.Hard, ladder, [])
        );
        pass.Initialize();
        var way = new List<(int, float)>();
        for (int balance = 0; balance <= 14; balance++)
        {
            Money.Set(CurrencyType.Hard, balance);
            // A transfer of zero leaves the amount as it was set, but takes the road by which
            // currency is earned elsewhere in these tests.
            Money.Transfer(CurrencyType.Hard, 0);
            Assert.True(pass.OpenWindow(null));
            way.Add((pass.AvailableRewardItems, pass.ProgressToNextReward01));
            // The window is hidden and given half a second to go, so that the next round can open
            // it again.
            UIEvents.HideWindow(MainMenu.BattlePass);
            _game.Run(0.5f);
        }
        // The loop began at balance 0, so the index into the list is the balance itself. Below the
        // first step the share stays 0, even at 4 of 5, and after the last one it is 0 again.
        Assert.Equal(
            [(0, 0), (1, 0), (1, 0.8f), (3, 0), (3, 0.75f), (4, 0)],
            new[] { 4, 5, 9, 10, 13, 14 }.Select(at => way[at])
        );
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    [InlineData(14)]
    public void The_window_opens_at_the_next_prize(int claimed)
    {
        // Enough for the whole ladder, so only the number of claims decides which prize is next.
        Money.Transfer(CurrencyType.GameKills, 1_000_000);
        for (int id = 0; id < claimed; id++)
            Assert.True(Pass.ClaimItem(id));
        Pass.OpenWindow(null);
        _game.Run(1);
        UIBattlePassWindow pass = FindWindow();
        // The rows stand in reverse order: with none claimed the next prize is child 14, with 14
        // claimed it is child 0.
        Rect row = pass.RowsContainer.Object.Children[14 - claimed].Require<Rect>();
        Assert.True(IsInSight(pass, row, row.Centre), $"Step {claimed} is out of sight.");
    }

    /// <summary>
    /// Call it only after the window was opened: a window that isn't found comes back as null
    /// despite the return type.
    /// </summary>
    private static UIBattlePassWindow FindWindow()
    {
        UIEvents.TryGetUIManager(out UIManagerBase<MainMenu>? windows);
        windows!.TryGetWindow(MainMenu.BattlePass, out UIWindowBase? window);
        return (UIBattlePassWindow)window!;
    }

    private static bool IsInSight(UIBattlePassWindow pass, Rect thing, Vector2 place)
    {
        Rect view = pass.Scroll.Object.Require<Rect>();
        // The two rectangles have their own local coordinates, so the point goes to pixels first
        // and from there into those of the scroll view.
        return view.Contains(view.ToLocal(thing.ToPixel(place)));
    }
}
