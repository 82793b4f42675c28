using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Shell.Pause;

public readonly record struct DefaultViewData(bool ShowCurrencyViewer, bool ShowPauseButton);

/// <summary>What every battle has on its screen: the way into the pause.</summary>
public sealed class UIGameDefaultWindow : UIWindowBase
{
    private const float FadeTime = 0.2f;

    public Button PauseGameButton { get; set; } = null!;

    /// <summary>The button's own.</summary>
    public CanvasGroup PauseGroup { get; set; } = null!;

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

    /// <summary>Whatever lies over the fight, the button is in sight only while it can be pressed.</summary>
    protected override void EveryFrame()
    {
        float step = Clock.RealDelta / FadeTime;
        float wanted = PauseGameButton.Object.Require<Rect>().IsInReach() ? 1 : 0;
        PauseGroup.Alpha = Math.Clamp(wanted, PauseGroup.Alpha - step, PauseGroup.Alpha + step);
    }

    public void SetPause_OnClick()
    {
        CloseWindow();
        UIEvents.ShowWindow(GameScreen.Pause);
    }
}
