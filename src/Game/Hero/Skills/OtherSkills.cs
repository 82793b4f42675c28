using Game.Kinds;
using Timer = Game.Hero.Spells.Timer;

namespace Game.Hero.Skills;

/// <summary>Heals a share of all health now and then.</summary>
public sealed class RestoringHealth : APassiveSkill
{
    private const float Rate = 5;

    private readonly Timer _timer;

    public RestoringHealth()
        : base(PassiveSkillType.RestoringHealth) => _timer = new Timer(() => playerHero.Heal(skillValue), Rate);

    public override void DoUpdate(float deltaTime) => _timer.Update(deltaTime);
}

public sealed class MagnetRadius() : APassiveSkill(PassiveSkillType.MagnetRadius)
{
    public override void Init(PlayerHero hero)
    {
        base.Init(hero);
        hero.PlayerSharedData.magnetRadius = skillValue;
    }
}

/// <summary>Whoever closes the books of a run asks for it.</summary>
public sealed class GoldIncome() : APassiveSkill(PassiveSkillType.AdditionalIncome);

/// <summary>Whoever counts the sparks asks for it.</summary>
public sealed class ExpIncome() : APassiveSkill(PassiveSkillType.ExpIncome);
