using Engine.Composition;
using Engine.Input;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Shell.Phases;

/// <summary>The module of a scene that is fought in: it leads back to the menu, and pauses for whoever looks away.</summary>
public abstract class ABattleSceneModule : ACustomSceneModule
{
    private Container _diContainer = null!;
    private bool _isAway;

    public override Container ModuleDiContainer => _diContainer;

    public int mainMenuPhaseIndex => GetAllPhasesByType<AMainMenuPhase>()[0].PhaseIndex;

    public void Construct(Container diContainer) => _diContainer = diContainer;

    /// <summary>Shows how the battle went, and then the menu.</summary>
    public virtual void EndModuleAndLoadMainMenu(EndModuleType endType, object?[] data) =>
        EndModuleAndLoadPhaseByIndex(endType, mainMenuPhaseIndex, data);

    /// <summary>Straight to the menu.</summary>
    public virtual void Leave() => LaunchPhase(mainMenuPhaseIndex);

    protected void Enter(int levelIndex, ABasePhaseData phase)
    {
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        DataPhaseMediator.Instance.LocationData.ColdLaunch = false;
        FirstLoadScreen.Destroy();
    }

    /// <summary>Whoever turned to another window while the battle was loading hasn't seen it begin.</summary>
    protected override void WhenStarted() => _isAway = Loop.TryGet<InputState>() is { HasFocus: false };

    protected override void WhenFocusChanged(bool hasFocus)
    {
        _isAway = !hasFocus;
        PauseIfAway();
    }

    protected override void EveryFrame() => PauseIfAway();

    /// <summary>
    /// Whoever turns to another window has paused, as if by the button, as soon as there is one. A question holds the battle
    /// as well: nobody should find a pause behind his answer.
    /// </summary>
    private void PauseIfAway()
    {
        if (!_isAway || !UIEvents.IsWindowOpen(GameScreen.Default) || PopupsService.IsAnyInTheWay)
            return;
        _isAway = false;
        UIEvents.HideWindow(GameScreen.Default);
        UIEvents.ShowWindow(GameScreen.Pause);
    }
}
