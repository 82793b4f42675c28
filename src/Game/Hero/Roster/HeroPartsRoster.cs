using Engine.Diagnostics;
using Game.Hero.Styles;
using Game.Merge.Grids;
using Game.Shell;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Hero.Roster;

/// <summary>Offers the active hero the parts of its style, in the order that the hero's rosters tell.</summary>
public sealed class HeroPartsRoster : IPartsRoster
{
    private readonly SavesService _savesService;
    private readonly HeroesService _heroesService;
    private readonly ItemComplectsDataAsset _itemComplectsData;
    private readonly DataProvider<MergeGridsService> _mergeGridsService;
    private readonly DataProvider<CurrentGamemode> _gameModeService;
    private int _currentBattleItemIndex;

    public HeroPartsRoster(
        SavesService savesService,
        HeroesService heroesService,
        ItemComplectsDataAsset itemComplectsData,
        DataProvider<MergeGridsService> mergeGridsService,
        DataProvider<CurrentGamemode> gameModeService
    )
    {
        (_savesService, _heroesService, _itemComplectsData) = (savesService, heroesService, itemComplectsData);
        (_mergeGridsService, _gameModeService) = (mergeGridsService, gameModeService);
        _gameModeService.OnValueChanged += OnGameModeChanged;
    }

    private HeroesProgression Heroes => _savesService.ActualData.SurvivorData.Heroes;

    private bool IsInMenu => _gameModeService.Value?.Type == Gamemode.Menu;

    public PartType? GetNext(bool increment)
    {
        if (_gameModeService.Value is null)
        {
            Log.Error("Game mode is not set");
            return null;
        }
        ItemComplectType type = Heroes.GetLastOpenedGridCurrentHero();
        if (IsInMenu)
        {
            if (_mergeGridsService.Value is not { } grids)
            {
                Log.Error("Merge grids service is not set");
                return null;
            }
            type = grids.CurrentComplectType;
        }
        PartType? part = GetPart(type);
        if (increment && part is not null)
            Increment();
        return part;
    }

    /// <summary>Each style's place is saved; every battle begins anew.</summary>
    public void Increment()
    {
        if (FindGridSave() is { } save)
            save.rosterItemIndex++;
        else
            _currentBattleItemIndex++;
    }

    /// <summary>Any part that the player has opened, of any open style; false while everything is closed.</summary>
    public bool TryGetRandomUnlockPart(Random random, out PartType part, out ItemComplectType style)
    {
        part = default;
        style = _heroesService.GetRandomUnlockStyle(random, out PartType? first);
        if (first is not { } always || !Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save))
            return false;
        int choice = random.Next(save.openLockedItems.Count + 1);
        part = choice == 0 ? always : save.openLockedItems[choice - 1];
        return true;
    }

    private PartType? GetPart(ItemComplectType type)
    {
        HeroesType hero = _heroesService.ActiveHeroType;
        if (!_heroesService.HeroesCollection.TryGetHeroData(hero, out HeroAsset? asset))
        {
            Log.Error($"Hero {hero} data not found");
            return null;
        }
        if (!_itemComplectsData.TryGetComplect(type, out ItemComplect style))
        {
            Log.Error($"Complect {type} not found");
            return null;
        }
        if (!_heroesService.IsAvailableComplectForCurrentHero(type))
        {
            Log.Error($"Hero {hero}, invalid complect {type}");
            return null;
        }
        Heroes.TryGetGridSaveForCurrentHero(Heroes.GetLastOpenedGridCurrentHero(), out GridSave? last);
        Heroes.TryGetGridSaveForCurrentHero(type, out GridSave? save);
        int element = asset.GetIndexElement(last?.rosterIndex ?? 0, FindGridSave()?.rosterItemIndex ?? _currentBattleItemIndex);
        // Only parts that are open count, round and round.
        PartType[] open =
        [
            .. style
                .parts.Where(part => part.unlockCondition <= 0 || save?.openLockedItems.Contains(part.type) != false)
                .Select(part => part.type),
        ];
        if (open.Length > 0)
            return open[element % open.Length];
        Log.Error($"Hero {hero} has no parts by index: {element}");
        return null;
    }

    private GridSave? FindGridSave() =>
        IsInMenu && Heroes.TryGetGridSaveForCurrentHero(Heroes.GetLastOpenedGridCurrentHero(), out GridSave? save) ? save : null;

    private void OnGameModeChanged(CurrentGamemode? mode)
    {
        _currentBattleItemIndex = 0;
        _heroesService.UpdateRoster(mode?.Type is Gamemode.Survivor or Gamemode.Floors ? 1 : 0);
    }
}
