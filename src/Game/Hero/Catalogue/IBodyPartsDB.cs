using System.Diagnostics.CodeAnalysis;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>What there is to know about body parts. Levels count from 0.</summary>
public interface IBodyPartsDB
{
    /// <summary>Asks in silence; the others log what they miss.</summary>
    bool HasItem(PartType type, int levelIndex);

    /// <summary>Like <see cref="TryGetItem"/>, unless a mode puts its own order of parts in between.</summary>
    bool TryGetItemByQueue(PartType type, int levelIndex, out ItemData data);

    bool TryGetSlotData(PlayerItemType type, [NotNullWhen(true)] out PlayerBodyItemData? data);

    bool TryGetItemTypeData(PartType type, [NotNullWhen(true)] out PlayerItemData? data);

    bool TryGetItem(PartType type, int levelIndex, out ItemData data);
}
