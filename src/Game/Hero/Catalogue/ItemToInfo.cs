using Engine.Drawing;
using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>How a part presents itself.</summary>
public struct ItemToInfo
{
    public PartItem item;
    public DropDownIconsData? data;

    /// <summary>For the middle of a text.</summary>
    public IconData? spriteAsset;
    public string? itemName;
    public string? descrition;
}

public readonly record struct SlotInfo(PlayerItemType SlotType, IconData Icon)
{
    public Surface SlotIcon => Icon.SlotIcon;
}
