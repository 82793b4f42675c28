/*
 * Stores passive abilities on entities and carries out those that touch stats or health. The base
 * class takes each request off its entity and hands it to OnSetup; the updating kind then runs
 * OnUpdate over the stored abilities in the same Run, so Init must come first to build the
 * filters. Stat abilities only ask for a recalculation, and healing goes out as a HealEvent
 * instead of being written to the health here. The vampire ability is split between one system
 * that stores it and one that answers kills.
 */
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Running;
using Game.Battle.Stats;

namespace Game.Battle.Passives;

/// <summary>For abilities that the next working out of the stats takes in.</summary>
public abstract class SetupStatsPassiveSystem<T>(World world, StatsAspect stats) : SetupPassiveAbilitySystem<T>(world)
    where T : struct
{
    /// <summary>
    /// A request on an entity without StatsCurr is not dropped: it stays unmatched until the entity
    /// has them.
    /// </summary>
    protected override FilterBuilder OnModifyAnyFilter(FilterBuilder filter) => filter.With<StatsCurr>();

    protected override void OnSetup(int entity, in T passive)
    {
        // Stored before the recalculation is asked for, so that the new stats can take the ability
        // in.
        base.OnSetup(entity, passive);
        stats.AddStatsRecalcReq(entity, reInitHp: false);
    }
}

public sealed class SetupDamageChangePassiveSystem(World world, StatsAspect stats)
    : SetupStatsPassiveSystem<DamageChangePassive>(world, stats);

public sealed class SetupDamageResistanceChangePassiveSystem(World world, StatsAspect stats)
    : SetupStatsPassiveSystem<DamageResistanceChangePassive>(world, stats);

public sealed class SetupHealthChangePassiveSystem(World world, StatsAspect stats)
    : SetupStatsPassiveSystem<HealthChangePassive>(world, stats);

/// <summary>Every change of health changes how hard the entity hits.</summary>
public sealed class DamageChangeByHealthRatioSystem(World world, TimeService time, StatsAspect stats)
    : SetupAndUpdatePassiveAbilitySystem<DamageChangeByHealthRatio>(world, time)
{
    protected override FilterBuilder OnModifyAnyFilter(FilterBuilder filter) => filter.With<StatsCurr>().With<StatsBaseMult>();

    /// <summary>
    /// Narrows the updates alone. Setup does not wait for a change of health, which is why OnSetup
    /// asks for a recalculation itself.
    /// </summary>
    protected override FilterBuilder OnModifyUpdateFilter(FilterBuilder filter) => filter.With<HealthChangedTag>();

    protected override void OnSetup(int entity, in DamageChangeByHealthRatio passive)
    {
        base.OnSetup(entity, passive);
        stats.AddStatsRecalcReq(entity, reInitHp: false);
    }

    protected override void OnUpdate(int entity, float deltaTime, ref DamageChangeByHealthRatio passive) =>
        stats.AddStatsRecalcReq(entity, reInitHp: false);
}

public sealed class HealthRegenerationSystem(World world, EventBus events, TimeService time, StatsAspect stats)
    : SetupAndUpdatePassiveAbilitySystem<HealthRegeneration>(world, time)
{
    protected override FilterBuilder OnModifyAnyFilter(FilterBuilder filter) => filter.With<StatsCurr>();

    /// <summary>
    /// Starts with a full pause, so the first heal comes healRate after setup, and replacing the
    /// ability begins the wait anew.
    /// </summary>
    protected override void OnSetup(int entity, in HealthRegeneration passive) =>
        base.OnSetup(entity, passive with { timeLeft = passive.healRate });

    protected override void OnUpdate(int entity, float deltaTime, ref HealthRegeneration passive)
    {
        // With healRate 2 and steps of 0.5 the heal falls on the fourth step. What a step
        // overshoots is dropped, not carried into the next pause.
        passive.timeLeft -= deltaTime;
        // Without a pause between heals it would even heal while the battle stands still.
        if (passive.timeLeft > 0 || deltaTime <= 0)
            return;
        // Reset before the health is looked at, so an entity that needs no heal waits a whole
        // pause again and saves nothing up.
        passive.timeLeft = passive.healRate;
        if (stats.HasMoreThanFull(entity))
            return;
        events.New<HealEvent>() = new HealEvent
        {
            target = World.Pack(entity),
            percentOfMax = passive.hpPercentOfMax,
            amount = passive.hpAmount,
        };
    }
}

public sealed class SetupHealthVampireFromKilledEntitieSystem(World world)
    : SetupPassiveAbilitySystem<HealthVampireFromKilledEntities>(world)
{
    protected override FilterBuilder OnModifyAnyFilter(FilterBuilder filter) => filter.With<StatsCurr>();
}

public sealed class HealthVampireFromKilledEntitiesSystem(World world, EventBus events, TimeService time, StatsAspect stats)
    : ISystem
{
    private readonly Pool<HealthVampireFromKilledEntities> _vampires = world.Pool<HealthVampireFromKilledEntities>();
    private readonly Pool<FatalDamaged> _blows = world.Pool<FatalDamaged>();
    private readonly Filter _killed = world.Filter<FatalDamaged>().Build();
    private readonly Filter _resting = world.Filter<HealthVampireFromKilledEntities>().Build();

    public void Run()
    {
        // Counted down before the kills are read, so a rest that ends in this step already allows
        // a heal in it.
        foreach (int entity in _resting)
            _vampires.Get(entity).restLeft -= time.deltaTime;
        foreach (int entity in _killed)
        {
            Entity killer = _blows.Get(entity).fromEntity;
            if (!world.TryUnpack(killer, out int vampire) || !_vampires.Has(vampire))
                continue;
            // Held by reference so that the new rest reaches the pool. Of two kills in one step
            // only the first heals if rest is above 0; with rest 0 both may.
            ref HealthVampireFromKilledEntities hunger = ref _vampires.Get(vampire);
            if (hunger.restLeft > 0 || stats.HasMoreThanFull(vampire))
                continue;
            hunger.restLeft = hunger.rest;
            events.New<HealEvent>() = new HealEvent { target = killer, percentOfMax = hunger.percentOfKillerMaxHp };
        }
    }
}

public sealed class ShieldExplosiveSystem(World world) : SetupPassiveAbilitySystem<ShieldExplosive>(world);

public sealed class ShieldProjectileReflectSystem(World world) : SetupPassiveAbilitySystem<ShieldProjectileReflect>(world);

/// <summary>Lives add up.</summary>
public sealed class SetupExtraLifeSystem(World world) : SetupPassiveAbilitySystem<ExtraLife>(world)
{
    /// <summary>
    /// Skips the base method on purpose, since its Set would overwrite the lives left: one free
    /// life on top of one makes two.
    /// </summary>
    protected override void OnSetup(int entity, in ExtraLife passive) =>
        Passives.GetOrAdd(entity).Add(passive.freeCount, passive.adCount);
}
