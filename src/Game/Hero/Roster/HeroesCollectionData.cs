using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Shell;

namespace Game.Hero.Roster;

/// <summary>All heroes there are.</summary>
public sealed class HeroesCollectionData(IReadOnlyList<HeroContent> heroes, ItemComplectsDataAsset styles)
{
    private readonly Dictionary<HeroesType, HeroAsset> _heroesHash = heroes.ToDictionary(
        hero => hero.Hero,
        hero => new HeroAsset(hero, styles)
    );

    /// <summary>The running game's, read at the first call.</summary>
    public static HeroesCollectionData Of(GameLoop loop) =>
        loop.TryGet<HeroesCollectionData>()
        ?? loop.Install(new HeroesCollectionData(HeroContent.ReadAll(GameContent.Of(loop)), StylesContent.Of(loop)));

    public IEnumerable<HeroAsset> All => _heroesHash.Values;

    public bool TryGetHeroData(HeroesType hero, [NotNullWhen(true)] out HeroAsset? asset) =>
        _heroesHash.TryGetValue(hero, out asset);

    public bool IsHeroHasComplect(HeroesType hero, ItemComplectType style) =>
        TryGetHeroData(hero, out HeroAsset? asset) && asset.Data.Styles.Contains(style);

    /// <summary>At most one hero can wear it.</summary>
    public bool CheckUniqueComplect(ItemComplectType style) =>
        _heroesHash.Values.Count(hero => hero.Data.Styles.Contains(style)) < 2;
}
