using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Shots;

/// <summary>Fires fans of bullets.</summary>
public struct MultipleShot
{
    public const int Endless = -1;

    public IEntityView? bulletPrefab;
    public Transform? ovverideSpawnPoint;
    public bool useEvent;
    public LESDoEventSelector? onShotEvent;
    public float damage;
    public float flyDistance;

    /// <summary>From and to; each bullet has its own.</summary>
    public Vector2 flySpeed;

    /// <summary>From and to: how large a bullet looks, and how far it hits.</summary>
    public Vector2 scale;

    /// <summary>How wide the fan is, in degrees.</summary>
    public float fireRadius;
    public int bulletsCount;
    public float fireDelay;

    /// <summary>How many fans are left; <see cref="Endless"/> never run out.</summary>
    public int shotCount;
    public float fireTimeLeft;
}

/// <summary>A single fan, around the world's forward axis.</summary>
public struct MultipleShotEvent
    : IEventReplicant,
        IEventWithCreatorDefaultAttackLayer,
        IEventWithCreatorEntity,
        IEventWithCreatorPos
{
    public MultipleShot shotSettings;

    public PhysicsLayer DefaultAttackLayer { get; set; }
    public Entity CreatorEntity { get; set; }
    public Vector3 CreatorPos { get; set; }
}
