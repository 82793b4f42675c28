using System.Numerics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Game.Battle.Spawning;
using Game.Battle.Views;

namespace Game.Battle.Units;

/// <summary>Makes a unit of an entity that stands already.</summary>
public struct ConvertToUnitRequest
{
    public UnitSetupSettings settings;
}

/// <summary>A mark on the ground that becomes a unit when its time is up.</summary>
public struct SpawnEnemyWithDelay
{
    public IEntityView prefab;
    public float timeLeft;
    public UnitSetupSettings settings;
}

/// <summary>Units whose places a level's designer chose. The arrays go by unit.</summary>
public struct SpawnBakedEnemiesEvent : IEventReplicant
{
    public Entity? writeResultToEntity;
    public bool useDelayedSpawn;
    public IEntityView prefab;
    public int amount;
    public TRS parentTRS;
    public Vector3[] positions;
    public Quaternion[]? rotations;
    public UnitFlags[]? flags;
    public EntityComponentsProvider?[]? overrideProviders;
    public UnitDropData?[]? dropData;
}

/// <summary>Units that come together round one point.</summary>
public struct SpawnUnitPackEvent : IEventReplicant
{
    public IEntityView? prefab;
    public PointsGenerator.SpawnArgs spawnArgs;
    public EntityComponentsProvider? overrideComps;
}
