using System.Numerics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Signals;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Rooms;

/// <summary>A thing whose place the game or a level chose, such as a pet.</summary>
public struct SpawnBakedEntityEvent : IEventReplicant
{
    /// <summary>Gets the new entity into its list of spawned ones.</summary>
    public Entity? writeResultToEntity;
    public Entity? ownerEntity;
    public IEntityView? prefab;

    /// <summary>Where the position and rotation count from; without one they are the world's.</summary>
    public TRS? parentTRS;
    public Vector3 position;
    public Quaternion rotation;
    public UnitFlags flags;
    public EntityComponentsProvider? overrideProvider;
    public UnitDropData? dropData;
}

/// <summary>Several of a kind at once. The arrays go by entity; all but the positions may be shorter.</summary>
public struct SpawnBakedEntitiesEvent : IEventReplicant
{
    public Entity? writeResultToEntity;
    public Entity? ownerEntity;
    public IEntityView? prefab;
    public int amount;
    public TRS parentTRS;
    public Vector3[] positions;
    public Quaternion[]? rotations;
    public UnitFlags[]? flags;
    public EntityComponentsProvider?[]? overrideProviders;
    public UnitDropData?[]? dropData;
}
