/*
 * Changes the hero's stats through one layer: OnInit adds it and OnResetBodyPart removes it, and
 * both then have the hero recalculate. Subclasses say in Fill which stats their settings give.
 * HealthOf runs the same Fill on a temporary layer, so asking about settings doesn't change what
 * is worn.
 */
using Game.Battle.Stats;

namespace Game.Hero.Spells.Gear;

/// <summary>Makes the hero itself better for as long as it is worn, and attacks nobody.</summary>
public abstract class StatSpell<TSettings> : AAdditionalSpell
    where TSettings : struct
{
    private readonly StatsLayer _additionalHealthLayer = new();

    public override Type SettingsType => typeof(SpellSettings<TSettings>);

    public override float HealthOf(ISpellSettings settings)
    {
        var layer = new StatsLayer();
        if (settings is SpellSettings<TSettings> own)
            Fill(layer, own.data);
        return layer[StatLayerType.Flat, SurvStatType.Hp];
    }

    public override void OnResetBodyPart()
    {
        SpellManager.SharedData.stats.RemoveLayer(_additionalHealthLayer);
        SpellManager.Hero.RecalculatePassieSkills();
    }

    protected override void OnSetSettings(ISpellSettings settings)
    {
        if (settings is SpellSettings<TSettings> own)
            Fill(_additionalHealthLayer, own.data);
    }

    protected override void OnInit()
    {
        SpellManager.SharedData.stats.AddLayer(_additionalHealthLayer);
        SpellManager.Hero.RecalculatePassieSkills();
    }

    /// <summary>
    /// Should set values and not add to them, as OnSetSettings can fill the same layer again.
    /// </summary>
    protected abstract void Fill(StatsLayer layer, in TSettings settings);
}
