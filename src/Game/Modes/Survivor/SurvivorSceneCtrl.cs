using Game.Modes.EndGame;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Events;

namespace Game.Modes.Survivor;

/// <summary>A battle against waves is over.</summary>
public readonly record struct OnLevelEndEvent(bool isWin, WaveEnd_Survivor survData)
{
    /// <summary>What is shown of it. Its type names the view; none: the plain numbers.</summary>
    public object? Result { get; init; }
}

/// <summary>Reports a battle against waves to the phase framework, and leads back to the menu.</summary>
public sealed class SurvivorSceneCtrl : ABattleSceneModule
{
    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        // Whether the run begins or goes on, whoever leads it still has to ask.
        bool isCold = DataPhaseMediator.Instance.LocationData.ColdLaunch;
        Enter(levelIndex, phase);
        DataPhaseMediator.Instance.LocationData.ColdLaunch = isCold;
        EventAggregator.AddListener<OnLevelEndEvent>(
            this,
            end =>
                EndModuleAndLoadMainMenu(
                    end.isWin ? EndModuleType.WinShowModal : EndModuleType.LoseShowModal,
                    [end.Result ?? end.survData]
                )
        );
        OnReady();
    }
}
