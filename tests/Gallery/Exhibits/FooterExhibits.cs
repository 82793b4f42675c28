/*
 * Builds a menu with a footer of four tabs and drives it by messages, so that the states a tab can
 * be in are seen. Begin registers the overlay and one page per tab with a window controller, opens
 * the overlay and locks two of the tabs. TapHastily and Earn both start from Begin and then run a
 * coroutine that sends more messages as time passes. The messages go through the static UIEvents
 * and are addressed by window type, so the controller must hold its prefabs and the overlay must
 * be open before they are sent.
 */
using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu;
using Game.Menu.Footer;
using Game.Profile.Records;
using Game.Shell;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>The tabs of the menu: locked, open, with news, and one that has just been earned.</summary>
internal static class FooterExhibits
{
    /// <summary>
    /// The moments given for "footer/hasty" and "footer/earned" fit the waits in their scripts;
    /// change one and the other has to follow.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        new("footer/tabs", Begin, 1.2f) { Width = 540, Height = 960 },
        new("footer/wide", Begin, 1.2f) { Width = 1200, Height = 700 },
        new("footer/hasty", TapHastily, 0.6f, 1.6f) { Width = 540, Height = 960 },
        new("footer/earned", Earn, 2.2f, 3.05f, 3.5f, 4.2f) { Width = 540, Height = 960 },
    ];

    private static void Begin(Room room)
    {
        Models.ServeTo(room.Loop);
        Models.Get([new("monster-head"), new("robot-hands", 1), new("skull-head"), new("sweet-head")]);
        MenuExhibit.SetStage(room);
        MenuTexts texts = MenuTexts.Of(room.Loop);
        SceneObject layer = room.Scene.AddCanvas("Menu");
        layer.Add<UIMainMenuCtrl>(menu =>
            menu.Prefabs.AddRange([
                new(MainMenu.DefaultOverlay, FooterLayout.Overlay),
                Page(MainMenu.SelectedItemInfo, texts.Merge),
                Page(MainMenu.HeroSelect, texts.Heroes),
                Page(MainMenu.PVP, texts.Pvp),
                Page(MainMenu.Customize, texts.Customize),
            ])
        );
        UIEvents.ShowWindow(
            MainMenu.DefaultOverlay,
            new MenuOverlayParams(
                new DisabledMenuTags(),
                new NotificatedMenuTabs { HeroSel = true },
                new Dictionary<MainMenu, string>
                {
                    [MainMenu.SelectedItemInfo] = texts.Merge,
                    [MainMenu.HeroSelect] = texts.Heroes,
                    [MainMenu.PVP] = texts.Pvp,
                    [MainMenu.Customize] = texts.Customize,
                },
                MainMenu.SelectedItemInfo
            )
        );
        // Locking is a message to the open overlay, not part of its parameters, so it comes after
        // ShowWindow. Earn later undoes the first of these two locks.
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.PVP, Lock: true));
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.Customize, Lock: true));
    }

    /// <summary>What opens behind a tab: its name, in a place of its own, so that two at once would both be seen.</summary>
    private static WindowPrefab<MainMenu> Page(MainMenu tab, string name) =>
        new(
            tab,
            new Template(
                $"{name} page",
                root =>
                {
                    root.Add<Rect>().Stretch();
                    root.Add<Canvas>();
                    // The tab's number sets the height: each step up moves the board 150 down, and
                    // as a board is 140 high, neighbours keep a gap of 10. Values 13 and 14, for
                    // instance, would give 75 and -75.
                    SceneObject board = root.AddPanel("Board", Style.Board, 700, 140).At(0, 150 * (13.5f - (int)tab)).Object;
                    board.AddLabel(name, Style.Title);
                    root.Add<PlainPage>(page => page.Pop(board));
                }
            )
        );

    private static void TapHastily(Room room)
    {
        Begin(room);
        room.Scene.Create("Script").StartRoutine(Script());

        static IEnumerator Script()
        {
            // Taps come 0.05 seconds apart, faster than a page is likely to settle. Even taps
            // choose the heroes and odd ones the merge page, so tap 20, the last, leaves
            // HeroSelect chosen about a second in.
            for (int tap = 0; tap < 21; tap++)
            {
                MainMenu tab = tap % 2 == 0 ? MainMenu.HeroSelect : MainMenu.SelectedItemInfo;
                UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
                yield return new WaitSeconds(0.05f);
            }
        }
    }

    private static void Earn(Room room)
    {
        Begin(room);
        // The manager of popups is created before the script starts, because the script later
        // shows a popup and looks this manager up by its type.
        PopupLayouts.Manager.Create(room.Scene);
        var popups = new PopupsService(PopupsCollection.Of(GameContent.Of(room.Loop)));
        room.Scene.Create("Script").StartRoutine(Script());

        IEnumerator Script()
        {
            yield return new WaitSeconds(0.8f);
            // The overlay receives the unlocking together with a callback. It is the overlay that
            // supplies icon, size, target and start, and the callback hands them on to the popup
            // along with done.
            UIEvents.SendData(
                MainMenu.DefaultOverlay,
                new FooterLocker(
                    MainMenu.PVP,
                    Lock: false,
                    (icon, size, target, start, done) =>
                        popups.ShowUnlocker(UnlockerPreset.NewFunction, UnlockerItems.PvP, icon, size, target, start, done)
                )
            );
            yield return new WaitSeconds(2.3f);
            // About 3.1 seconds in, the popup is closed from code as a player would close it. The
            // moment 3.05 thus still falls before the closing, and 3.5 and 4.2 after it.
            UIEvents.TryGetUIManager(out UIManagerBase<PopupsType>? manager);
            manager!.Object.GetInChildren<Game.Shell.Popups.Unlocker.Model>()!.ContinueAndClose();
        }
    }

    private sealed class PlainPage : UIWindowBase;
}
