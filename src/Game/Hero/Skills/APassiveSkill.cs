using Game.Kinds;

namespace Game.Hero.Skills;

/// <summary>Something a hero has learnt in this run, and how well.</summary>
public abstract class APassiveSkill(PassiveSkillType skillType)
{
    public PassiveSkillType SkillType => skillType;

    protected PlayerHero playerHero { get; private set; } = null!;

    /// <summary>As a factor: 0.2 for 20 %.</summary>
    public float skillValue { get; private set; }

    /// <summary>Again whenever the hero changes its body, and with each new level.</summary>
    public virtual void Init(PlayerHero hero) => playerHero = hero;

    /// <param name="value">In percent.</param>
    public virtual void SetValue(float value) => skillValue = value / 100;

    /// <summary>Every battle step, too: whether the hero stands about.</summary>
    public virtual void SetPauseOnIdle(bool pause) { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(float deltaTime) { }
}
