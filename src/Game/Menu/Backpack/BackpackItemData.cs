using Engine.Drawing;
using Engine.Interface;

namespace Game.Menu.Backpack;

public enum BackpackProcessType
{
    Unknown = -1,
    ItemThrow = 0,
}

/// <summary>Something from the backpack, and what becomes of it in the menu.</summary>
public interface IBackpackData
{
    BackpackProcessType ProcessType { get; }
}

/// <summary>A token, or a bundle of them, that flies to the tab of its style.</summary>
/// <param name="AmountView">Below 0, so that no number flies along: so many tokens set out.</param>
public readonly record struct BackpackItemData(Surface? ItemSprite, int AmountView, Rect TabComplectUsed) : IBackpackData
{
    public BackpackProcessType ProcessType => BackpackProcessType.ItemThrow;
}
