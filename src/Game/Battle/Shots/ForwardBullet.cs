using System.Numerics;
using Engine.Motion;
using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Shots;

/// <summary>Flies straight on.</summary>
public struct ForwardBullet
{
    public Vector3 moveDirection;

    /// <summary>Whom it hurts: nobody any more once a shield turned it away.</summary>
    public PhysicsLayer physicsLayer;
    public UnitDeadAnimPreset.Type targetDeadType;

    /// <summary>Counts as its height in place of its own.</summary>
    public float? yPos;
}

public struct SpawnPhysicsBulletEvent : IEventReplicant
{
    public IEntityView? originBullet;
    public float maxDistance;
    public Quaternion? rotation;
    public Vector3 startPoint;

    /// <summary>Where it is seen to leave; none: where it begins.</summary>
    public Vector3? muzzle;
    public Vector3 direction;
    public StatsCurr stats;
    public PhysicsLayer physicsLayer;
    public UnitDeadAnimPreset.Type targetDeadType;
    public Entity fromEntity;
    public EntityComponentsProvider? componentsProvider;
    public float? yPos;

    /// <summary>Shapes its speed for as long as <see cref="animDuration"/>.</summary>
    public Curve? speedByLifetimeCurve;
    public float animDuration;
}
