/*
 * Keeps the battle paused for as long as the window is open, by raising SetGamePauseStateEvent
 * with true on opening and false on closing. Construct has to supply the popups service before the
 * exit button is used.
 */
using Engine.Interface;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Shell.Pause;

/// <summary>Holds the battle while it is open, and lets the player go on, change the sound or give up.</summary>
public sealed class UIGamePauseWindow : UIWindowBase
{
    private PopupsService _popupsService = null!;

    public Button CloseButton { get; set; } = null!;
    public Button ExitPhaseButton { get; set; } = null!;

    public void Construct(PopupsService popupsService) => _popupsService = popupsService;

    public override void OnCreated()
    {
        CloseButton.Clicked.Add(Close_OnClick);
        ExitPhaseButton.Clicked.Add(ExitPhase_OnClick);
    }

    public override void OnOpened() => SetPause(true);

    public override void OnClosed() => SetPause(false);

    /// <summary>
    /// Brings back the default screen, which ABattleSceneModule hides when it opens the pause.
    /// </summary>
    public void Close_OnClick()
    {
        CloseWindow();
        UIEvents.ShowWindow(GameScreen.Default);
    }

    /// <summary>
    /// LoadMainMenu is only handed over as a callback, so the click itself leaves nothing. Without
    /// phase data the general exit question is asked.
    /// </summary>
    public void ExitPhase_OnClick() =>
        _popupsService.ShowConfirmation(
            DataPhaseMediator.Instance.Data?.LeaveQuestion ?? ConfirmationPreset.ExitFromBattleToMenu,
            LoadMainMenu
        );

    private static void LoadMainMenu() => EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));

    private static void SetPause(bool isPaused) => EventAggregator.Invoke(new SetGamePauseStateEvent(isPaused));
}
