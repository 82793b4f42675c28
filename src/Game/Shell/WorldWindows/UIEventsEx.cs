using Engine.Diagnostics;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

public static class UIEventsEx
{
    /// <summary>
    /// Clears the screen for something that fills it, or brings everything back: fades the battle's and the menu's windows
    /// and takes the stick along. With a list, the tutorials on it (or all but them) change too, at once.
    /// </summary>
    public static void SetOverlayWindowsVisible(
        bool isVisible,
        float duration = 0,
        IReadOnlyCollection<TutorialScreen>? tutorials = null,
        bool isTutorExcludeList = false
    )
    {
        if (tutorials is not null)
        {
            if (
                UIEvents.TryGetUIManager(out UIManagerBase<TutorialScreen>? manager)
                && manager is UIManagerInjectBase<TutorialScreen> tutorialsCtrl
            )
                tutorialsCtrl.SetWindowsAplha(tutorials, isVisible ? 1 : 0, isTutorExcludeList);
            else
                Log.Error("TutorialsCtrl is not assigned");
        }
        UIEvents.SetAlphaGlobal<GameScreen>(isVisible, duration);
        UIEvents.SetAlphaGlobal<MainMenu>(isVisible, duration);
        if (isVisible)
            StickCalls.CallOnShow();
        else
            StickCalls.CallOnHide();
    }
}
