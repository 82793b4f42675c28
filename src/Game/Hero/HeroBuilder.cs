using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Merge;
using Game.Shell.Records;

namespace Game.Hero;

/// <summary>A hero in the making: its calls chain.</summary>
public sealed class HeroBuilder(HeroBuilderService service, PlayerHero hero)
{
    public PlayerHero Value => hero;

    /// <summary>Only looked at.</summary>
    public bool IsFake => !hero.IsGamePlay;

    /// <summary>None before the first <see cref="SetSkin"/>.</summary>
    public HeroesType? CurrSkinType { get; private set; }
    public bool IsValid => hero.Exists();

    public HeroBuilder SetSkin(HeroesType type)
    {
        hero.SetSkin(service.GetSkinPrefab(type), IsFake ? HeroBuilderService.PreviewScale : HeroBuilderService.BattleScale);
        CurrSkinType = type;
        return this;
    }

    public HeroBuilder Equip(IEnumerable<SurvivorUserData.CellItemSave> items)
    {
        foreach (SurvivorUserData.CellItemSave item in items)
            Equip(item.type, item.level);
        return this;
    }

    public HeroBuilder Equip(PartType type, int level)
    {
        hero.SetBodyPart(type, level);
        return this;
    }

    public HeroBuilder Unequip(PartType type)
    {
        hero.SwitchDefault(type);
        return this;
    }

    public HeroBuilder UnequipAll()
    {
        hero.BodyConstructor?.TryResetAllBodyParts();
        return this;
    }

    /// <summary>Fills the list with what the hero wears, in the order in which it was put on.</summary>
    public HeroBuilder GetEquipedItems(ICollection<SurvivorUserData.CellItemSave> items)
    {
        items.Clear();
        foreach (BodyItem item in hero.BodyConstructor?.BodyItems ?? [])
            items.Add(new SurvivorUserData.CellItemSave(item.Type, item.Level, 0));
        return this;
    }

    /// <summary>Whether it wears just that, put on in this order.</summary>
    public bool IsEquiped(IReadOnlyCollection<SurvivorUserData.CellItemSave> items)
    {
        var worn = new List<SurvivorUserData.CellItemSave>();
        GetEquipedItems(worn);
        return worn.SequenceEqual(items);
    }

    /// <summary>Paints all of it alike, as for a style that is still closed.</summary>
    public void SetLook(ModelLook look) => hero.BodyConstructor?.ChangeMaterial(look);
}
