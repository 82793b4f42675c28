/*
 * Fills StatSpell's layer with additionalHealth as flat health, so the hero has it while this is
 * worn.
 */
using Game.Battle.Stats;

namespace Game.Hero.Spells.Gear;

public struct MetaBracelet()
{
    public float additionalHealth = 10;
}

public sealed class MetaBraceletSpell : StatSpell<MetaBracelet>
{
    protected override void Fill(StatsLayer layer, in MetaBracelet settings) =>
        layer[StatLayerType.Flat, SurvStatType.Hp] = settings.additionalHealth;
}
