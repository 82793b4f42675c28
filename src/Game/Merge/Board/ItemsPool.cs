using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Merge.Board;

/// <summary>The one place where items come to the board: new ones, and those that were saved.</summary>
public sealed class ItemsPool : ActivatedMergeComponent
{
    private IBodyPartsDB _itemsData = null!;
    private MergeController _mergeController = null!;

    /// <summary>Seconds until a part that has just been opened is seen.</summary>
    private const float UnlockedDelay = 0.15f;

    public void Construct(IBodyPartsDB itemsData) => _itemsData = itemsData;

    /// <summary>-1, as for an empty slot, for what there isn't.</summary>
    internal int StrengthOf(PartType part, int level) =>
        _itemsData.HasItem(part, level) && _itemsData.TryGetItem(part, level, out ItemData data)
            ? data.AdditionalDamageValue + data.HealthInAll
            : -1;

    internal int DamageOf(PartType part, int level) =>
        _itemsData.TryGetItem(part, level, out ItemData data) ? data.AdditionalDamageValue : 0;

    public void Init(MergeController controller) => _mergeController = controller;

    public bool CanMergeToNextLevel(BodyItem? item) => item is not null && _itemsData.HasItem(item.Type, item.Level + 1);

    public ACell? CreateItem(PartType part, int level, ACell? cell, bool playFX, float showDelay) =>
        _itemsData.TryGetItemByQueue(part, level, out ItemData data) ? CreateItem(data, cell, playFX, showDelay) : null;

    /// <summary>Puts a new item on a cell; on the first free one when that is taken, or when none is given.</summary>
    /// <param name="showDelay">Below 0 leaves it to the caller to show it.</param>
    /// <returns>Where it lies; null when it could not be made, and then nothing has changed.</returns>
    public ACell? CreateItem(in ItemData data, ACell? cell, bool playFX, float showDelay)
    {
        if (!TryInstantiateBodyItem(data, out BodyItem? item))
            return null;
        if (cell is null || !cell.SetItem(item, remove: true))
        {
            if (!CheckEmptyCell(out Cell? free) || !free.SetItem(item, remove: true))
            {
                Log.Error("No empty cells");
                item.ReturnToPool();
                return null;
            }
            cell = free;
        }
        if (showDelay >= 0)
            item.Show(showDelay, playFX, showIndicator: true);
        else
            item.Show(false, false);
        return cell;
    }

    /// <summary>An item that lies nowhere yet, and is hidden.</summary>
    public bool TryInstantiateBodyItem(PartType part, int level, [NotNullWhen(true)] out BodyItem? item)
    {
        item = null;
        return _itemsData.TryGetItemByQueue(part, level, out ItemData data) && TryInstantiateBodyItem(data, out item);
    }

    public bool CheckEmptyCell([NotNullWhen(true)] out Cell? cell) => (cell = _mergeController.Grid.GetEmptyCell()) is not null;

    /// <summary>Lays out a style's items. What has no cell of its own waits in the style's reserve, and comes in as soon as there is room.</summary>
    /// <param name="beforeReserve">Lays whatever takes a cell before those who wait for one.</param>
    public void CreateSavedItemsFromGrid(GridSave save, Action<GridSave>? beforeReserve = null)
    {
        CreateSavedItems(save, _mergeController.Grid);
        beforeReserve?.Invoke(save);
        TryCreateReservItems(save);
    }

    /// <summary>Dresses the hero. What fits no slot goes home to its style, so that nothing is lost when slots change.</summary>
    public void SetEquipedItemsSave(
        IReadOnlyList<SurvivorUserData.CellItemSave> equipped,
        List<SurvivorUserData.CellItemSave> homeless
    )
    {
        _mergeController.PlayerItemsManager.DestroyPlayerItems();
        foreach (SurvivorUserData.CellItemSave saved in equipped)
        {
            PlayerItemCell? slot = _mergeController.PlayerItemsManager.GetCellForPart(saved.type);
            bool isWorn =
                slot is { Item: null }
                && _itemsData.HasItem(saved.type, saved.level)
                && TryInstantiateBodyItem(saved.type, saved.level, out BodyItem? item)
                && Wear(item, slot);
            if (!isWorn && !_mergeController.AddReserve(saved))
                homeless.Add(saved);
        }
    }

    public void FillSaveDataForEquipedItems(List<SurvivorUserData.CellItemSave> into)
    {
        into.Clear();
        foreach (PlayerItemCell cell in _mergeController.PlayerItemsManager.ItemCells)
            if (cell.Item is { } item)
                into.Add(new(item.Type, item.Level, 0));
    }

    protected override void WhenEnabled() => Gloomhold.Services.OnCreateLockedItem += CreateUnlockedItem;

    protected override void WhenDisabled() => Gloomhold.Services.OnCreateLockedItem -= CreateUnlockedItem;

    private static bool Wear(BodyItem item, PlayerItemCell slot)
    {
        if (!slot.SetItem(item, remove: true))
        {
            item.ReturnToPool();
            return false;
        }
        item.Show(0, showFx: false, showIndicator: true);
        return true;
    }

    private void CreateUnlockedItem(PartType part, Cell cell)
    {
        CreateItem(part, 0, cell, playFX: true, UnlockedDelay);
        _mergeController.DragAndDropController.Rule.TellWhatIsPossible();
    }

    private void CreateSavedItems(GridSave save, MergeGrid grid)
    {
        foreach (SurvivorUserData.CellItemSave saved in save.GridItems)
        {
            bool isPlaced =
                grid.TryGetEmptyCellByIndex(saved.cellIndex, out Cell? cell)
                && _itemsData.HasItem(saved.type, saved.level)
                && CreateItem(saved.type, saved.level, cell, playFX: true, showDelay: 0) is not null;
            if (!isPlaced)
                save.ReservItems.Add(saved with { cellIndex = 0 });
        }
        save.GridItems.Clear();
    }

    /// <summary>Lets in whoever has waited for room, as far as there is any.</summary>
    internal void TryCreateReservItems(GridSave save)
    {
        for (int i = 0; i < save.ReservItems.Count; )
        {
            if (!CheckEmptyCell(out Cell? cell))
                return;
            SurvivorUserData.CellItemSave saved = save.ReservItems[i];
            if (
                _itemsData.HasItem(saved.type, saved.level)
                && CreateItem(saved.type, saved.level, cell, playFX: true, showDelay: 0) is not null
            )
                save.ReservItems.RemoveAt(i);
            else
                i++;
        }
    }

    private bool TryInstantiateBodyItem(in ItemData data, [NotNullWhen(true)] out BodyItem? item)
    {
        item = null;
        if (data.Item?.Value is not { } template)
        {
            Log.Error("Can't create item on grid. Prefab is null");
            return false;
        }
        item = Orix.Pool.ItemsPool.GetItem(template);
        if (item is null)
        {
            Log.Error($"instance of prefsb: {template.Object.Name} is null");
            return false;
        }
        item.Init(data.HealthInAll, data.AdditionalDamageValue);
        item.Show(false, false);
        return true;
    }
}
