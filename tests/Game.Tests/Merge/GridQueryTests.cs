/*
 * Asks the merge grid and its provider about prepared boards: which cell is free, which items can
 * merge, and what counts as a duplicate. Each test puts items on numbered cells, marks some cells
 * as reward, frozen or blocked, and then compares the answers. The queries treat such cells
 * differently, and the tests fix these differences. The last ones also cover opening a locked
 * part, the number shown over a cell, and parts worn by another hero.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;

namespace Game.Tests.Merge;

public sealed class GridQueryTests : IDisposable
{
    private const PartType A = PartType.Head_Wazowski;
    private const PartType B = PartType.Hands_Hander;

    private readonly IDisposable _capture = Log.Capture([]);
    private readonly BoardGame _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _capture.Dispose();
    }

    private MergeGrid Grid => _game.Board.Grid;

    [Fact]
    public void The_first_cell_is_the_first_to_fill_and_never_the_last_free_one()
    {
        // Cell 0 is left out, so it is the only cell that can still be free when the queries run.
        for (int cell = 1; cell < _game.Cells.Count; cell++)
            if (_game.Cells[cell].IsEmpty)
                _game.Put(cell, A, 0);
        foreach (Cell cell in _game.Cells)
            if (cell.LockedItem is not null)
                cell.SetLock(true);
        Assert.Equal(0, Grid.GetEmptyCell()?.Index);
        // This search passes over cell 0 and so finds nothing, although GetEmptyCell has just
        // returned that cell.
        Assert.False(Grid.GetLastEmptyCell(out _));
        Assert.False(Grid.TryGetEmptyCellByIndex(99, out Cell? none));
        Assert.Null(none);
    }

    [Fact]
    public void An_offer_lies_on_the_board_and_takes_no_part_in_the_game()
    {
        _game.Put(0, A, 3);
        _game.Put(1, A, 3);
        _game.Put(2, A, 1);
        _game.Cells[0].IsReward = true;
        Assert.False(Grid.TryGetAvailableMergePair(out _, out _));
        Assert.True(Grid.TryGetCellWithMaxlvlItem(A, out Cell? best));
        // The reward on cell 0 is no candidate for the strongest item, which is why cell 1 wins,
        // but GetCellWithItem still returns it.
        Assert.Equal((1, 0), (best.Index, Grid.GetCellWithItem()?.Index));
        Assert.True(Grid.CheckDuplicateItems(A, 3, out int count));
        // The duplicate count includes the reward, so it finds two items of level 3. The item
        // count leaves the reward out unless asked: 2 against 3.
        Assert.Equal((2, 2, 3), (count, Grid.CountItemsOnCells(includeRewards: false), Grid.CountItemsOnCells(true)));
    }

    [Fact]
    public void Only_what_can_be_moved_is_hinted_at()
    {
        foreach (int cell in new[] { 0, 1, 2 })
            _game.Put(cell, B, 9);
        _game.Cells[1].IsFrozen = true;
        Assert.True(_game.Provider.CheckMerge(out List<Cell> pair));
        // The frozen cell 1 is passed over. Level 9 is accepted here, whereas TryFindMerge turns
        // it down in the next test.
        Assert.Equal([0, 2], pair.Select(cell => cell.Index));
        _game.Cells[0].SetBlock(true);
        Assert.False(_game.Provider.CheckMerge(out pair));
        // A failed search hands back an empty list, not null, so callers can go through it without
        // a check.
        Assert.Empty(pair);
    }

    [Fact]
    public void Nobody_is_led_to_merge_what_has_no_next_level()
    {
        // The slot gets a level 9 part as well, so that the search that includes slots also meets
        // a pair of equals it must refuse.
        _game.Controller.ItemsPool.CreateItem(B, 9, _game.Provider.GetSlotCellByItemType(B), false, 0);
        _game.Put(0, B, 9);
        _game.Put(1, B, 9);
        Assert.False(_game.Provider.TryFindMerge(out _, out _));
        Assert.False(_game.Provider.TryGetAvailableMergeOrBestPairWithSlot(out _, out _, out _));
        _game.Put(2, B, 8);
        _game.Put(3, B, 8);
        Assert.True(_game.Provider.TryFindMerge(out Cell? first, out Cell? second));
        // The pair on cells 0 and 1 comes first but has no next level, so the search has to go on
        // to the level 8 pair.
        Assert.Equal((2, 3), (first.Index, second.Index));
    }

    [Fact]
    public void A_part_that_is_opened_on_a_frozen_board_comes_to_its_place()
    {
        Assert.True(_game.Provider.TrySpawnLockedItem(out PartType part));
        Assert.True(_game.Provider.TryGetCellWithLockedItem(part, out Cell? cell));
        // Blocking the grid must not keep the press below from opening the locked part, or it
        // could not be reached.
        _game.Provider.SetGridInteractable(false);
        _game.Press(cell.Object);
        _game.Release(cell.Object);
        Assert.Equal($"{cell.Index}:{part}:0", _game.Grid);
    }

    [Fact]
    public void A_number_lies_on_its_cell()
    {
        MergeUiWorld numbers = _game.Board.Grid.Object.AddChild("Numbers").Add<MergeUiWorld>();
        CellUiIndicator number = numbers.GetIndicator();
        number.SetCell(_game.Cells[6]);
        WorldText text = number.Object.Get<WorldText>()!;
        number.Show(7);
        _game.Run(0.5f);
        // The number sits a little to the side of the cell's centre, by 0.3 along X and Z, so the
        // offset is compared and not the position.
        Vector3 offset = number.Transform.Position - _game.Cells[6].Transform.Position;
        Assert.Equal((-0.3f, 0.3f), (MathF.Round(offset.X, 3), MathF.Round(offset.Z, 3)));
        Assert.Equal(("7", 1), (text.Text, text.Tint.A));
        number.Hide();
        _game.Run(0.5f);
        Assert.Equal(0, text.Tint.A);
    }

    [Fact]
    public void What_another_hero_wears_counts_as_a_second_one()
    {
        _game.Put(0, B, 5);
        Assert.False(_game.Controller.CheckAllDuplicateBodyItems(B, 5));
        Assert.True(_game.Record.Heroes.TryGetHeroData(HeroesType.Lago, out HeroData? lago));
        // The part goes straight into the other hero's record and never touches the board, so the
        // second answer can only come from the saved heroes.
        lago.EquipedItems.Add(new(B, 5, 0));
        Assert.True(_game.Controller.CheckAllDuplicateBodyItems(B, 5));
    }
}
