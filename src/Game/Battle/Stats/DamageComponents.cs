using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Views;

namespace Game.Battle.Stats;

/// <summary>A modifier for each kind of damage; 0 changes nothing.</summary>
public struct DmgMults
{
    public float physical;
}

public struct DamageIncrease
{
    public DmgMults value;
}

public struct DamageResistance
{
    public DmgMults value;
}

/// <summary>So large a share of its full health is the most that one blow takes, unless a boss deals it.</summary>
public struct HardestBlow
{
    public float share;
}

/// <summary>Its own attacks never hurt it.</summary>
public struct NoSelfDamage;

public struct ImmortalTag;

/// <summary>Seconds until it is mortal again.</summary>
public struct ImmortalLifetime
{
    public float value;
}

/// <summary>An attack of this step killed it.</summary>
public struct FatalDamaged
{
    public UnitDeadAnimPreset.Type deadType;
    public Entity fromEntity;

    /// <summary>Where the blow went, as long as it was far.</summary>
    public Vector3 fromDirMagnitude;
}

public enum DamageType
{
    Physical = 0,
    Electric = 1,
    Acid = 2,
    Frost = 3,
    Fire = 4,
}

public struct AttackData
{
    public Entity from;
    public DamageType damageType;
    public float damage;

    /// <summary>A share of the victim's full health that comes on top.</summary>
    public float damageInPercents;
    public UnitDeadAnimPreset.Type deadAnimType;
    public Vector3? customDmgDirection;
    public bool disableFloatingText;
}

public struct AttackSingleTargetEvent : IEventReplicant
{
    public AttackData atkData;
    public Entity target;
}

public struct AttackCircleEvent : IEventReplicant
{
    public AttackData atkData;
    public PhysicsLayer layer;
    public Vector3 pos;
    public float radius;
}

public struct AttackBoxEvent : IEventReplicant
{
    public AttackData atkData;
    public PhysicsLayer layer;
    public FlatBox bounds;
}

public struct HealEvent : IEventReplicant
{
    public Entity target;
    public float percentOfMax;
    public float amount;
}
