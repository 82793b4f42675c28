/*
 * Carries a hero's CharacterStats into its battle components whenever its stats are recalculated.
 * OnBeforeCalculate writes the percentages into the effect, which the base class then adds to the
 * multipliers, and sets physical damage, resistance and base health directly on the components
 * that the entity has. Since this runs only on a StatsRecalcRequest, a change in health, wave or
 * passives shows up only with the next request.
 */
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Kinds;
using Game.Profile.Remote;

namespace Game.Battle.Stats;

/// <summary>Brings the hero's stat sheet, its abilities and the strength of the wave into its battle stats.</summary>
public sealed class Add_PlayerPassiveMultsSystem(World world, StatsAspect stats, WaveModefiersService waves)
    : Add_EffectStatsSystem<PlayerPassiveMults>(world)
{
    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Pool<DamageChangePassive> _damageChanges = world.Pool<DamageChangePassive>();
    private readonly Pool<DamageChangeByHealthRatio> _rages = world.Pool<DamageChangeByHealthRatio>();
    private readonly Pool<DamageResistanceChangePassive> _resistanceChanges = world.Pool<DamageResistanceChangePassive>();
    private readonly Pool<HealthChangePassive> _healthChanges = world.Pool<HealthChangePassive>();

    protected override FilterBuilder OnCreateFilterMask(FilterBuilder affected) => affected.With<PlayerMarker>();

    protected override void OnBeforeCalculate(int entity, ref PlayerPassiveMults effect)
    {
        PlayerMarker player = _players.Get(entity);
        // Without a sheet the effect keeps its last value, and the base class still adds that.
        if (player.playerHero is not { PlayerSharedData.stats: { } sheet })
            return;
        sheet.Recalculate(forceRecalculate: false);
        effect.value = new AddToBaseMult
        {
            statsMask = StatType.hp | StatType.moveSpeed,
            stats = new StatsBase
            {
                hp = sheet[StatLayerType.Percent, SurvStatType.Hp],
                moveSpeed = sheet[StatLayerType.Percent, SurvStatType.MoveSpeed],
            },
        };
        if (stats.DamageIncrease.Has(entity))
            stats.DamageIncrease.Get(entity).value.physical = DamageOf(entity, sheet);
        if (stats.DamageResistance.Has(entity))
            stats.DamageResistance.Get(entity).value.physical = ResistanceOf(entity, sheet, player.isAI);
        // Only the Initial and Flat layers go in here, as the Percent layer already counts through
        // the multiplier above. The value is replaced, not added to, so repeated recalculations
        // don't pile up.
        if (stats.Base.Has(entity))
            stats.Base.Get(entity).hp = HealthOf(entity, sheet, player.isAI);
    }

    private float DamageOf(int entity, CharacterStats sheet)
    {
        float damage = sheet[StatLayerType.Percent, SurvStatType.PhysicalDmg];
        if (_damageChanges.Has(entity))
            damage = DamageRule.Raise(damage, _damageChanges.Get(entity).mults.physical);
        if (!_rages.Has(entity) || !stats.MaxHealth.Has(entity) || !stats.Curr.Has(entity))
            return damage;
        // The tiny floor under the divisor keeps 0 of 0 from giving NaN.
        float left = stats.Curr.Get(entity).hp / MathF.Max(stats.MaxHealth.Get(entity).value, float.Epsilon);
        // Comparisons with what is no number fail, which leaves the whole.
        left = left < 1 ? MathF.Max(left, 0) : 1;
        // With 30 of 120 health left is 0.25, so a maxDamageMultiplier of 0.8 goes in as 0.6; at
        // full health it goes in as 0.
        return DamageRule.Raise(damage, _rages.Get(entity).maxDamageMultiplier * (1 - left));
    }

    /// <summary>Stronger monsters hurt more, but what protects the hero keeps off the same share of it.</summary>
    private float ResistanceOf(int entity, CharacterStats sheet, bool isAI)
    {
        // A hero with isAI set gets an empty config, so the wave adds nothing to the damage it
        // takes.
        WaveConfig wave = isAI ? default : waves.GetCurrWaveConfig();
        float wounds = wave.isBossWave ? wave.boss.dmgMult : wave.unit.dmgMult;
        // From here on a positive number means more damage taken, so both kinds of resistance go
        // in with their sign turned.
        wounds = DamageRule.Raise(wounds, -DamageRule.Name(sheet[StatLayerType.Percent, SurvStatType.PhysicalDmgResist]));
        if (_resistanceChanges.Has(entity))
            wounds = DamageRule.Raise(wounds, -_resistanceChanges.Get(entity).mults.physical);
        // Turned round for DamageResistance: wounds of 0.5 become a resistance of -0.5.
        return -wounds;
    }

    private float HealthOf(int entity, CharacterStats sheet, bool isAI)
    {
        float health = sheet[StatLayerType.Initial, SurvStatType.Hp] + sheet[StatLayerType.Flat, SurvStatType.Hp];
        // The wave scales health only for heroes with isAI set, and does so before the passive,
        // whose share then counts from the scaled health.
        if (isAI)
            health = MathUtils.ApplyPosOrNegModifier(health, waves.GetCurrWaveConfig().unit.hpMult);
        if (!_healthChanges.Has(entity))
            return health;
        HealthChangePassive change = _healthChanges.Get(entity);
        // Health of 100 with a share of 0.2 and a value of 10 gives 130; the share doesn't touch
        // the flat value.
        return health * (1 + change.share) + change.value;
    }
}
