namespace Game.Battle.Stats;

/// <summary>Names the floats of a block of stats, bit by bit in their order.</summary>
[Flags]
public enum StatType
{
    None = 0,
    hp = 1,
    moveSpeed = 2,
    bodyRadius = 4,
    damage = 8,
    detectRadius = 16,
}

/// <summary>What an entity is made with. The three blocks share one layout, so that they can be added and multiplied as a whole.</summary>
public struct StatsBase
{
    public float hp;
    public float moveSpeed;
    public float bodyRadius;
    public float damage;
    public float detectRadius;
}

/// <summary>1 and what the effects add, rebuilt at every recalculation.</summary>
public struct StatsBaseMult
{
    public float hp;
    public float moveSpeed;
    public float bodyRadius;
    public float damage;
    public float detectRadius;
}

/// <summary>What holds now; <see cref="hp"/> is the health that is left.</summary>
public struct StatsCurr
{
    public float hp;
    public float moveSpeed;
    public float bodyRadius;
    public float damage;
    public float detectRadius;
}
