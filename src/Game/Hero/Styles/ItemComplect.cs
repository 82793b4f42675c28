using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;

namespace Game.Hero.Styles;

/// <summary>One style of parts, with a merge board of its own.</summary>
public struct ItemComplect
{
    public ItemComplectType type;

    /// <summary>Each style opens with tokens of its own.</summary>
    public CurrencyPack openCost;

    /// <summary>The first is never locked; the others in the order in which they open.</summary>
    public PartData[] parts;
    public VisualInfo visualInfo;

    /// <summary>Worn by the hero on show while the style is closed.</summary>
    public BodyItemData[] previewDummyParts;
}

/// <summary>One part of a style.</summary>
public struct PartData
{
    public PartType type;
    public PositionType positionType;

    /// <summary>The progress at which it opens; 0 for a part that is open from the start.</summary>
    public int unlockCondition;
}

/// <summary>A part at a merge level.</summary>
public struct BodyItemData
{
    public PartType type;
    public int level;
}

/// <summary>How a style shows itself.</summary>
public struct VisualInfo
{
    public string name;

    /// <summary>What its parts and buttons stand on.</summary>
    public PanelLook card;
    public Colour color;

    /// <summary>Colours the board it is laid out on.</summary>
    public ModelLook gridBGMaterial;

    /// <summary>Stands on the board for a part that is still locked.</summary>
    public Template? lockedItem;

    /// <summary>In place of the usual tab: a <see cref="Merge.Bar.SelectStyleButton"/>.</summary>
    public Template? overrideTabButton;

    /// <summary>Printed all over its panel and the button that sells its parts.</summary>
    public Icon? patternSprite;

    /// <summary>Stands on that button for the part that comes next.</summary>
    public ModelKey diceSprite;
}
