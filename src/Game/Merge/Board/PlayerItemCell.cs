using Engine.Motion;

namespace Game.Merge.Board;

/// <summary>A slot of the hero: what lies here is worn.</summary>
public sealed class PlayerItemCell : ACell
{
    private const float IconAlphaShown = 0.5f;
    private const float IconAlphaHidden = 0.25f;
    private const float IconFadeTime = 0.15f;

    private PlayerItemsManager _itemsManager = null!;
    private Tween _iconFade;

    /// <summary>What the looks of a slot follow.</summary>
    public event Action? LookChanged;

    public SlotMask SlotMask { get; private set; } = new();
    public int UnlockLevelIndex { get; private set; }

    /// <summary>The board on show belongs to a closed style.</summary>
    public bool ShowsLock { get; private set; }

    /// <summary>The item being carried would fit here.</summary>
    public bool IsOutlined { get; private set; }

    /// <summary>How clearly the sign of an empty slot is seen.</summary>
    public float IconAlpha { get; private set; } = IconAlphaShown;

    /// <summary>The grid holds an item that would merge with the worn one.</summary>
    public bool HasTwin { get; private set; }

    public void Init(PlayerItemsManager manager) => (_itemsManager, IsNotRemovable) = (manager, manager.IsNotRemovableItems);

    public void SetData(SlotMask mask, int unlockLevelIndex)
    {
        (SlotMask, UnlockLevelIndex) = (mask, unlockLevelIndex);
        LookChanged?.Invoke();
    }

    public override bool CanContainItem(BodyItem item) => false;

    public override bool CheckSwitch(BodyItem item) => SlotMask.Has(item.Type);

    public override bool Admits(BodyItem item) => base.Admits(item) && SlotMask.Has(item.Type);

    public override bool SetItem(BodyItem item, bool remove, bool ignoreReward = false)
    {
        if (!base.SetItem(item, remove, ignoreReward))
            return false;
        item.ModelContainer?.ChangeTransformOnPlayerCell(item.PlayerCellLocalTransform);
        // In exchange for what was carried it comes from the grid, where it had stepped back.
        item.ModelContainer?.ResetMaterial();
        _itemsManager.OnSetBodyItem(item);
        LookChanged?.Invoke();
        return true;
    }

    public override void RemoveItem()
    {
        BodyItem? old = Item;
        base.RemoveItem();
        if (old is null)
            return;
        _itemsManager.OnRemoveItem(old);
        LookChanged?.Invoke();
    }

    /// <summary>
    /// What was worn goes to the new item's old place, or home to the board of its own style when another is on show.
    /// </summary>
    public override bool SwitchItems(BodyItem item)
    {
        if (Item is not { } own)
            return false;
        if (item == own)
        {
            PutBack();
            return true;
        }
        if (_itemsManager.CheckComplectType(own.GridType))
            return base.SwitchItems(item);
        if (!Admits(item) || !_itemsManager.AddedReservItem(own))
            return false;
        _itemsManager.TellSentHome(own);
        DestroyItem();
        return SetItem(item, remove: true);
    }

    /// <summary>The board follows the hand to the style of what was taken off.</summary>
    public void TakeItem()
    {
        if (Item is { } item)
            _itemsManager.OnTakeItem(item.GridType);
    }

    public void ShowLockCell(bool isLock)
    {
        ShowsLock = isLock;
        Item?.Show(!isLock, !isLock);
        LookChanged?.Invoke();
    }

    public void Show() => FadeIcon(IconAlphaShown);

    public void Hide() => FadeIcon(IconAlphaHidden);

    public void ShowTwin(bool hasTwin)
    {
        if (HasTwin == hasTwin)
            return;
        HasTwin = hasTwin;
        LookChanged?.Invoke();
    }

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnTakeItem += Outline;
        Gloomhold.Services.OnItemStand += ClearOutline;
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= Outline;
        Gloomhold.Services.OnItemStand -= ClearOutline;
    }

    /// <summary>Slots that the carried item doesn't fit step back.</summary>
    private void Outline(BodyItem item)
    {
        bool fits = SlotMask.Has(item.Type);
        SetOutlined(fits);
        if (!fits)
            Hide();
    }

    private void ClearOutline()
    {
        SetOutlined(false);
        Show();
    }

    private void FadeIcon(float alpha)
    {
        _iconFade.Kill();
        if (IconAlpha == alpha)
            return;
        _iconFade = Loop.Get<Tweens>()
            .Value(
                IconAlpha,
                alpha,
                IconFadeTime,
                shown =>
                {
                    IconAlpha = shown;
                    LookChanged?.Invoke();
                }
            )
            .For(this);
    }

    private void SetOutlined(bool isOutlined)
    {
        if (IsOutlined == isOutlined)
            return;
        IsOutlined = isOutlined;
        LookChanged?.Invoke();
    }
}
