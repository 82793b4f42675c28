/*
 * Binds the long-lived interface: the popup collection and service as plain objects, and each
 * window layer from its template. Layers go through the private BindFromPrefab, which also gives
 * them a late start.
 */
using Engine.Scenes;
using Game.Menu;
using Game.Merge.Bar;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Pads;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;

namespace Game.Start;

/// <summary>The layers of windows that every scene opens its own on. They start last, when all that they show is there.</summary>
internal sealed class GlobalUIInstaller(GameLoop loop) : SerializedSceneInstaller
{
    /// <summary>
    /// Greater than the orders in InitOrdersInstaller, which run from -13 to 1, and than the
    /// default of 0.
    /// </summary>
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
        BindFromPrefab<PadCursor>(PadCursor.Layer);
    }

    /// <summary>
    /// Binding and order belong together: a layer bound without the second call would start at 0,
    /// among the services.
    /// </summary>
    private void BindFromPrefab<T>(Template layer)
        where T : class
    {
        BindFromNewPrefab<T>(layer);
        InitOrder<T>(AfterAllServices);
    }
}
