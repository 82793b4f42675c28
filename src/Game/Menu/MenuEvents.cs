using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Menu;

/// <summary>With what the menu's frame opens.</summary>
/// <param name="focusTabType">The tab that the player finds open, if it can be.</param>
public sealed record MenuOverlayParams(
    DisabledMenuTags disabledTags,
    NotificatedMenuTabs notifyTabs,
    IReadOnlyDictionary<MainMenu, string> tabsName,
    MainMenu focusTabType
);

/// <summary>The next battle is wanted.</summary>
public readonly record struct NextWaveRun;

/// <summary>A certain phase is wanted.</summary>
public readonly record struct RunPhaseEvent(int phaseIndex);

/// <summary>For the window that rolls heroes past: the one it stops at.</summary>
public readonly record struct CarouselData(HeroesType UnlockedHero);

/// <summary>What the tab of duels says.</summary>
/// <param name="pvp_ratingContent">A # stands for the rating.</param>
public readonly record struct PvpMenuBuiltInData(
    string pvp_title,
    string pvp_description,
    string pvp_ratingTitle,
    string pvp_ratingContent,
    string pvp_btnTitle
);

public enum ActionType
{
    UnlockedAct = 0,
}

/// <summary>Something that held the menu up is over.</summary>
public readonly record struct OnActionDone(ActionType ActionDoneType);
