using System.Diagnostics.CodeAnalysis;
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Skills;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Shell;

namespace Game.Hero.Roster;

/// <summary>All heroes there are.</summary>
public sealed class HeroesCollectionData
{
    private readonly Dictionary<HeroesType, HeroAsset> _heroesHash = [];

    /// <summary>How many heroes can wear a style.</summary>
    private readonly Dictionary<ItemComplectType, int> _complectToUnique = [];

    public HeroesCollectionData(IEnumerable<HeroContent> heroes, ItemComplectsDataAsset styles)
    {
        foreach (HeroContent content in heroes)
        {
            var hero = new HeroAsset(content);
            hero.OrganizeParts(styles);
            _heroesHash.Add(hero.Hero, hero);
            foreach (ItemComplectType style in hero.Data.complects)
                _complectToUnique[style] = _complectToUnique.GetValueOrDefault(style) + 1;
        }
    }

    /// <summary>A hero that fights, and one that is only looked at, both still without a body.</summary>
    public Template BattleHeroPrefab { get; } =
        new(
            "Hero",
            root =>
            {
                root.Add<PlayerPassiveSkills>();
                root.Add<RogueLikeManager>();
                root.Add<PlayerHero>(hero => hero.IsGamePlay = true);
            }
        );
    public Template FakeHeroPrefab { get; } = new("Hero on show", root => root.Add<PlayerHero>());

    /// <summary>The pictures of all heroes' shards, for the middle of a text.</summary>
    public IReadOnlyList<Surface> ShardsAsset =>
        [.. All.Where(hero => hero.Data.shardsSprite is not null).Select(hero => hero.Data.shardsSprite!.Value.SlotIcon)];

    /// <summary>The running game's, read at the first call.</summary>
    public static HeroesCollectionData Of(GameLoop loop) =>
        loop.TryGet<HeroesCollectionData>()
        ?? loop.Install(new HeroesCollectionData(HeroContent.ReadAll(GameContent.Of(loop)), StylesContent.Of(loop)));

    public IEnumerable<HeroAsset> All => _heroesHash.Values;

    public bool TryGetHeroData(HeroesType hero, [NotNullWhen(true)] out HeroAsset? asset) =>
        _heroesHash.TryGetValue(hero, out asset);

    /// <summary>What its shards show.</summary>
    public Surface? FaceOf(HeroesType hero) =>
        TryGetHeroData(hero, out HeroAsset? asset) ? asset.Data.shardsSprite?.SlotIcon : null;

    public Surface? BodyOf(HeroesType hero) =>
        TryGetHeroData(hero, out HeroAsset? asset)
            ? asset
                .Limbs.Where(limb => HeroFigure.SlotOf(limb) == "body")
                .Select(body => new IconData(body).SlotIcon)
                .FirstOrDefault()
            : null;

    public bool IsHeroHasComplect(HeroesType hero, ItemComplectType style) =>
        TryGetHeroData(hero, out HeroAsset? asset) && asset.Data.complects.Contains(style);

    /// <summary>At most one hero can wear it.</summary>
    public bool CheckUniqueComplect(ItemComplectType style) => _complectToUnique.GetValueOrDefault(style) < 2;
}
