using Game.Looks.Windows;
using Game.Menu;
using Game.Menu.Backpack;
using Game.Screens;
using Game.Tutorials;

namespace Game.Shell.Composition;

/// <summary>The layers of windows that every scene opens its own on.</summary>
internal sealed class InterfaceInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromNew<BackpackTabs>();
        BindFromNewPrefab<UIGameCtrl>(InterfaceRoots.Game);
        BindFromNewPrefab<UIMainMenuCtrl>(InterfaceRoots.Menu);
        BindFromNewPrefab<UITutorialsCtrl>(InterfaceRoots.Tutorials);
    }
}
