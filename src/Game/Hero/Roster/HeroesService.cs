using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero.Styles;
using Game.Merge;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Hero.Roster;

/// <summary>The player's heroes: who is active, what it may wear, and how far it has come.</summary>
public sealed class HeroesService(ItemComplectsDataAsset styles, HeroesCollectionData heroesCollection, SavesService savesService)
    : IInitializable
{
    public HeroesType ActiveHeroType => Progression.ActiveHero;
    public HeroesCollectionData HeroesCollection => heroesCollection;
    public int TotalFloorsCompleteByAllHeroes => Progression.FloorsAmountCompleteByAllHeroes();

    private HeroesProgression Progression => savesService.ActualData.SurvivorData.Heroes;

    /// <summary>Gives every hero a record, and what it wears to begin with, once.</summary>
    public void Initialize()
    {
        Progression.Initialize(heroesCollection.All.First(hero => hero.Data.Shards == 0).Data.Hero);
        foreach (HeroAsset asset in heroesCollection.All)
        {
            if (!Progression.TryGetHeroData(asset.Data.Hero, out HeroData? data))
                continue;
            if (data.HeroFlagsCollection.Has(HeroFlags.StartSetWasEquiped))
                continue;
            data.EquipedItems.AddRange(
                asset.Data.Equipment.Select(part => new SurvivorUserData.CellItemSave(part.type, part.level, 0))
            );
            data.HeroFlagsCollection.Add(HeroFlags.StartSetWasEquiped);
        }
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
}
