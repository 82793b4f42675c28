using Engine.Worlds;
using Game.Battle.Signals;

namespace Game.Battle.Passives;

/// <summary>Gives the entity an ability for the rest of the battle.</summary>
public struct SetupPassiveAbility<T>
    where T : struct
{
    public T value;
}

/// <summary>The same, asked for from outside the battle.</summary>
public struct SetupPassiveAbilityEvent : IEventReplicant
{
    public Entity target;
    public IPassiveAbilityComponentProvider? provider;
}

public struct HealthRegeneration
{
    public float hpPercentOfMax;
    public float hpAmount;

    /// <summary>Seconds from one heal to the next.</summary>
    public float healRate;
    public float timeLeft;
}

/// <summary>Kills heal.</summary>
public struct HealthVampireFromKilledEntities
{
    public float percentOfKillerMaxHp;

    /// <summary>Seconds until another one does. In a horde nobody would ever fall without them.</summary>
    public float rest;
    public float restLeft;
}

/// <summary>All enemies have less health, those to come as well.</summary>
public struct EnemiesHealthDecrease
{
    public float percentOfMaxHp;
    public float flatAmount;

    public readonly float LossOf(float maxHealth) => flatAmount + percentOfMaxHp * maxHealth;
}
