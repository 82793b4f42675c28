using Game.Hero;
using Game.Merge.Board;
using Orix.Pool;

namespace Game.Merge.Grids;

/// <summary>Stands on a cell for a part that the player has yet to reach.</summary>
public sealed class LockedItem : PoolableComponent<LockedItem>
{
    private Cell? _cell;

    /// <summary>Raised when the player taps it and can't open it; it may say why, or make an offer.</summary>
    public event Action? Asked;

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

    public void Tap()
    {
        if (OnClick is not { } open)
        {
            Asked?.Invoke();
            return;
        }
        _cell?.DestroyItem();
        open();
    }

    public void DestroyItem() => ReturnToPool();

    protected internal override void OnDeactivated()
    {
        if (_cell?.LockedItem == this)
            _cell.SetLockItem(null);
        (_cell, OnClick) = (null, null);
    }
}
