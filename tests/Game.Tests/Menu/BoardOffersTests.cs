/*
 * Checks the offers that float over the merge board as bubbles: a second copy after a good merge,
 * a chest, and free parts after a defeat, together with the reward for time away. A test sets
 * wins, losses and coins on the player's record, enters the menu again so that it takes effect,
 * then taps and lets time run before it looks at bubbles, cells and balances. MergeTwo and Buy are
 * the usual ways to bring an offer about, and filling or emptying cells decides whether it finds a
 * place. Restart and Kill show what has been kept. Bubbles have to be found again after a restart,
 * because the earlier object belongs to the game before it.
 */
using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.WelcomeBack;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Controls;
using Game.Merge.Offers;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Popups.Rewards;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class BoardOffersTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Asked for anew on each use, so that it is the grid of the menu that is open now.
    /// </summary>
    private MergeGrid Board => _game.Loop.Get<Container>().Resolve<MergeGridProvider>().GetCurrentGrid()!;

    /// <summary>
    /// Makes one head of level + 1 out of two of the given level: level 1 leaves a single head of
    /// level 2. The pair goes into the reserve, from which the menu puts it on the board when it is
    /// entered again.
    /// </summary>
    private void MergeTwo(int level)
    {
        Assert.True(_game.Player.Heroes.TryGetGridSaveForCurrentHero(ItemComplectType.Monster, out GridSave? save));
        save.ReservItems.Add(new(PartType.Head_Wazowski, level, 0));
        save.ReservItems.Add(new(PartType.Head_Wazowski, level, 0));
        // The level of the result is recorded as reached before the merge happens, so it is no
        // novelty when it comes.
        _game.Player.MetaData.TrySetMaxLvl(PartType.Head_Wazowski, level + 1, out _);
        // The reserve was changed directly in the record, so it is saved before the menu is left.
        DataPhaseMediator.Instance.StraelMaster.Save();
        _game.Reenter();
        _game.Tap("Merge all");
        _game.Run(2);
    }

    /// <summary>
    /// Buys one part and dismisses whatever introduction it brings. The waits let the window come
    /// and go; without them the next tap on the button could meet it still open.
    /// </summary>
    private void Buy()
    {
        _game.Tap("Part");
        _game.Run(0.7f);
        _game.TapAll("Great!");
        _game.Run(0.5f);
    }

    /// <summary>
    /// Counts heads of exactly this level. Empty cells and other kinds of part don't match the
    /// pattern.
    /// </summary>
    private int Copies(int level) =>
        Board.Cells.Count(cell => cell.Item is { Type: PartType.Head_Wazowski } item && item.Level == level);

    [Fact]
    public void A_good_merge_leaves_a_second_copy_that_is_only_the_players_once_taken()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        RewardBubble bubble = _game.Find<RewardItemsManager>().Bubble;
        // The bubble is only an offer: one head of level 2 lies on the board until it is taken,
        // and two afterwards.
        Assert.Equal((true, 1), (bubble.Object.ActiveSelf, Copies(level: 2)));
        _game.Tap("Bubble");
        _game.Run(1);
        _game.Tap("Take");
        _game.Run(1);
        Assert.Equal((false, 2), (bubble.Object.ActiveSelf, Copies(level: 2)));
        // Two equal heads can be merged again, so the button for automatic merging must have woken
        // up.
        Assert.True(_game.AllOnScreen.First(thing => thing.Get<UIAutoMergeButton>() is not null).Require<Button>().Interactable);
        _game.Restart();
        Assert.Equal(2, Copies(level: 2));
    }

    [Fact]
    public void A_copy_on_the_last_free_cell_closes_the_shop()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        // Leaves exactly one free cell. The bubble needs it to appear at all, and the copy takes
        // it, after which there is no room for a bought part.
        while (Board.Cells.Count(cell => cell.IsEmpty) > 1)
            _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Hands_Hander, 0, null, playFX: false, showDelay: 0);
        _game.Run(1);
        _game.Tap("Bubble");
        _game.Run(1);
        _game.Tap("Take");
        Assert.False(_game.AllOnScreen.First(thing => thing.Name == "Part").Require<Button>().Interactable);
    }

    [Fact]
    public void A_chest_of_coins_pays_with_the_tap()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        CurrenciesService coins = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        coins.Set(CurrencyType.GameSoft, 100_000);
        RewardBubble bubble = _game.Find<RewardChestItemsManager>().Bubble;
        // Buys until the chest shows, with 20 as the limit. If it never comes, the later assertion
        // on the balance fails instead of the loop running on.
        for (int i = 0; i < 20 && !bubble.Object.ActiveSelf; i++)
        {
            _game.Tap("Part");
            _game.Run(2);
            _game.TapAll("Great!");
            _game.Run(1);
        }
        // Read after the purchases and right before the click, so that only the chest can raise
        // it.
        double before = coins.GetBalance(CurrencyType.GameSoft);
        bubble.Button.Click();
        _game.Run(1);
        Assert.True(coins.GetBalance(CurrencyType.GameSoft) > before);
        Assert.False(bubble.Object.ActiveSelf);
        // The stored record must already hold the new balance, without a restart or an explicit
        // save in the test.
        UserCustomData saved = _game.Loop.Get<Container>().Resolve<SavesService>().StoredData!;
        Assert.Equal(
            coins.GetBalance(CurrencyType.GameSoft),
            saved.SurvivorData.currenciesData.currencies[CurrencyType.GameSoft]
        );
    }

    /// <summary>The eighth part of a visit brings it: to a full board, or to one that the next two parts fill.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(3)]
    public void A_chest_without_a_place_waits_for_a_merge(int boughtBefore)
    {
        // The number bought before decides how full the board is when the chest falls due: after
        // five it comes with the last free cell taken, after three with two cells left.
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Set(CurrencyType.GameSoft, 100_000);
        for (int i = 0; i < boughtBefore; i++)
            Buy();
        // Entering the menu again begins a new visit, so the parts bought above don't count
        // towards the chest.
        _game.Reenter();
        while (Board.Cells.Any(cell => cell.IsEmpty))
            Buy();
        RewardBubble chest = _game.Find<RewardChestItemsManager>().Bubble;
        Assert.False(chest.Object.ActiveSelf);
        // Merging frees cells, and the chest that had no place must then appear by itself, without
        // another purchase.
        _game.Tap("Merge all");
        _game.Run(4);
        Assert.True(chest.Object.ActiveSelf);
    }

    [Fact]
    public void No_bubble_hides_another()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        _game.Reenter();
        // The loss is added between two visits, so the menu finds one more defeat than it knew of
        // when it is entered again.
        _game.Player.ActWinLoseAmount.LoseAmount++;
        _game.Reenter();
        RewardBubble gift = _game.Find<RewardBattleMergeButton>().Bubble;
        RewardBubble chest = _game.Find<RewardChestItemsManager>().Bubble;
        CurrenciesService coins = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        coins.Set(CurrencyType.GameSoft, 100_000);
        while (!chest.Object.ActiveSelf)
            Buy();
        // The coins are taken away only once the chest is there, since they were needed to buy it.
        // Being unable to pay brings the gift as the second bubble.
        coins.Set(CurrencyType.GameSoft, 1);
        _game.Run(1);
        Assert.True(gift.Object.ActiveSelf);
        // Both bubbles are up at the same time, so each has to name a place of its own.
        Assert.NotEqual(chest.FindPlace(), gift.FindPlace());
    }

    [Fact]
    public void A_copy_comes_only_once_so_a_chest_makes_way_for_it()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        RewardBubble copy = _game.Find<RewardItemsManager>().Bubble;
        RewardBubble chest = _game.Find<RewardChestItemsManager>().Bubble;
        // The chest is put by hand on this cell, which then stays the only free one. The copy's
        // own picture serves as its content, as any surface will do here.
        Cell last = Board.Cells.Last(cell => cell.IsEmpty);
        chest.Show(last, seconds: 20, copy.Content.Surface!);
        // Filling all other cells drives the copy from where it stood. The one cell left is the
        // chest's, and the chest has to yield it.
        foreach (Cell cell in Board.Cells.Where(cell => cell.IsEmpty && cell != last))
            _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Head_Wazowski, 0, cell, playFX: false, showDelay: 0);
        _game.Run(0.5f);
        Assert.Equal((true, false), (copy.Object.ActiveSelf, chest.Object.ActiveSelf));
    }

    [Fact]
    public void A_bubble_does_not_run_out_below_something_else()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        RewardBubble bubble = _game.Find<RewardItemsManager>().Bubble;
        Assert.Equal("ok", _game.Hand.Do("tap Settings"));
        // The bubble outlasts 25 seconds under the settings, yet is gone after 21 in the open.
        // Time spent covered can't have counted, or it would have ended sooner.
        _game.Run(25);
        Assert.True(bubble.Object.ActiveSelf);
        Assert.Equal("ok", _game.Hand.Do("tap Close settings"));
        _game.Run(21);
        Assert.False(bubble.Object.ActiveSelf);
    }

    [Fact]
    public void A_copy_comes_after_the_parts_that_have_waited_for_room()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        Assert.True(_game.Player.Heroes.TryGetGridSaveForCurrentHero(ItemComplectType.Monster, out GridSave? save));
        // The first two are the pair to be merged, the other fourteen only take up room. They are
        // more than the board can hold, so some remain in the reserve.
        for (int i = 0; i < 16; i++)
            save.ReservItems.Add(i < 2 ? new(PartType.Head_Wazowski, 1, 0) : new(PartType.Hands_Hander, 5, 0));
        _game.Run(1);
        Assert.NotEmpty(save.ReservItems);
        // The merge frees cell 0, but a waiting part takes it before the copy can.
        _game.Hand.Do("drag cell 0 to cell 1");
        _game.Run(1);
        _game.TapAll("Great!");
        _game.Run(1);
        RewardBubble copy = _game.Find<RewardItemsManager>().Bubble;
        Assert.False(copy.Object.ActiveSelf);
        // Clears cells from the third onward and leaves the merged head in cell 1 alone. It goes
        // on until the reserve is empty and a cell is free, with a short wait each time for a
        // waiting part to move in.
        for (int cell = 2; save.ReservItems.Count > 0 || !Board.Cells.Any(free => free.IsEmpty); cell++)
        {
            Board.Cells[cell].DestroyItem();
            _game.Run(0.2f);
        }
        Assert.True(copy.Object.ActiveSelf);
    }

    [Fact]
    public void A_copy_comes_again_also_where_only_the_first_cell_gets_free()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        // Filling every cell takes the copy's place away, so its bubble goes, though the offer
        // itself stays.
        while (Board.Cells.Any(cell => cell.IsEmpty))
            _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Hands_Hander, 0, null, playFX: false, showDelay: 0);
        _game.Run(0.5f);
        RewardBubble copy = _game.Find<RewardItemsManager>().Bubble;
        Assert.False(copy.Object.ActiveSelf);
        // The first cell is the only one that gets free, so a search that passes over index 0
        // would find no place.
        Board.Cells[0].DestroyItem();
        _game.Run(0.5f);
        Assert.True(copy.Object.ActiveSelf);
    }

    [Fact]
    public void A_copy_that_found_no_room_comes_with_the_next_merge_as_good()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        MergeTwo(level: 1);
        while (Board.Cells.Any(cell => cell.IsEmpty))
            _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Hands_Hander, 0, null, playFX: false, showDelay: 0);
        _game.Run(0.5f);
        // The offer never found room before the restart. It must not count as used, or the second
        // merge of the same level would bring nothing.
        _game.Restart();
        // Clears the board so that the new pair has room to come out of the reserve and merge.
        foreach (Cell cell in Board.Cells)
            cell.DestroyItem();
        MergeTwo(level: 1);
        Assert.True(_game.Find<RewardItemsManager>().Bubble.Object.ActiveSelf);
    }

    [Fact]
    public void Whoever_is_beaten_and_broke_gets_two_parts_for_nothing_once()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        _game.Reenter();
        _game.Player.ActWinLoseAmount.LoseAmount++;
        _game.Reenter();
        RewardBubble bubble = _game.Find<RewardBattleMergeButton>().Bubble;
        // A defeat alone isn't enough. Only when the coins fall to 1 does the offer appear.
        Assert.False(bubble.Object.ActiveSelf);

        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Set(CurrencyType.GameSoft, 1);
        _game.Run(1);
        Assert.True(bubble.Object.ActiveSelf);
        _game.Restart();
        // Found again, as the restart has put another object in its place. The offer itself
        // outlived the restart.
        bubble = _game.Find<RewardBattleMergeButton>().Bubble;
        int before = Board.Cells.Count(cell => cell.Item is not null);
        _game.Tap("Free parts");
        _game.Run(1);
        // Two more cells are filled and the bubble is gone. The next visit must not offer the
        // parts again for the same defeat.
        Assert.Equal((false, before + 2), (bubble.Object.ActiveSelf, Board.Cells.Count(cell => cell.Item is not null)));
        _game.Reenter();
        Assert.False(_game.Find<RewardBattleMergeButton>().Bubble.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void A_free_part_that_finds_no_room_comes_with_the_next_free_cell(int next, bool isKilled)
    {
        _game.Player.ActWinLoseAmount.WinAmount = 3;
        _game.Reenter();
        _game.Player.ActWinLoseAmount.LoseAmount++;
        _game.Reenter();
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Set(CurrencyType.GameSoft, 1);
        // One free cell for two free parts: one of them lands, the other has to wait.
        while (Board.Cells.Count(cell => cell.IsEmpty) > 1)
            _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Hands_Hander, 0, null, playFX: false, showDelay: 0);
        _game.Run(1);
        _game.Tap("Free parts");
        _game.Run(1);
        _game.TapAll("Great!");
        // In the second case the program dies while a part is still owed. The debt must survive
        // that, as must the full board checked next.
        if (isKilled)
            _game.Kill();
        Assert.DoesNotContain(Board.Cells, cell => cell.IsEmpty);
        // Freeing a cell brings the bubble back for the part still owed, be it the first cell or
        // one further on.
        Board.Cells[next].DestroyItem();
        _game.Run(1);
        Assert.True(_game.Find<RewardBattleMergeButton>().Bubble.Object.ActiveSelf);
    }

    /// <summary>Both were opened while the player had another style's board before him.</summary>
    [Fact]
    public void Two_new_parts_for_nothing_introduce_themselves_in_turn()
    {
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        // Both counts are set to 9 in one go, the hero's floors and the wins, so that they agree
        // when the menu is entered again.
        hero.floorsCompleted = _game.Player.ActWinLoseAmount.WinAmount = 9;
        _game.Reenter();
        _game.Player.ActWinLoseAmount.LoseAmount++;
        _game.Reenter();
        var board = _game.Find<MergeController>();
        // The board is emptied so that both free parts have room and both can introduce
        // themselves.
        board.PlayerItemsManager.DestroyPlayerItems();
        board.Grid.ClearGrid();
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Set(CurrencyType.GameSoft, 1);
        _game.Run(1);
        _game.Tap("Free parts");
        _game.Run(1);
        Assert.Contains("Gazer", _game.Texts);
        _game.Tap("Great!");
        // No time passes between the two taps, so the second must not dismiss the other part's
        // introduction before it was seen.
        _game.Tap("Great!");
        _game.Run(1);
        Assert.True(UIEvents.IsWindowOpen(Screens3D.UnlockBodyPart));
        Assert.Contains("Wild Fists", _game.Texts);
    }

    [Fact]
    public void What_waited_for_the_player_can_be_taken_several_times_over_but_only_once()
    {
        CurrenciesService coins = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        _game.Loop.Get<Container>().Resolve<Patch_offline>().PretendAway(5);
        _game.Reenter();
        Offline view = _game.AllOnScreen.Select(thing => thing.Get<Offline>()).OfType<Offline>().First();
        // The button for the multiplied reward isn't on show here, so the test switches it on
        // itself in order to click it.
        Assert.False(view.AdBtn.Object.ActiveSelf);
        double before = coins.GetBalance(CurrencyType.GameSoft);
        double price = _game.Loop.Get<Container>().Resolve<GameEconomyService>().GetNextPartCost(isMeta: true).amount;
        view.AdBtn.Object.ActiveSelf = true;
        view.AdBtn.Click();
        view.AdBtn.Click();
        view.ClaimBtn!.Click();
        // Three clicks on two buttons pay a single time, four part prices in all. Any further
        // payment would raise the balance above that.
        Assert.Equal(before + price * 2 * 2, coins.GetBalance(CurrencyType.GameSoft));
        _game.Kill();
        // The reward was taken, so it must not fall due again even when the program dies right
        // after.
        Assert.False(_game.Loop.Get<Container>().Resolve<Patch_offline>().IsRewardDue);
    }

    /// <summary>
    /// Each case lacks one thing: the first has a good merge but no wins, the second has the wins
    /// but merges parts of level 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 0)]
    public void Beginners_and_small_merges_get_none(int wins, int level)
    {
        _game.Player.ActWinLoseAmount.WinAmount = wins;
        MergeTwo(level);
        Assert.False(_game.Find<RewardItemsManager>().Bubble.Object.ActiveSelf);
    }
}
