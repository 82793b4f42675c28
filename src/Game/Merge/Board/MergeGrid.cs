using System.Diagnostics.CodeAnalysis;
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>The cells of the merge board in their order. Whoever looks for something begins at the first cell.</summary>
public sealed class MergeGrid : Component
{
    /// <summary>What has nothing to do with the item in the player's hand.</summary>
    private static readonly ModelLook s_aside = new() { Tint = Colour.FromRgb(0x8A7FA8) };

    private readonly List<Cell> _selectionCells = [];

    public event Action? OnCellEmpty;

    /// <summary>After each put-down of a dragged item.</summary>
    public event Action? OnItemRelease;

    /// <summary>After any change of what lies on the grid.</summary>
    public event Action? ContentChanged;

    public IReadOnlyList<Cell> Cells { get; set; } = [];

    // How an open and a locked cell look.
    public ModelLook DefaulMaterial { get; set; } = new();
    public ModelLook LockMaterial { get; set; } = new() { Tint = Colour.FromRgb(0x8A7FA8) };

    public void Init()
    {
        for (int i = 0; i < Cells.Count; i++)
        {
            Cells[i].Init(this, i);
            Cells[i].ContentChanged += () => ContentChanged?.Invoke();
        }
    }

    /// <summary>Closes the board with the style it shows. To keep the player's hand off for a while, freeze it.</summary>
    public void SetBlock(bool block)
    {
        foreach (Cell cell in Cells)
            cell.SetBlock(block);
    }

    /// <summary>Keeps the player's hand off, or lets it back to every cell.</summary>
    public void SetFrozen(bool isFrozen)
    {
        foreach (Cell cell in Cells)
            cell.IsFrozen = isFrozen;
    }

    /// <summary>Lets the player do nothing but move what is there onto what is there.</summary>
    public void SetBlockForEmptyCells()
    {
        foreach (Cell cell in Cells)
            cell.IsFrozen |= cell is { IsLocked: false, Item: null, IsReward: false };
    }

    public void ClearGrid()
    {
        foreach (Cell cell in Cells)
        {
            cell.DestroyItem();
            cell.SetBlock(false);
            cell.IsReward = false;
        }
    }

    public void OnSelect(Cell cell)
    {
        if (!_selectionCells.Contains(cell))
            _selectionCells.Add(cell);
    }

    public void DeselectCells()
    {
        foreach (Cell cell in Cells)
            cell.Reset();
        foreach (Cell cell in _selectionCells)
            cell.Unselect();
        _selectionCells.Clear();
    }

    public Cell? GetEmptyCell()
    {
        foreach (Cell cell in Cells)
            if (cell.IsEmpty)
                return cell;
        return null;
    }

    public bool TryGetEmptyCellByIndex(int index, [NotNullWhen(true)] out Cell? cell)
    {
        cell = GetCellByIndex(index);
        return cell is { IsEmpty: true };
    }

    /// <summary>Counted from the end. The very first cell is never the answer, so that something always remains free.</summary>
    /// <param name="isWanted">None: any, also one that a part is to open in.</param>
    public bool GetLastEmptyCell([NotNullWhen(true)] out Cell? cell, Func<Cell, bool>? isWanted = null)
    {
        for (int i = Cells.Count - 1; i > 0; i--)
            if (Cells[i] is { IsLocked: false, Item: null, IsReward: false } free && isWanted?.Invoke(free) != false)
            {
                cell = free;
                return true;
            }
        cell = null;
        return false;
    }

    public void TryGetAllEmptyCells(List<Cell> into) => into.AddRange(Cells.Where(cell => cell.Item is null));

    public Cell? GetCellWithItem()
    {
        foreach (Cell cell in Cells)
            if (cell.Item is not null)
                return cell;
        return null;
    }

    /// <param name="level">Below 0: any.</param>
    public Cell? GetFirstCellWithItem(PartType part, int level)
    {
        foreach (Cell cell in Cells)
            if (cell is { IsReward: false, Item: { } item } && item.Type == part && (level < 0 || item.Level == level))
                return cell;
        return null;
    }

    public bool TryGetCellWithMaxlvlItem(PartType part, [NotNullWhen(true)] out Cell? cell) =>
        TryFindBest(item => item.Type == part, out cell);

    public bool TryGetCellWithMaxlvlItemBySlot(PlayerItemType slot, [NotNullWhen(true)] out Cell? cell) =>
        TryFindBest(item => item.Type.ToSlotType() == slot, out cell);

    public bool TryGetCellWithLockedItem(PartType part, [NotNullWhen(true)] out Cell? cell)
    {
        cell = Cells.FirstOrDefault(c => c.LockedItem?.PartType == part);
        return cell is not null;
    }

    public bool TryGetAvailableMergePair([NotNullWhen(true)] out Cell? first, [NotNullWhen(true)] out Cell? second) =>
        TryGetAvailableMergePair(static _ => true, out first, out second);

    /// <summary>The first pair among the items that are wanted.</summary>
    public bool TryGetAvailableMergePair(
        Func<BodyItem, bool> isWanted,
        [NotNullWhen(true)] out Cell? first,
        [NotNullWhen(true)] out Cell? second
    )
    {
        for (int i = 0; i < Cells.Count; i++)
        {
            if (Cells[i] is not { IsReward: false, Item: { } item } || !isWanted(item))
                continue;
            for (int j = i + 1; j < Cells.Count; j++)
                if (Cells[j].Item is { } other && isWanted(other) && Cells[i].CanMergeWith(other))
                {
                    (first, second) = (Cells[i], Cells[j]);
                    return true;
                }
        }
        (first, second) = (null, null);
        return false;
    }

    public bool CheckDuplicateItems(PartType part, int level, out int count)
    {
        count = Cells.Count(cell => cell.Item is { } item && item.Type == part && item.Level == level);
        return count > 1;
    }

    public int CountItemsOnCells(bool includeRewards) =>
        Cells.Count(cell => cell.Item is not null && (includeRewards || !cell.IsReward));

    public Cell? GetCellByIndex(int index) => (uint)index < (uint)Cells.Count ? Cells[index] : null;

    internal void TellCellEmpty() => OnCellEmpty?.Invoke();

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnTakeItem += ShowMergeTargets;
        Gloomhold.Services.OnItemStand += TellRelease;
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= ShowMergeTargets;
        Gloomhold.Services.OnItemStand -= TellRelease;
    }

    private void ShowMergeTargets(BodyItem item)
    {
        foreach (Cell cell in Cells)
        {
            cell.SetTargetMerge(item);
            if (!cell.IsMergeTarget && cell.Item != item)
                cell.Item?.ModelContainer?.SetMaterial(s_aside);
        }
    }

    private void TellRelease()
    {
        DeselectCells();
        foreach (Cell cell in Cells)
            cell.Item?.ModelContainer?.ResetMaterial();
        OnItemRelease?.Invoke();
    }

    private bool TryFindBest(Func<BodyItem, bool> isWanted, [NotNullWhen(true)] out Cell? best)
    {
        best = null;
        foreach (Cell cell in Cells)
            if (cell is { IsReward: false, Item: { } item } && isWanted(item) && item.Level > (best?.Item?.Level ?? -1))
                best = cell;
        return best is not null;
    }
}
