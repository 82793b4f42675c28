/*
 * Wires the battle window's pause button: a tap closes this window and opens the pause screen, and
 * each DefaultViewData received shows or hides the button.
 */
using Engine.Interface;
using Game.Toolkit.Windows;

namespace Game.Screens.Pause;

public readonly record struct DefaultViewData(bool ShowCurrencyViewer, bool ShowPauseButton);

/// <summary>What every battle has on its screen: the way into the pause.</summary>
public sealed class UIGameDefaultWindow : UIWindowBase
{
    public Button PauseGameButton { get; set; } = null!;

    public override void OnCreated()
    {
        PauseGameButton.Clicked.Add(SetPause_OnClick);
        // Switches the button's whole object on or off, not just its response to taps.
        RegisterDataListener<DefaultViewData>(data => PauseGameButton.Object.ActiveSelf = data.ShowPauseButton);
    }

    public void SetPause_OnClick()
    {
        CloseWindow();
        UIEvents.ShowWindow(GameScreen.Pause);
    }
}
