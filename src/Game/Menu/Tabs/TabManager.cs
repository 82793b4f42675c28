/*
 * Makes one tab type active by telling the tabs in its list whether their type matches, and blocks
 * tab buttons, all or by type.
 */
using Engine.Scenes;
using Game.Battle.Cameras;

namespace Game.Menu.Tabs;

/// <summary>Shows one tab's scene at a time.</summary>
public sealed class TabManager : Component
{
    public List<ATabSwitcher> Tabs { get; } = [];
    public List<TabButton> TabButtons { get; } = [];
    public TabType ActiveTab { get; private set; }

    public void Switch(TabType type)
    {
        if (MainBarinCamera.Instance is { Type: not BlendType.Default } camera)
            camera.SetDefaultBlend();
        ActiveTab = type;
        foreach (ATabSwitcher tab in Tabs)
            tab.Active(tab.Type == type);
    }

    /// <summary>
    /// A block stops only the buttons' own clicks; Switch doesn't look at it.
    /// </summary>
    public void SetBlockTabs(bool block) => TabButtons.ForEach(button => button.IsBlock = block);

    public void SetBlockTab(bool block, TabType type) =>
        TabButtons.FindAll(button => button.Type == type).ForEach(button => button.IsBlock = block);
}
