using Engine.Worlds;
using Game.Battle.Signals;

namespace Game.Battle.Loot;

/// <summary>Everything of one kind that lies about goes to one entity at once.</summary>
public struct PickUpCollectablesAllEvent<T> : IEventReplicant
    where T : struct
{
    public Entity entity;
}
