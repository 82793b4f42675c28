/*
 * Opens the duel's result in the round when a PvpDoneData arrives, and closes again on
 * WinLose3DCloseData. The framework's end screen is kept in _proxyWindow in between, so that Leave
 * can deactivate it.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Modes.EndGame;
using Game.Modes.PvP;
using Game.Shell.WorldWindows;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace PvP;

/// <summary>The player has left the result in the round.</summary>
public readonly record struct WinLose3DCloseData;

/// <summary>Leads from the framework's end screen to the result in the round, and back.</summary>
public sealed class UI_WinLoseWindow : UIWindowBase
{
    private AEndGameStraelScreen? _proxyWindow;

    public static readonly Template Layout = Window<UI_WinLoseWindow>("Duel result bridge", static (_, _) => { });

    public override void OnCreated()
    {
        RegisterDataListener<AEndGameStraelScreen>(proxy => _proxyWindow = proxy);
        RegisterDataListener<PvpDoneData>(Show);
        RegisterDataListener<WinLose3DCloseData>(_ => Leave());
    }

    private void Show(PvpDoneData done)
    {
        UIEvents.ShowWindow(Screens3D.WinLose_pvp, done);
        // If that window did not open, the player would have nothing to close, so he is led out at
        // once.
        if (UIEvents.IsWindowOpen(Screens3D.WinLose_pvp))
            return;
        Log.Warning("The result of the duel can't be shown.");
        Leave();
    }

    private void Leave()
    {
        _proxyWindow?.OnDeactivate();
        // Forgotten, so that another Leave doesn't deactivate the same screen twice.
        _proxyWindow = null;
        CloseWindow();
    }
}
