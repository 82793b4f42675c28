using Engine.Diagnostics;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Features;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Merge.Grids;

/// <summary>
/// One board, and a saved grid for each style that can be laid out on it. All heroes share the grids;
/// each remembers which one it had open.
/// </summary>
public sealed partial class MergeGridsService : IDisposable
{
    private readonly MergeGrid _grid;
    private readonly ItemComplectsDataAsset _itemComplectsDataAsset;
    private readonly SavesService _savesService;
    private readonly CurrenciesService _currenciesService;
    private readonly HeroesService _heroesService;
    private readonly DataProvider<MergeGridsService> _dataProvider;
    private readonly SavesServiceV2? _typedSaves;
    private readonly PopupsService? _popupsService;
    private readonly ItemUnlockByAd? _eggUnlockByAd_feature;

    public MergeGridsService(
        MergeGrid grid,
        ItemComplectsDataAsset itemComplectsDataAsset,
        SavesService savesService,
        CurrenciesService currenciesService,
        HeroesService heroesService,
        DataProvider<MergeGridsService> dataProvider,
        SavesServiceV2? typedSaves = null,
        FeaturesService? features = null,
        PopupsService? popupsService = null
    )
    {
        (_grid, _itemComplectsDataAsset, _savesService) = (grid, itemComplectsDataAsset, savesService);
        (_currenciesService, _heroesService) = (currenciesService, heroesService);
        (_typedSaves, _popupsService) = (typedSaves, popupsService);
        features?.TryGetFeature(out _eggUnlockByAd_feature);
        _grid.Init();
        CurrentComplectType = Heroes.GetLastOpenedGridCurrentHero();
        if (CurrentComplectType == ItemComplectType.Undefined)
        {
            CurrentComplectType = ItemComplectType.Monster;
            Heroes.SaveLastOpenGridCurrentHero(CurrentComplectType);
        }
        _dataProvider = dataProvider;
        _dataProvider.SetValue(this);
    }

    public ItemComplectType CurrentComplectType { get; private set; }

    private HeroesProgression Heroes => _savesService.ActualData.SurvivorData.Heroes;

    /// <summary>Parts that were opened early. Without a place to keep them, none can be.</summary>
    private Dictionary<ItemComplectType, List<int>> Eggs => _typedSaves?.GetDataOrDefault<EggsAdUnlock>().EggsUnlocked ?? [];

    public void Dispose()
    {
        if (_dataProvider.Value == this)
            _dataProvider.SetValue(null);
    }

    public MergeGrid GetCurrentGrid() => _grid;

    /// <summary>
    /// Turns the cleared board to a style, and puts up what stands for its locked parts.
    /// In place of a style that the hero can't wear comes the first open one that it can.
    /// </summary>
    public bool SetCurrentStyle(ItemComplectType style)
    {
        if (
            !_heroesService.IsAvailableComplectForCurrentHero(style)
            && !_heroesService.TryGetFirstAvailableComplectForCurrentHero(out style)
        )
        {
            Log.Error($"Style {style} is not available for current hero! Or all styles are locked!");
            return false;
        }
        CurrentComplectType = style;
        if (!IsStyleBought(style))
            return true;
        Heroes.SaveLastOpenGridCurrentHero(style);
        TryCreateLockItems();
        return true;
    }

    public bool TryGetCurrent(out ItemComplect complect)
    {
        if (_itemComplectsDataAsset.TryGetComplect(CurrentComplectType, out complect))
            return true;
        Log.Error($"Complect grid {CurrentComplectType} is not found!");
        return false;
    }

    /// <summary>Frozen cells count as well: whether the player may touch an item has nothing to do with owning it.</summary>
    public void SaveCurrentGridItems()
    {
        if (GetCurrentGridSaves() is not { } save)
            return;
        save.GridItems.Clear();
        foreach (Cell cell in _grid.Cells)
            if (cell is { IsReward: false, Item: { } item })
                save.GridItems.Add(new(item.Type, item.Level, cell.Index));
    }

    public GridSave? GetCurrentGridSaves() => FindSave(CurrentComplectType);

    /// <summary>The item waits until its style's board is laid out the next time.</summary>
    public bool AddReservItemForGrid(ItemComplectType style, SurvivorUserData.CellItemSave item)
    {
        if (FindSave(style) is not { } save)
            return false;
        save.ReservItems.Add(item);
        return true;
    }

    /// <summary>Whether all that waits for a style's board finds a cell on it.</summary>
    public bool HasRoomForReserve(ItemComplectType style)
    {
        if (FindSave(style) is not { } save)
            return false;
        // By the record, since no board is laid out while another tab is open.
        return _grid.Cells.Count - save.GridItems.Count - CountLocked(style, save) >= save.ReservItems.Count;
    }

    /// <summary>What the player has towards a style's price.</summary>
    public double GetCurrentGridTokensData(ItemComplectType style) =>
        _heroesService.TryGetStyleOpenCost(style, out CurrencyPack cost) ? _currenciesService.GetBalance(cost.type) : 0;

    public CurrencyPack GetStyleOpenCost(ItemComplectType style) =>
        _itemComplectsDataAsset.TryGetComplect(style, out ItemComplect complect)
            ? complect.openCost
            : new CurrencyPack(CurrencyType.GameSoft, 0);

    public bool IsStyleBought(ItemComplectType style) => _heroesService.IsStyleOpen(style);

    /// <summary>Those that the hero can buy parts of.</summary>
    public IEnumerable<ItemComplect> OpenStyles
    {
        get
        {
            if (!_heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
                yield break;
            foreach (ItemComplectType type in hero.Data.complects)
                if (IsStyleBought(type) && _itemComplectsDataAsset.TryGetComplect(type, out ItemComplect style))
                    yield return style;
        }
    }

    /// <summary>Styles open by themselves as soon as the tokens suffice. Tells whether one did.</summary>
    public bool RefreshGridsBuyState()
    {
        if (!_heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return false;
        bool isAnyBought = false;
        foreach (ItemComplectType style in hero.Data.complects)
        {
            if (!Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save) || save.isBought)
                continue;
            CurrencyPack cost = GetStyleOpenCost(style);
            if (!_currenciesService.HasBalance(cost))
                continue;
            // First the style, then the money: paying tells others, who may ask at once.
            save.isBought = isAnyBought = true;
            _currenciesService.Withdraw(cost);
            save.isNews = cost.amount > 0;
        }
        return isAnyBought;
    }

    /// <summary>Whether there is a style that the player doesn't know to be open.</summary>
    public bool HasNewStyle => FindNewStyle() is not null;

    public void ShowNewStyle()
    {
        if (FindNewStyle() is not { } save)
            return;
        save.isNews = false;
        UIEvents.ShowWindow(Screens3D.UnlockGrid, new GridUnlockData(save.type));
    }

    private GridSave? FindNewStyle()
    {
        if (!_heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return null;
        foreach (ItemComplectType style in hero.Data.complects)
            if (Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save) && save.isNews)
                return save;
        return null;
    }

    private GridSave? FindSave(ItemComplectType style)
    {
        if (Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save))
            return save;
        Log.Error($"Complect {style} is not found!");
        return null;
    }
}
