namespace Game.Battle.Loot;

/// <summary>Loot that an entity carries. <see cref="HasCollectableContainerTag"/> tells of any, whatever its kind.</summary>
public struct CollectableContainer<T>
    where T : struct
{
    public T value;
}

public struct HasCollectableContainerTag;
