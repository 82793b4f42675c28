namespace Game.Merge.Board;

/// <summary>For the merge screen: which groups of it are there. Tutorials begin with few.</summary>
/// <param name="onlyActivate">Leaves the groups that aren't named as they are.</param>
public readonly record struct SetMenuUIState(SetMenuUIState.State state, bool onlyActivate)
{
    [Flags]
    public enum State
    {
        None = 0,
        Currencies = 1,
        BuyButton = 2,
        BattleButton = 4,
        Other = 8,
        RewardButtons = 16,
        All = 31,
    }
}

/// <summary>For the merge screen: keeps the player's hands off it for a while.</summary>
public readonly record struct SetRaycastBlock(bool blockRaycast);

/// <summary>For the merge screen: the hero's sums say nothing while it only models a closed style.</summary>
public readonly record struct OnSetVisibleStats(bool statsIsVisible);
