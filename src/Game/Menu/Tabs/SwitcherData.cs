using Engine.Drawing;
using Game.Kinds;

namespace Game.Menu.Tabs;

/// <summary>How the switch to a style's board looks.</summary>
public readonly record struct GridSwitcherData(
    ItemComplectType Type,
    Surface IconSprite,
    Surface PurchaseButtonPattern,
    Surface PurchaseButtonDice,
    Colour Color
);

public sealed record SwitcherData(IReadOnlyList<GridSwitcherData> Data);
