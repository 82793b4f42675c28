/*
 * Keeps what a hero has learnt and passes battle steps, sparks and pauses on to it.
 * AddPassiveSkills is the way in for a choice: it adds a new skill at level 0 or raises a known
 * one, and both end in SetSkillDataByLevel, which looks up the value and applies it to the hero.
 * Learning the second skill of a pair also creates its SkillDuo. Skills may be added before Init,
 * which then applies them all; updates need Init first, since sheet skills reach for their hero.
 */
using Engine.Scenes;
using Game.Kinds;

namespace Game.Hero.Skills;

/// <summary>A hero's skills, each with its level counted from 0. They last as long as the hero: one run.</summary>
public sealed class PlayerPassiveSkills : Component
{
    private readonly List<Learnt> _usingPassiveSkills = [];
    private readonly List<SkillDuo> _duos = [];
    /// <summary>
    /// Null until Init; till then skills only store their value.
    /// </summary>
    private PlayerHero? _hero;
    private int _levelUpCount;

    /// <summary>
    /// A struct, so a search without a match gives one whose Skill is null; ValueOf relies on that
    /// to return 0.
    /// </summary>
    private readonly record struct Learnt(APassiveSkill Skill, int Level);

    /// <summary>The hero has a new body.</summary>
    public void Init(PlayerHero hero)
    {
        // Must be set before the loop, as SetSkillDataByLevel stops short without a hero.
        _hero = hero;
        foreach (Learnt learnt in _usingPassiveSkills)
            SetSkillDataByLevel(learnt);
    }

    /// <summary>
    /// Doesn't look whether the skill is there already; AddPassiveSkills does that before it calls.
    /// </summary>
    public void AddSkill(PassiveSkillType skillType, int level)
    {
        var learnt = new Learnt(Create(skillType), level);
        // Asked before the skill joins the list, because DuoWith gives nothing for a skill already
        // learnt. With First known and Second arriving, the partner is found and the duo made.
        if (
            PassiveSkillsData.Of(Loop).DuoWith(skillType, [.. _usingPassiveSkills.Select(static own => own.Skill.SkillType)]) is
            { } duo
        )
            _duos.Add(SkillDuo.Create(duo));
        _usingPassiveSkills.Add(learnt);
        SetSkillDataByLevel(learnt);
    }

    /// <summary>Teaches the skill, or raises it by a level.</summary>
    public void AddPassiveSkills(PassiveSkillType skillType)
    {
        int index = _usingPassiveSkills.FindIndex(learnt => learnt.Skill.SkillType == skillType);
        if (index < 0)
        {
            AddSkill(skillType, 0);
            return;
        }
        // Learnt is a value, so the raised copy has to be written back. The level may run past the
        // table; SkillData then holds the last value.
        Learnt raised = _usingPassiveSkills[index] with { Level = _usingPassiveSkills[index].Level + 1 };
        _usingPassiveSkills[index] = raised;
        SetSkillDataByLevel(raised);
    }

    /// <summary>Without asking anybody: damage first, then health, and so on.</summary>
    public void AddPassiveSkillWithLevelUp() =>
        AddPassiveSkills(_levelUpCount++ % 2 == 0 ? PassiveSkillType.AdditionalDamage : PassiveSkillType.MaxHealthValue);

    /// <summary>As a factor; 0 for what the hero hasn't learnt.</summary>
    public float ValueOf(PassiveSkillType skillType) =>
        _usingPassiveSkills.Find(learnt => learnt.Skill.SkillType == skillType).Skill?.skillValue ?? 0;

    public void OnUpdate(float deltaTime)
    {
        // Skills go on after the hero's death, whereas duos stop.
        foreach (Learnt learnt in _usingPassiveSkills)
            learnt.Skill.DoUpdate(deltaTime);
        if (_hero is { IsDeath: false } hero)
            foreach (SkillDuo duo in _duos)
                duo.DoUpdate(hero, deltaTime);
    }

    /// <summary>The hero has picked one up.</summary>
    public void OnSpark()
    {
        if (_hero is { IsDeath: false } hero)
            foreach (SkillDuo duo in _duos)
                duo.OnSpark(hero);
    }

    public void SetPauseOnIdle(bool pause)
    {
        foreach (Learnt learnt in _usingPassiveSkills)
            learnt.Skill.SetPauseOnIdle(pause);
    }

    private void SetSkillDataByLevel(Learnt learnt)
    {
        // The value comes before Init, because skills read skillValue while they initialise.
        learnt.Skill.SetValue(PassiveSkillsData.Of(Loop).GetInfo(learnt.Skill.SkillType).GetSkillValueByLevel(learnt.Level));
        if (_hero is null)
            return;
        learnt.Skill.Init(_hero);
        // SheetBonus recalculates only when its layer goes in or out. A higher level changes a
        // layer that is already in, so it needs this call.
        _hero.RecalculatePassieSkills();
    }

    /// <summary>
    /// A new type needs an arm here and an entry in the skills file, or learning it throws.
    /// </summary>
    private static APassiveSkill Create(PassiveSkillType type) =>
        type switch
        {
            PassiveSkillType.RestoringHealth => new RestoringHealth(),
            PassiveSkillType.AdditionalDamage => new AdditionalDamage(),
            PassiveSkillType.MaxHealthValue => new UpMaxHealth(),
            PassiveSkillType.MoveSpeed => new MoveSpeed(),
            PassiveSkillType.BlockTakeDamage => new BlockTakeDamage(),
            PassiveSkillType.AdditionalIncome => new GoldIncome(),
            PassiveSkillType.DamageByLowHealth => new DamageAtLowHealth(),
            PassiveSkillType.ExpIncome => new ExpIncome(),
            PassiveSkillType.MagnetRadius => new MagnetRadius(),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}
