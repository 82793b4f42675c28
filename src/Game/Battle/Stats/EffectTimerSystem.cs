/*
 * Moves each effect's timer from 0 towards 1 and, once it is there, removes effect and timer
 * together. The recalculation requested after that rebuilds the multipliers without the effect.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Running;

namespace Game.Battle.Stats;

/// <summary>Ends effects of one kind when their time is up.</summary>
public sealed class EffectTimerSystem<T>(World world, TimeService time, StatsAspect stats) : ISystem
    where T : struct, IStatsEffect
{
    private readonly Pool<T> _effects = world.Pool<T>();
    private readonly Pool<EffectTimer<T>> _timers = world.Pool<EffectTimer<T>>();
    private readonly Filter _timed = world.Filter<T>().With<EffectTimer<T>>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _timed)
        {
            ref EffectTimer<T> timer = ref _timers.Get(entity);
            if (timer.recalcEachFrame)
                SetRecalculateRequest(entity);
            // With a duration of 2, a step of 0.5 seconds adds 0.25. A duration of 0 or less ends
            // the effect in the first step in which time passes.
            timer.t += time.deltaTime / MathF.Max(timer.duration, float.Epsilon);
            if (!(timer.t >= 1))
                continue;
            _effects.Remove(entity);
            _timers.Remove(entity);
            SetRecalculateRequest(entity);
        }
    }

    /// <summary>
    /// An effect that runs or ends must not refill health, hence false.
    /// </summary>
    public void SetRecalculateRequest(int entity) => stats.AddStatsRecalcReq(entity, reInitHp: false);
}
