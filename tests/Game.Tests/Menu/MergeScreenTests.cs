/*
 * Plays the merge screen within the whole game and checks how its board, style tabs, hero, popups
 * and purchase button act on one another. Tests tap objects by name through MenuGame and let
 * frames pass, and go to the services in the container where money or parts have to be set up. The
 * helpers at the end search the live screen at each call. Whatever was looked up before Reenter or
 * Restart belongs to the former menu and has to be fetched again.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Driving;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero;
using Game.Hero.Roster;
using Game.Hero.Stats;
using Game.Kinds;
using Game.Menu.Arena;
using Game.Menu.Footer;
using Game.Merge;
using Game.Merge.Bar;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Merge.Purchase;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Features;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class MergeScreenTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each begins with a fresh game and
    /// an empty folder of files.
    /// </summary>
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_closes_the_game_with_a_part_in_the_hand_leaves_no_error_in_the_log()
    {
        _game.Find<MergeController>().ItemsPool.CreateItem(PartType.Head_Wazowski, 0, null, playFX: false, showDelay: 0);
        Assert.Equal("ok", _game.Hand.Do("carry cell 0 to cell 9"));
        // Captured from here on, so that the log of the setup doesn't count, just that of
        // quitting.
        List<LogLine> log = [];
        using IDisposable capture = Log.Capture(log);
        _game.Loop.Quit();
        Assert.DoesNotContain(log, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void Tokens_fill_a_tab_as_they_arrive_and_open_its_style()
    {
        CurrenciesService money = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        SelectStyleButton tab = Tab(ItemComplectType.Necromancy);
        double cost = SpiritsCost;
        Assert.Equal($"0/{cost}", tab.OpenProgressText!.Text);

        money.Transfer(CurrencyType.NecroToken, 10);
        // The transfer has already raised the balance; this tells the next menu that the ten
        // tokens have just been brought along, so that it lets them arrive before the player's
        // eyes.
        DataPhaseMediator.Instance.bag_content_transported = new BackpackContent([new(CurrencyType.NecroToken, 10)]);
        _game.Reenter();
        tab = Tab(ItemComplectType.Necromancy);
        // Still 0 although the balance is 10: the tab shows what has arrived on the screen, and
        // catches up within the next four seconds.
        Assert.Equal($"0/{cost}", tab.OpenProgressText!.Text);
        _game.Run(4);
        Assert.Equal($"10/{cost}", tab.OpenProgressText!.Text);
        Assert.True(Child(tab, "Closed").ActiveSelf);

        // Together with the ten from before this makes the cost and 2 more. Opening takes the cost
        // away at once: were it 100, 92 would come in, the balance would reach 102 and 2 would be
        // left.
        money.Transfer(CurrencyType.NecroToken, cost - 10 + 2);
        Assert.False(Child(tab, "Closed").ActiveSelf);
        Assert.True(IsNew(tab));
        Assert.Equal(2, money.GetBalance(CurrencyType.NecroToken));
        _game.Run(1);
        Assert.True(UIEvents.IsWindowOpen(Screens3D.UnlockGrid));

        // Behind the celebration the tabs are out of reach.
        _game.Tap("Spirits style");
        Assert.False(tab.IsFocused);
        _game.Tap("Great!");
        _game.Run(1);
        _game.Tap("Spirits style");
        Assert.True(tab.IsFocused);
        // Looking at the style is what takes the dot off its tab.
        Assert.False(IsNew(tab));
    }

    [Fact]
    public void The_bar_of_battles_follows_the_news_even_while_it_is_hidden()
    {
        // The search takes in inactive objects, so the bar is found even if it is hidden at the
        // start.
        BattleChunkViewer bar = _game
            .AllOnScreen.Select(thing => thing.Get<BattleChunkViewer>())
            .OfType<BattleChunkViewer>()
            .First();
        var news = new HeroBattleWaveAmountData
        {
            fromAmount = 1,
            nextNrToBattle = 3,
            maxAmount = 5,
        };
        EventAggregator.Invoke(news with { HideChunkBar = true });
        Assert.False(bar.Object.ActiveSelf);
        // The bar is inactive now and must still hear this, or it could not come back.
        EventAggregator.Invoke(news);
        Assert.True(bar.Object.ActiveSelf && bar.Hero_icon.ActiveSelf);
        EventAggregator.Invoke(news with { HideHeroUnlocker = true });
        // With battles counted from 1 and the third one next, two are done: 2/5, which fills 0.4
        // of the bar.
        Assert.Equal(("2/5", 0.4f, false), (bar.Info_tField.Text, bar.ProgessBar.Value, bar.Hero_icon.ActiveSelf));
    }

    [Fact]
    public void The_board_can_be_played_by_keys_alone()
    {
        Handbook places = _game.Loop.Get<Handbook>();
        Steer(places.Find("cell 0")!.Value);
        // Pressing takes the part up and letting go drops it, so the key has to stay down all the
        // way to the slot.
        _game.Feel(new InputEvent(InputKind.KeyDown, Code: "Space"));
        Steer(places.Find("slot 0")!.Value);
        _game.Feel(new InputEvent(InputKind.KeyUp, Code: "Space"));
        _game.Run(1);
        Assert.Null(Board.Cells[0].Item);
        // Without a current hero the list is empty and the check fails, rather than passing
        // unnoticed.
        Assert.Single(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero) ? hero.EquipedItems : []);
    }

    /// <summary>As a player would: one arrow at a time, and let go on the spot.</summary>
    private void Steer(Vector2 to)
    {
        // Its place is read again before every step, as each key press moves it on.
        PadHand hand = _game.Loop.Get<PadHand>();
        foreach ((string less, string more, Func<Vector2, float> along) in Axes)
            for (int steps = 0; steps < 300 && MathF.Abs(along(to - hand.Place)) > 8; steps++)
            {
                // The sign of the way left chooses the key: at -40 across it is Left, at 40 Right.
                // The loop ends within 8 of the goal, and after 300 steps at the latest, so that a
                // hand that is stuck fails the test instead of hanging it.
                string key = along(to - hand.Place) < 0 ? less : more;
                _game.Feel(new InputEvent(InputKind.KeyDown, Code: key));
                _game.Feel(new InputEvent(InputKind.KeyUp, Code: key));
            }
    }

    /// <summary>
    /// Pairs the key towards smaller numbers with the one towards larger. Up comes first because
    /// these places count downwards from the top.
    /// </summary>
    private static (string Less, string More, Func<Vector2, float> Along)[] Axes =>
        [("Left", "Right", static way => way.X), ("Up", "Down", static way => way.Y)];

    [Fact]
    public void A_closed_style_is_there_to_look_at_and_sells_nothing()
    {
        // A closed style can still be chosen; what it withholds is the buying.
        _game.Tap("Spirits style");
        _game.Run(0.5f);
        Assert.True(Find("Closed style").ActiveInHierarchy);
        Assert.False(Find("Part").Require<Engine.Interface.Button>().Interactable);
        _game.Tap("Monsters style");
        _game.Run(0.5f);
        Assert.False(Find("Closed style").ActiveInHierarchy);
        Assert.True(Find("Part").Require<Engine.Interface.Button>().Interactable);
    }

    [Fact]
    public void The_hero_models_a_closed_style_at_the_board_only()
    {
        PlayerHero hero = _game.Find<PlayerHero>();
        // Taken while the hero's own style is chosen, as the measure for every place away from the
        // board.
        PartType[] own = Worn();
        _game.Tap("Spirits style");
        _game.Run(0.5f);
        PartType[] closed = Worn();
        Assert.NotEqual(own, closed);
        UIEvents.ShowWindow(MainMenu.TorsoSelection);
        _game.Run(0.5f);
        Assert.Equal(own, Worn());
        UIEvents.HideWindow(MainMenu.TorsoSelection);
        _game.Run(0.5f);
        Assert.Equal(closed, Worn());
        // Leaving by the footer must have the same effect as opening a window over the board.
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.PVP));
        _game.Run(0.5f);
        Assert.Equal(own, Worn());

        // Reads the parts from the hero's body and not from the profile, since the question is
        // what the player sees. Levels are left out.
        PartType[] Worn() => [.. hero.BodyConstructor!.BodyItems.Select(static part => part.Type)];
    }

    [Fact]
    public void What_is_told_of_a_part_goes_with_its_board()
    {
        // The steps build on each other: a part is bought, has a second to appear, and is then
        // moved, which brings up the words about it.
        foreach (string step in (string[])["tap Part", "run 1", "drag cell 0 to cell 5"])
            Assert.Equal("ok", _game.Hand.Do(step));
        Assert.Contains("Gazer 1", _game.Texts);
        _game.Tap("Spirits style");
        _game.Run(0.1f);
        Assert.DoesNotContain("Gazer 1", _game.Texts);
    }

    [Fact]
    public void The_next_menu_knows_nothing_of_the_board_before()
    {
        _game.Reenter();
        // Resolved after the menu was entered again, so it is the new menu's grid that must hold
        // the part.
        Assert.NotNull(_game.Loop.Get<Container>().Resolve<MergeGridProvider>().GetCells()[0].Item);
        Assert.True(UIEvents.IsWindowOpen(MainMenu.MainMerge));
    }

    [Fact]
    public void A_tutorial_shows_the_merge_screen_group_by_group()
    {
        // With onlyActivate false the named group is shown and the others are hidden; with true it
        // is added to those already there. That is why the second message below leaves the buy
        // button in sight.
        UIEvents.SendData(MainMenu.MainMerge, new SetMenuUIState(SetMenuUIState.State.BuyButton, onlyActivate: false));
        Assert.Equal((true, false, false), Shown());
        UIEvents.SendData(MainMenu.MainMerge, new SetMenuUIState(SetMenuUIState.State.Other, onlyActivate: true));
        Assert.Equal((true, true, false), Shown());
        UIEvents.SendData(MainMenu.MainMerge, new SetMenuUIState(SetMenuUIState.State.All, onlyActivate: false));
        Assert.Equal((true, true, true), Shown());

        (bool, bool, bool) Shown() =>
            (Find("Part").ActiveInHierarchy, Find("Merge all").ActiveInHierarchy, Find("Coins").ActiveInHierarchy);
    }

    [Fact]
    public void A_part_that_opens_is_theirs_at_once_and_shown_behind_a_block()
    {
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        // Two floors are enough to open the part in cell 12, but the board finds out when the menu
        // is entered again.
        hero.floorsCompleted = 2;
        _game.Reenter();
        BodyItem opened = Board.Cells[12].Item!;
        // The part lies in its cell from the start, with its model hidden until the show gets to
        // it.
        Assert.Equal((PartType.Hands_Hander, false), (opened.Type, opened.ModelContainer!.Object.ActiveSelf));
        Assert.True(Find("Blocker").Require<Engine.Interface.PointerBlocker>().Enabled);

        // Whoever leaves in the middle of it finds everything in order.
        _game.Reenter();
        // The show was cut short and isn't repeated: the model is there and the blocker is off.
        opened = Board.Cells[12].Item!;
        Assert.True(opened.ModelContainer!.Object.ActiveSelf);
        Assert.False(Find("Blocker").Require<Engine.Interface.PointerBlocker>().Enabled);
    }

    [Fact]
    public void Whoever_buys_weak_parts_is_led_to_stronger_ones()
    {
        Open(CurrencyType.NecroToken, SpiritsCost);
        _game.Tap("Spirits style");
        Assert.Contains(_game.Texts, text => text.StartsWith("Spirits ", StringComparison.Ordinal));
        // Buying in the stronger style gives no reason to point back to the weaker one.
        Assert.False(IsNew(Tab(ItemComplectType.Monster)));

        _game.Tap("Monsters style");
        Assert.Contains("Spirits: 5x stronger", _game.Texts);
        Assert.True(IsNew(Tab(ItemComplectType.Necromancy)));

        _game.Tap("Stronger style");
        Assert.Contains(_game.Texts, text => text.StartsWith("Spirits ", StringComparison.Ordinal));
        // The board is now that of the Spirits, where nothing was bought: the button leads there
        // but doesn't buy.
        Assert.DoesNotContain(Board.Cells, cell => cell.Item is not null);
    }

    [Fact]
    public void A_part_that_gives_way_to_another_style_points_to_where_it_went()
    {
        Open(CurrencyType.NecroToken, SpiritsCost);
        // Its parts are stronger still, so that nothing else points to the Spirits.
        Open(CurrencyType.DocemonsToken, 50);
        _game.Tap("Spirits style");
        Wear(PartType.Head_Skull, 2);
        _game.Tap("Monsters style");
        SelectStyleButton tab = Tab(ItemComplectType.Necromancy);
        // Of a higher level, but weaker.
        Wear(PartType.Head_Wazowski, 3);
        // Level 3 against 2, yet the skull stays on, because strength decides and not the level.
        Assert.False(IsNew(tab));

        // At level 9 the weaker kind is strong enough to push the skull out. The skull returns to
        // the board of its own style, and the dot on that tab says so.
        Wear(PartType.Head_Wazowski, 9);
        _game.Run(1);
        Assert.True(IsNew(tab));
        _game.Tap("Spirits style");
        Assert.False(IsNew(tab));
        Assert.Contains(Board.Cells, cell => cell.Item is { Type: PartType.Head_Skull, Level: 2 });
    }

    [Theory]
    [InlineData(PartType.Head_Skull, 0, true)]
    [InlineData(PartType.Head_Wazowski, 1, false)]
    public void A_carried_part_is_called_better_by_its_strength(PartType part, int level, bool isBetter)
    {
        Wear(PartType.Head_Wazowski, 2);
        // Put into a cell of the board, so that the hero goes on wearing the other head for the
        // comparison.
        _game.Find<ItemsPool>().CreateItem(part, level, Board.Cells[5], playFX: false, showDelay: 0);
        Gloomhold.Services.CallOnTakeItem(Board.Cells[5].Item!);
        PlayerStatsBar shown = All().Select(thing => thing.Get<PlayerStatsBar>()).OfType<PlayerStatsBar>().Single();
        // The arrow may be caught while fading, so its opacity is evened out before the colours
        // are compared.
        Assert.Equal(isBetter ? shown.UpgradeColor : shown.DowngradeColor, shown.ArrowIndicator.Tint.WithOpacity(1));
    }

    [Theory]
    [InlineData(PartType.Hands_Electro, PartType.Head_Skull, "Head")]
    [InlineData(PartType.Hands_Shotgun, PartType.Legs_Spider, "Legs")]
    public void The_plate_over_the_hero_names_the_limb_whose_part_would_go(PartType worn, PartType carried, string limb)
    {
        ItemsPool parts = _game.Find<ItemsPool>();
        PlayerItemCell slot = _game.Find<PlayerItemsManager>().GetCellForPart(worn)!;
        // Empties the slot first, so that the worn part is the one the test names and not what the
        // hero began with.
        slot.DestroyItem();
        parts.CreateItem(worn, 0, slot, playFX: false, showDelay: 0);
        parts.CreateItem(carried, 0, Board.Cells[5], playFX: false, showDelay: 0);
        Gloomhold.Services.CallOnTakeItem(Board.Cells[5].Item!);
        PlayerStatsBar shown = All().Select(thing => thing.Get<PlayerStatsBar>()).OfType<PlayerStatsBar>().Single();
        // In both cases the hero's hands were changed, yet the plate must name the limb of the
        // carried part.
        Assert.Equal(limb, shown.BodyPart.Text);
    }

    [Fact]
    public void The_dice_lies_straight_again_when_the_last_coin_goes_while_it_wobbles()
    {
        TentaclesPurchaseButton button = Find("Part").Require<TentaclesPurchaseButton>();
        CurrenciesService money = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        // Begins with no coins at all, so that the transfer below is what makes the part
        // affordable and sets the dice going.
        money.Withdraw(CurrencyType.GameSoft, money.GetBalance(CurrencyType.GameSoft));
        _game.Run(1);
        money.Transfer(CurrencyType.GameSoft, 100);
        _game.Run(0.15f);
        // Proves that the coins are taken in the middle of the wobble; with the dice at rest the
        // test would show nothing.
        Assert.NotEqual(Quaternion.Identity, button.Dice.Transform.LocalRotation);
        money.Withdraw(CurrencyType.GameSoft, 100);
        _game.Run(1);
        Assert.Equal(PurchaseButtonState.Lock, button.CurrentState);
        Assert.Equal(
            (Quaternion.Identity, Vector3.One),
            (button.Dice.Transform.LocalRotation, button.CostText.Transform.LocalScale)
        );
    }

    [Fact]
    public void A_gift_of_parts_is_given_once_and_then_not_for_a_while()
    {
        // Written before the restart because the game has to come up with these settings.
        File.WriteAllText(
            _game.Loop.Get<DataFolder>().PathOf("remote.json"),
            """
            { "survConfig": {
              "battleShop": { "adsButtonSettings": {
              "onBuyShowRewardIfNoCurrency": true, "delayBetweenShowRewardAd": 20, "itemsCountForOneReward": 3,
              "rewardType": "ItemsOnGrid", "showPopupWithRewardOffer": true, "showNoThanksDelay": 0 } } } }
            """
        );
        _game.Restart();
        // Looked up after the restart, as the former button went with the former game.
        TentaclesPurchaseButton button = Find("Part").Require<TentaclesPurchaseButton>();
        CurrenciesService money = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        money.Withdraw(CurrencyType.GameSoft, money.GetBalance(CurrencyType.GameSoft));
        Assert.Equal(PurchaseButtonState.Reward, button.CurrentState);
        int before = Board.CountItemsOnCells(includeRewards: false);

        _game.Tap("Part");
        _game.Run(0.5f);
        Assert.Contains("x3", _game.Texts);
        _game.Tap("Yes, please");
        // Taps again whatever button of that name is still there. A second gift would make it six
        // parts instead of three.
        _game.TapAll("Yes, please");
        // They are the player's before the first of them is seen.
        Assert.Equal(before + 3, Board.CountItemsOnCells(includeRewards: false));
        Assert.Contains(Board.Cells, cell => cell.Item is { ModelContainer.Object.ActiveSelf: false });
        _game.Run(2);
        Assert.DoesNotContain(Board.Cells, cell => cell.Item is { ModelContainer.Object.ActiveSelf: false });
        Assert.Equal(PurchaseButtonState.Lock, button.CurrentState);
        // With the two seconds above this passes the delay of 20 set in the file, and the offer
        // comes back.
        _game.Run(20);
        Assert.Equal(PurchaseButtonState.Reward, button.CurrentState);
    }

    [Fact]
    public void An_advertisement_opens_a_part_early_and_for_good()
    {
        Container services = _game.Loop.Get<Container>();
        // Where nobody shows any, none is offered.
        Assert.False(services.Resolve<FeaturesService>().Has<ItemUnlockByAd>());
        var feature = new ItemUnlockByAd { IsEnabled = true };
        // Installed and handed over by hand, then the menu is entered again so that its new board
        // meets the feature.
        feature.Install(new InjectDiProvider(services));
        services.Resolve<FeaturesService>().SetSettings(new([feature]));
        _game.Reenter();
        LockedItem locked = Board.Cells[13].LockedItem!;
        PartType part = locked.PartType;

        locked.OnTap();
        _game.Run(0.5f);
        Assert.Contains($"Win floor {locked.LevelToOpen} to open it.", _game.Texts);
        _game.TapAll("No thanks");
        _game.Run(0.5f);
        // A refusal closes the window and leaves the very same locked item in its cell.
        Assert.Equal((false, locked), (UIEvents.IsWindowOpen(Screens3D.UIPopUpItemReward), Board.Cells[13].LockedItem));

        locked.OnTap();
        _game.Run(0.5f);
        _game.Tap("Take");
        Assert.Equal((part, 0), (Board.Cells[13].Item!.Type, Board.Cells[13].Item!.Level));
        // The part is the player's as soon as it is taken; its model follows within the next three
        // seconds, along with the window that celebrates it.
        Assert.False(Board.Cells[13].Item!.ModelContainer!.Object.ActiveSelf);
        _game.Run(3);
        Assert.True(Board.Cells[13].Item!.ModelContainer!.Object.ActiveSelf);
        Assert.True(UIEvents.IsWindowOpen(Screens3D.UnlockBodyPart));

        // The restarted game isn't given the feature again, so the part can be there just because
        // it was saved.
        _game.Restart();
        Assert.Equal(part, Board.Cells[13].Item!.Type);
        Assert.Equal([12, 14], Board.Cells.Where(cell => cell.LockedItem is not null).Select(cell => cell.Index));
        var early = _game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<EggsAdUnlock>();
        // The save keeps the number 2 under the style, not the index 13 of the cell.
        Assert.Equal([2], early.EggsUnlocked[ItemComplectType.Monster]);
    }

    [Fact]
    public void A_note_leaves_the_screen_to_the_player()
    {
        PopupsService.ShowAutoNotification("Nothing to see here.", 5);
        _game.Run(0.5f);
        _game.Tap("Spirits style");
        Assert.True(Tab(ItemComplectType.Necromancy).IsFocused);
        // Unlike the note before, this one holds the tabs back: the tap on Monsters below leaves
        // the Spirits chosen.
        PopupsService.ShowNotification("Stop!", "This one wants to be read.");
        _game.Run(0.5f);
        _game.Tap("Monsters style");
        Assert.True(Tab(ItemComplectType.Necromancy).IsFocused);
    }

    /// <summary>
    /// Opens a style by paying its full cost at once, then closes the celebration, which would
    /// otherwise keep the tabs out of reach.
    /// </summary>
    private void Open(CurrencyType token, double cost)
    {
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Transfer(token, cost);
        _game.Run(1);
        _game.Tap("Great!");
        _game.Run(1);
    }

    /// <summary>
    /// Gives 0 when the style has no cost to open it; Open would then transfer nothing.
    /// </summary>
    private double SpiritsCost =>
        _game
            .Loop.Get<Container>()
            .Resolve<HeroesService>()
            .TryGetStyleOpenCost(ItemComplectType.Necromancy, out CurrencyPack cost)
            ? cost.amount
            : 0;

    /// <summary>
    /// Asks for the current grid at each call, so after a tap on another tab the same expression
    /// means another board.
    /// </summary>
    private MergeGrid Board => _game.Loop.Get<Container>().Resolve<MergeGridProvider>().GetCurrentGrid()!;

    /// <summary>
    /// Lets the game run on for 0.2 seconds, which counts in tests that depend on time.
    /// </summary>
    private bool IsNew(SelectStyleButton tab)
    {
        // The dot takes a moment to fade.
        _game.Run(0.2f);
        return Child(tab, "New").Require<Engine.Interface.CanvasGroup>().Alpha > 0.5f;
    }

    /// <summary>
    /// Looks at direct children alone and throws if none has the name.
    /// </summary>
    private static SceneObject Child(SelectStyleButton tab, string name) => tab.Object.Children.First(part => part.Name == name);

    /// <summary>
    /// Most objects have no such button and give null, which the comparison passes over.
    /// </summary>
    private SelectStyleButton Tab(ItemComplectType style) =>
        All().Select(thing => thing.Get<SelectStyleButton>()).First(tab => tab?.Style == style)!;

    /// <summary>
    /// Names no cell for the part, then has the hero put on the best he owns. A part that is too
    /// weak therefore stays on the board, which some tests rely on.
    /// </summary>
    private void Wear(PartType part, int level)
    {
        _game.Find<ItemsPool>().CreateItem(part, level, cell: null, playFX: false, showDelay: 0);
        Gloomhold.Services.CallOnEquipBest();
    }

    /// <summary>
    /// Finds inactive objects too, so that a test can check that something is hidden; Tap in
    /// MenuGame passes them over.
    /// </summary>
    private SceneObject Find(string name) => All().First(thing => thing.Name == name);

    private IEnumerable<SceneObject> All() =>
        Engine.Interface.Stage.Of(_game.Loop).Canvases.SelectMany(canvas => Below(canvas.Object));

    /// <summary>
    /// Puts a parent before its children, so First gives the outermost of nested objects with the
    /// same name.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject root) => root.Children.SelectMany(Below).Prepend(root);
}
