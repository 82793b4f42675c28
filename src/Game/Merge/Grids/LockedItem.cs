using System.Globalization;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Game.Shell.Popups;
using Orix.Pool;

namespace Game.Merge.Grids;

/// <summary>Stands on a cell for a part that the player has yet to reach.</summary>
public sealed class LockedItem : PoolableComponent<LockedItem>
{
    private Cell? _cell;
    private Action? _callback;
    private PopupsService? _popupsService;
    private ItemUnlockByAd? _unlockByAdFeature;
    private Action? _onAdUnlock;

    /// <summary>What stands there has changed, for whoever shows it.</summary>
    public event Action? Changed;

    public PartType PartType { get; private set; }

    /// <summary>Battles to fight, or to win for a part that only one hero has; 0 when it only waits to be opened.</summary>
    public int LevelToOpen { get; private set; }
    public bool IsUnique { get; set; }

    /// <summary>Set by the layout. Not there while there is nothing to wait for.</summary>
    public LockedItemPanel? LockedItemPanel { get; set; }

    /// <summary>What it looks like, for whoever shows it elsewhere.</summary>
    public Template? Model { get; set; }

    public void Init(int levelToOpen, PartType part, Cell cell)
    {
        (LevelToOpen, PartType, _cell) = (levelToOpen, part, cell);
        cell.SetLockItem(this);
        LockedItemPanel?.SetInfo(levelToOpen, IsUnique, adLocked: false);
        LockedItemPanel?.Object.ActiveSelf = levelToOpen != 0;
        Changed?.Invoke();
    }

    /// <summary>Lets an advertisement open it. What only one hero has must be won.</summary>
    /// <param name="feature">None: it can only be reached.</param>
    public void SetFeature(ItemUnlockByAd? feature, Action onUnlock)
    {
        (_unlockByAdFeature, _onAdUnlock) = (feature, onUnlock);
        LockedItemPanel?.AdLocked(feature is not null && !IsUnique);
    }

    public void SetPopupsServices(PopupsService? popupsService) => _popupsService = popupsService;

    /// <summary>Opens it at a tap.</summary>
    public void SetActionOnClick(Action callback) => _callback = callback;

    /// <summary>Opens it, offers to, or tells when it opens.</summary>
    public void OnTap()
    {
        if (_callback is { } open)
        {
            _cell?.DestroyItem();
            open();
            return;
        }
        string level = LevelToOpen.ToString(CultureInfo.InvariantCulture);
        if (IsUnique)
            _popupsService?.ShowAutoHideNotification(AutoNotificationPreset.LockUniqueBodyPart, level);
        else if (_unlockByAdFeature is { } feature && Model is { } model && _onAdUnlock is { } unlock)
            feature.UnlockItem(model, unlock, _popupsService?.GetMessage(AutoNotificationPreset.LockBodyPart, level) ?? "");
        else
            _popupsService?.ShowAutoHideNotification(AutoNotificationPreset.LockBodyPart, level);
    }

    /// <summary>Makes way for its part. Only when that lies there is anything shown of it.</summary>
    public void Unlock(Action<PartType> onShowScreen, Action<PartType, Cell> onCreateItem)
    {
        if (_cell is not { } cell)
            return;
        PartType part = PartType;
        cell.DestroyItem();
        onCreateItem(part, cell);
        if (cell.Item is not null)
            onShowScreen(part);
    }

    public void DestroyItem() => ReturnToPool();

    protected internal override void OnDeactivated()
    {
        if (_cell?.LockedItem == this)
            _cell.SetLockItem(null);
        (_cell, _callback, _unlockByAdFeature, _onAdUnlock) = (null, null, null, null);
    }
}
