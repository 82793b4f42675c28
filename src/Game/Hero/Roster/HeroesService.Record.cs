using System.Diagnostics.CodeAnalysis;
using Engine.Drawing;
using Game.Hero.Styles;
using Game.Kinds;

namespace Game.Hero.Roster;

// What the active hero's record tells. Everything is 0 while it has none.
public sealed partial class HeroesService
{
    public int ActiveHeroChunkLength => ActiveHero?.chunkLength ?? 0;
    public int ActiveHeroWinsAmountPvpMode => ActiveHero?.pvp_winAmount ?? 0;
    public int ActiveHeroLoseAmountPvpMode => ActiveHero?.pvp_loseAmount ?? 0;
    public bool ActiveHeroIsEndGameActivated => ActiveHero?.endGameIsActivated == true;

    /// <summary>A battle has just brought the player on, and its results have yet to be shown.</summary>
    public bool BattleProgressor { get; set; }

    /// <summary>The player has yet to see them all, side by side.</summary>
    public bool IsFirstLookDue
    {
        get => savesService.ActualData.SurvivorData.LockedGameFunctions.IsFirstLookDue;
        set => savesService.ActualData.SurvivorData.LockedGameFunctions.IsFirstLookDue = value;
    }

    /// <summary>Heroes are won by playing; nobody hands out their shards.</summary>
    public static bool HeroesShardsGiveAway => false;

    /// <summary>All heroes' shards, for the middle of a text.</summary>
    public IReadOnlyList<Surface> GetShardHeroSpriteAsset() => heroesCollection.ShardsAsset;

    /// <summary>How a hero looks in a style that is still closed.</summary>
    public ModelLook HeroPreviewMaterial => styles.PreviewMat;

    public HeroAsset? GetHeroAsset(HeroesType hero) => TryGetHeroAsset(hero, out HeroAsset? asset) ? asset : null;

    public bool TryGetHeroAsset(HeroesType hero, [NotNullWhen(true)] out HeroAsset? asset) =>
        heroesCollection.TryGetHeroData(hero, out asset);

    public bool TryGetHeroSettings(HeroesType hero, out HeroAssetData settings)
    {
        bool isKnown = TryGetHeroAsset(hero, out HeroAsset? asset);
        settings = asset?.Data ?? default;
        return isKnown;
    }

    /// <summary>Whether the player knows that this hero's battles have changed.</summary>
    /// <param name="set">From now on he does.</param>
    public bool ActiveHeroInformedGameModeChange(bool set)
    {
        bool knew = ActiveHero?.informedGameMode ?? true;
        ActiveHero?.informedGameMode |= set;
        return knew;
    }

    /// <summary>By its place in <see cref="HeroesMenu"/>; false outside of it.</summary>
    public bool IsHeroUnlocked(int index) => (uint)index < (uint)HeroesMenu.Count && IsHeroUnlocked(HeroesMenu[index]);

    public bool TryGetStyleComplectByType(ItemComplectType style, out ItemComplect complect) =>
        styles.TryGetComplect(style, out complect);
}
