using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Stats;
using Game.Battle.Units;

namespace Game.Battle.Passives;

// These weaken the whole other side until the battle ends. The first one holds: a second of its kind changes nothing.

public sealed class EnemiesHealthDecreaseSystem(World world, EventBus events, StatsAspect stats)
    : SetupPassiveAbilitySystem<EnemiesHealthDecrease>(world)
{
    private const float Unknown = -1;

    private readonly SingleEvent<EnemiesHealthDecrease> _active = events.Single<EnemiesHealthDecrease>();
    private readonly Pool<UIHeathBar> _bars = world.Pool<UIHeathBar>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Filter _shown = world.Filter<UIHeathBar>().With<Owner>().Without<DestroyTag>().Build();
    private readonly Filter _units = world.Filter<UnitMarker>().With<StatsCurr>().With<MaxHealth>().Without<DestroyTag>().Build();
    private readonly Filter _newcomers = world
        .Filter<UnitMarker>()
        .With<SpawningTag>()
        .With<StatsCurr>()
        .With<MaxHealth>()
        .Without<DestroyTag>()
        .Build();

    protected override void OnSetup(int entity, in EnemiesHealthDecrease passive)
    {
        if (_active.IsRaised)
            return;
        _active.Raise() = passive;
        foreach (int unit in _units)
            if (!_newcomers.Contains(unit))
                Weaken(unit);
    }

    protected override void OnRun()
    {
        if (!_active.IsRaised)
            return;
        foreach (int unit in _newcomers)
            Weaken(unit);
    }

    private void Weaken(int unit)
    {
        ref float health = ref stats.Curr.Get(unit).hp;
        health = MathF.Max(health - _active.Value.LossOf(stats.MaxHealth.Get(unit).value), 0);
        stats.HealthChangedTag.GetOrAdd(unit);
        // In this step the bars have been told already, and by the next one it is no news.
        foreach (int bar in _shown)
            if (_owners.Get(bar).value == World.Pack(unit))
                _bars.Get(bar).value.UpdateView(Unknown, health, stats.MaxHealth.Get(unit).value);
        if (health > 0)
            return;
        // Who is to die was settled earlier in this step. A last blow in the next one lets it fall like any other, loot and all.
        events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = World.Pack(unit),
            atkData = new AttackData { damage = 1, disableFloatingText = true },
        };
    }
}

public sealed class EnemiesSpeedChangeSystem(World world, EventBus events, StatsAspect stats)
    : SetupPassiveAbilitySystem<EnemiesSpeedChange>(world)
{
    private readonly SingleEvent<EnemiesSpeedChange> _active = events.Single<EnemiesSpeedChange>();
    private readonly Filter _units = world.Filter<UnitMarker>().With<StatsBaseMult>().Without<DestroyTag>().Build();
    private readonly Filter _recalculated = world
        .Filter<UnitMarker>()
        .With<StatsBaseMult>()
        .With<StatsRecalcRequest>()
        .Without<DestroyTag>()
        .Build();

    protected override void OnSetup(int entity, in EnemiesSpeedChange passive)
    {
        if (_active.IsRaised)
            return;
        _active.Raise() = passive;
        foreach (int unit in _units)
            if (!stats.RecalcReq.Has(unit))
                Restart(unit);
    }

    protected override void OnRun()
    {
        if (!_active.IsRaised)
            return;
        foreach (int unit in _recalculated)
            _active.Value.Value.AddTo(ref stats.BaseMult.Get(unit));
    }

    /// <summary>Those that were not due are past the point where their multipliers begin anew.</summary>
    private void Restart(int unit)
    {
        stats.AddStatsRecalcReq(unit, reInitHp: false);
        stats.BaseMult.Get(unit).SetOne();
    }
}
