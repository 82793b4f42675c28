using Game.Battle.Cameras;
using Game.Shell.Composition;

namespace Game.Menu.Backdrop;

/// <summary>The menu's views while its hero is tapped. They rest while a window has the menu looked at in its own way.</summary>
/// <param name="cameras">At rest, running, and close to the hero.</param>
public sealed class ClickerMainMenuCamera(CameraSwitcher cameras, MenuCameraController? menu = null)
{
    /// <param name="index">Below 0 it is the first; beyond the last, none is on.</param>
    public void SetCamera(int index)
    {
        if (menu is null or { Current: CameraSetupType.Default })
            cameras.SetActiveCamera(Math.Max(index, 0));
    }
}

public sealed class ClickerMainMenuCameraInstaller(ClickerMainMenuCamera instance) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(instance);
}
