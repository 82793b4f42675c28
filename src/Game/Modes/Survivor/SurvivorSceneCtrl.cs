using Game.Kinds;
using Game.Modes.EndGame;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Pause;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Survivor;

/// <summary>A battle against waves is over.</summary>
public readonly record struct OnLevelEndEvent(bool isWin, WaveEnd_Survivor survData);

/// <summary>Reports a battle against waves to the phase framework, and leads back to the menu.</summary>
public sealed class SurvivorSceneCtrl : ASceneModule
{
    public int MainMenuPhaseIndex => GetAllPhasesByType<AMainMenuPhase>()[0].PhaseIndex;

    protected override void WhenCreated() => FirstLoadScreen.Destroy();

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        DataPhaseMediator.Instance.LocationData.ColdLaunch = false;
        EventAggregator.AddListener<OnLevelEndEvent>(this, OnLevelEndRecieved);
        EventAggregator.AddListener<LeaveToMainMenuEvent>(this, _ => LoadMainMenu());
        OnReady();
    }

    private void OnLevelEndRecieved(OnLevelEndEvent end) =>
        EndModuleAndLoadPhaseByIndex(
            end.isWin ? EndModuleType.WinShowModal : EndModuleType.LoseShowModal,
            MainMenuPhaseIndex,
            [end.survData]
        );

    /// <summary>The player gives up.</summary>
    private void LoadMainMenu()
    {
        LaunchPhase(MainMenuPhaseIndex);
        UIEvents.HideAllWindowsByType<GameScreen>();
    }
}
