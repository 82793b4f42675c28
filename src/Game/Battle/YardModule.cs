/*
 * Leads from the yard back to the first main menu phase: Win by way of the win modal, Leave
 * directly. InitModule must run first, since it finds the menu's index that both use.
 */
using Game.Shell.Covers;
using Game.Shell.Phases;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Battle;

/// <summary>The fight in the yard.</summary>
internal sealed class YardModule : ASceneModule
{
    private int _menu;

    public void Win() => EndModuleAndLoadPhaseByIndex(EndModuleType.WinShowModal, _menu);

    public void Leave() => LaunchPhase(_menu);

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        _menu = GetAllPhasesByType<AMainMenuPhase>()[0].PhaseIndex;
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        FirstLoadScreen.Destroy();
        OnReady();
    }
}
