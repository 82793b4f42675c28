/*
 * Gives the hero flat health and a share of extra move speed through StatSpell's layer.
 */
using Game.Battle.Stats;

namespace Game.Hero.Spells.Gear;

public struct TankSettings()
{
    public float addHealth = 10;
    public float addSpeedInPercents = 0.1f;
}

public sealed class TankSpell : StatSpell<TankSettings>
{
    protected override void Fill(StatsLayer layer, in TankSettings settings)
    {
        layer[StatLayerType.Flat, SurvStatType.Hp] = settings.addHealth;
        // Turns percents into a fraction: 10 becomes 0.1.
        layer[StatLayerType.Percent, SurvStatType.MoveSpeed] = settings.addSpeedInPercents * 0.01f;
    }
}
