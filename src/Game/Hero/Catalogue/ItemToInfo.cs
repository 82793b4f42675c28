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
    public UpgradeInfo[]? upgrades;
}

/// <summary>What a level brings beside better figures. Levels count from 1, as players do.</summary>
public readonly record struct UpgradeInfo(int level, string upgradeText);

public readonly record struct SlotInfo(PlayerItemType SlotType, IconData Icon)
{
    public Surface SlotIcon => Icon.SlotIcon;
}
