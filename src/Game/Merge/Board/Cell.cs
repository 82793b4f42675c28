using Game.Merge.Grids;
using Game.Merge.Purchase;

namespace Game.Merge.Board;

/// <summary>One place of the grid, and what it shows while the player drags.</summary>
public sealed class Cell : ACell
{
    private MergeGrid? _grid;

    /// <summary>What the looks of a cell follow.</summary>
    public event Action? LookChanged;

    /// <summary>Its place in the grid.</summary>
    public int Index { get; private set; }

    /// <summary>A carried item hovers over it.</summary>
    public bool IsSelected { get; private set; }

    /// <summary>The carried item would merge with this one.</summary>
    public bool IsMergeTarget { get; private set; }

    /// <summary>A part that the player has yet to reach stands here; nothing else fits beside it.</summary>
    public LockedItem? LockedItem { get; private set; }

    /// <summary>How its sale stands; none if it isn't for sale.</summary>
    public PurchaseCellState? PurchaseState { get; private set; }

    public override bool IsBlock => base.IsBlock || LockedItem is not null;

    public void Init(MergeGrid grid, int index)
    {
        (_grid, Index) = (grid, index);
        Reset();
    }

    public override bool CanContainItem(BodyItem item) => !IsReward && Item is null;

    /// <summary>What comes off the hero may only bring back something for the same slot.</summary>
    public override bool CheckSwitch(BodyItem item) =>
        !IsReward && !(item.Cell is PlayerItemCell && Item is { } own && own.PlayerItemType != item.PlayerItemType);

    public override bool Admits(BodyItem item) => base.Admits(item) && !IsReward;

    public override bool CanMergeWith(BodyItem? item) =>
        !IsReward && item?.Cell is not Cell { IsReward: true } && base.CanMergeWith(item);

    public override bool SetItem(BodyItem item, bool remove, bool ignoreReward = false)
    {
        if (!base.SetItem(item, remove, ignoreReward))
            return false;
        item.ModelContainer?.ChangeTransformOnGrid(item.GridLocalTransform);
        return true;
    }

    public override void RemoveItem()
    {
        if (Item is null)
            return;
        base.RemoveItem();
        _grid?.TellCellEmpty();
    }

    public override void DestroyItem()
    {
        base.DestroyItem();
        if (LockedItem is not { } locked)
            return;
        SetLockItem(null);
        locked.DestroyItem();
    }

    public void SetLockItem(LockedItem? locked)
    {
        LockedItem = locked;
        LookChanged?.Invoke();
    }

    public void SetLock(bool isLocked)
    {
        IsLocked = isLocked;
        LookChanged?.Invoke();
    }

    public void SetState(PurchaseCellState state)
    {
        if (state == PurchaseState)
            return;
        PurchaseState = state;
        LookChanged?.Invoke();
    }

    public override void Select()
    {
        if (IsLocked || IsReward || IsSelected)
            return;
        _grid?.OnSelect(this);
        Show(isSelected: true, IsMergeTarget);
    }

    public override void Unselect() => Show(isSelected: false, IsMergeTarget);

    public override void Reset() => Show(isSelected: false, isMergeTarget: false);

    public void OnCanMerge() => Show(IsSelected, isMergeTarget: true);

    private void Show(bool isSelected, bool isMergeTarget)
    {
        if (isSelected == IsSelected && isMergeTarget == IsMergeTarget)
            return;
        (IsSelected, IsMergeTarget) = (isSelected, isMergeTarget);
        LookChanged?.Invoke();
    }
}
