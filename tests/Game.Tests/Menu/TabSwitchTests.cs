using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Menu.Tabs;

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
            SceneObject eye = root.AddChild($"{type}");
            manager.Tabs.Add(root.Add<LevelSelectorTab>(tab => (tab.Type, tab.Camera) = (type, eye.Add<Camera>())));
            manager.TabButtons.Add(eye.Add<TabButton>(made => (made.Type, made.Button) = (type, eye.Add<Button>())));
            manager.TabButtons[^1].Init(manager);
        }
        string Seen() => string.Join(' ', manager.Tabs.Where(tab => tab.Camera.Object.ActiveSelf).Select(tab => tab.Type));

        manager.TabButtons[1].OnClick();
        Assert.Equal("MergeLobby", Seen());
        manager.SetBlockTab(block: true, TabType.RoadMap);
        manager.TabButtons[0].OnClick();
        Assert.Equal("MergeLobby", Seen());
        manager.SetBlockTabs(block: false);
        manager.TabButtons[0].OnClick();
        Assert.Equal(("RoadMap", TabType.RoadMap), (Seen(), manager.ActiveTab));
    }
}
