using Game.Kinds;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Orix.Pool;
using Toolkit.Windows;

namespace Game.Shell.Composition;

/// <summary>Calls everything back that was lent to a scene, before the scene's objects take it down with them.</summary>
public sealed class CleanupPoolsOnSceneExit(TutorialsService? lessons = null) : IDisposable
{
    public void Dispose()
    {
        lessons?.DropDelayed();
        // A lesson may lead from one scene into the next.
        if (UIEvents.TryGetUIManager(out UIManagerBase<TutorialScreen>? tutorials))
            tutorials.CloseWindowsOfScene();
        UIEvents.HideAllWindowsByType<GameScreen>();
        UIEvents.HideAllWindowsByType<PopupsType>();
        if (PoolsMaster.HasInstance)
            PoolsMaster.Instance.ReturnAllToPool();
    }
}
