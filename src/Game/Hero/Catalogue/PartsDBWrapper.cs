using System.Diagnostics.CodeAnalysis;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>
/// A catalogue that lays the parts of a slot end to end: who merges ever higher goes from one part to the next.
/// Records and boards know a part by its own level, so the game itself goes on with the catalogue behind this one.
/// </summary>
public sealed class PartsDBWrapper(IBodyPartsDB originDB, int partMaxLevel) : IBodyPartsDB
{
    private bool _isInited;

    /// <summary>How many levels of each part are used, by the wrapper that began last.</summary>
    public static int PartMaxLevel { get; private set; }

    public void Initialize()
    {
        if (_isInited)
            return;
        _isInited = true;
        (originDB as BodyItemsData)?.Initialize();
        PartMaxLevel = partMaxLevel;
    }

    /// <summary>Whether the row goes on so far.</summary>
    public bool HasItem(PartType type, int levelIndex) => TryFindInQueue(type, levelIndex, out _, out _);

    /// <param name="levelIndex">Its place in the row of all parts of that slot.</param>
    public bool TryGetItemByQueue(PartType type, int levelIndex, out ItemData data)
    {
        if (!TryFindInQueue(type, levelIndex, out data, out PartType found))
            return false;
        PlayerItemType slot = type.ToSlotType();
        if (slot != PlayerItemType.Torso_Meta)
            data.Item?.Value?.SetData(slot, found, levelIndex);
        return true;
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
        (int kind, int level) = Math.DivRem(queueIndex, partMaxLevel);
        if (
            kind < 0
            || level < 0
            || !originDB.TryGetSlotData(type.ToSlotType(), out PlayerBodyItemData? slot)
            || kind >= slot.data.Count
            || slot.data[kind].Value is not { } part
            || level >= part.itemsData.data.Count
        )
            return false;
        (data, found) = (part.itemsData.data[level], part.ItemsType);
        return true;
    }
}
