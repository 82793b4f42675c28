using Game.Battle.Fighting;
using Game.Battle.Stats;
using Game.Kinds;

namespace Game.Hero.Skills;

/// <summary>What a skill or an ability adds to one line of a hero's stat sheet.</summary>
internal sealed class SheetBonus(SurvStatType stat)
{
    private readonly StatsLayer _layer = new();
    private bool _isInSheet;

    /// <param name="share">As the player feels it.</param>
    public void Set(PlayerHero hero, float share, bool isActive = true)
    {
        _layer[StatLayerType.Percent, stat] = stat is SurvStatType.PhysicalDmg or SurvStatType.PhysicalDmgResist
            ? DamageRule.Raise(0, share)
            : share;
        Show(hero, isActive);
    }

    /// <summary>Puts it in or takes it out, once.</summary>
    public void Show(PlayerHero hero, bool isActive)
    {
        if (_isInSheet == isActive)
            return;
        _isInSheet = isActive;
        if (isActive)
            hero.PlayerSharedData.stats.AddLayer(_layer);
        else
            hero.PlayerSharedData.stats.RemoveLayer(_layer);
        hero.RecalculatePassieSkills();
    }
}
