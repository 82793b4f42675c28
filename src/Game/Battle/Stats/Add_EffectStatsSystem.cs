/*
 * Adds one kind of effect to StatsBaseMult, only for entities with a StatsRecalcRequest. Run lets
 * OnBeforeCalculate refresh the effect through its ref, then adds what GetStatsMult returns, so a
 * subclass can change either step or narrow the filter.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;

namespace Game.Battle.Stats;

/// <summary>Adds one kind of effect to the multipliers of those whose stats are being worked out.</summary>
public class Add_EffectStatsSystem<T>(World world) : ISystem
    where T : struct, IStatsEffect
{
    private readonly Pool<T> _effects = world.Pool<T>();
    private readonly Pool<StatsBaseMult> _mults = world.Pool<StatsBaseMult>();
    private Filter _affected = null!;

    /// <summary>
    /// Built here because a field initializer can't call the virtual hook; Run needs Init to have
    /// come first.
    /// </summary>
    public void Init() =>
        _affected = OnCreateFilterMask(world.Filter<T>().With<StatsBaseMult>().With<StatsRecalcRequest>().Without<DestroyTag>())
            .Build();

    public void Run()
    {
        foreach (int entity in _affected)
        {
            ref T effect = ref _effects.Get(entity);
            OnBeforeCalculate(entity, ref effect);
            GetStatsMult(entity, effect).AddTo(ref _mults.Get(entity));
        }
    }

    protected virtual FilterBuilder OnCreateFilterMask(FilterBuilder affected) => affected;

    protected virtual void OnBeforeCalculate(int entity, ref T effect) { }

    protected virtual AddToBaseMult GetStatsMult(int entity, in T effect) => effect.Value;
}

public sealed class Add_StatMultChangeByCurveSystem(World world, EffectsAspect effects)
    : Add_EffectStatsSystem<StatMultChangeByCurve>(world)
{
    /// <summary>
    /// Without a curve or a timer the full value counts. With a value of 0.4 and a curve at 0.5, a
    /// multiplier of 1 becomes 1.2.
    /// </summary>
    protected override AddToBaseMult GetStatsMult(int entity, in StatMultChangeByCurve effect) =>
        effect.curve is { } curve && effects.StatMultChangeTimer.Has(entity)
            ? effect.value.MultWith(curve.At(effects.StatMultChangeTimer.Get(entity).t))
            : effect.value;
}
