using Engine.Scenes;
using Game.Kinds;

namespace Game.Hero.Skills;

/// <summary>Something a hero has learnt in this run, and how well.</summary>
public abstract class APassiveSkill : Component
{
    public PassiveSkillType SkillType { get; set; }

    protected PlayerHero playerHero { get; private set; } = null!;

    /// <summary>As a factor: 0.2 for 20 %.</summary>
    protected float skillValue { get; private set; }

    /// <summary>Again whenever the hero changes its body.</summary>
    public virtual void Init(PlayerHero hero) => playerHero = hero;

    /// <param name="value">In percent.</param>
    public virtual void SetValue(float value) => skillValue = value / 100;

    public virtual void SetPauseOnIdle(bool pause) { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(float deltaTime) { }
}

/// <summary>A hero's skills.</summary>
public sealed class PlayerPassiveSkills : Component
{
    private readonly List<APassiveSkill> _usingPassiveSkills = [];
    private PlayerHero? _hero;

    public void Init(PlayerHero hero)
    {
        _hero = hero;
        foreach (APassiveSkill skill in _usingPassiveSkills)
            skill.Init(hero);
    }

    public void AddSkill(APassiveSkill skill)
    {
        _usingPassiveSkills.Add(skill);
        if (_hero is null)
            return;
        skill.Init(_hero);
        _hero.RecalculatePassieSkills();
    }

    public void OnUpdate(float deltaTime)
    {
        foreach (APassiveSkill skill in _usingPassiveSkills)
            skill.DoUpdate(deltaTime);
    }

    public void SetPauseOnIdle(bool pause)
    {
        foreach (APassiveSkill skill in _usingPassiveSkills)
            skill.SetPauseOnIdle(pause);
    }
}
