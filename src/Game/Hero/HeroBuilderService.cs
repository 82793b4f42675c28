using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Shell;
using Game.Shell.Records;

namespace Game.Hero;

/// <summary>Builds the heroes of a scene, for the fight or to be looked at, and knows the one that is played.</summary>
public sealed class HeroBuilderService(Scene scene, CurrentGamemode? currentGamemode = null, IBodyPartsDB? bodyItemsData = null)
{
    /// <summary>How much larger than it was sculpted a hero stands in the battle.</summary>
    public const float BattleScale = 4;
    public const float PreviewScale = 1;

    private readonly Dictionary<HeroesType, Template> _skins = [];

    public HeroBuilder? ActiveHero { get; private set; }

    private HeroesCollectionData Heroes => HeroesCollectionData.Of(scene.Loop);

    public HeroBuilder CreateHero(HeroesType? type = null, IEnumerable<SurvivorUserData.CellItemSave>? items = null) =>
        Create("Hero", isGamePlay: true, type, items);

    /// <summary>One whose parts do nothing.</summary>
    public HeroBuilder CreateFakeHero(HeroesType? type = null, IEnumerable<SurvivorUserData.CellItemSave>? items = null) =>
        Create("Hero on show", isGamePlay: false, type, items);

    public void ForceSetActiveHero(HeroBuilder? builder) => ActiveHero = builder;

    public void ForceSetActiveHero(PlayerHero hero) => ActiveHero = new HeroBuilder(this, hero);

    /// <summary>Every part of every style that the hero can wear.</summary>
    public IReadOnlyList<PartType> GetAllAvailableParts(HeroesType type) => Find(type).AllParts;

    /// <summary>All that a dressed hero shows in a battle.</summary>
    internal static IEnumerable<ModelKey> BattleModelsOf(
        HeroAsset hero,
        IEnumerable<SurvivorUserData.CellItemSave> items,
        IBodyPartsDB parts
    )
    {
        IEnumerable<ModelKey> models = hero.Data.Limbs.Select(limb => new ModelKey(limb));
        foreach (SurvivorUserData.CellItemSave item in items)
            if (parts.HasItem(item.type, item.level) && parts.TryGetItem(item.type, item.level, out ItemData data))
                models = models.Concat(data.bodyPart!.Select(part => part.bodyPart!.Value!.Model));
        return models.Select(model => model with { Detail = PlayerHero.BattleDetail });
    }

    internal Template GetSkinPrefab(HeroesType type)
    {
        if (!_skins.TryGetValue(type, out Template? skin))
        {
            HeroContent hero = Find(type).Data;
            skin = MainHeroProvider.TemplateOf(hero.Name, [.. hero.Limbs.Select(limb => new ModelKey(limb))]);
            _skins.Add(type, skin);
        }
        return skin;
    }

    private HeroAsset Find(HeroesType type) =>
        Heroes.TryGetHeroData(type, out HeroAsset? hero) ? hero : throw new ArgumentException($"Hero {type} not found");

    private HeroBuilder Create(string name, bool isGamePlay, HeroesType? type, IEnumerable<SurvivorUserData.CellItemSave>? items)
    {
        // Parts find their places by the styles.
        StylesContent.Of(scene.Loop);
        PlayerHero hero = scene.Create(name).Add<PlayerHero>(made => made.IsGamePlay = isGamePlay);
        hero.SetCurrentGameMode(currentGamemode?.Type ?? Gamemode.Unknown);
        hero.Init(bodyItemsData ?? PartsContent.Of(scene.Loop));
        var builder = new HeroBuilder(this, hero);
        if (type is { } kind)
            builder.SetSkin(kind);
        if (items is not null)
            builder.Equip(items);
        return builder;
    }
}
