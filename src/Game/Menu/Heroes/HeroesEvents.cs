namespace Game.Menu.Heroes;

/// <summary>Asks the window of heroes to bring itself up to date, in this order.</summary>
/// <param name="ActivateCurrentHeroAndMoveToMerge">The chosen hero plays from now on.</param>
/// <param name="OnHeroUnlock">One has been won.</param>
public readonly record struct RefreshLevelSelector(
    bool InvokeRefresh = false,
    bool SelectIndex = false,
    int HeroIndex = 0,
    bool ActivateCurrentHeroAndMoveToMerge = false,
    bool OnHeroUnlock = false
);
