/*
 * Builds the template of the menu's overlay: a footer with its shelf and four tabs, the backpack
 * and the settings button. Build creates the scene objects and hands those that
 * UIDefaultOverlayWindow works with to its properties. Each part that moves has a tall and a wide
 * arrangement, so the same objects serve as a row at the bottom or a column at the left edge.
 * AddTab makes a single tab and ties its two states to a look.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Backpack;
using Game.Menu.Settings;
using Game.Shell.Effects.Buttons;
using Game.Shell.Tutorials;
using Toolkit.LocalEvents;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Footer;

/// <summary>The footer of the menu, a row of four tabs; the active one is wider and golden.</summary>
public static class FooterLayout
{
    /// <summary>How much of the stage the tabs take, where there is more than one.</summary>
    public const float Height = 176;

    private const float TabWidth = 236;
    /// <summary>
    /// An active tab comes to 236 * 1.36, about 321. With three others at 708 and three gaps of 10,
    /// the row takes about 1059 of its 1080.
    /// </summary>
    private const float ActiveWidth = 1.36f;

    /// <summary>
    /// No radius and no lip, since the shelf runs past the edges of the stage as a plain band.
    /// </summary>
    private static readonly PanelLook s_shelf = Style.Board with { Radius = 0, Lip = 0, Border = 6 };
    /// <summary>
    /// Both tab looks share radius and lip, so a tab keeps its shape when it changes state.
    /// </summary>
    private static readonly PanelLook s_tab = Style.Tool with { Radius = 36, Lip = 12 };
    private static readonly PanelLook s_activeTab = Style.Main with { Radius = 36, Border = 6, Lip = 12 };

    /// <summary>
    /// Serves as the key under which a tab's aggregator finds what to do, so the selectors and the
    /// callbacks in AddTab must use the same values.
    /// </summary>
    private enum TabState
    {
        Inactive,
        Active,
    }

    public static readonly Template Overlay = Window<UIDefaultOverlayWindow>("MainMenu", Build);

    private static void Build(SceneObject root, UIDefaultOverlayWindow window)
    {
        // At the side of a wide window, whose height is precious.
        SceneObject footer = root.AddArea("Footer", 1080, Height).Object;
        window.MenuPanel = footer.Require<Rect>();
        // The panel is placed again after each change of arrangement, as its anchor and size have
        // just been replaced.
        window.MenuPanel.Stand(
            tall =>
            {
                tall.PinTo(0.5f, 0).Sized(1080, Height);
                window.PlacePanel();
            },
            wide =>
            {
                wide.PinTo(0, 0.5f).Sized(WideMenu.RailWidth, 1080);
                window.PlacePanel();
            }
        );
        // The shelf goes on beyond the stage, so that it never ends in the middle of a window.
        footer
            .AddPanel("Shelf", s_shelf, 8000, Height + 20)
            .Stand(
                tall => tall.PinTo(0.5f, 1).At(0, 0).Sized(8000, Height + 20),
                wide => wide.PinTo(1, 0.5f).At(0, 0).Sized(4000, 8000)
            );
        SceneObject row = footer.AddArea("Tabs", 1080, Height).Object;
        // Kept in a variable because the arrangements below switch its direction along with the
        // size of the row.
        LineLayout line = row.Add<LineLayout>(line => line.Spacing = new(10));
        row.Require<Rect>()
            .Stand(
                tall =>
                {
                    // Both flags are set in each arrangement, so that nothing of the column
                    // remains after a change back to the row.
                    line.IsColumn = line.FillsAcross = false;
                    tall.Sized(1080, Height).At(0, 0);
                },
                wide =>
                {
                    line.IsColumn = line.FillsAcross = true;
                    // Narrower than the rail by 22 and moved a little, so the column of tabs does
                    // not fill the whole shelf.
                    wide.Sized(WideMenu.RailWidth - 22, 800).At(-3, -40);
                }
            );
        window.HeroSelMenu = AddTab(row, MainMenu.HeroSelect, new ModelKey("monster-head"));
        // Names the tab so that the tutorial can find it.
        window.HeroSelMenu.Object.AddAnchor(TutorialConstants.Names.InMenuHeroesTab);
        window.MergeMenu = AddTab(row, MainMenu.SelectedItemInfo, new ModelKey("robot-hands", 1));
        // From every other tab the way back leads to the board.
        window.MergeMenu.Object.Add<BackKey>();
        window.PvpMenu = AddTab(row, MainMenu.PVP, new ModelKey("skull-head"));
        window.CustomizerMenu = AddTab(row, MainMenu.Customize, new ModelKey("pet-bobble"));
        root.AddArea("Backpack", 1080, 1920).Object.Add<BackpackManager>();
        root.AddSettings(canQuit: true)
            .Object.Require<Rect>()
            .Stand(tall => tall.PinTo(1, 1).At(-42, -32), wide => wide.PinTo(0, 1).At(20, -24));
    }

    /// <summary>
    /// Every tab starts in the plain look, with its padlock and dot hidden and its caption empty;
    /// the button component gets references to these parts to change them later. The screen gives
    /// the object its name and tells the button which tab it stands for.
    /// </summary>
    private static UIMenuFooterButton AddTab(SceneObject row, MainMenu screen, ModelKey picture)
    {
        SceneObject tab = row.AddButton($"{screen} tab", s_tab, TabWidth, Height - 26).Object;
        // Starts at the width of an inactive tab. The button receives this element together with
        // the multiplier for the selected width.
        LayoutElement element = tab.Add<LayoutElement>(wish => wish.PreferredWidth = TabWidth);
        Image icon = tab.AddImage(Icons.Star, 112);
        icon.Object.Require<Rect>().At(0, 26);
        // The star is only what the image is created with; the component added here is given the
        // model to show in it.
        icon.Object.Add<ModelPicture>(image => image.Model = picture);
        Image padlock = tab.AddImage(Icons.Lock, 84);
        padlock.Object.Require<Rect>().At(0, 26);
        padlock.Outline = 5;
        // Hidden until the tab is known to be locked. It sits at the same place as the icon, so
        // the two are meant to take turns.
        padlock.Object.ActiveSelf = false;
        Label caption = tab.AddLabel("", Style.Small);
        caption.Object.Require<Rect>().Stretch(8, 8, 96, 14);
        SceneObject dot = tab.AddPanel("New", Style.Side with { Radius = 22, Lip = 4 }, 44, 46).PinTo(1, 1).At(8, 8).Object;
        dot.AddLabel("!", Style.Small).Object.Require<Rect>().Stretch(0, 0, 0, 4);
        dot.Add<Bouncer>();
        dot.ActiveSelf = false;
        return tab.Add<UIMenuFooterButton>(button =>
        {
            (button.ScreenType, button.SelectedWidthMult) = (screen, ActiveWidth);
            (button.Button, button.LayoutElement) = (tab.Require<Button>(), element);
            (button.DefaultIcon, button.LockedIcon, button.Notification) = (icon, padlock.Object, dot);
            button.Caption = caption;
            button.lESAggregator = tab.Add<LESAggregator>();
            // The selectors only name a state. What happens is registered on the aggregator under
            // that state just below.
            button.onAcivateEvent = new LESDoEventSelector(TabState.Active);
            button.onDeactivateEvent = new LESDoEventSelector(TabState.Inactive);
            button.lESAggregator.AddCallback(TabState.Active, () => tab.Require<Panel>().Look = s_activeTab);
            // Becoming active also makes the icon hop, while becoming inactive only puts the plain
            // look back.
            button.lESAggregator.PlayOn(TabState.Active, icon.Object.AddHop());
            button.lESAggregator.AddCallback(TabState.Inactive, () => tab.Require<Panel>().Look = s_tab);
        });
    }
}
