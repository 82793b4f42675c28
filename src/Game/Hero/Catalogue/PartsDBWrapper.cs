using System.Diagnostics.CodeAnalysis;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>
/// A catalogue that lays the parts of a slot end to end: who merges ever higher goes from one part to the next.
/// Records and boards know a part by its own level, so the game itself goes on with the catalogue behind this one.
/// </summary>
public sealed class PartsDBWrapper(BodyItemsData originDB, int partMaxLevel) : IBodyPartsDB
{
    /// <summary>How many levels of each part are used, by the wrapper that began last.</summary>
    public static int PartMaxLevel { get; private set; }

    public void Initialize()
    {
        originDB.Initialize();
        PartMaxLevel = partMaxLevel;
    }

    /// <summary>Whether the row goes on so far.</summary>
    public bool HasItem(PartType type, int levelIndex) => TryFindInQueue(type, levelIndex, out _, out _);

    /// <param name="levelIndex">Its place in the row of all parts of that slot.</param>
    public bool TryGetItemByQueue(PartType type, int levelIndex, out ItemData data)
    {
        bool isFound = TryFindInQueue(type, levelIndex, out data, out PartType found);
        if (type.ToSlotType() is not PlayerItemType.Torso_Meta and var slot)
            data.Item?.Value?.SetData(slot, found, levelIndex);
        return isFound;
    }

    public bool TryGetSlotData(PlayerItemType type, [NotNullWhen(true)] out PlayerBodyItemData? data) =>
        originDB.TryGetSlotData(type, out data);

    public bool TryGetItemTypeData(PartType type, [NotNullWhen(true)] out PlayerItemData? data) =>
        originDB.TryGetItemTypeData(type, out data);

    public bool TryGetItem(PartType type, int levelIndex, out ItemData data) =>
        originDB.TryGetItem(type, levelIndex % partMaxLevel, out data);

    private bool TryFindInQueue(PartType type, int queueIndex, out ItemData data, out PartType found)
    {
        (data, found) = (default, type);
        if (type.ToSlotType() == PlayerItemType.Torso_Meta)
            return originDB.TryGetItem(type, 0, out data);
        if (queueIndex < 0 || !TryGetSlotData(type.ToSlotType(), out PlayerBodyItemData? slot))
            return false;
        int level = queueIndex % partMaxLevel;
        if (slot.data.ElementAtOrDefault(queueIndex / partMaxLevel)?.Value is not { } part || level >= part.itemsData.data.Count)
            return false;
        (data, found) = (part.itemsData.data[level], part.ItemsType);
        return true;
    }
}
