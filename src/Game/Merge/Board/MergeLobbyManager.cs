using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Profile.Saves;
using Game.Shell.Audio;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Merge.Board;

/// <summary>
/// The player's hand on the board. An item that is carried still belongs to the cell it was taken from,
/// so wherever a drag ends, or breaks off, it has a home.
/// </summary>
public sealed class MergeLobbyManager : ActivatedMergeComponent
{
    private const float CarryHeight = 0.75f;

    private MergeController _mergeController = null!;
    private SavesService _savesService = null!;
    private PopupsService _popupsService = null!;
    private IPartsShopService? _partsShop;
    private ACell? _tempCell;
    private bool _isActive;
    private bool _isPaused;
    private bool _isCovered;

    /// <summary>The one that looks at the board.</summary>
    public Camera? Camera { get; set; }

    public LockCellMessage? LockCellMessage { get; set; }

    public MergeRule Rule { get; private set; } = null!;

    /// <summary>What the player carries.</summary>
    public BodyItem? CurrentBodyItem
    {
        get;
        private set
        {
            field = value;
            Loop.TryGet<PadHand>()?.IsFull = value is not null;
        }
    }

    private static bool IsWindowInTheWay =>
        UIEvents.IsAnyWindowOpen<Screens3D>() || PopupsService.IsAnyInTheWay || UIEvents.IsWindowOpen(MainMenu.TorsoSelection);

    public void Construct(SavesService savesService, PopupsService popupsService, IPartsShopService? partsShop) =>
        (_savesService, _popupsService, _partsShop) = (savesService, popupsService, partsShop);

    public void Init(MergeController controller)
    {
        _mergeController = controller;
        Rule = new MergeRule(controller, _savesService);
    }

    public override void Activate()
    {
        if (_isActive)
            return;
        _isActive = true;
        Gloomhold.Services.OnEquipBest += Rule.TryEquipBestItems;
        if (_partsShop is not null)
            _partsShop.OnSuccessfulPurchase += PartsShop_OnSuccessfulPurchase;
        Rule.TellWhatIsPossible();
    }

    public override void Diactivate()
    {
        if (!_isActive)
            return;
        CancelDrag();
        _isActive = false;
        Gloomhold.Services.OnEquipBest -= Rule.TryEquipBestItems;
        if (_partsShop is not null)
            _partsShop.OnSuccessfulPurchase -= PartsShop_OnSuccessfulPurchase;
    }

    public void SetPause(bool pause)
    {
        _isPaused = pause;
        if (pause)
            CancelDrag();
    }

    /// <summary>Puts the item back from which the player's hand is taken.</summary>
    public void CancelDrag()
    {
        if (CurrentBodyItem is not null)
            ResetSelectedItem();
    }

    protected override void EveryFrame()
    {
        bool wasCovered = _isCovered;
        _isCovered = IsWindowInTheWay;
        if (_isPaused || !_isActive || _isCovered)
        {
            CancelDrag();
            return;
        }
        Pointer pointer = Loop.Get<InputState>().Pointer;
        // A finger may come and go within a frame: then the press that closed a window was meant for that alone.
        if (pointer.Pressed && !wasCovered && !Stage.Of(Loop).Pointer.IsTaken)
            Pick(pointer.Position);
        if (CurrentBodyItem is null)
            return;
        if (pointer.Held)
            Carry(pointer.Position);
        else if (pointer.Cancelled)
            CancelDrag();
        else
            Drop(pointer.Position);
    }

    protected override void WhenDisabled() => Diactivate();

    private bool Cast(Vector2 screen, out Touch touch)
    {
        touch = default;
        return Camera.Exists() && TouchBox.Cast(Loop, Camera.RayThrough(screen), out touch);
    }

    private void Pick(Vector2 screen)
    {
        CancelDrag();
        if (!Cast(screen, out Touch touch) || touch.Object!.Get<ACell>() is not { } cell)
            return;
        if (cell is Cell { LockedItem: { } locked })
        {
            locked.OnTap();
            return;
        }
        if (cell is not { IsNotRemovable: false, IsReward: false, IsInReach: true, Item: { } item })
            return;
        // The board turns to the item's own style first, so that what it could merge with is there to glow.
        (cell as PlayerItemCell)?.TakeItem();
        // Over the board of a closed style the hero's own things are put away.
        if (item.Cell != cell || cell is PlayerItemCell { ShowsLock: true })
            return;
        (_tempCell, CurrentBodyItem) = (cell, item);
        item.HideIndicator(true);
        item.Indicator?.ResetAnchor();
        cell.Select();
        cell.LESAggregator?.Invoke(MergeEnumEvents.OnCellSelect);
        item.Aggregator?.Invoke(MergeEnumEvents.OnTakeItem);
        AudioManager.Instance.PlaySong(SongType.ItemUp);
        UIEvents.SendData(MainMenu.SelectedItemInfo, new MergeData(ItemRelease: false, item));
        Gloomhold.Services.CallOnTakeItem(item);
    }

    private void Carry(Vector2 screen)
    {
        if (!Cast(screen, out Touch touch))
            return;
        CurrentBodyItem!.CarryTo(touch.Point + Vector3.UnitY * CarryHeight);
        Cell? cell = touch.Object!.Get<Cell>();
        if (cell == _tempCell)
            return;
        _tempCell?.Unselect();
        _tempCell?.LESAggregator?.Invoke(MergeEnumEvents.OnCellUnselect);
        _tempCell = cell;
        cell?.Select();
        cell?.LESAggregator?.Invoke(MergeEnumEvents.OnCellSelect);
    }

    private void Drop(Vector2 screen)
    {
        BodyItem item = CurrentBodyItem!;
        if (!Cast(screen, out Touch touch) || item.Cell is not { } home)
        {
            ResetSelectedItem();
            return;
        }
        SceneObject hit = touch.Object!;
        ACell? target = hit.Get<ACell>();
        if (target is null && hit.Get<PlayerRotater>() is not null)
        {
            target = _mergeController.PlayerItemsManager.GetCellForPart(item.Type);
            if (target is null)
                Log.Error($"Cell not found for {item.Type}");
        }
        bool isDone = target is null ? CheckSale(hit, item, home) : TryPut(item, home, target);
        if (isDone)
            OnEndTouch();
        else
            ResetSelectedItem();
    }

    private bool TryPut(BodyItem item, ACell home, ACell target)
    {
        if (target.IsFrozen)
            return false;
        if (target.SetItem(item, remove: true))
        {
            Sound(target is PlayerItemCell ? Effect.Wear : Effect.ItemDown);
            return true;
        }
        if (target.IsLocked || target.IsBlock)
        {
            if (target.IsLocked || target is Cell { LockedItem: not null })
                LockCellMessage?.Show();
            return false;
        }
        if (target.CanMergeWith(item))
            return Rule.TryMergeItems(home, target);
        if (target == home || !target.CheckSwitch(item) || !target.SwitchItems(item))
            return false;
        Sound(target is PlayerItemCell ? Effect.Wear : Effect.ItemSwitch);
        return true;
    }

    private void Sound(Effect effect) => Loop.TryGet<GameSounds>()?.Play(effect);

    /// <summary>The last of the best items of a kind is never sold, unless it is worth nothing any more.</summary>
    public bool IsForSale(BodyItem item) =>
        !IsBest(item) || IsOutgrown(item) || _mergeController.CheckAllDuplicateBodyItems(item.Type, item.Level);

    private bool CheckSale(SceneObject hit, BodyItem item, ACell home)
    {
        if (hit.Get<SalesArea>() is not { } area)
            return false;
        bool isForSale = IsForSale(item);
        _savesService.ActualData.SurvivorData.MetaData.ItemMaxLevel.TryAdd(item.Type, item.Level);
        if (!isForSale)
        {
            _popupsService.ShowAutoHideNotification(AutoNotificationPreset.MaxItemLevel);
            return false;
        }
        area.SaleItem();
        Sound(Effect.Coin);
        home.DestroyItem();
        return true;
    }

    /// <summary>Only merges are on record: what came from a chest or as a prize may be better.</summary>
    private bool IsBest(BodyItem item) =>
        item.Level >= _savesService.ActualData.SurvivorData.MetaData.GetMaxPartLvl(item.Type)
        && !_mergeController
            .Grid.Cells.Concat<ACell>(_mergeController.PlayerItemsManager.ItemCells)
            .Any(cell => cell is { IsReward: false, Item: { } other } && other.Type == item.Type && other.Level > item.Level);

    /// <summary>Of some parts only one ever comes. They can't be merged, and would take up their cells for good.</summary>
    private bool IsOutgrown(BodyItem item) =>
        item.Level == 0
        && _mergeController.PlayerItemsManager.GetCellForPart(item.Type)?.Item is { } worn
        && MergeRule.StrengthOf(worn) > MergeRule.StrengthOf(item);

    private void ResetSelectedItem()
    {
        AudioManager.Instance.PlaySong(SongType.ItemDown);
        CurrentBodyItem?.Cell?.PutBack();
        EndDrag();
    }

    private void OnEndTouch()
    {
        EndDrag();
        Rule.TellWhatIsPossible();
    }

    private void EndDrag()
    {
        if (CurrentBodyItem is { } item)
            UIEvents.SendData(MainMenu.SelectedItemInfo, new MergeData(ItemRelease: true, item));
        (CurrentBodyItem, _tempCell) = (null, null);
        Gloomhold.Services.CallOnItemStand();
    }

    private void PartsShop_OnSuccessfulPurchase(PurchasedPartInfo bought) => Rule.TellWhatIsPossible();
}

/// <summary>Marks the hero on show: what is dropped on it is worn.</summary>
public sealed class PlayerRotater : Component;
