/*
 * Binds what popups need in a scene: the collection from the loop's content, a new service, and a
 * manager from its prefab.
 */
using Engine.Scenes;
using Game.Looks.Windows;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Menu.Popups;

/// <summary>Lets every scene open popups.</summary>
internal sealed class PopupsInstaller(GameLoop loop) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(PopupsCollection.Of(GameContent.Of(loop)));
        BindFromNew<PopupsService>();
        BindFromNewPrefab<PopupManager>(PopupLayouts.Manager);
    }
}
