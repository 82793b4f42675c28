using Engine.Drawing;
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

    /// <summary>Only shows new items: the player can't put anything here.</summary>
    public bool IsNewBodyItem { get; set; }

    /// <summary>A carried item hovers over it.</summary>
    public bool IsSelected => Indicator.IsActive;

    /// <summary>The carried item would merge with this one.</summary>
    public bool IsMergeTarget => Indicator.IsMergeTarget;

    /// <summary>A part that the player has yet to reach stands here; nothing else fits beside it.</summary>
    public LockedItem? LockedItem { get; private set; }

    /// <summary>How its sale stands; none if it isn't for sale.</summary>
    public PurchaseCellState? PurchaseState { get; private set; }

    /// <summary>How it looks, open or locked.</summary>
    public ModelLook Material => (IsLocked ? _grid?.LockMaterial : _grid?.DefaulMaterial) ?? new ModelLook();

    /// <summary>Seconds that <see cref="OnAvailableMerge"/> is seen.</summary>
    public static float AnimationDuration => ItemModelContainer.SquashDuration;

    public override bool IsBlock => base.IsBlock || LockedItem is not null;

    public void Init(MergeGrid grid, int index)
    {
        (_grid, Index) = (grid, index);
        Reset();
    }

    public override bool CanContainItem(BodyItem item) => !IsReward && !IsNewBodyItem && Item is null;

    /// <summary>What comes off the hero may only bring back something for the same slot.</summary>
    public override bool CheckSwitch(BodyItem item) =>
        !IsReward
        && !IsNewBodyItem
        && !(item.Cell is PlayerItemCell && Item is { } own && own.PlayerItemType != item.PlayerItemType);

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
        // What it stood for comes to this very cell.
        SetBlock(false);
    }

    public void SetLockItem(LockedItem? locked)
    {
        LockedItem = locked;
        LookChanged?.Invoke();
    }

    public override void SetLock(bool isLocked)
    {
        IsLocked = isLocked;
        LookChanged?.Invoke();
    }

    public void SetState(PurchaseCellState state)
    {
        PurchaseState = state;
        LookChanged?.Invoke();
    }

    public override void Select()
    {
        if (IsLocked || IsReward)
            return;
        Indicator.Acivate(true);
        _grid?.OnSelect(this);
    }

    public override void Unselect() => Indicator.Acivate(false);

    public override void Reset() => Indicator.Reset();

    public void OnCanMerge() => Indicator.OnTargetMerge();

    /// <summary>Borders the cell in another colour if the item would merge here.</summary>
    public void SetTargetMerge(BodyItem item)
    {
        if (CanMergeWith(item))
            OnCanMerge();
    }

    /// <summary>Points out that its item could merge.</summary>
    public void OnAvailableMerge() => Item?.ModelContainer?.Squash(after: 0);

    protected override void WhenCreated() => Indicator.Changed += () => LookChanged?.Invoke();
}
