/*
 * Applies the skills that change a line of the hero's stats, through a SheetBonus held by
 * SheetSkill. Init writes the current value and runs again with each level or new body; DoUpdate
 * afterwards only puts the layer in or out as IsActive says. Some skills also show themselves, by
 * body size or by a SkillLook.
 */
using System.Numerics;
using Game.Battle.Stats;
using Game.Kinds;

namespace Game.Hero.Skills;

/// <summary>A skill that stands in the hero's stat sheet.</summary>
public abstract class SheetSkill(PassiveSkillType type, SurvStatType stat) : APassiveSkill(type)
{
    private readonly SheetBonus _bonus = new(stat);

    protected virtual bool IsActive => true;

    public override void Init(PlayerHero hero)
    {
        // Has to come first: IsActive may read playerHero, as DamageAtLowHealth does.
        base.Init(hero);
        _bonus.Set(hero, skillValue, IsActive);
    }

    public override void DoUpdate(float deltaTime) => _bonus.Show(playerHero, IsActive);
}

public sealed class AdditionalDamage() : SheetSkill(PassiveSkillType.AdditionalDamage, SurvStatType.PhysicalDmg);

/// <summary>More belly can be seen, most of all the first time.</summary>
public sealed class UpMaxHealth() : SheetSkill(PassiveSkillType.MaxHealthValue, SurvStatType.Hp)
{
    private const float Growth = 0.4f;

    public override void Init(PlayerHero hero)
    {
        base.Init(hero);
        // Reckoned from BattleScale, not from the present size, so repeated calls don't add up. A
        // value of 0.25 has the root 0.5 and gives 1.2 times the scale; 1 gives 1.4 times. Without
        // a body nothing is scaled.
        if (hero.ModelTransform is { } body)
            body.LocalScale = new Vector3(HeroBuilderService.BattleScale * (1 + Growth * MathF.Sqrt(skillValue)));
    }
}

/// <summary>Whoever runs faster raises dust.</summary>
public sealed class MoveSpeed() : SheetSkill(PassiveSkillType.MoveSpeed, SurvStatType.MoveSpeed)
{
    private readonly SkillLook _look = new(SkillLooks.Dust);

    public override void SetPauseOnIdle(bool pause) => _look.Show(playerHero, !pause);
}

public sealed class BlockTakeDamage() : SheetSkill(PassiveSkillType.BlockTakeDamage, SurvStatType.PhysicalDmgResist);

/// <summary>Only while little health is left.</summary>
public sealed class DamageAtLowHealth() : SheetSkill(PassiveSkillType.DamageByLowHealth, SurvStatType.PhysicalDmg)
{
    private const float Low = 0.3f;

    private readonly SkillLook _look = new(SkillLooks.Rage);

    /// <summary>
    /// The limit itself counts as low.
    /// </summary>
    protected override bool IsActive => playerHero.HealthShare <= Low;

    public override void DoUpdate(float deltaTime)
    {
        base.DoUpdate(deltaTime);
        // Death ends the look, but not the bonus.
        _look.Show(playerHero, IsActive && !playerHero.IsDeath);
    }
}
