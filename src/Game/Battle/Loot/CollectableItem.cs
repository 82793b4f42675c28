using System.Numerics;
using Engine.Worlds;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Views;

namespace Game.Battle.Loot;

/// <summary>Can be picked up.</summary>
public struct CollectableItem
{
    /// <summary>It flies to whoever picked it up before it takes effect.</summary>
    public bool playAnimation;

    /// <summary>A long reach is no help: one has to walk over it.</summary>
    public bool pickUpOnlyByBody;
}

/// <summary>Picks things up that lie within its reach.</summary>
public struct CollectablesCollector
{
    public float range;
}

public struct PickedUpByEntity
{
    public Entity entity;
}

/// <summary>Seconds until what was picked up takes effect.</summary>
public struct TriggerCollectableEffectTimeLeft
{
    public float value;
}

/// <summary>It is still being thrown out, and nobody can grab it yet.</summary>
public struct SpawningCollectableAnimation
{
    public float timeLeft;
}

/// <summary>Where a container's loot lands, if not close around it.</summary>
public struct DropAreaOverride
{
    /// <summary>To the side and up.</summary>
    public Vector2 posOffset;
    public Vector2 minMaxRange;

    /// <summary>A cone turns with the container.</summary>
    public SpawnPatternArgs pattern;
}

/// <summary>Puts one collectable into the battle.</summary>
public struct SpawnCollectableEvent<T> : IEventReplicant
    where T : struct
{
    public IEntityView? prefab;
    public Vector3 spawnPos;

    /// <summary>It is thrown here from where it appears.</summary>
    public Vector3? animFlyToPos;
    public T data;

    /// <summary>Something to break, with the collectable inside.</summary>
    public bool isContainer;
    public bool pickUpAnimation;
    public bool pickUpOnlyByBody;
}

public struct PickUpCollectablesInAreaEvent : IEventReplicant
{
    public Entity entity;
    public Vector3 center;
    public float triggerRadius;
    public float bodyRadius;
}
