using Engine.Worlds;
using Toolkit.Utils;

namespace Game.Battle.Stats;

public sealed class StatsAspect(World world)
{
    private const float DefaultBodyRadius = 0.5f;

    public Pool<StatsRecalcRequest> RecalcReq { get; } = world.Pool<StatsRecalcRequest>();
    public Pool<StatsBase> Base { get; } = world.Pool<StatsBase>();
    public Pool<StatsBaseMult> BaseMult { get; } = world.Pool<StatsBaseMult>();
    public Pool<StatsCurr> Curr { get; } = world.Pool<StatsCurr>();
    public Pool<HealthChangedTag> HealthChangedTag { get; } = world.Pool<HealthChangedTag>();
    public Pool<ImmortalTag> ImmortalTag { get; } = world.Pool<ImmortalTag>();
    public Pool<MaxHealth> MaxHealth { get; } = world.Pool<MaxHealth>();
    public Pool<DamageResistance> DamageResistance { get; } = world.Pool<DamageResistance>();
    public Pool<DamageIncrease> DamageIncrease { get; } = world.Pool<DamageIncrease>();

    public void ApplyTo(int entity, ref StatsBase stats)
    {
        if (!(stats.bodyRadius > 0))
            stats.bodyRadius = DefaultBodyRadius;
        Base.Set(entity, stats);
        ApplyTo(entity);
    }

    /// <summary>
    /// Gives an entity all it needs to have stats. Until they are worked out it has those it was made with,
    /// so that a bullet flies and hurts in its first step.
    /// </summary>
    public void ApplyTo(int entity)
    {
        BaseMult.GetOrAdd(entity).SetOne();
        StatsBase stats = Base.Has(entity) ? Base.Get(entity) : default;
        if (!MaxHealth.Has(entity))
            MaxHealth.Add(entity).value = stats.hp;
        if (!Curr.Has(entity))
            Curr.Add(entity) = UnsafeUtils.Cast<StatsBase, StatsCurr>(stats);
        AddStatsRecalcReq(entity, reInitHp: true);
    }

    /// <summary>
    /// What it can have has fallen below what it has, as when a hero tries on a weaker part. Healing ends at the most that it
    /// can have, and would take the rest away.
    /// </summary>
    public bool HasMoreThanFull(int entity) =>
        Curr.Has(entity) && MaxHealth.Has(entity) && Curr.Get(entity).hp > MaxHealth.Get(entity).value;

    public float GetBaseBodyRadius(int entity, float defaultValue) =>
        Base.Has(entity) ? Base.Get(entity).bodyRadius : defaultValue;

    /// <summary>A full recovery that is due already stays due.</summary>
    public void AddStatsRecalcReq(int entity, bool reInitHp) => RecalcReq.GetOrAdd(entity).reInitHp |= reInitHp;
}
