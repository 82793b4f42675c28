/*
 * Adds additionalHealth to the hero's health as a flat amount, through the layer that StatSpell
 * manages.
 */
using Game.Battle.Stats;

namespace Game.Hero.Spells.Gear;

public struct MetaArmor()
{
    public float additionalHealth = 10;
}

public sealed class MetaArmorSpell : StatSpell<MetaArmor>
{
    protected override void Fill(StatsLayer layer, in MetaArmor settings) =>
        layer[StatLayerType.Flat, SurvStatType.Hp] = settings.additionalHealth;
}
