using System.Numerics;
using Engine.Drawing;
using Game.Kinds;

namespace Game.Menu.Footer;

/// <summary>Celebrates a new tab: its icon comes from the middle of the screen and lands in its place.</summary>
/// <param name="target">Where the icon lands, on the stage.</param>
/// <param name="onStart">The icon is on its way; none must show in its place.</param>
public delegate void TabUnlock(Surface? icon, Vector2 iconSize, Vector2? target, Action onStart, Action onDone);

/// <summary>Whether a tab is locked. One that has just come open brings its celebration.</summary>
public readonly record struct FooterLocker(MainMenu ScreenType, bool Lock, TabUnlock? UnlockEvent = null);

/// <summary>Shows or hides the dot that tells of something new behind a tab.</summary>
public readonly record struct NotificationEvent(MainMenu TabType, bool Show);

/// <summary>The player has chosen a tab.</summary>
public readonly record struct OnFooterItemSelect(MainMenu activeScreen);

/// <summary>The footer leaves the screen, in so many seconds.</summary>
public readonly record struct MenuTabsAnimatedHideEvent(float TimeAnimation);

/// <summary>The player would like to see a tab that is still locked.</summary>
public readonly record struct MenuTabLockedPressEvent(MainMenu tabType);
