/*
 * Flattens the nested catalogue of slots, parts and levels into three dictionaries, so that each
 * lookup is a single key search. Initialize fills them and must run before any query, as until
 * then they are empty and every lookup misses. The TryGet methods log an error when they find
 * nothing, while HasItem only answers.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Composition;
using Engine.Diagnostics;
using Game.Kinds;
using Toolkit.Utils;

namespace Game.Hero.Catalogue;

/// <summary>The catalogue of all body parts at all merge levels. Read once, never changed in play.</summary>
public sealed class BodyItemsData(IReadOnlyList<PlayerBodyItemData> data) : IBodyPartsDB, IInitializable
{
    private readonly Dictionary<PlayerItemType, PlayerBodyItemData> _slots = [];
    private readonly Dictionary<PartType, PlayerItemData> _parts = [];
    private readonly Dictionary<long, ItemData> _items = [];
    private bool _isInited;

    /// <summary>Of a slot or a part that is listed twice, the later one counts.</summary>
    public void Initialize()
    {
        // A second call changes nothing, so the catalogue is read through only once.
        if (_isInited)
            return;
        _isInited = true;
        foreach (PlayerBodyItemData slot in data)
        {
            _slots[slot.PlayerItemType] = slot;
            foreach (DropDownItemData picked in slot.data)
            {
                // An entry with no part picked is skipped, and its slot is still listed.
                if (picked.Value is not { } part)
                    continue;
                // Levels count from 0: a part with three entries answers to 0, 1 and 2, and level
                // 3 is a miss.
                for (int level = 0; level < part.itemsData.data.Count; level++)
                    _items[KeyOf(part.ItemsType, level)] = part.itemsData.data[level];
                _parts[part.ItemsType] = part;
            }
        }
    }

    /// <summary>
    /// For asking whether a level exists, such as one past the last, without an error in the log.
    /// </summary>
    public bool HasItem(PartType type, int levelIndex) => _items.ContainsKey(KeyOf(type, levelIndex));

    public bool TryGetItemByQueue(PartType type, int levelIndex, out ItemData data) => TryGetItem(type, levelIndex, out data);

    public bool TryGetSlotData(PlayerItemType type, [NotNullWhen(true)] out PlayerBodyItemData? data) =>
        _slots.TryGetValue(type, out data) || Miss($"Slot: {type}");

    public bool TryGetItemTypeData(PartType type, [NotNullWhen(true)] out PlayerItemData? data) =>
        _parts.TryGetValue(type, out data) || Miss($"Part type: {type}");

    /// <summary>
    /// Miss runs only if the search fails, and its false becomes the result; data is then the
    /// default value.
    /// </summary>
    public bool TryGetItem(PartType type, int levelIndex, out ItemData data) =>
        _items.TryGetValue(KeyOf(type, levelIndex), out data) || Miss($"{type}->{levelIndex}");

    /// <summary>
    /// Filling and searching both go through here, so a change to the key reaches both.
    /// </summary>
    private static long KeyOf(PartType type, int levelIndex) => HashCodeUtils.HashTwoInts((int)type, levelIndex);

    /// <summary>
    /// Returns false so that it can end a lookup's expression.
    /// </summary>
    private static bool Miss(string what)
    {
        Log.Error($"{what} not found in {nameof(BodyItemsData)}");
        return false;
    }
}
