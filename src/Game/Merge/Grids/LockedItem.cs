using Game.Hero;
using Game.Merge.Board;
using Orix.Pool;

namespace Game.Merge.Grids;

/// <summary>Stands on a cell for a part that the player has yet to reach.</summary>
public sealed class LockedItem : PoolableComponent<LockedItem>
{
    private Cell? _cell;

    public PartType PartType { get; private set; }

    /// <summary>Battles to fight, or to win for a part that only one hero has; 0 when it only waits to be opened.</summary>
    public int LevelToOpen { get; private set; }
    public bool IsUnique { get; set; }

    /// <summary>Opens it at a tap.</summary>
    public Action? OnClick { get; set; }

    public void Init(int levelToOpen, PartType part, Cell cell)
    {
        (LevelToOpen, PartType, _cell) = (levelToOpen, part, cell);
        cell.SetLockItem(this);
    }

    /// <summary>False if it can't be opened yet.</summary>
    public bool TryOpen()
    {
        if (OnClick is not { } open)
            return false;
        _cell?.DestroyItem();
        open();
        return true;
    }

    public void DestroyItem() => ReturnToPool();

    protected internal override void OnDeactivated()
    {
        if (_cell?.LockedItem == this)
            _cell.SetLockItem(null);
        (_cell, OnClick) = (null, null);
    }
}
