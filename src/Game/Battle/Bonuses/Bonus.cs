using System.Numerics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Views;

namespace Game.Battle.Bonuses;

public enum BonusType
{
    Magnet = 0,
    Bomb = 1,
    Heal = 2,
}

/// <summary>Something that helps at once when the hero walks over it.</summary>
public interface IBonus
{
    BonusType Type { get; }
    EntityView? Prefab { get; set; }

    /// <summary>It looks like all others of its type, whatever <see cref="Prefab"/> says.</summary>
    bool UseDefaultPrefab { get; set; }

    void Spawn(Vector3 position, EventBus events);

    void Spawn(EntityView? prefab, Vector3 position, EventBus events);
}

/// <typeparam name="T">What the thing on the floor carries.</typeparam>
public abstract class BaseBonus<T> : IBonus
    where T : struct
{
    public abstract BonusType Type { get; }
    public EntityView? Prefab { get; set; }
    public bool UseDefaultPrefab { get; set; }
    public T Data { get; set; }

    public void Spawn(Vector3 position, EventBus events) => Spawn(Prefab, position, events);

    public void Spawn(EntityView? prefab, Vector3 position, EventBus events) =>
        events.New<SpawnCollectableEvent<T>>() = new SpawnCollectableEvent<T>
        {
            prefab = prefab,
            spawnPos = position,
            data = Data,
            pickUpOnlyByBody = true,
        };
}
