/*
 * Drives the menu through a running MenuGame and checks the buttons that help at the merge board:
 * merging equal parts, wearing the best one and getting a new one. The tests find buttons by the
 * names of things on screen, let game time pass with Run, then read the button, the texts or the
 * board. Some tests set up the board or the purse through the game's services instead of by taps.
 * xUnit makes a new instance of the class for each case, so a case starts with its own game and
 * Dispose ends it.
 */
using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;

namespace Game.Tests.Menu;

public sealed class HelpingButtonsTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Merge_shines_for_the_twin_of_what_is_worn_and_merges_the_two()
    {
        Button merge = _game.AllOnScreen.First(thing => thing.Name == "Merge all").Require<Button>();
        Assert.False(merge.Interactable);
        _game.Tap("Part");
        _game.Run(1);
        _game.TapAll("Great!");
        _game.Run(1);
        Assert.True(merge.Interactable);
        _game.Tap("Merge all");
        _game.Run(1);
        // The merged part lies at level 1 in the first cell of what is worn, so the bought twin
        // went up to the hero and not the other way round.
        Assert.Equal(1, _game.Find<MergeController>().PlayerItemsManager.ItemCells[0].Item!.Level);
        Assert.False(merge.Interactable);
    }

    [Theory]
    [InlineData("Merge all", "No two equal parts to merge here.")]
    [InlineData("Wear the best", "Nothing better to wear here.")]
    [InlineData("Part", "Not enough coins yet.")]
    public void A_dark_button_says_why(string button, string reason)
    {
        CurrenciesService purse = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        purse.Withdraw(CurrencyType.GameSoft, purse.GetBalance(CurrencyType.GameSoft));
        _game.Run(1);
        Assert.Equal("ok", _game.Hand.Do($"tap {button}"));
        _game.Run(0.5f);
        Assert.Contains(reason, _game.Texts);
    }

    [Fact]
    public void What_is_put_on_leaves_room_for_the_next_part()
    {
        var board = _game.Find<MergeController>();
        Button shop = _game.AllOnScreen.First(thing => thing.Name == "Part").Require<Button>();
        Assert.True(shop.Interactable);
        // The loop ends when GetEmptyCell gives null, so it relies on CreateItem taking the cell
        // it is handed.
        while (board.Grid.GetEmptyCell() is { } cell)
            board.ItemsPool.CreateItem(PartType.Hands_Hander, 0, cell, playFX: false, showDelay: 0);
        board.DragAndDropController.Rule.TellWhatIsPossible();
        Gloomhold.Services.CallOnItemStand();
        Assert.False(shop.Interactable);
        _game.Tap("Wear the best");
        Assert.True(shop.Interactable);
    }

    /// <summary>A Tread Skirt brings a third of its health by its spell.</summary>
    [Fact]
    public void All_that_a_part_brings_counts_for_which_is_the_best()
    {
        var board = _game.Find<MergeController>();
        PlayerItemCell legs = board.PlayerItemsManager.GetCellForPart(PartType.Legs_Tank)!;
        legs.DestroyItem();
        // CreateItem returns the cell it filled; being the same as legs proves the part is worn
        // and not laid on the board.
        Assert.Same(legs, board.ItemsPool.CreateItem(PartType.Legs_Tank, 2, legs, playFX: false, showDelay: 0));
        board.ItemsPool.CreateItem(PartType.Legs_Soda, 0, null, playFX: false, showDelay: 0);
        // Against a worn Legs_Tank of level 2, a Legs_Soda of level 0 is no gain but one of level
        // 1 is, although its level is lower.
        Assert.False(board.DragAndDropController.Rule.CheckEquipBest(legs, out _));
        board.ItemsPool.CreateItem(PartType.Legs_Soda, 1, null, playFX: false, showDelay: 0);
        Assert.True(board.DragAndDropController.Rule.CheckEquipBest(legs, out _));
    }

    [Fact]
    public void Who_has_seen_that_a_style_is_open_stands_before_its_board()
    {
        var board = _game.Find<MergeController>();
        Assert.Equal(ItemComplectType.Monster, board.CurrentComplectType);
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Transfer(CurrencyType.TechToken, 50);
        _game.Run(2);
        _game.TapAll("Great!");
        _game.Run(1);
        Assert.NotEqual(ItemComplectType.Monster, board.CurrentComplectType);
    }
}
