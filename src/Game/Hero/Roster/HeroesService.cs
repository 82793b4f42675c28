using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Game.Hero.Styles;
using Game.Merge;
using Game.Modes.Floors;
using Game.Modes.Floors.Streak;
using Game.Shell.Phases;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Hero.Roster;

/// <summary>The player's heroes: who is active, what it may wear, and how far it has come.</summary>
public sealed partial class HeroesService(
    ItemComplectsDataAsset styles,
    HeroesCollectionData heroesCollection,
    SavesService savesService,
    Master? master = null,
    WinStreakService? winStreakService = null
) : IInitializable
{
    private readonly HeroesType[] _heroesForSelection = [.. heroesCollection.All.Select(hero => hero.Data.Hero)];
    private string _unlockMessage = "";

    public HeroesType ActiveHeroType => Progression.ActiveHero;
    public HeroesCollectionData HeroesCollection => heroesCollection;

    /// <summary>In the order in which they are shown to choose from.</summary>
    public IReadOnlyList<HeroesType> HeroesMenu => _heroesForSelection;

    public int ActiveHeroNextFloorIndex => ActiveHero?.nextFloorIndex ?? 0;
    public int ActiveHeroFloorsComplete => ActiveHero?.floorsCompleted ?? 0;
    public int TotalFloorsCompleteByAllHeroes => Progression.FloorsAmountCompleteByAllHeroes();

    /// <summary>In duels; all heroes share it.</summary>
    public int ActiveHeroPvpRate
    {
        get => Progression.PvpRate;
        set => Progression.PvpRate = value;
    }

    /// <summary>A hero and how many of its shards the player has gained.</summary>
    public event Action<HeroesType, int>? OnAddHeroShards;

    private HeroData? ActiveHero => Progression.TryGetCurrentHeroData(out HeroData? data) ? data : null;

    private HeroesProgression Progression => savesService.ActualData.SurvivorData.Heroes;

    /// <summary>Gives every hero a record, and what it wears to begin with, once.</summary>
    public void Initialize()
    {
        Progression.Initialize(heroesCollection.All.First(hero => hero.Data.Shards == 0).Data.Hero);
        foreach (HeroAsset asset in heroesCollection.All)
        {
            if (!Progression.TryGetHeroData(asset.Data.Hero, out HeroData? data))
                continue;
            Progression.SetHeroShardsToUnlock(asset.Data.Hero, asset.Data.Shards);
            if (data.HeroFlagsCollection.Has(HeroFlags.StartSetWasEquiped))
                continue;
            data.EquipedItems.AddRange(
                asset.Data.Equipment.Select(part => new SurvivorUserData.CellItemSave(part.type, part.level, 0))
            );
            data.HeroFlagsCollection.Add(HeroFlags.StartSetWasEquiped);
        }
        LinkToPhases();
    }

    /// <summary>Its place in <see cref="HeroesMenu"/>, -1 if it isn't there.</summary>
    public int HeroIndex(HeroesType hero) => Array.IndexOf(_heroesForSelection, hero);

    /// <summary>The phase in which the active hero fights next; -1 if there is none.</summary>
    public int GetBattlePhaseIndexHero() => GetBattlePhaseIndexHero(ActiveHeroType);

    public int GetBattlePhaseIndexHero(HeroesType hero)
    {
        if (DataOf(hero) is not { } data)
            return -1;
        return data.endGameIsActivated || data.linkedPhaseIndex_floors < 0
            ? data.linkedPhaseIndex_endGame
            : data.linkedPhaseIndex_floors;
    }

    /// <summary>Where it goes on after the last floor; -1 if there is nothing.</summary>
    public int GetEndGamePhaseIndexHero(HeroesType hero) => DataOf(hero)?.linkedPhaseIndex_endGame ?? -1;

    /// <summary>Where the active hero fights its duels; -1 while there are none.</summary>
    public int GetPvpPhaseIndexHero() => GetPvpPhaseIndexHero(ActiveHeroType);

    public int GetPvpPhaseIndexHero(HeroesType hero) => DataOf(hero)?.linkedPhaseIndex_pvp ?? -1;

    /// <summary>What the menu shows about the next battle.</summary>
    /// <param name="refreshStreakData">The player has seen how the streak changed.</param>
    public HeroBattleWaveAmountData GetBattleAmountData(bool refreshStreakData)
    {
        var next = new HeroBattleWaveAmountData
        {
            nextNrToBattle = TotalFloorsCompleteByAllHeroes + 1,
            HideChunkBar = true,
            IsPlayable = GetBattlePhaseIndexHero() >= 0,
            OldWinStreakLevel = winStreakService?.OldWinStreakLevel ?? -1,
            WinStreakLevel = winStreakService?.GetCurrentWinStreakLevel() ?? -1,
        };
        if (refreshStreakData)
            winStreakService?.Refresh();
        return next;
    }

    /// <summary>How to get at a hero: by playing the one before it. Nothing for the first, whom everyone has.</summary>
    public string GetUnlockMess(HeroesType hero)
    {
        int place = HeroIndex(hero);
        if (place < 1 || !TryGetFullHeroData(HeroesMenu[place - 1], out HeroAsset? before, out HeroData? data))
            return "";
        string floors = data.floorsTotalAmount.ToString(CultureInfo.InvariantCulture);
        return _unlockMessage.Replace("{$}", before.Data.Name).Replace("{n}", floors);
    }

    public bool TryGetCurrentHeroData(
        [NotNullWhen(true)] out HeroAsset? asset,
        [NotNullWhen(true)] out HeroData? data,
        out HeroesType hero
    )
    {
        hero = ActiveHeroType;
        if (TryGetFullHeroData(hero, out asset, out data))
            return true;
        Log.Error("No found hero settings or saves data");
        return false;
    }

    public bool TryGetFullHeroData(
        HeroesType hero,
        [NotNullWhen(true)] out HeroAsset? asset,
        [NotNullWhen(true)] out HeroData? data
    )
    {
        data = null;
        return heroesCollection.TryGetHeroData(hero, out asset) && Progression.TryGetHeroData(hero, out data);
    }

    public bool IsStyleOpen(ItemComplectType style) =>
        Progression.TryGetGridSaveForCurrentHero(style, out GridSave? grid) && grid.isBought;

    public bool IsAvailableComplectForCurrentHero(ItemComplectType style) =>
        heroesCollection.IsHeroHasComplect(ActiveHeroType, style);

    public bool TryGetFirstAvailableComplectForCurrentHero(out ItemComplectType style)
    {
        style = heroesCollection.TryGetHeroData(ActiveHeroType, out HeroAsset? asset)
            ? asset.Data.Styles.FirstOrDefault(IsStyleOpen)
            : ItemComplectType.Undefined;
        return style != ItemComplectType.Undefined;
    }

    public bool TryGetStyleOpenCost(ItemComplectType style, out CurrencyPack cost)
    {
        bool isKnown = styles.TryGetComplect(style, out ItemComplect complect);
        cost = complect.openCost;
        if (!isKnown)
            Log.Error($"{style} complecte is not found!");
        return isKnown;
    }

    /// <summary>
    /// What opens a style's parts: the floors of all heroes together, for they share the style,
    /// or those of the only hero that can wear it.
    /// </summary>
    public int ProgressOf(ItemComplectType style)
    {
        if (!heroesCollection.CheckUniqueComplect(style))
            return TotalFloorsCompleteByAllHeroes;
        return Progression.TryGetCurrentHeroData(out HeroData? data) ? data.floorsCompleted : 0;
    }

    /// <summary>Moves the shop of the hero's style to the roster that fits the number of parts it has.</summary>
    public void UpdateRoster(int addWavesOffser)
    {
        ItemComplectType type = Progression.GetLastOpenedGridCurrentHero();
        if (
            !styles.TryGetComplect(type, out ItemComplect style)
            || !Progression.TryGetGridSaveForCurrentHero(type, out GridSave? grid)
        )
            return;
        int progress = ProgressOf(type) + addWavesOffser;
        int open = style.parts.Count(part => progress >= part.unlockCondition || grid.openLockedItems.Contains(part.type));
        Progression.SetHeroRosterIndex(ActiveHeroType, type, Math.Max(open - 1, 0));
    }

    /// <summary>Any style that is open, and its first part; none while everything is closed.</summary>
    public ItemComplectType GetRandomUnlockStyle(Random random, out PartType? defaultPart)
    {
        defaultPart = null;
        ItemComplectType[] open = [.. styles.GetAllTypes().Where(IsStyleOpen)];
        if (open.Length == 0)
            return ItemComplectType.Undefined;
        ItemComplectType style = open[random.Next(open.Length)];
        styles.TryGetComplect(style, out ItemComplect complect);
        defaultPart = complect.parts[0].type;
        return style;
    }

    /// <summary>
    /// The active hero has cleared a floor: all heroes go on to the next. After the last one they come back to
    /// <paramref name="loopStart"/>, counted from 1, and go round from there.
    /// </summary>
    public void OnFloorOneHeroGridsComplete(int floorsAmount, int loopStart)
    {
        if (loopStart < 1 || loopStart > floorsAmount)
            throw new ArgumentOutOfRangeException(nameof(loopStart), loopStart, $"There are floors 1 to {floorsAmount}.");
        int next = ActiveHeroNextFloorIndex + 1;
        // The game may have lost floors since the record was written.
        if (next >= floorsAmount)
            next = loopStart - 1 + (next - floorsAmount) % (floorsAmount - loopStart + 1);
        Progression.SetNextFloorIndex(next, affectAllHeroes: true);
        Progression.OnFloorComplete();
    }

    public void OnPvpDone(bool win) => Progression.OnPvpDone(win);

    public int HeroShardsAmount(HeroesType hero) => DataOf(hero)?.shards_amount ?? 0;

    public int HeroShardsToUnlockAmount(HeroesType hero) => DataOf(hero)?.shards_toUnlock ?? 0;

    public Surface? GetShardHeroSprite(HeroesType hero) =>
        heroesCollection.TryGetHeroData(hero, out HeroAsset? asset) ? asset.ShardsSprite : null;

    public void AddHeroShards(HeroesType hero, int amount)
    {
        if (DataOf(hero) is null)
            return;
        Progression.AddHeroShards(hero, amount);
        Faults.CallEach(OnAddHeroShards, hero, amount);
    }

    public bool IsHeroUnlocked(HeroesType hero) => Progression.IsHeroUnlocked(hero);

    public bool IsHeroUnlockAnnounced(HeroesType hero) =>
        DataOf(hero)?.HeroFlagsCollection.Has(HeroFlags.IsUnlockAnnounced) == true;

    public void SetHeroUnlockAsAnnounced(HeroesType hero) => DataOf(hero)?.HeroFlagsCollection.Add(HeroFlags.IsUnlockAnnounced);

    /// <summary>The hero that has been won since the player last looked; none if there is none.</summary>
    /// <param name="calledByHeroUnlocker">The player looks now.</param>
    public HeroesType NewHeroIsUnlocked(bool calledByHeroUnlocker)
    {
        HeroesType hero = Progression.UnlockedNewHero;
        if (calledByHeroUnlocker)
            Progression.OnNewHeroView();
        return hero;
    }

    /// <summary>For trying things out.</summary>
    public void UnlockAllHeroes() => Progression.UnlockAllHeroes();

    /// <summary>False for a hero that doesn't exist.</summary>
    public bool TryDirectUnlockHero(HeroesType hero)
    {
        bool isKnown = Progression.TryUnlockHero(hero, defaultHero: false);
        Progression.OnNewHeroView();
        return isKnown;
    }

    /// <summary>Lets another hero play, which is saved at once. False if it is locked or plays already.</summary>
    public bool TryActivateHero(HeroesType hero)
    {
        if (!Progression.ActivateHero(hero))
            return false;
        savesService.SaveCachedData();
        return true;
    }

    /// <summary>All heroes fight on the same floors.</summary>
    private void LinkToPhases()
    {
        _unlockMessage = master?.GetAllPhasesByType<MainMenuOneHeroGridsData>() is [var menu, ..] ? menu.unlockMessage : "";
        FloorsOneHeroGridsGameData? floors = master?.GetAllPhasesByType<FloorsOneHeroGridsGameData>()?.FirstOrDefault();
        int index = floors?.PhaseIndex ?? -1;
        foreach (HeroesType hero in HeroesMenu)
        {
            Progression.LinkToPhaseIndex(hero, floors: index, endGame: index, pvp: -1);
            Progression.SetTotalFloorsAmount(hero, floors?.TotalFloors ?? -1);
        }
    }

    private HeroData? DataOf(HeroesType hero) => Progression.TryGetHeroData(hero, out HeroData? data) ? data : null;
}
