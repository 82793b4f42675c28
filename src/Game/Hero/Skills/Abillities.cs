/*
 * Holds the abilities a boss may leave behind, each a small object that RogueLikeManager drives:
 * OnUse when it is gained, DoUpdate and SetPauseAbillity while it is held, OnRemove when it goes.
 * Those built on SheetAbillity leave their work to a SheetBonus, which puts a layer into the
 * hero's stats and takes it out again. The others heal on a timer, give a life to the battle, or
 * only carry a Share that the manager sums up.
 */
using Engine.Worlds;
using Game.Battle.Passives;
using Game.Battle.Stats;
using Timer = Game.Hero.Spells.Timer;

namespace Game.Hero.Skills;

/// <summary>An ability that stands in the hero's stat sheet.</summary>
public abstract class SheetAbillity(SurvStatType stat) : ARogueLikeAbillity
{
    /// <summary>
    /// Only OnUse writes the number into it, so OnUse has to come before DoUpdate.
    /// </summary>
    private readonly SheetBonus _bonus = new(stat);

    public override void OnUse(PlayerHero hero) => _bonus.Set(hero, Share, IsActive(hero));

    /// <summary>
    /// The manager drops the ability from its list first; a later DoUpdate would put the layer
    /// back.
    /// </summary>
    public override void OnRemove(PlayerHero hero) => _bonus.Show(hero, isActive: false);

    /// <summary>
    /// Asks anew each step, but SheetBonus touches the stats only when the answer changes.
    /// </summary>
    public override void DoUpdate(PlayerHero hero, float deltaTime) => _bonus.Show(hero, IsActive(hero));

    protected virtual bool IsActive(PlayerHero hero) => true;
}

public sealed class RLAdditionalHealthValue() : SheetAbillity(SurvStatType.Hp);

public sealed class RLPlayerSpeed() : SheetAbillity(SurvStatType.MoveSpeed)
{
    private readonly SkillLook _look = new(SkillLooks.Dust);

    public override void SetPauseAbillity(PlayerHero hero, bool pause) => _look.Show(hero, !pause);
}

/// <summary>
/// For damage and resistance SheetBonus passes Share through DamageRule.Raise instead of entering
/// it as it is.
/// </summary>
public sealed class RLPlayerMakeDamage() : SheetAbillity(SurvStatType.PhysicalDmg);

public sealed class RLPlayerTakeDamage() : SheetAbillity(SurvStatType.PhysicalDmgResist);

/// <summary>Only below so many percent of health.</summary>
public sealed class RLDamageLowHealth() : SheetAbillity(SurvStatType.PhysicalDmg)
{
    private readonly SkillLook _look = new(SkillLooks.Rage);

    /// <summary>
    /// Other is in percent and the limit itself counts: with Other 30, a share of 0.25 gives 25 and
    /// is active, 0.5 gives 50 and is not.
    /// </summary>
    protected override bool IsActive(PlayerHero hero) => hero.HealthShare * 100 <= Other;

    public override void DoUpdate(PlayerHero hero, float deltaTime)
    {
        base.DoUpdate(hero, deltaTime);
        _look.Show(hero, IsActive(hero) && !hero.IsDeath);
    }
}

/// <summary>Every so many seconds.</summary>
public sealed class RLPlayerHealthRecovery : ARogueLikeAbillity
{
    private Timer? _timer;

    /// <summary>
    /// Share is read at each heal, while Other is fixed when the timer is made.
    /// </summary>
    public override void OnUse(PlayerHero hero) => _timer = new Timer(() => hero.Heal(Share), Other);

    public override void DoUpdate(PlayerHero hero, float deltaTime) => _timer?.Update(deltaTime);
}

/// <summary>Whoever closes the books of a run asks for it.</summary>
public sealed class RLPlayerIncome : ARogueLikeAbillity
{
    public override void OnUse(PlayerHero hero) { }
}

/// <summary>The life itself belongs to the battle; this is gone once it is spent.</summary>
public sealed class RLExtraLife : ARogueLikeAbillity
{
    public override void OnUse(PlayerHero hero)
    {
        // Outside a battle, or without a living entity, no life is handed over, though the manager
        // still lists the ability.
        if (!hero.PlayerSharedData.IsInBattle || !hero.PlayerSharedData.ecsWorld.TryUnpack(hero.Entity, out int player))
            return;
        Pool<SetupPassiveAbility<ExtraLife>> gifts = hero.PlayerSharedData.ecsWorld.Pool<SetupPassiveAbility<ExtraLife>>();
        // The component may be there already, so a second life is added to the first.
        gifts.GetOrAdd(player).value.Add(freeCount: 1, adCount: 0);
    }
}
