using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.Phases;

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
    /// <summary>Beside the strongest style: each is about twice as strong as the one before.</summary>
    private const float LeastWorth = 0.3f;

    private readonly List<HeroesType> _heroesForSelection = [];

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

    /// <summary>Another one is about to take over: whoever holds what he wears must put it into the record now.</summary>
    public event Action? ActiveHeroLeaves;

    private HeroData? ActiveHero => Progression.TryGetCurrentHeroData(out HeroData? data) ? data : null;

    private HeroesProgression Progression => savesService.ActualData.SurvivorData.Heroes;

    /// <summary>Gives every hero a record, its phases, and what it wears to begin with, once.</summary>
    public void Initialize()
    {
        if (master?.GetAllPhasesByType<MainMenuOneHeroGridsData>() is not [var menu, ..])
        {
            Log.Error("No menu phase data was found");
            return;
        }
        _unlockMess_floors = _unlockMess_endGame = menu.unlockMessage;
        Progression.Initialize(StartHeroOf(menu));
        LinkToPhases(menu);
        _heroesForSelection.Clear();
        _heroesForSelection.AddRange(menu.heroes.Select(offered => offered.Type));
        foreach (HeroesType hero in _heroesForSelection)
        {
            if (
                !TryGetFullHeroData(hero, out HeroAsset? asset, out HeroData? data)
                || data.HeroFlagsCollection.Has(HeroFlags.StartSetWasEquiped)
            )
                continue;
            data.EquipedItems.AddRange(asset.Data.equipedItems);
            data.HeroFlagsCollection.Add(HeroFlags.StartSetWasEquiped);
        }
    }

    /// <summary>Its place in <see cref="HeroesMenu"/>, -1 if it isn't there.</summary>
    public int HeroIndex(HeroesType hero) => _heroesForSelection.IndexOf(hero);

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
            ? asset.Data.complects.FirstOrDefault(IsStyleOpen)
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
    public int ProgressOf(ItemComplectType style) =>
        heroesCollection.CheckUniqueComplect(style) ? ActiveHeroFloorsComplete : TotalFloorsCompleteByAllHeroes;

    /// <summary>Moves the shop of the hero's style to the roster that fits the number of parts it has.</summary>
    public void UpdateRoster(int addWavesOffser)
    {
        ItemComplectType type = Progression.GetLastOpenedGridCurrentHero();
        if (
            !styles.TryGetComplect(type, out ItemComplect style)
            || !Progression.TryGetGridSaveForCurrentHero(type, out GridSave? grid)
        )
            return;
        bool countsFloors = heroesCollection.TryGetHeroData(ActiveHeroType, out HeroAsset? hero) && hero.Data.UseInFloorsOnly;
        int progress = addWavesOffser + (countsFloors ? ProgressOf(type) : ActiveHeroNextWaveIndex);
        int open = style.parts.Count(part => progress >= part.unlockCondition || grid.openLockedItems.Contains(part.type));
        int place = grid.rosterItemIndex;
        Progression.SetHeroRosterIndex(ActiveHeroType, type, Math.Max(open - 1, 0));
        // Looking ahead is no step forward: who loses would always be sold the first parts.
        if (addWavesOffser > 0)
            grid.rosterItemIndex = place;
    }

    /// <summary>
    /// Any style that is open, and its first part; none while everything is closed. Those far weaker than the strongest are
    /// left out: their parts are worth nothing any more.
    /// </summary>
    public ItemComplectType GetRandomUnlockStyle(Random random, IBodyPartsDB parts, out PartType? defaultPart)
    {
        (ItemComplectType Type, PartType? First, int Damage)[] open = [.. FindOpenStyles(parts)];
        float least = open.Select(style => style.Damage).DefaultIfEmpty(0).Max() * LeastWorth;
        open = Array.FindAll(open, style => style.Damage >= least);
        (ItemComplectType type, defaultPart, _) =
            open.Length > 0 ? open[random.Next(open.Length)] : (ItemComplectType.Undefined, null, 0);
        return type;
    }

    /// <summary>The first part of the open style that hits hardest; none while everything is closed.</summary>
    public PartType? FindStrongestPart(IBodyPartsDB parts) =>
        FindOpenStyles(parts).DefaultIfEmpty().MaxBy(static style => style.Damage).First;

    private IEnumerable<(ItemComplectType Type, PartType? First, int Damage)> FindOpenStyles(IBodyPartsDB parts) =>
        from type in styles.GetAllTypes()
        where IsStyleOpen(type)
        let first = FirstPartOf(type)
        select (type, first, first is { } part && parts.TryGetItem(part, 0, out ItemData data) ? data.AdditionalDamageValue : 0);

    private PartType? FirstPartOf(ItemComplectType style) =>
        styles.TryGetComplect(style, out ItemComplect complect) ? complect.parts[0].type : null;

    public void OnPvpDone(bool win) => Progression.OnPvpDone(win);

    public int HeroShardsAmount(HeroesType hero) => DataOf(hero)?.shards_amount ?? 0;

    public int HeroShardsToUnlockAmount(HeroesType hero) => DataOf(hero)?.shards_toUnlock ?? 0;

    /// <summary>It has yet to be won, and the player can't pay for it.</summary>
    public bool IsShortOfShards(HeroesType hero) =>
        !IsHeroUnlocked(hero) && HeroShardsAmount(hero) < HeroShardsToUnlockAmount(hero);

    /// <summary>It can be won now.</summary>
    public bool IsAffordable(HeroesType hero) =>
        !IsHeroUnlocked(hero) && HeroShardsAmount(hero) >= HeroShardsToUnlockAmount(hero);

    public Surface? GetShardHeroSprite(HeroesType hero) => heroesCollection.FaceOf(hero);

    /// <summary>The belly of the hero who plays, without a costume.</summary>
    public Surface? GetOwnBodySprite() => heroesCollection.BodyOf(ActiveHeroType);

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

    /// <summary>Hands a hero over for all the shards he costs, and saves that. Where they don't suffice nothing changes.</summary>
    public bool TryBuyWithShards(HeroesType hero)
    {
        if (!IsAffordable(hero) || !TryDirectUnlockHero(hero))
            return false;
        AddHeroShards(hero, -HeroShardsToUnlockAmount(hero));
        SetHeroUnlockAsAnnounced(hero);
        savesService.SaveCachedData();
        return true;
    }

    /// <summary>
    /// Lets another hero play, which is saved at once. He takes over what the last one wore: all fight on the same floors, and
    /// bare hands would lose there. False if he is locked or plays already.
    /// </summary>
    public bool TryActivateHero(HeroesType hero)
    {
        if (hero != ActiveHeroType && IsHeroUnlocked(hero))
            Faults.CallEach(ActiveHeroLeaves);
        HeroesType before = ActiveHeroType;
        if (!Progression.ActivateHero(hero))
            return false;
        HandOverGear(before, hero);
        savesService.SaveCachedData();
        return true;
    }

    /// <summary>The new one goes on at the same board, and his own things go home to their styles.</summary>
    private void HandOverGear(HeroesType from, HeroesType to)
    {
        if (DataOf(from) is not { } before || DataOf(to) is not { } after)
            return;
        foreach (SurvivorUserData.CellItemSave item in after.EquipedItems)
        {
            if (Progression.TryGetGridSaveForCurrentHero(item.type.ToComplectType(), out GridSave? grid))
                grid.ReservItems.Add(item with { cellIndex = 0 });
            else
                before.EquipedItems.Add(item);
        }
        (after.EquipedItems, before.EquipedItems) = (before.EquipedItems, []);
        after.lastOpenedGrid = before.lastOpenedGrid;
    }

    /// <summary>Whoever is free, where heroes can be chosen.</summary>
    private static HeroesType StartHeroOf(MainMenuOneHeroGridsData menu)
    {
        if (!menu.heroesSelIsLocked)
            foreach ((HeroesType hero, int cost) in menu.heroes)
                if (cost == 0)
                    return hero;
        return menu.hero;
    }

    private HeroData? DataOf(HeroesType hero) => Progression.TryGetHeroData(hero, out HeroData? data) ? data : null;
}
