using Engine.Worlds;

namespace Game.Battle.Stats;

/// <summary>Puts effects of any kind on entities.</summary>
public sealed class StatsEffectAspect(World world)
{
    public const float Endless = -1;

    public Pool<StatsRecalcRequest> RecalcReq { get; } = world.Pool<StatsRecalcRequest>();

    /// <summary>The caller fills the effect in. One that runs already starts its time anew.</summary>
    public ref TEffect AddEffect<TEffect>(int entity, float duration = Endless)
        where TEffect : struct, IStatsEffect
    {
        if (duration != Endless)
            world.Pool<EffectTimer<TEffect>>().Set(entity, new EffectTimer<TEffect> { duration = duration });
        RecalcReq.GetOrAdd(entity);
        return ref world.Pool<TEffect>().GetOrAdd(entity);
    }
}
