/*
 * Ties a panel of test buttons to the menu: Link hands over the callbacks and adds two listeners
 * under the panel, which then shows its pinned buttons only while the list of running processes is
 * empty.
 */
using Game.Merge.Board;
using Game.Shell.DebugTools;
using Toolkit.Events;

namespace Game.Menu;

/// <summary>What a panel for testers may do to the menu.</summary>
internal static class MenuDebugHooks
{
    public static void Link(DebugHotButtons buttons, Action onSkipBattle, Action relaunch)
    {
        buttons.ShowPinnedButtons();
        buttons.OnSkipCall = onSkipBattle;
        buttons.OnSimulateCall = () =>
        {
            buttons.HidePinnedButtons();
            relaunch();
        };
        EventAggregator.AddListener<ReloadMainMenusData>(buttons, _ => relaunch());

        // Captured by the listener below, so one list carries what runs from each event to the
        // next.
        List<ProcessFunctionType> running = [];
        EventAggregator.AddListener<ProcessFunction>(
            buttons,
            process =>
            {
                process.Track(running);
                if (running.Count == 0)
                    buttons.ShowPinnedButtons();
                else
                    buttons.HidePinnedButtons();
            }
        );
    }
}
