/*
 * Checks that the menu shows one tab at a time and wakes what belongs to it. The first test wires
 * a TabManager by hand out of bare objects, so blocking can be tried without the rest of the menu.
 * The others start a whole MenuGame and drive it through window events and service calls, then
 * look at which cameras, canvases and containers are active.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Footer;
using Game.Menu.Tabs;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class TabSwitchTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void One_tab_is_seen_at_a_time_and_a_blocked_button_leads_nowhere()
    {
        SceneObject root = _loop.Lasting.Create("Tabs");
        TabManager manager = root.Add<TabManager>();
        foreach (TabType type in Enum.GetValues<TabType>())
        {
            // Camera and button sit on a child for each type while the tabs share the root, so a
            // tab can be put to sleep by its child without touching the others.
            SceneObject eye = root.AddChild($"{type}");
            manager.Tabs.Add(root.Add<LevelSelectorTab>(tab => (tab.Type, tab.Camera) = (type, eye.Add<Camera>())));
            manager.TabButtons.Add(eye.Add<TabButton>(made => (made.Type, made.Button) = (type, eye.Add<Button>())));
            // The button learns its manager after both lists have received their entry for this
            // type.
            manager.TabButtons[^1].Init(manager);
        }
        // Lists the awake tabs together, so two at once would read as two names and fail the
        // comparison with one.
        string Seen() => string.Join(' ', manager.Tabs.Where(tab => tab.Camera.Object.ActiveSelf).Select(tab => tab.Type));

        manager.TabButtons[1].OnClick();
        Assert.Equal("MergeLobby", Seen());
        // Blocking RoadMap leaves the present tab in place: the click on button 0 is ignored and
        // not kept for later.
        manager.SetBlockTab(block: true, TabType.RoadMap);
        manager.TabButtons[0].OnClick();
        Assert.Equal("MergeLobby", Seen());
        // Unblocking alone switches nothing; the next click does.
        manager.SetBlockTabs(block: false);
        manager.TabButtons[0].OnClick();
        Assert.Equal(("RoadMap", TabType.RoadMap), (Seen(), manager.ActiveTab));
    }

    /// <summary>
    /// The three cases cover the heroes alone, neither scene, and the board alone.
    /// </summary>
    [Theory]
    [InlineData(MainMenu.HeroSelect, false, true)]
    [InlineData(MainMenu.PVP, false, false)]
    [InlineData(MainMenu.SelectedItemInfo, true, false)]
    public void Behind_each_tab_only_its_own_scene_is_awake(MainMenu tab, bool seesBoard, bool seesHeroes)
    {
        using var game = new MenuGame();
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
        // Half a second is run before looking, so the change of tabs has frames to take effect in.
        game.Run(0.5f);

        MergeTab board = game.Find<MergeTab>();
        Assert.Equal(
            (seesBoard, seesHeroes),
            (board.Camera.IsActiveAndEnabled, game.Find<LevelSelectorTab>().Camera.IsActiveAndEnabled)
        );
        // The canvases must follow the camera of the board, or its sheets would stay awake behind
        // another tab.
        Assert.All(board.Canvases, sheet => Assert.Equal(seesBoard, sheet.IsActiveAndEnabled));
    }

    [Fact]
    public void The_styles_make_way_for_a_celebration()
    {
        using var game = new MenuGame();
        SceneObject styles = game.Find<TabsPanel>().Container;
        Services.CallOnShowMergeScreen(true);
        Assert.False(styles.ActiveSelf);
        Services.CallOnShowMergeScreen(false);
        Assert.True(styles.ActiveSelf);
    }
}
