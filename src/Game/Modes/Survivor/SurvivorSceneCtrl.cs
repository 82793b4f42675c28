using Engine.Composition;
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
public readonly record struct OnLevelEndEvent(bool isWin, WaveEnd_Survivor survData)
{
    /// <summary>What is shown of it. Its type names the view; none: the plain numbers.</summary>
    public object? Result { get; init; }
}

/// <summary>Reports a battle against waves to the phase framework, and leads back to the menu.</summary>
public sealed class SurvivorSceneCtrl : ACustomSceneModule
{
    private Container _diContainer = null!;

    public override Container ModuleDiContainer => _diContainer;

    public void Construct(Container diContainer) => _diContainer = diContainer;

    public int MainMenuPhaseIndex => GetAllPhasesByType<AMainMenuPhase>()[0].PhaseIndex;

    protected override void WhenCreated() => FirstLoadScreen.Destroy();

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        DataPhaseMediator.Instance.LocationData.ColdLaunch = false;
        EventAggregator.AddListener<OnLevelEndEvent>(this, OnLevelEndRecieved);
        OnReady();
    }

    private void OnLevelEndRecieved(OnLevelEndEvent end) =>
        EndModuleAndLoadPhaseByIndex(
            end.isWin ? EndModuleType.WinShowModal : EndModuleType.LoseShowModal,
            MainMenuPhaseIndex,
            [end.Result ?? end.survData]
        );

    /// <summary>Straight to the menu.</summary>
    public void Leave() => LaunchPhase(MainMenuPhaseIndex);

    /// <summary>Whoever turns to another window has paused, as if by the button.</summary>
    protected override void WhenFocusChanged(bool hasFocus)
    {
        if (hasFocus || !UIEvents.IsWindowOpen(GameScreen.Default))
            return;
        UIEvents.HideWindow(GameScreen.Default);
        UIEvents.ShowWindow(GameScreen.Pause);
    }
}
