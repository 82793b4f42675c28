using Engine.Drawing;
using Engine.Scenes;

namespace Game.Menu.Tabs;

public enum TabType
{
    RoadMap = 0,
    MergeLobby = 1,
}

/// <summary>Wakes and hides one of the scenes that the menu's tabs look into.</summary>
public abstract class ATabSwitcher : Component
{
    public Camera Camera { get; set; } = null!;
    public bool IsDefault { get; set; }
    public TabType Type { get; set; }

    protected TabManager? TabManager { get; private set; }

    public virtual void Init(TabManager manager) => TabManager = manager;

    public virtual void SetLevelIndex(int index) { }

    public abstract void Active(bool isActive);
}
