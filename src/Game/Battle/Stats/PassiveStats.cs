namespace Game.Battle.Stats;

// Abilities of a player that its stats take into account.

public struct DamageChangePassive
{
    public DmgMults mults;
}

public struct DamageResistanceChangePassive
{
    public DmgMults mults;
}

public struct HealthChangePassive
{
    public float value;

    /// <summary>Of what the hero has without it, so that it means as much to a strong one.</summary>
    public float share;
}

/// <summary>The less health is left, the harder it hits.</summary>
public struct DamageChangeByHealthRatio
{
    /// <summary>With next to no health; with full health there is nothing to gain.</summary>
    public float maxDamageMultiplier;
}
