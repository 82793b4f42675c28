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
        base.Init(hero);
        _bonus.Set(hero, skillValue, IsActive);
    }

    public override void DoUpdate(float deltaTime) => _bonus.Show(playerHero, IsActive);
}

public sealed class AdditionalDamage() : SheetSkill(PassiveSkillType.AdditionalDamage, SurvStatType.PhysicalDmg);

public sealed class UpMaxHealth() : SheetSkill(PassiveSkillType.MaxHealthValue, SurvStatType.Hp);

public sealed class MoveSpeed() : SheetSkill(PassiveSkillType.MoveSpeed, SurvStatType.MoveSpeed);

public sealed class BlockTakeDamage() : SheetSkill(PassiveSkillType.BlockTakeDamage, SurvStatType.PhysicalDmgResist);

/// <summary>Only while little health is left.</summary>
public sealed class DamageAtLowHealth() : SheetSkill(PassiveSkillType.DamageByLowHealth, SurvStatType.PhysicalDmg)
{
    private const float Low = 0.3f;

    protected override bool IsActive => playerHero.HealthShare <= Low;
}
