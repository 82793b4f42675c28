using System.Collections;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Looks.Windows;
using Game.Menu;
using Game.Menu.Footer;
using Game.Menu.Popups;
using Game.Shell;
using Game.Shell.Phases;
using Game.Shell.Records;
using Game.Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>The tabs of the menu: locked, open, with news, and one that has just been earned.</summary>
internal static class FooterExhibits
{
    public static readonly Exhibit[] All =
    [
        new("footer/tabs", Begin, 1.2f) { Width = 540, Height = 960 },
        new("footer/wide", Begin, 1.2f) { Width = 1200, Height = 700 },
        new("footer/earned", Earn, 2.2f, 2.8f, 3.2f, 3.9f) { Width = 540, Height = 960 },
    ];

    private static void Begin(Room room)
    {
        Tweens.Install(room.Loop);
        Models.ServeTo(room.Loop);
        Models.Get([new("monster-head"), new("robot-hands", 1), new("skull-head"), new("sweet-head")]);
        MenuExhibit.SetStage(room);
        MenuTexts texts = MenuTexts.Of(room.Loop);
        SceneObject layer = room.Scene.AddCanvas("Menu");
        layer.Add<UIMainMenuCtrl>(menu => menu.Prefabs.Add(new(MainMenu.DefaultOverlay, FooterLayout.Overlay)));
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
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.PVP, Lock: true));
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.Customize, Lock: true));
    }

    private static void Earn(Room room)
    {
        Begin(room);
        PopupLayouts.Manager.Create(room.Scene);
        var popups = new PopupsService(PopupsCollection.Of(GameContent.Of(room.Loop)));
        room.Scene.Create("Script").StartRoutine(Script());

        IEnumerator Script()
        {
            yield return new WaitSeconds(0.8f);
            UIEvents.SendData(
                MainMenu.DefaultOverlay,
                new FooterLocker(
                    MainMenu.PVP,
                    Lock: false,
                    (icon, size, target, start, done) =>
                        popups.ShowUnlocker(UnlockerPreset.NewFunction, UnlockerItems.PvP, icon, size, target, start, done)
                )
            );
            yield return new WaitSeconds(2);
            UIEvents.TryGetUIManager(out UIManagerBase<PopupsType>? manager);
            manager!.Object.GetInChildren<Game.Menu.Popups.Unlocker.Model>()!.ContinueAndClose();
        }
    }
}
