using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Providers;
using Game.Battle.Signals;

namespace Game.Battle.Bonuses;

/// <summary>Leaves a bonus where its sender stands.</summary>
public struct SpawnBonusEvent : IEventReplicant, IEventWithCreatorPos
{
    public BonusType bonusType;

    public Vector3 CreatorPos { get; set; }
}

public sealed class SpawnBonusSystem(EventBus events, CollectableData data) : ISystem
{
    public void Run()
    {
        foreach (ref SpawnBonusEvent wanted in events.Take<SpawnBonusEvent>())
            if (data.TryGetBonus(wanted.bonusType, out IBonus? bonus))
                bonus.Spawn(wanted.CreatorPos, events);
            else
                Log.Error($"SPAWN BONUS: {wanted.bonusType} not found or null");
    }
}
