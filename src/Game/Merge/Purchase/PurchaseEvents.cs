using Game.Hero.Styles;

namespace Game.Merge.Purchase;

/// <summary>How the button that buys parts stands.</summary>
public enum PurchaseButtonState
{
    Default = 0,

    /// <summary>Money or room is short.</summary>
    Lock = 1,

    /// <summary>An advertisement would pay for it.</summary>
    Reward = 2,
    None = 3,
}

/// <summary>For the merge screen: what the next part costs, and whether it can be had.</summary>
public readonly record struct UpdateCostData(double currentCost, PurchaseButtonState state, bool isBoardFull);

/// <summary>For the merge screen: what a tap on the button does.</summary>
public readonly record struct OnSetPurchaseButtonData(Action onPurchase);

/// <summary>For the merge screen: the player has a new part, bought or given.</summary>
public readonly record struct OnPurchaseDoneData(bool isFree);

/// <summary>For the merge screen: whether the board on show is the player's. On a closed one nothing is sold.</summary>
/// <param name="damage">What a new part brings.</param>
/// <param name="better">The style to buy instead, if parts of another one are stronger.</param>
public readonly record struct PurchaseButtonVisibleInfo(
    VisualInfo visualInfo,
    bool gridIsOpen,
    int damage = 0,
    StrongerStyle? better = null
);

/// <param name="Times">As strong as those on show.</param>
/// <param name="Show">Leads to its board.</param>
public sealed record StrongerStyle(string Name, float Times, Action Show);
