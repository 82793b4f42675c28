using Engine.Scenes;
using Game.Hero;
using Game.Merge.Board;
using Orix.Pool;

namespace Game.Merge.Grids;

/// <summary>Stands on a cell for a part that the player has yet to reach.</summary>
public sealed class LockedItem : PoolableComponent<LockedItem>
{
    private Cell? _cell;
    private ItemUnlockByAd? _unlockByAdFeature;
    private Action? _onAdUnlock;

    public PartType PartType { get; private set; }

    /// <summary>Battles to fight, or to win for a part that only one hero has; 0 when it only waits to be opened.</summary>
    public int LevelToOpen { get; private set; }
    public bool IsUnique { get; set; }

    /// <summary>An advertisement would open it. What only one hero has must be won.</summary>
    public bool IsAdOffered => _unlockByAdFeature is not null && !IsUnique;

    /// <summary>What it looks like, for whoever shows it elsewhere.</summary>
    public Template? Model { get; set; }

    /// <summary>Opens it at a tap.</summary>
    public Action? OnClick { get; set; }

    public void Init(int levelToOpen, PartType part, Cell cell)
    {
        (LevelToOpen, PartType, _cell) = (levelToOpen, part, cell);
        cell.SetLockItem(this);
    }

    /// <param name="feature">None: it can only be reached.</param>
    public void SetFeature(ItemUnlockByAd? feature, Action onUnlock) => (_unlockByAdFeature, _onAdUnlock) = (feature, onUnlock);

    /// <summary>Offers to open it for an advertisement, where there is such an offer.</summary>
    public bool TryOffer(string description)
    {
        if (!IsAdOffered || Model is not { } model || _onAdUnlock is not { } unlock)
            return false;
        _unlockByAdFeature!.UnlockItem(model, unlock, description);
        return true;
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
        (_cell, OnClick, _unlockByAdFeature, _onAdUnlock) = (null, null, null, null);
    }
}
