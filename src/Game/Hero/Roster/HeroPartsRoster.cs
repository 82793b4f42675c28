/*
 * Works out which part to offer next, from the game mode, the hero's save and the rosters in its
 * asset. GetNext picks the style: the merge grid's in the menu, the last opened one elsewhere.
 * GetPartInternal then reads a number from the roster at the current place and maps it onto the
 * style's open parts. That place lives in the save while the menu is open and in a field
 * otherwise; GetCurrentRosterItemIndex hides the difference by returning a reference. GetNext logs
 * a failed lookup and returns null.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Utils;

namespace Game.Hero.Roster;

/// <summary>Offers the active hero the parts of its style, in the order that the hero's rosters tell.</summary>
public sealed class HeroPartsRoster : IPartsRoster
{
    private readonly DataProvider<MergeGridsService> _mergeGridsService;
    private readonly DataProvider<CurrentGamemode> _gameModeService;
    private readonly ItemComplectsDataAsset _itemComplectsData;
    private readonly HeroesService _heroesService;
    private readonly HeroesCollectionData _heroesData;
    private readonly SavesService _savesService;
    /// <summary>
    /// The place when the menu is not open, or when the last opened style has no save. Kept in
    /// memory only, and set back to 0 by OnGameModeChanged.
    /// </summary>
    private int _currentBattleItemIndex;

    public HeroPartsRoster(
        SavesService savesService,
        HeroesCollectionData heroesData,
        HeroesService heroesService,
        ItemComplectsDataAsset itemComplectsData,
        DataProvider<MergeGridsService> mergeGridsService,
        DataProvider<CurrentGamemode> gameModeService
    )
    {
        (_savesService, _heroesData, _heroesService) = (savesService, heroesData, heroesService);
        (_itemComplectsData, _mergeGridsService, _gameModeService) = (itemComplectsData, mergeGridsService, gameModeService);
        // Comes after the assignments, since the handler uses the heroes service.
        _gameModeService.OnValueChanged += OnGameModeChanged;
    }

    private HeroesProgression Heroes => _savesService.ActualData.SurvivorData.Heroes;

    public PartType? GetNext(bool increment)
    {
        if (!TryGetActiveGamemode(out Gamemode mode))
            return null;
        if (mode == Gamemode.Menu)
        {
            if (_mergeGridsService.Value is { } grids)
                return GetPartInternal(grids.CurrentComplectType, 0, increment);
            Log.Error("Merge grids service is not set");
            return null;
        }
        if (_heroesService.TryGetCurrentHeroData(out _, out HeroData? hero, out _))
            return GetPartInternal(hero.lastOpenedGrid, 0, increment);
        Log.Error($"Game mode {mode} is not supported");
        return null;
    }

    /// <summary>Each style's place is saved; every battle begins anew.</summary>
    public void Increment() => GetCurrentRosterItemIndex()++;

    /// <summary>Any part that the player has opened, of an open style that is still worth it; false while everything is closed.</summary>
    public bool TryGetRandomUnlockPart(Random random, IBodyPartsDB parts, out PartType part, out ItemComplectType style)
    {
        part = default;
        style = _heroesService.GetRandomUnlockStyle(random, parts, out PartType? first);
        if (first is not { } always || !TryGetGridSave(style, out GridSave? save))
            return false;
        // Zero stands for the part that is open anyway, the rest for opened ones shifted by one:
        // with 2 opened parts, Next(3) gives 0, 1 or 2, and 2 picks openLockedItems[1]. Each has
        // the same chance, and an empty list leaves just the first.
        int choice = random.Next(save.openLockedItems.Count + 1);
        part = choice == 0 ? always : save.openLockedItems[choice - 1];
        return true;
    }

    public HeroesType GetActiveHeroType() => Heroes.ActiveHero;

    public bool TryGetActiveGamemode(out Gamemode mode)
    {
        mode = _gameModeService.Value?.Type ?? Gamemode.Unknown;
        if (_gameModeService.Value is not null)
            return true;
        Log.Error("Game mode is not set");
        return false;
    }

    public bool TryGetHeroData([NotNullWhen(true)] out HeroData? data, [NotNullWhen(true)] out HeroAsset? asset)
    {
        HeroesType hero = GetActiveHeroType();
        asset = null;
        if (Heroes.TryGetHeroData(hero, out data) && _heroesData.TryGetHeroData(hero, out asset))
            return true;
        Log.Error($"Hero {hero} data not found");
        return false;
    }

    public bool TryGetGridSave(ItemComplectType style, [NotNullWhen(true)] out GridSave? save) =>
        Heroes.TryGetGridSaveForCurrentHero(style, out save);

    /// <summary>Which of the hero's rosters is in use.</summary>
    public int GetCurrentRosterIndex() => FindLastOpened()?.rosterIndex ?? 0;

    /// <summary>The place in the roster, in the record while the menu is open. To be written to.</summary>
    public ref int GetCurrentRosterItemIndex()
    {
        // The reference points into the save itself, so Increment changes the record without
        // writing it back.
        if (_gameModeService.Value?.Type == Gamemode.Menu && FindLastOpened() is { } save)
            return ref save.rosterItemIndex;
        return ref _currentBattleItemIndex;
    }

    private PartType? GetPartInternal(ItemComplectType type, int rosterOffset, bool increment)
    {
        if (!TryGetHeroData(out _, out HeroAsset? asset))
            return null;
        if (!_itemComplectsData.TryGetComplect(type, out ItemComplect style))
        {
            Log.Error($"Complect {type} not found");
            return null;
        }
        if (!_heroesData.IsHeroHasComplect(asset.Hero, type))
        {
            Log.Error($"Hero {asset.Hero}, invalid complect {type}");
            return null;
        }
        int element = asset.Data.rosterAsset.GetIndexElement(rosterOffset + GetCurrentRosterIndex(), GetCurrentRosterItemIndex());
        PartType[] open = OpenPartsOf(style);
        if (element < 0 || open.Length == 0)
        {
            Log.Error($"Hero {asset.Hero} has no parts by index: {element}");
            return null;
        }
        // Only now, past the checks, so that a failed call uses up no place. The element was read
        // before, so this moves the next call and not this one.
        if (increment)
            Increment();
        // Wraps round the open parts: element 3 gives the fourth of four, but with three open, 3 %
        // 3 = 0 gives the first. Opening a part can therefore change what the same element offers.
        return open[element % open.Length];
    }

    /// <summary>Only these count, round and round: a locked part is never offered, and never leaves a gap.</summary>
    private PartType[] OpenPartsOf(in ItemComplect style)
    {
        TryGetGridSave(style.type, out GridSave? save);
        // Without a save the Contains test yields null, and null != false is true, so all parts
        // count as open. With a save, a part whose unlockCondition is above 0 must be listed in
        // openLockedItems.
        return
        [
            .. style
                .parts.Where(part => part.unlockCondition <= 0 || save?.openLockedItems.Contains(part.type) != false)
                .Select(part => part.type),
        ];
    }

    private GridSave? FindLastOpened() => TryGetGridSave(Heroes.GetLastOpenedGridCurrentHero(), out GridSave? save) ? save : null;

    private void OnGameModeChanged(CurrentGamemode? mode)
    {
        _currentBattleItemIndex = 0;
        // Survivor and Floors ask for 1; the menu, other modes and null ask for 0.
        _heroesService.UpdateRoster(mode?.Type is Gamemode.Survivor or Gamemode.Floors ? 1 : 0);
    }
}
