using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.Pause;

public readonly record struct DefaultViewData(bool ShowCurrencyViewer, bool ShowPauseButton);

/// <summary>What every battle has on its screen: the way into the pause.</summary>
public sealed class UIGameDefaultWindow : UIWindowBase
{
    public Button PauseGameButton { get; set; } = null!;

    /// <summary>What the player owns, where there is something to buy.</summary>
    public SceneObject CurrencyView { get; set; } = null!;

    public override void OnCreated()
    {
        PauseGameButton.Clicked.Add(SetPause_OnClick);
        RegisterDataListener<DefaultViewData>(data =>
        {
            PauseGameButton.Object.ActiveSelf = data.ShowPauseButton;
            CurrencyView.ActiveSelf = data.ShowCurrencyViewer;
        });
    }

    public void SetPause_OnClick()
    {
        CloseWindow();
        UIEvents.ShowWindow(GameScreen.Pause);
    }
}
