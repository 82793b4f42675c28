/*
 * Holds the pools for speed changes and their timers, and puts such a change on an entity.
 * Add_StatMultChangeByCurveSystem reads both pools, and EffectTimerSystem ends the change.
 */
using Engine.Motion;
using Engine.Worlds;

namespace Game.Battle.Stats;

public sealed class EffectsAspect(World world)
{
    public Pool<StatMultChangeByCurve> StatMultChange { get; } = world.Pool<StatMultChangeByCurve>();
    public Pool<EffectTimer<StatMultChangeByCurve>> StatMultChangeTimer { get; } =
        world.Pool<EffectTimer<StatMultChangeByCurve>>();

    /// <summary>Asks for no recalculation; with a curve the timer does, every step.</summary>
    public void AddEffect_SpeedChange(int entity, float speed, float? duration = null, Curve? curve = null)
    {
        StatMultChange.Set(
            entity,
            new StatMultChangeByCurve
            {
                curve = curve,
                value = new AddToBaseMult
                {
                    statsMask = StatType.moveSpeed,
                    stats = new StatsBase { moveSpeed = speed },
                },
            }
        );
        // The timer starts with t at 0. The curve is read by that t, so on an entity without a
        // timer the full speed counts, whatever the curve.
        if (duration is { } seconds)
            StatMultChangeTimer.Set(
                entity,
                new EffectTimer<StatMultChangeByCurve> { duration = seconds, recalcEachFrame = curve is not null }
            );
    }
}
