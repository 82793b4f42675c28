using Engine.Interface;
using Engine.Scenes;

namespace Game.Menu.Tabs;

/// <summary>Leads straight to a scene, without the window over it. The footer opens both.</summary>
public sealed class TabButton : Component
{
    private TabManager? _tabManager;

    public Button Button { get; set; } = null!;
    public TabType Type { get; set; }
    public bool IsBlock { get; set; }

    public void Init(TabManager manager)
    {
        _tabManager = manager;
        Button.Clicked.Add(OnClick);
    }

    public void OnClick()
    {
        if (!IsBlock)
            _tabManager?.Switch(Type);
    }
}
