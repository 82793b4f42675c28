using Engine.Diagnostics;
using Game.Kinds;
using Game.Modes.EndGame;
using Game.Modes.Floors.Rewards;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Modes.Floors.Results;

/// <summary>The player has left the result screen.</summary>
public readonly record struct WinLose3DCloseData;

/// <summary>A bridge without a look of its own: the framework's end screen here, the result screen in the round there.</summary>
public sealed class UI_WinLoseWindow : UIWindowBase
{
    private AEndGameStraelScreen? _proxyWindow;

    public override void OnCreated()
    {
        RegisterDataListener<AEndGameStraelScreen>(proxy => _proxyWindow = proxy);
        RegisterDataListener<FloorDoneData>(Show);
        RegisterDataListener<WinLose3DCloseData>(_ => Leave());
    }

    private void Show(FloorDoneData done)
    {
        UIEvents.HideWindow(GameScreen.FloorsUIDefault);
        UIEvents.ShowWindow(Screens3D.WinLose_floors, done);
        if (UIEvents.IsWindowOpen(Screens3D.WinLose_floors))
            return;
        Log.Warning("The result of the floor can't be shown; the reward is paid unseen.");
        Leave();
    }

    private void Leave()
    {
        AEndGameStraelScreen? proxy = _proxyWindow;
        _proxyWindow = null;
        proxy?.OnDeactivate();
        CloseWindow();
    }
}
