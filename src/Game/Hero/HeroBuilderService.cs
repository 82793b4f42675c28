using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Profile.Records;

namespace Game.Hero;

/// <summary>Builds the heroes of a scene, for the fight or to be looked at, and knows the one that is played.</summary>
public sealed class HeroBuilderService(Scene scene, CurrentGamemode? currentGamemode = null, IBodyPartsDB? bodyItemsData = null)
{
    /// <summary>How much larger than it was sculpted a hero is in the battle.</summary>
    public const float TrueScale = 4;

    /// <summary>How large he is drawn there, to be found at a glance. What he touches goes by his true size.</summary>
    public const float BattleScale = TrueScale * 1.3f;
    public const float PreviewScale = 1;

    private readonly List<SurvivorUserData.CellItemSave> _bufferItemsList = [];

    public HeroBuilder? ActiveHero { get; private set; }

    private HeroesCollectionData Heroes => HeroesCollectionData.Of(scene.Loop);

    public HeroBuilder CreateHero(HeroesType? type = null, IEnumerable<SurvivorUserData.CellItemSave>? items = null) =>
        Create(Heroes.BattleHeroPrefab, type, items);

    /// <summary>One whose parts do nothing.</summary>
    public HeroBuilder CreateFakeHero(HeroesType? type = null, IEnumerable<SurvivorUserData.CellItemSave>? items = null) =>
        Create(Heroes.FakeHeroPrefab, type, items);

    public void ForceSetActiveHero(HeroBuilder? builder) => ActiveHero = builder;

    /// <summary>Every part of every style that the hero can wear; null for a hero that doesn't exist.</summary>
    public IReadOnlyList<PartType>? GetAllAvailableParts(HeroesType type)
    {
        if (Heroes.TryGetHeroData(type, out HeroAsset? hero))
            return hero.AllParts;
        Log.Error($"Hero {type} not found");
        return null;
    }

    public Template GetSkinPrefab(HeroesType type, bool isFake)
    {
        if (!Heroes.TryGetHeroData(type, out HeroAsset? hero))
            throw new ArgumentException($"Hero {type} not found");
        return isFake ? hero.Data.fakeSkinPrefab : hero.Data.battleSkinPrefab;
    }

    public HeroBuilder SetSkin(HeroBuilder builder, HeroesType type)
    {
        builder.Value.SetSkin(GetSkinPrefab(type, builder.IsFake), builder.IsFake ? PreviewScale : BattleScale);
        builder.CurrSkinType = type;
        return builder;
    }

    public HeroBuilder Equip(HeroBuilder builder, IEnumerable<SurvivorUserData.CellItemSave> items)
    {
        foreach (SurvivorUserData.CellItemSave item in items)
            Equip(builder, item.type, item.level);
        return builder;
    }

    public HeroBuilder Equip(HeroBuilder builder, PartType type, int level)
    {
        builder.Value.SetBodyPart(type, level);
        return builder;
    }

    public HeroBuilder Unequip(HeroBuilder builder, PartType type)
    {
        builder.Value.SwitchDefault(type);
        return builder;
    }

    public HeroBuilder UnequipAll(HeroBuilder builder)
    {
        builder.Value.BodyConstructor?.TryResetAllBodyParts();
        return builder;
    }

    /// <summary>Fills the list with what the hero wears, in the order in which it was put on.</summary>
    public HeroBuilder FillEquipedItems(HeroBuilder builder, ICollection<SurvivorUserData.CellItemSave>? items)
    {
        items?.Clear();
        foreach (BodyItem item in builder.Value.BodyConstructor?.BodyItems ?? [])
            items?.Add(new SurvivorUserData.CellItemSave(item.Type, item.Level, 0));
        return builder;
    }

    /// <summary>Whether it wears just that, put on in this order.</summary>
    public bool IsEquiped(HeroBuilder builder, IReadOnlyCollection<SurvivorUserData.CellItemSave> items)
    {
        FillEquipedItems(builder, _bufferItemsList);
        return _bufferItemsList.SequenceEqual(items);
    }

    /// <summary>Paints all of it alike, as for a style that is still closed.</summary>
    public void SetMaterial(HeroBuilder builder, ModelLook material) => builder.Value.BodyConstructor?.ChangeMaterial(material);

    /// <summary>A hero whose parts are still being baked would drop into the battle without them.</summary>
    internal static IEnumerable<ModelKey> BattleModelsOfActiveHero(GameLoop loop) =>
        loop.Get<Container>().Resolve<HeroesService>().TryGetCurrentHeroData(out HeroAsset? hero, out HeroData? data, out _)
            ? BattleModelsOf(hero, data.EquipedItems, PartsContent.Of(loop))
            : [];

    /// <summary>None before the player has a hero.</summary>
    internal static Surface? PortraitOfActiveHero(GameLoop loop) =>
        loop.Get<Container>().Resolve<HeroesService>().TryGetCurrentHeroData(out HeroAsset? hero, out HeroData? data, out _)
            ? PortraitOf(loop, hero, data.EquipedItems)
            : null;

    /// <summary>The face of a dressed hero, with his hat.</summary>
    internal static Surface PortraitOf(GameLoop loop, HeroAsset hero, IEnumerable<SurvivorUserData.CellItemSave> items)
    {
        ModelKey[] models = [.. ModelsOf(hero, items, PartsContent.Of(loop))];
        return PartPictures.Of(loop).Get(LastIn("head") ?? models[0], LastIn("hat"));

        ModelKey? LastIn(string slot) => models.Cast<ModelKey?>().LastOrDefault(model => HeroFigure.SlotOf(model!.Value) == slot);
    }

    /// <summary>All that a dressed hero shows in a battle.</summary>
    internal static IEnumerable<ModelKey> BattleModelsOf(
        HeroAsset hero,
        IEnumerable<SurvivorUserData.CellItemSave> items,
        IBodyPartsDB parts
    ) => ModelsOf(hero, items, parts).Select(model => model with { Detail = PlayerHero.BattleDetail });

    private static IEnumerable<ModelKey> ModelsOf(
        HeroAsset hero,
        IEnumerable<SurvivorUserData.CellItemSave> items,
        IBodyPartsDB parts
    )
    {
        IEnumerable<ModelKey> models = hero.Limbs;
        foreach (SurvivorUserData.CellItemSave item in items)
            if (parts.HasItem(item.type, item.level) && parts.TryGetItem(item.type, item.level, out ItemData data))
                models = models.Concat(data.bodyPart!.Select(part => part.bodyPart!.Value!.Model));
        return models;
    }

    private HeroBuilder Create(Template template, HeroesType? type, IEnumerable<SurvivorUserData.CellItemSave>? items)
    {
        // Parts find their places by the styles.
        StylesContent.Of(scene.Loop);
        PlayerHero hero = template.Create(scene).Require<PlayerHero>();
        hero.SetCurrentGameMode(currentGamemode?.Type ?? Gamemode.Unknown);
        hero.Init(bodyItemsData ?? PartsContent.Of(scene.Loop));
        var builder = new HeroBuilder(this, hero);
        if (type is { } kind)
            SetSkin(builder, kind);
        if (items is not null)
            Equip(builder, items);
        return builder;
    }
}
