/*
 * Covers the chests that are opened with keys after a boss: how the coins are shared out, when the
 * main prize comes, and what outlives a restart. The sharing is tested by itself as a calculation.
 * The other tests write keys into the chest record, save, enter the menu again and wait until the
 * window opens by itself. They then open chests by tap or key and look at the balance, the
 * wardrobe or the reserve of a board.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.BossChests;
using Game.Menu.Customize;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class BossChestTests
{
    /// <summary>
    /// The eight shares must add up to the total: 4 × 10 + 4 × 15 = 100, and 4 × 12 + 4 × 13 = 100.
    /// With a total of zero each chest still gets one coin.
    /// </summary>
    [Theory]
    [InlineData(0, 0.3f, "1 1 1 1 1 1 1 1")]
    [InlineData(100, 0.25f, "10 10 10 10 15 15 15 15")]
    [InlineData(100, 0, "12 12 12 12 13 13 13 13")]
    public void One_total_is_dealt_out_to_the_last_coin(double total, float share, string expected)
    {
        List<double> dealt = ChestShares.CalcCurrency(total, [new(0, share, share)], new Chance());
        // Which chest gets which share is left to chance, so the amounts are sorted before they
        // are compared.
        Assert.Equal(expected, string.Join(' ', dealt.Order()));
    }

    [Fact]
    public void Every_sixth_chest_holds_the_prize_and_all_is_kept_when_the_program_dies()
    {
        using var game = new MenuGame();
        // Two rounds of three keys make six chests. The pet must still be locked after the first
        // round and unlocked after the second, which shows that the count goes on across the
        // restart.
        for (int boss = 1; boss <= 2; boss++)
        {
            game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<BossChestData>().Keys = 3;
            DataPhaseMediator.Instance.StraelMaster.Save();
            game.Reenter();
            game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
            double before = game.Player.currenciesData.currencies[CurrencyType.GameSoft];
            // Four taps on three keys: the last one comes when no key is left, and the balance is
            // read after it.
            for (int chest = 1; chest <= 4; chest++)
                game.Tap($"Chest {chest}");
            double after = game.Player.currenciesData.currencies[CurrencyType.GameSoft];
            Assert.True(after > before);
            // Nothing is saved by the test between the last chest and the restart, so the game has
            // to have done it.
            game.Restart();
            Assert.Equal(after, game.Player.currenciesData.currencies[CurrencyType.GameSoft]);
            Assert.False(UIEvents.IsWindowOpen(MainMenu.BossChests));
            Assert.Equal(boss == 2, game.Loop.Get<Container>().Resolve<CustomizeService>().IsUnlocked(PetType.AmogusNocap));
        }
    }

    [Fact]
    public void More_keys_are_had_once_for_a_boss_also_by_who_closes_the_game_over_them()
    {
        using var game = new MenuGame();
        game.Player.LockedGameFunctions.LockCustomizer = false;
        game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<BossChestData>().Keys = 1;
        DataPhaseMediator.Instance.StraelMaster.Save();
        game.Restart();
        game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
        game.Tap("Chest 1");
        // The only key is spent, yet the window must come back, because the offer of more keys
        // hasn't been answered.
        game.Restart();
        game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
        game.Tap("3 more");
        // Closes the game with the three new keys unused. All three must still open a chest
        // afterwards.
        game.Restart();
        game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
        for (int chest = 1; chest <= 3; chest++)
            game.Tap($"Chest {chest}");
        // The second set of keys isn't offered again for the same boss, and with none left the
        // window stays away after the next restart.
        Assert.DoesNotContain("3 more", game.Texts);
        game.Restart();
        Assert.False(UIEvents.IsWindowOpen(MainMenu.BossChests));
    }

    [Fact]
    public void Keys_open_a_chest_by_its_number_or_the_next_one_and_leave()
    {
        using var game = new MenuGame();
        game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<BossChestData>().Keys = 3;
        DataPhaseMediator.Instance.StraelMaster.Save();
        game.Reenter();
        game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
        UIChestsView window = game.AllOnScreen.Select(thing => thing.Get<UIChestsView>()).OfType<UIChestsView>().First();
        // Key 5 opens the chest at index 4, then Return and Space each open the first one still
        // closed, indexes 0 and 1. Hence the sorted result 0, 1, 4.
        foreach (string key in (string[])["5", "Return", "Space"])
        {
            game.Run(0.5f);
            game.Hand.Do($"key {key}");
        }
        Assert.Equal([0, 1, 4], window.ChestsList.Index().Where(chest => chest.Item.IsOpen).Select(chest => chest.Index));
        // With the keys used up, Return leads out of the window. It may take more than one press,
        // but no more than three.
        for (int i = 0; i < 3 && UIEvents.IsWindowOpen(MainMenu.BossChests); i++)
        {
            game.Run(1);
            game.Hand.Do("key Return");
        }
        Assert.False(UIEvents.IsWindowOpen(MainMenu.BossChests));
    }

    [Fact]
    public void With_both_friends_there_the_prize_is_a_part_of_the_strongest_style_whatever_board_was_open()
    {
        using var game = new MenuGame();
        Container services = game.Loop.Get<Container>();
        // Both pets are unlocked beforehand, so neither can be the main prize and a part has to
        // take its place.
        foreach (PetType friend in (PetType[])[PetType.AmogusNocap, PetType.AmogusSus])
            services.Resolve<CustomizeService>().SetUnlockState(friend, isUnlocked: true);
        BossChestData chests = services.Resolve<SavesServiceV2>().GetDataOrDefault<BossChestData>();
        (chests.Keys, chests.OpensToMainRewardLeft) = (1, 1);
        // The board of another style is marked as bought and given a head of level 5. The test
        // never switches to it, so the prize must be chosen by strength and not by what is open.
        GridSave spirits = BoardOf(PartType.Head_Skull);
        spirits.isBought = true;
        spirits.GridItems.Add(new(PartType.Head_Skull, 5, 0));
        DataPhaseMediator.Instance.StraelMaster.Save();
        game.Reenter();
        game.RunUntil(() => UIEvents.IsWindowOpen(MainMenu.BossChests));
        game.Tap("Chest 1");
        // The prize waits in the reserve of that board, as its only entry and at level 3, below
        // the head that lies there.
        SurvivorUserData.CellItemSave prize = Assert.Single(BoardOf(PartType.Head_Skull).ReservItems);
        Assert.Equal((PartType.Head_Skull, 3), (prize.type, prize.level));

        // Finds the current hero's board for the style a part belongs to. It throws if there is
        // none, so a wrong setup doesn't pass unnoticed.
        GridSave BoardOf(PartType part) =>
            game.Player.Heroes.TryGetGridSaveForCurrentHero(part.ToComplectType(), out GridSave? board)
                ? board
                : throw new InvalidOperationException();
    }
}
