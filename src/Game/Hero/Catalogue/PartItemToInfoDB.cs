/*
 * Answers which picture and which texts belong to a part or a slot. Initialize fills the lookups
 * from the two lists given at construction, and must run first: until then parts give empty
 * records and slots give null. Pictures are kept as IconData and turned into surfaces when
 * somebody asks.
 */
using Engine.Drawing;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>Pictures and texts of parts and slots.</summary>
public sealed class PartItemToInfoDB(IReadOnlyList<ItemToInfo> itemToIconList, IReadOnlyList<SlotInfo> slotInfos)
{
    private readonly Dictionary<PartType, ItemToInfo> _itemToInfoDict = [];
    private readonly Dictionary<PlayerItemType, SlotInfo> _slotInfoDict = [];
    private readonly List<IconData> _firstIcons = [];
    private IReadOnlyList<Surface>? _allIcons;

    /// <summary>The first picture of every part that has one, beside its name in <see cref="AllHeaders"/>.</summary>
    public IReadOnlyList<Surface> AllIcons => _allIcons ??= [.. _firstIcons.Select(icon => icon.SlotIcon)];

    public List<string> AllHeaders { get; } = [];

    public void Initialize()
    {
        _itemToInfoDict.Clear();
        _firstIcons.Clear();
        _allIcons = null;
        AllHeaders.Clear();
        foreach (ItemToInfo info in itemToIconList)
        {
            _itemToInfoDict[info.item.type] = info;
            // A part without pictures is left out of both lists, so that the same index means the
            // same part in each.
            if (info.data?.Value is not { Data.Icons: [var first, ..] })
                continue;
            _firstIcons.Add(first);
            AllHeaders.Add(info.itemName ?? "");
        }
        foreach (SlotInfo slot in slotInfos)
            _slotInfoDict[slot.SlotType] = slot;
    }

    /// <summary>An empty record for a part that has none.</summary>
    public ItemToInfo GetInfo(PartType type) => _itemToInfoDict.GetValueOrDefault(type);

    /// <summary>
    /// As uint, level -1 becomes 4294967295, so one comparison turns down levels on both sides.
    /// </summary>
    public Surface? GetIcon(PartType type, int level) =>
        GetInfo(type).data?.Value?.Data.Icons is { } icons && (uint)level < (uint)icons.Count ? icons[level].SlotIcon : null;

    public Surface? GetIcon(PlayerItemType slot) => _slotInfoDict.TryGetValue(slot, out SlotInfo info) ? info.SlotIcon : null;

    public Surface? GetSpriteAsset(PartType type) => GetInfo(type).spriteAsset?.SlotIcon;
}
