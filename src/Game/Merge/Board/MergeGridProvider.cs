using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Hero.Stats;
using Game.Kinds;
using Game.Merge.Grids;

namespace Game.Merge.Board;

/// <summary>How shops, tutorials and offers reach the board on show. Without one it answers as an empty board would.</summary>
public sealed class MergeGridProvider(IBodyPartsDB itemsDB)
{
    private const float ScrollLockDelay = 0.5f;

    private MergeController? _mergeController;
    private MergeGridsService? _mergeGridsService;

    [MemberNotNullWhen(true, nameof(_mergeController), nameof(_mergeGridsService))]
    public bool IsValid => _mergeController.Exists() && _mergeGridsService is not null;

    /// <summary>Parts are on their way. What can be done with them shows when they lie still.</summary>
    public bool IsBusy => IsValid && _mergeController.IsBusy;

    public void Reconstruct(MergeController controller, MergeGridsService grids) =>
        (_mergeController, _mergeGridsService) = (controller, grids);

    public MergeGrid? GetCurrentGrid() => IsValid ? _mergeController.Grid : null;

    public ItemComplectType GetCurrentGridType() => IsValid ? _mergeController.CurrentComplectType : ItemComplectType.Undefined;

    public bool AddPartToGrid(PartItem part, bool playFX) =>
        itemsDB.TryGetItemByQueue(part.type, part.index, out ItemData data) && AddPartToGrid(data, out _, playFX);

    public bool AddPartToGrid(in ItemData data, [NotNullWhen(true)] out Cell? cell, bool playFX)
    {
        cell = null;
        if (IsValid)
            cell = _mergeController.ItemsPool.CreateItem(data, null, playFX: true, showDelay: 0) as Cell;
        else
            Log.Error("Gloomhold.Merge.ItemsPool is null");
        if (cell is null)
            return false;
        // It may be what another part needs to merge, or better than what is worn.
        _mergeController!.DragAndDropController.Rule.TellWhatIsPossible();
        return true;
    }

    /// <summary>The first two equal items that can be moved, whether or not there is a next level.</summary>
    public bool CheckMerge(out List<Cell> pair)
    {
        pair = [];
        if (
            GetCurrentGrid() is not { } grid
            || !grid.TryGetAvailableMergePair(static item => item.Cell is { IsInReach: true }, out Cell? first, out Cell? second)
        )
            return false;
        pair.AddRange([first, second]);
        return true;
    }

    /// <summary>The first two items that the player can make a better one of.</summary>
    public bool TryFindMerge([NotNullWhen(true)] out Cell? first, [NotNullWhen(true)] out Cell? second)
    {
        (first, second) = (null, null);
        return GetCurrentGrid()
                ?.TryGetAvailableMergePair(item => item.Cell is { IsInReach: true } && HasNextLevel(item), out first, out second)
            == true;
    }

    /// <summary>An item on the grid that would fill a slot of the hero, better it, or merge into it.</summary>
    public bool TryGetAvailableMergeOrBestPairWithSlot(
        [NotNullWhen(true)] out Cell? gridCell,
        [NotNullWhen(true)] out PlayerItemCell? slotCell,
        out bool isMerge
    )
    {
        (gridCell, slotCell, isMerge) = (null, null, false);
        if (GetCurrentGrid() is not { } grid)
            return false;
        foreach (PlayerItemCell slot in GetCells())
        foreach (Cell cell in grid.Cells)
        {
            if (cell is not { IsReward: false, Item: { } item } || !slot.SlotMask.Has(item.Type))
                continue;
            isMerge = slot.CanMergeWith(item) && HasNextLevel(item);
            if (!isMerge && MergeRule.StrengthOf(item) <= MergeRule.StrengthOf(slot.Item))
                continue;
            (gridCell, slotCell) = (cell, slot);
            return true;
        }
        return false;
    }

    /// <summary>An item on the grid for a place where the hero wears nothing.</summary>
    public bool TryFindPartForEmptySlot([NotNullWhen(true)] out Cell? gridCell, [NotNullWhen(true)] out PlayerItemCell? slotCell)
    {
        (gridCell, slotCell) = (null, null);
        if (GetCurrentGrid() is not { } grid)
            return false;
        foreach (PlayerItemCell slot in GetCells())
        {
            if (slot is not { Item: null, IsLocked: false })
                continue;
            foreach (Cell cell in grid.Cells)
                if (
                    cell is { IsReward: false, Item: { } item }
                    && slot.Admits(item)
                    && item.Level > (gridCell?.Item?.Level ?? -1)
                )
                    (gridCell, slotCell) = (cell, slot);
            if (gridCell is not null && slotCell is not null)
                return true;
        }
        return false;
    }

    /// <summary>The hero wears nothing at all, although there is something for him on the board. He can't hurt anybody like that.</summary>
    public bool IsDressingForgotten => IsNaked && TryFindPartForEmptySlot(out _, out _);

    /// <summary>The same, whichever board is on show: over that of a closed style he is even seen in its parts.</summary>
    public bool IsDressingForgottenAnywhere =>
        IsNaked && IsValid && _mergeGridsService.OpenStyles.Any(style => _mergeController.HoldsBetter(style.type));

    /// <summary>What a full board can best do without. There is nothing to sell as long as something can be merged or worn.</summary>
    public bool TryFindPartToSell([NotNullWhen(true)] out Cell? cell)
    {
        cell = null;
        if (
            !IsValid
            || HasSpaceOnGrid()
            || TryFindMerge(out _, out _)
            || TryGetAvailableMergeOrBestPairWithSlot(out _, out _, out _)
        )
            return false;
        cell = _mergeController
            .Grid.Cells.Where(cell =>
                cell is { IsReward: false, IsInReach: true, Item: { } item }
                && _mergeController.DragAndDropController.IsForSale(item)
            )
            .MinBy(static cell => MergeRule.StrengthOf(cell.Item));
        return cell is not null;
    }

    public bool HasSpaceOnGrid() => GetCurrentGrid()?.GetEmptyCell() is not null;

    public bool PlayerHaveAtLeastOneItemOnGrid() => GetCurrentGrid()?.GetCellWithItem() is not null;

    /// <summary>Of any level, on the board or worn.</summary>
    public bool HasPart(PartType part) =>
        GetSlotCellByItemType(part)?.Item?.Type == part
        || GetCurrentGrid()?.Cells.Any(cell => !cell.IsReward && cell.Item?.Type == part) == true;

    public int CountItemsOnGrid() => GetCurrentGrid()?.CountItemsOnCells(includeRewards: true) ?? 0;

    public void SetGridInteractable(bool isInteractable) =>
        OrWarn(GetCurrentGrid(), "Gloomhold.Merge.ItemsPool is null")?.SetFrozen(!isInteractable);

    public void SetLockForEmptyCells() => OrWarn(GetCurrentGrid(), "Gloomhold.Merge.MergeGrid is null")?.SetBlockForEmptyCells();

    public void SetSlotsInteractable(bool isInteractable) => GetSlots()?.SetBlock(!isInteractable);

    public PlayerItemCell? GetSlotCellByItemType(PartType part) => GetSlots()?.GetCellForPart(part);

    public bool IsSlotEmpty(PartType part) => GetSlotCellByItemType(part)?.Item is null;

    public IReadOnlyList<PlayerItemCell> GetCells() => GetSlots()?.ItemCells ?? [];

    public void CleanupCell(int slotIndex) => GetCells().ElementAtOrDefault(slotIndex)?.DestroyItem();

    public Transform? GetPlayerAnchor() => IsValid ? _mergeController.PlayerAnchor : null;

    public void SetStatsGeneralVisible(bool isVisible) => GetStats()?.SetVisibleGeneralStats(isVisible);

    public void SetStatsAllVisible(bool isVisible) => GetStats()?.SetVisibleAllStats(isVisible);

    public void SetStatVisible(bool isVisible, StatType stat) => GetStats()?.SetVisibleStat(isVisible, stat);

    public void ScrollBarToStyle(ItemComplectType style)
    {
        if (IsValid)
            _mergeController.ScrollBarToStyle(style);
    }

    /// <summary>A moment later, so that a scroll under way comes to its end.</summary>
    public void SetLockScrollBar(bool isLock)
    {
        if (IsValid && _mergeController is { } controller)
            controller.Loop.Get<Tweens>().Wait(ScrollLockDelay, () => controller.SetLockScrollBar(isLock)).For(controller);
    }

    public bool TrySpawnLockedItem(out PartType part)
    {
        part = default;
        if (IsValid)
            return _mergeGridsService.TryCreateLockedItem(out part);
        Log.Error("MergeGridProvider, _mergeGridsService is null");
        return false;
    }

    public bool TryGetCellWithLockedItem(PartType part, [NotNullWhen(true)] out Cell? cell)
    {
        cell = null;
        if (GetCurrentGrid() is { } grid)
            return grid.TryGetCellWithLockedItem(part, out cell);
        Log.Error("MergeGridProvider, currentGrid is null");
        return false;
    }

    private bool IsNaked => GetCells().All(static slot => slot.Item is null);

    private bool HasNextLevel(BodyItem item) => itemsDB.HasItem(item.Type, item.Level + 1);

    private PlayerItemsManager? GetSlots() =>
        OrWarn(IsValid ? _mergeController.PlayerItemsManager : null, "SetSlotsInteractable, PlayerItemsManager is null");

    private PlayerStatsManager? GetStats() => OrWarn(IsValid ? _mergeController.PlayerStats : null, "Null");

    private static T? OrWarn<T>(T? found, string warning)
        where T : class
    {
        if (found is null)
            Log.Warning(warning);
        return found;
    }
}
