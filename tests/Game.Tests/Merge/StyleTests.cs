/*
 * Plays a whole board through BoardGame and checks when a style's parts open, where they go if
 * there is no room, what a closed style holds back, and what is still there after a restart. Tests
 * prepare state by editing the hero's record or putting parts into cells, act through the
 * controller or by dragging, and compare strings in the form cell:part:level. A change of
 * floorsCompleted is followed by OnDeactivate and OnActivate before the board is checked. xUnit
 * builds a new instance for each test case, so each one starts with a game of its own.
 */
using Engine.Diagnostics;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;
using Toolkit.Events;

namespace Game.Tests.Merge;

public sealed class StyleTests : IDisposable
{
    /// <summary>
    /// Has to stay above the game: field initialisers run in the order they are written, so the log
    /// is captured before the game is built. Dispose goes the other way round.
    /// </summary>
    private readonly IDisposable _capture = Log.Capture([]);
    private readonly BoardGame _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _capture.Dispose();
    }

    /// <summary>
    /// Fails the test if the current hero has no board stored for the style. Tests edit the lists
    /// of the returned save directly to plant parts or take them away.
    /// </summary>
    private GridSave Save(ItemComplectType style)
    {
        Assert.True(_game.Record.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save));
        return save;
    }

    /// <summary>
    /// Lists the cells that hold a part still to come, with the floor that opens it, as in "12:7
    /// 13:8". It is empty when nothing is locked.
    /// </summary>
    private string Locked =>
        string.Join(' ', _game.Cells.Where(c => c.LockedItem is not null).Select(c => $"{c.Index}:{c.LockedItem!.LevelToOpen}"));

    /// <param name="open">How many of the first style's parts, besides the one it begins with.</param>
    /// <param name="hasJustOpened">Or else the next one is only a floor away.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Parts_open_once_as_the_player_gets_on(int open, bool hasJustOpened)
    {
        Assert.True(StylesContent.Of(_game.Loop).TryGetComplect(ItemComplectType.Monster, out ItemComplect style));
        PartData[] later = style.parts[1..];
        // With open = 2 this is either exactly the floor of later[1] or one floor short of
        // later[2]. So open must be at least 1 when hasJustOpened is set, and below later.Length
        // when it is not.
        int floors = hasJustOpened ? later[open - 1].unlockCondition : later[open].unlockCondition - 1;
        // Their places are counted from the end of the board.
        string grid = string.Join(' ', later.Take(open).Select((part, i) => $"{12 + i}:{part.type}:0"));
        // The index is taken before Skip, so a part keeps its cell however many have opened: with
        // one open, the list starts at 13.
        string locked = string.Join(' ', later.Select((part, i) => $"{12 + i}:{part.unlockCondition}").Skip(open));
        Assert.True(_game.Record.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        hero.floorsCompleted = floors;
        // The second visit has the same floor count, so it must neither add the opened parts again
        // nor lock them again.
        for (int visit = 0; visit < 2; visit++)
        {
            _game.Controller.OnDeactivate();
            _game.Controller.OnActivate();
            Assert.Equal((locked, grid), (Locked, _game.Grid));
            // What has just opened is introduced in this time.
            _game.Run(2);
        }
        _game.Restart();
        Assert.Equal((locked, grid), (Locked, _game.Grid));
        // Only parts that open on exactly this floor are marked, not those of earlier floors. The
        // expectation comes from the floor and not from hasJustOpened, because one floor short of
        // the next part may be the very floor of the part before it.
        Assert.Equal(
            later.Where(part => part.unlockCondition == floors).Select(part => part.type),
            _game.Record.MetaData.IsItemUnlocked.Intersect(later.Select(part => part.type))
        );
    }

    [Fact]
    public void A_part_that_opens_on_a_full_board_waits_for_room()
    {
        for (int cell = 0; cell < 16; cell++)
            if (_game.Cells[cell].IsEmpty)
                _game.Put(cell, PartType.Head_Wazowski, 0);
        // Sixteen cells less the three that are locked.
        Assert.Equal(13, _game.Board.Grid.CountItemsOnCells(true));
        // The stored list is emptied while the board still holds its parts. The count of 14 below
        // comes out only if they have all outlasted the reopening.
        Save(ItemComplectType.Monster).GridItems.Clear();
        Assert.True(_game.Record.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        hero.floorsCompleted = 2;
        _game.Controller.OnDeactivate();
        Save(ItemComplectType.Monster).GridItems.Add(new(PartType.Head_Wazowski, 3, 12));
        // One part asks for cell 12, the other for cell 99, which a board of 16 does not have.
        // Together with the part that opens, three want the single cell that has come free.
        Save(ItemComplectType.Monster).GridItems.Add(new(PartType.Head_Wazowski, 4, 99));
        _game.Controller.OnActivate();
        // Two of the three that had no cell of their own found none.
        Assert.Equal(14, _game.Board.Grid.CountItemsOnCells(true));
        Assert.Equal(2, Save(ItemComplectType.Monster).ReservItems.Count);
        _game.Cells[0].DestroyItem();
        // One frame is enough for a waiting part to take the emptied cell: the board is back at 14
        // and the reserve goes from two to one.
        _game.Frame();
        Assert.Equal(14, _game.Board.Grid.CountItemsOnCells(true));
        Assert.Single(Save(ItemComplectType.Monster).ReservItems);
    }

    [Fact]
    public void A_part_that_opens_hides_nothing_of_a_full_board()
    {
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        // Receiving the exact cost buys the style at once, so the board is open from here on.
        _game.Currencies.Transfer(_game.Grids.GetStyleOpenCost(ItemComplectType.Mechanical));
        int[] free = [.. _game.Cells.Where(cell => cell.IsEmpty).Select(cell => cell.Index)];
        foreach (int cell in free)
            _game.Put(cell, PartType.Back_Rocket, cell % 2);
        Assert.True(_game.Record.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        hero.floorsCompleted = 6;
        _game.Controller.OnDeactivate();
        _game.Controller.OnActivate();
        // Fewer parts stand on the board than are to come: the next one would have its place now.
        Assert.Equal("12:7 13:8", Locked);
        // The part for floor 9 would be shown in cell 14, as the next test proves. With no free
        // cell to move the player's part to, that lock is left out, and nothing is pushed into the
        // reserve.
        Assert.All(free, cell => Assert.Equal(PartType.Back_Rocket, _game.Cells[cell].Item?.Type));
        Assert.Empty(Save(ItemComplectType.Mechanical).ReservItems);
    }

    /// <summary>Whatever merges by itself ends up there.</summary>
    [Fact]
    public void While_there_is_room_the_players_part_makes_way_for_the_next_one_to_come()
    {
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        _game.Currencies.Transfer(_game.Grids.GetStyleOpenCost(ItemComplectType.Mechanical));
        _game.Put(14, PartType.Back_Rocket, 3);
        Assert.True(_game.Record.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        hero.floorsCompleted = 6;
        _game.Controller.OnDeactivate();
        _game.Controller.OnActivate();
        // The rocket has moved from cell 14 to cell 0 with its level kept, and the lock for floor
        // 9 stands in its place.
        Assert.Equal(("12:7 13:8 14:9", "0:Back_Rocket:3 11:Hands_Minigun:0"), (Locked, _game.Grid));
    }

    [Fact]
    public void Tokens_open_a_style_under_the_players_eyes()
    {
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        CurrencyPack cost = _game.Grids.GetStyleOpenCost(ItemComplectType.Mechanical);
        Assert.False(_game.Provider.HasSpaceOnGrid());
        // One token short must change nothing. The last token then triggers the purchase without
        // any further call, and the whole cost is taken, which leaves a balance of 0.
        _game.Currencies.Transfer(cost.type, cost.amount - 1);
        Assert.False(_game.Grids.IsStyleBought(ItemComplectType.Mechanical));
        _game.Currencies.Transfer(cost.type, 1);
        Assert.True(_game.Grids.IsStyleBought(ItemComplectType.Mechanical));
        Assert.Equal(0, _game.Currencies.GetBalance(cost.type));
        Assert.True(_game.Provider.HasSpaceOnGrid());
        Assert.NotEqual("", Locked);
    }

    [Fact]
    public void The_first_part_of_a_new_style_lies_in_its_box_until_that_is_opened()
    {
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        _game.Currencies.Transfer(_game.Grids.GetStyleOpenCost(ItemComplectType.Mechanical));
        _game.Grids.ShowNewStyle();
        _game.Restart();
        // The box is a locked item in cell 0 with an opening level of 0, and it has to outlast a
        // restart.
        Assert.StartsWith("0:0 ", Locked);
        // All other cells are taken, and more is waiting for one.
        for (int cell = 1; cell < 16; cell++)
            if (_game.Cells[cell].IsEmpty)
                _game.Put(cell, PartType.Back_Rocket, cell % 2);
        // This part waits for a free cell, so the restart below shows that the box's cell does not
        // count as one.
        Save(ItemComplectType.Mechanical).ReservItems.Add(new(PartType.Back_Rocket, 5, 0));
        _game.Restart();
        Assert.StartsWith("0:0 ", Locked);
        int parts = _game.Board.Grid.CountItemsOnCells(true);
        _game.Press(_game.Cells[0].Object);
        _game.Release(_game.Cells[0].Object);
        for (int visit = 0; visit < 2; visit++)
        {
            // Opening the box turns the lock into a part of level 0, so the count grows by exactly
            // one. The second pass checks the same after a restart: the part is neither boxed
            // again nor doubled.
            Assert.Equal((0, parts + 1), (_game.Cells[0].Item?.Level, _game.Board.Grid.CountItemsOnCells(true)));
            Assert.DoesNotContain(":0", Locked);
            _game.Run(1);
            _game.Restart();
        }
    }

    /// <summary>
    /// The cases differ only in the board on show. The answer must be the same for all, even while
    /// one of the two boxes is itself in view.
    /// </summary>
    [Theory]
    [InlineData(ItemComplectType.Monster)]
    [InlineData(ItemComplectType.Mechanical)]
    [InlineData(ItemComplectType.Necromancy)]
    public void Of_two_unopened_boxes_the_hand_leads_to_the_one_with_the_stronger_part(ItemComplectType shown)
    {
        _game.Currencies.Transfer(CurrencyType.TechToken, 50);
        _game.Currencies.Transfer(CurrencyType.NecroToken, 40);
        _game.Controller.OnSelectStyle(shown);
        Assert.Equal(ItemComplectType.Necromancy, _game.Controller.FindStyleToTeach());
    }

    [Fact]
    public void What_lies_on_a_closed_board_is_neither_worn_nor_merged()
    {
        (bool canMerge, bool canWear) = (false, false);
        // The flags are written only by these callbacks and so hold what was told last. Both have
        // to be hooked up before the style is chosen, or what is told then would be missed.
        EventAggregator.AddListener<CanMergePairOnGrid>(this, pair => canMerge = pair.isActive);
        Gloomhold.Services.OnCheckEquipBest += isBetter => canWear = isBetter;
        // As the weapons of two heroes that feel at home there.
        Save(ItemComplectType.Guns).ReservItems.AddRange([new(PartType.Hands_Handgun, 0, 0), new(PartType.Hands_Handgun, 0, 0)]);
        _game.Controller.OnSelectStyle(ItemComplectType.Guns);
        Assert.Equal((false, false), (canMerge, canWear));
        string worn = _game.Worn;
        Gloomhold.Services.CallOnEquipBest();
        Assert.Equal(worn, _game.Worn);
        // Paying is the only step between the two checks, so opening the board must itself report
        // the pair and the better part.
        _game.Currencies.Transfer(CurrencyType.GunsToken, 100);
        Assert.Equal((true, true), (canMerge, canWear));
    }

    [Fact]
    public void Parts_that_are_far_away_leave_room_on_the_board()
    {
        _game.Controller.OnSelectStyle(ItemComplectType.Secret);
        CurrencyPack cost = _game.Grids.GetStyleOpenCost(ItemComplectType.Secret);
        _game.Currencies.Transfer(cost.type, cost.amount);
        // Only the floors are compared, not the cells. Exactly three locks may stand on the fresh
        // board.
        Assert.Equal(["32", "33", "34"], Locked.Split(' ').Select(locked => locked.Split(':')[1]));
    }

    /// <summary>
    /// A part of level 0 counts although the hero already wears the same one at level 0. With null
    /// nothing is put on the board, and the answer is no.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(null, false)]
    public void Another_board_calls_for_the_player_while_it_can_make_the_hero_stronger(int? level, bool isWorthIt)
    {
        _game.Currencies.Transfer(CurrencyType.TechToken, 1000);
        Assert.Equal("Head_Wazowski:0", _game.Worn.Split(' ')[0]);
        if (level is { } better)
            _game.Put(0, PartType.Head_Wazowski, better);
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        // Asked about Monster while Mechanical is on show, so the answer cannot depend on the
        // visible board.
        Assert.Equal(isWorthIt, _game.Controller.HoldsBetter(ItemComplectType.Monster));
    }

    [Fact]
    public void Whoever_looks_at_a_closed_style_has_not_forgotten_less_to_dress()
    {
        _game.Provider.CleanupCell(0);
        // It isn't there any more, and never comes to the board.
        _game.Grids.AddReservItemForGrid(ItemComplectType.Monster, new(PartType.Head_Wazowski, 999, 0));
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        Assert.False(_game.Provider.IsDressingForgottenAnywhere);
        _game.Controller.OnSelectStyle(ItemComplectType.Monster);
        _game.Put(0, PartType.Head_Wazowski, 0);
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        // Mechanical has not been paid for, so the board in view is closed, and the part is found
        // on Monster's. It is no higher than the head worn at the start, and still counts.
        Assert.True(_game.Provider.IsDressingForgottenAnywhere);
    }

    [Fact]
    public void What_is_taken_off_goes_home_to_its_own_style()
    {
        _game.Currencies.Transfer(CurrencyType.TechToken, 1000);
        _game.Controller.OnSelectStyle(ItemComplectType.Mechanical);
        _game.Put(0, PartType.Head_Speaker, 1);
        Assert.Equal("Head_Wazowski:0", _game.Worn.Split(' ')[0]);
        _game.Drag(_game.Cells[0].Object, _game.Board.Hero);
        Assert.Equal("Head_Speaker:1", _game.Worn.Split(' ')[0]);
        // The head that came off belongs to Monster, so it must not land in the cell the new one
        // has just left.
        Assert.Equal("", _game.Grid);
        // Back on the first style's board it lies there again.
        _game.Controller.OnSelectStyle(ItemComplectType.Monster);
        Assert.Equal("0:Head_Wazowski:0", _game.Grid);
        // Taking a part off turns the board to its style while it is in the hand.
        _game.Press(_game.Board.Slots.ItemCells[0].Object);
        Assert.Equal(ItemComplectType.Mechanical, _game.Controller.CurrentComplectType);
        _game.Release(_game.Cells[3].Object);
        Assert.Equal("3:Head_Speaker:1", _game.Grid);
    }

    [Fact]
    public void Each_hero_keeps_its_own_clothes()
    {
        _game.Put(0, PartType.Head_Wazowski, 4);
        _game.Drag(_game.Cells[0].Object, _game.Board.Hero);
        string first = _game.Worn;
        _game.Record.Heroes.TryUnlockHero(HeroesType.Lago, defaultHero: false);
        // This changes only who is current in the record, so each hero shows his own clothes.
        // Choosing through _game.Heroes, as in the next test, hands them over instead.
        _game.Record.Heroes.ActivateHero(HeroesType.Lago);
        _game.Frame();
        Assert.NotEqual(first, _game.Worn);
        Assert.True(_game.Record.Heroes.TryGetHeroData(HeroesType.Lago, out HeroData? lago));
        Assert.NotEmpty(lago.EquipedItems);
        _game.Record.Heroes.ActivateHero(HeroesType.Morty);
        _game.Frame();
        Assert.Equal(first, _game.Worn);
    }

    [Fact]
    public void A_hero_chosen_while_the_board_is_open_takes_the_clothes_over_and_doubles_none()
    {
        _game.Put(0, PartType.Head_Wazowski, 4);
        _game.Drag(_game.Cells[0].Object, _game.Board.Hero);
        string worn = _game.Worn;
        _game.Record.Heroes.TryUnlockHero(HeroesType.Lago, defaultHero: false);
        Assert.True(_game.Heroes.TryActivateHero(HeroesType.Lago));
        _game.Frame();
        Assert.Equal(worn, _game.Worn);
        Assert.True(_game.Record.Heroes.TryGetHeroData(HeroesType.Morty, out HeroData? old));
        // The clothes are moved, not copied: the hero left behind keeps none.
        Assert.Empty(old.EquipedItems);
    }

    [Fact]
    public void Changes_are_on_the_disk_a_moment_later_and_leaving_twice_saves_once()
    {
        // Lets any save still due from the start happen before the count is taken.
        _game.Run(1);
        int saves = _game.Saves;
        _game.Put(0, PartType.Head_Wazowski, 1);
        _game.Put(1, PartType.Head_Wazowski, 1);
        _game.Run(1);
        // Two changes close together make one save, and the quiet second after it makes none.
        Assert.Equal(saves + 1, _game.Saves);
        _game.Run(1);
        Assert.Equal(saves + 1, _game.Saves);
        _game.Controller.OnDeactivate();
        _game.Controller.OnDeactivate();
        _game.Run(0.5f);
        Assert.Equal(saves + 2, _game.Saves);
    }

    [Fact]
    public void A_frozen_board_has_room_for_what_is_bought_and_letting_go_opens_no_closed_one()
    {
        _game.Provider.SetGridInteractable(false);
        Assert.True(_game.Provider.HasSpaceOnGrid());
        // This cell is blocked on its own account while the whole board is frozen. Unfreezing must
        // lift only the freeze, not this block.
        _game.Cells[0].SetBlock(true);
        _game.Provider.SetGridInteractable(true);
        Assert.True(_game.Cells[0].IsBlock);
    }

    [Fact]
    public void A_frozen_board_is_saved_like_any_other()
    {
        _game.Put(4, PartType.Head_Wazowski, 2);
        _game.Provider.SetGridInteractable(false);
        // The focus goes while the board is still frozen, and the restart then has to find the
        // part in its cell at its level.
        _game.Frame(new Engine.Input.InputEvent(Engine.Input.InputKind.FocusLost));
        _game.Loop.ChangeFocus(false);
        _game.Restart();
        Assert.Equal("4:Head_Wazowski:2", _game.Grid);
    }

    [Fact]
    public void Everything_merges_by_itself_and_the_board_is_the_players_again()
    {
        foreach (int cell in new[] { 0, 2, 4, 5 })
            _game.Put(cell, PartType.Head_Wazowski, 0);
        _game.Put(1, PartType.Hands_Hander, 9);
        _game.Put(3, PartType.Hands_Hander, 9);
        _game.Controller.RunAutoMerge();
        _game.Run(0.1f);
        Assert.True(_game.Board.Slots.IsBlock);
        _game.Run(3);
        // Four parts of level 0 become two of level 1 and then one of level 2, which ends up in
        // the last of their cells. The equal pair at level 9 stays unmerged.
        Assert.Equal("1:Hands_Hander:9 3:Hands_Hander:9 5:Head_Wazowski:2", _game.Grid);
        Assert.False(_game.Board.Slots.IsBlock);

        _game.Put(6, PartType.Head_Wazowski, 2);
        _game.Controller.RunAutoMerge();
        _game.Run(0.1f);
        // Leaving in the middle of a merge has to break it off cleanly: both parts of level 2 are
        // still in their cells, and the slots are no longer blocked.
        _game.Controller.OnDeactivate();
        _game.Controller.OnActivate();
        Assert.Equal("1:Hands_Hander:9 3:Hands_Hander:9 5:Head_Wazowski:2 6:Head_Wazowski:2", _game.Grid);
        Assert.False(_game.Board.Slots.IsBlock);
    }
}
