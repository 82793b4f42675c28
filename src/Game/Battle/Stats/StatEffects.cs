using Engine.Motion;

namespace Game.Battle.Stats;

/// <summary>A component that changes its entity's multipliers for as long as it is there.</summary>
public interface IStatsEffect
{
    AddToBaseMult Value { get; }
}

/// <summary>What the hero's own stat sheet adds.</summary>
public struct PlayerPassiveMults : IStatsEffect
{
    public AddToBaseMult value;

    public readonly AddToBaseMult Value => value;
}

public struct StaggerEffect : IStatsEffect
{
    public AddToBaseMult value;

    public readonly AddToBaseMult Value => value;
}

/// <summary>Grows and fades by a curve while its timer runs.</summary>
public struct StatMultChangeByCurve : IStatsEffect
{
    public Curve? curve;
    public AddToBaseMult value;

    public readonly AddToBaseMult Value => value;
}

/// <summary>All enemies are faster, or slower below 0.</summary>
public struct EnemiesSpeedChange : IStatsEffect
{
    public float multiplier;

    public readonly AddToBaseMult Value =>
        new()
        {
            statsMask = StatType.moveSpeed,
            stats = new StatsBase { moveSpeed = multiplier },
        };
}

/// <summary>Ends an effect when <see cref="t"/> has come from 0 to 1.</summary>
public struct EffectTimer<TEffect>
    where TEffect : struct
{
    public float t;
    public float duration;
    public bool recalcEachFrame;
}
