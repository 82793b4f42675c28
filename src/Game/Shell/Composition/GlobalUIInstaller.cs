using Engine.Scenes;
using Game.Looks.Windows;
using Game.Menu;
using Game.Menu.Backpack;
using Game.Menu.Popups;
using Game.Screens;
using Game.Tutorials;

namespace Game.Shell.Composition;

/// <summary>The layers of windows that every scene opens its own on. They start last, when all that they show is there.</summary>
internal sealed class GlobalUIInstaller(GameLoop loop) : SerializedSceneInstaller
{
    private const int AfterAllServices = 100;

    protected override void InstallBindings()
    {
        BindFromInstance(PopupsCollection.Of(GameContent.Of(loop)));
        BindFromNew<PopupsService>();
        BindFromNew<BackpackTabs>();
        BindFromPrefab<UIGameCtrl>(InterfaceRoots.Game);
        BindFromPrefab<UIMainMenuCtrl>(InterfaceRoots.Menu);
        BindFromPrefab<PopupManager>(PopupLayouts.Manager);
        BindFromPrefab<UITutorialsCtrl>(InterfaceRoots.Tutorials);
    }

    private void BindFromPrefab<T>(Template layer)
        where T : class
    {
        BindFromNewPrefab<T>(layer);
        InitOrder<T>(AfterAllServices);
    }
}
