using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge.Grids;

/// <summary>
/// The parts of a style that open as the player gets on. Each has its cell near the end of the board, where something
/// stands for it until then. A part that opens is the player's in the same moment: what is shown of it comes after.
/// </summary>
public sealed partial class MergeGridsService
{
    private const int MostLocked = 3;

    private static readonly Template s_plain = new("Locked part", root => root.Add<LockedItem>());

    /// <summary>
    /// Raised for a part that has just been opened, by the last floor or by an advertisement, and that is the player's already.
    /// The flag tells that it lies on the board; otherwise the board is about to be laid out. Older news stay unsaid.
    /// </summary>
    public event Action<PartType, bool>? PartOpened;

    /// <summary>Once the player knows of a new style, its first part lies on the board in a box until it is opened.</summary>
    public void PutUpBox(GridSave save)
    {
        if (HasBox(save) && _grid.GetEmptyCell() is not null)
            TryCreateLockedItem(out _);
    }

    /// <summary>Puts the current style's first part on the board as something for the player to open with a tap, unless it lies there.</summary>
    public bool TryCreateLockedItem(out PartType type)
    {
        type = default;
        if (!_itemComplectsDataAsset.TryGetComplect(CurrentComplectType, out ItemComplect style))
        {
            Log.Error($"copmlect {CurrentComplectType} not found!");
            return false;
        }
        if (style.parts.Length == 0)
        {
            Log.Error($"parts: {CurrentComplectType} lenght null!");
            return false;
        }
        PartType opened = type = style.parts[0].type;
        if (_grid.TryGetCellWithLockedItem(opened, out _))
            return true;
        if (_grid.GetEmptyCell() is not { } cell)
        {
            Log.Error($"Empty cell in grid {CurrentComplectType} not found!");
            return false;
        }
        PutUp(style.type, style.parts[0], cell)
            .SetActionOnClick(() =>
            {
                // The same save must say that it was given.
                FindSave(style.type)?.isUnlockTutorialDone = true;
                CreateUnlockItem(opened, cell);
                ShowUnlockScreen(opened);
            });
        return true;
    }

    /// <summary>Hands out what the player has reached, into the saved grid: the board must be empty.</summary>
    /// <returns>How many parts are open, the first not counted.</returns>
    public int TryGetSaveLockedItemsCount(in ItemComplect style)
    {
        if (!Heroes.TryGetGridSaveForCurrentHero(style.type, out GridSave? save))
        {
            Log.Error($"Grid saves by type {style.type} is not found!");
            return 0;
        }
        int progress = _heroesService.ProgressOf(style.type);
        List<int>? early = Eggs.GetValueOrDefault(style.type);
        for (int part = style.parts.Length - 1; part > 0; part--)
        {
            PartData data = style.parts[part];
            int threshold = early?.Contains(part) == true ? -1 : data.unlockCondition;
            if (threshold > progress || save.openLockedItems.Contains(data.type))
                continue;
            // Whoever sits on the cell keeps it; the board finds the new part another.
            save.GridItems.Add(new(data.type, 0, CellOf(style, part)));
            save.openLockedItems.Add(data.type);
            if (threshold == progress)
                Faults.CallEach(PartOpened, data.type, false);
        }
        return save.openLockedItems.Count;
    }

    /// <summary>Puts something up for the next parts of the current style: more of them would take the room for those that are open.</summary>
    public void TryCreateLockItems()
    {
        if (
            !TryGetCurrent(out ItemComplect style)
            || TryGetSaveLockedItemsCount(style) >= style.parts.Length - 1
            || GetCurrentGridSaves() is not { } save
        )
            return;
        int left = MostLocked;
        int boxes = HasBox(save) ? 1 : 0;
        for (int part = 1; part < style.parts.Length && left > 0; part++)
        {
            PartData data = style.parts[part];
            if (save.openLockedItems.Contains(data.type) || _grid.GetCellByIndex(CellOf(style, part)) is not { } cell)
                continue;
            left--;
            // On a full board the player's own part would have nowhere else to go, and be out of sight.
            if (
                save.GridItems.Exists(item => item.cellIndex == cell.Index)
                && _grid.Cells.Count(free => free.IsEmpty) <= save.GridItems.Count + save.ReservItems.Count + boxes + left
            )
                continue;
            int index = part;
            ItemComplectType of = style.type;
            PutUp(of, data, cell).SetFeature(_eggUnlockByAd_feature, () => UnlockByAd(of, data.type, index));
        }
    }

    /// <summary>Lays a part that has just been opened in place of what stood for it, and has it shown.</summary>
    /// <returns>False when it doesn't lie there.</returns>
    public bool CreateLockedItemForUnlock(PartType part, int cellIndex)
    {
        if (_grid.GetCellByIndex(cellIndex) is not { LockedItem: { } locked } cell || locked.PartType != part)
        {
            Log.Error($"cell by index {cellIndex} not found!");
            return false;
        }
        locked.Unlock(opened => Faults.CallEach(PartOpened, opened, true), CreateUnlockItem);
        return cell.Item is not null;
    }

    public static void CreateUnlockItem(PartType part, Cell cell) => Gloomhold.Services.CallOnCreateLockedItem(part, cell);

    /// <summary>Introduces a part that is new to the player; others need no introduction.</summary>
    public void ShowUnlockScreen(PartType part)
    {
        if (!_savesService.ActualData.SurvivorData.MetaData.TryUnlockPart(part))
            return;
        _savesService.SaveCachedData();
        UIEvents.ShowWindow(Screens3D.UnlockBodyPart, new BodyPartUnlockData(part, 0));
    }

    private bool HasBox(GridSave save) =>
        save is { isBought: true, isNews: false, isUnlockTutorialDone: false } && GetStyleOpenCost(save.type).amount > 0;

    /// <summary>The player may be elsewhere by the time the advertisement is over; the part is theirs all the same.</summary>
    private void UnlockByAd(ItemComplectType style, PartType part, int partIndex)
    {
        if (FindSave(style) is not { } save || save.openLockedItems.Contains(part))
            return;
        save.openLockedItems.Add(part);
        if (!Eggs.TryGetValue(style, out List<int>? early))
            Eggs[style] = early = [];
        if (!early.Contains(partIndex))
            early.Add(partIndex);
        bool isOnBoard =
            style == CurrentComplectType
            && _grid.TryGetCellWithLockedItem(part, out Cell? cell)
            && CreateLockedItemForUnlock(part, cell.Index);
        if (!isOnBoard)
            save.ReservItems.Add(new(part, 0, 0));
        _heroesService.UpdateRoster(0);
    }

    /// <summary>How many cells are taken by what stands for the next parts and by the box, once the style is laid out.</summary>
    private int CountLocked(ItemComplectType style, GridSave save) =>
        _itemComplectsDataAsset.TryGetComplect(style, out ItemComplect complect)
            ? Enumerable
                .Range(1, complect.parts.Length - 1)
                .Where(part => !save.openLockedItems.Contains(complect.parts[part].type))
                .Take(MostLocked)
                // Where the player has laid something one is put up only if all find room.
                .Count(part => !save.GridItems.Exists(item => item.cellIndex == CellOf(complect, part))) + (HasBox(save) ? 1 : 0)
            : 0;

    /// <summary>Counted from the end, where the very last cell always stays free.</summary>
    private int CellOf(in ItemComplect style, int part) => _grid.Cells.Count - 1 - (style.parts.Length - part);

    private LockedItem PutUp(ItemComplectType style, in PartData part, Cell cell)
    {
        _itemComplectsDataAsset.TryGetComplect(style, out ItemComplect complect);
        LockedItem locked = Orix.Pool.ItemsPool.GetItem(
            (complect.visualInfo.lockedItem ?? s_plain).Prototype.Require<LockedItem>(),
            cell.Transform.Position,
            cell.Transform.Rotation,
            cell.Object
        )!;
        locked.IsUnique = _heroesService.HeroesCollection.CheckUniqueComplect(style);
        locked.SetPopupsServices(_popupsService);
        locked.Init(part.unlockCondition, part.type, cell);
        return locked;
    }
}
