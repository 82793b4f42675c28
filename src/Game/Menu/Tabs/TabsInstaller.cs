using Game.Shell.Composition;

namespace Game.Menu.Tabs;

/// <summary>Lets the scenes behind the tabs follow the player from one tab to the next.</summary>
internal sealed class TabsInstaller(TabManager tabs) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        foreach (ATabSwitcher tab in tabs.Tabs)
            BindFromInstance(tab);
    }
}
