using Engine.Worlds;
using Game.Battle.Providers;

namespace Game.Battle.Stats;

/// <summary>Of the last recalculation.</summary>
public struct MaxHealth
{
    public float value;
}

/// <summary>The entity's stats are worked out anew in this step, or the next if that has passed.</summary>
public struct StatsRecalcRequest
{
    /// <summary>Health becomes full.</summary>
    public bool reInitHp;
}

/// <summary>Health changed in this step.</summary>
public struct HealthChangedTag;

/// <summary>Changes what a template's stats begin with.</summary>
public struct StatsBaseOverride : IOtherComponentModify
{
    public SetToStats setToStats;

    public readonly void Modify(int entity, World world)
    {
        Pool<StatsBase> bases = world.Pool<StatsBase>();
        if (!bases.Has(entity))
            return;
        world.Pool<StatsRecalcRequest>().GetOrAdd(entity);
        setToStats.SetTo(ref bases.Get(entity));
    }
}
