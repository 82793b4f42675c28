/*
 * Wraps one PlayerHero so that dressing him can be written as a chain. Each step hands this
 * builder to HeroBuilderService, which changes the hero and returns the same builder, so no step
 * makes a copy. The service also writes CurrSkinType.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Hero;

/// <summary>A hero in the making: its calls chain.</summary>
public sealed class HeroBuilder(HeroBuilderService heroService, PlayerHero hero)
{
    public PlayerHero Value => hero;

    /// <summary>Only looked at.</summary>
    public bool IsFake => !hero.IsGamePlay;

    /// <summary>None before the first <see cref="SetSkin"/>.</summary>
    public HeroesType? CurrSkinType { get; internal set; }
    public bool IsValid => hero.Exists();

    /// <summary>
    /// The service picks the prefab by IsFake and scales it to 1 for a fake hero or 4 * 1.3 = 5.2
    /// for a battle one.
    /// </summary>
    public HeroBuilder SetSkin(HeroesType type) => heroService.SetSkin(this, type);

    /// <summary>
    /// Puts items on in the order given, which IsEquiped later compares.
    /// </summary>
    public HeroBuilder Equip(IEnumerable<SurvivorUserData.CellItemSave> items) => heroService.Equip(this, items);

    public HeroBuilder Equip(PartType type, int level) => heroService.Equip(this, type, level);

    public HeroBuilder Unequip(PartType type) => heroService.Unequip(this, type);

    public HeroBuilder UnequipAll() => heroService.UnequipAll(this);

    /// <inheritdoc cref="HeroBuilderService.FillEquipedItems"/>
    public HeroBuilder GetEquipedItems(ICollection<SurvivorUserData.CellItemSave> items) =>
        heroService.FillEquipedItems(this, items);

    /// <inheritdoc cref="HeroBuilderService.IsEquiped"/>
    public bool IsEquiped(IReadOnlyCollection<SurvivorUserData.CellItemSave> items) => heroService.IsEquiped(this, items);

    /// <inheritdoc cref="HeroBuilderService.SetMaterial"/>
    public void SetMaterial(ModelLook material) => heroService.SetMaterial(this, material);
}
