/*
 * Carries a finished phase over to Builder, with an end screen on the way for the win and lose
 * types. The ShowModal types show that screen while the old scene is still open and load
 * transitionScene afterwards; Win and Lose load it first. OnLose and OnWin come back through the
 * Enabled without a pack, so the fields set from the pack must outlast the end screen. Once
 * transitionScene is loaded, OnSceneLoad decides by _callType what comes next.
 */
using Toolkit.Observer;

namespace Game.Shell.Phases.States;

/// <summary>Leaves a phase the way its module has asked for.</summary>
internal sealed class Phase_unload(PhaserObj owner, string transitionScene) : APhaseTransition(owner)
{
    private EndModuleType _callType;
    private int _nextPhaseIndex;
    private object?[] _data = [];

    protected override void Enabled(Pack pack)
    {
        _callType = (EndModuleType)pack.Parameters[0]!;
        _nextPhaseIndex = (int)pack.Parameters[1]!;
        _data = pack.Parameters[2] as object?[] ?? [];
        switch (_callType)
        {
            case EndModuleType.LoseShowModal:
                GotoState<OnLose>(new Pack(_data));
                break;
            case EndModuleType.WinShowModal:
                GotoState<OnWin>(new Pack(_data));
                break;
            default:
                // Win and Lose get no loading screen here, because their end screen follows.
                StartTransition(showLoading: _callType is EndModuleType.Pass or EndModuleType.Restart);
                break;
        }
    }

    /// <summary>The player has left the end screen; it is covered.</summary>
    protected override void Enabled()
    {
        // Lose with next index -1 becomes Restart: transitionScene is loaded once more and Builder
        // gets SameLevel. Lose with 3 becomes None and goes straight to Builder with 3. The
        // ShowModal types stay as they are, since their old scene has yet to go.
        if (_callType == EndModuleType.Lose && _nextPhaseIndex < 0)
            _callType = EndModuleType.Restart;
        else if (_callType is EndModuleType.Lose or EndModuleType.Win)
            _callType = EndModuleType.None;
        ShowLoadingScreen();
        TransitionIsPrepared();
    }

    // After an end screen that stood alone the old scene is gone already.
    protected override void TransitionIsPrepared()
    {
        if (_callType == EndModuleType.None)
            GotoNextPhase();
        else
            StateOwner.Loop.Scenes.Load(transitionScene);
    }

    /// <summary>The old phase is gone.</summary>
    public override void OnSceneLoad(ASceneModule? module)
    {
        switch (_callType)
        {
            case EndModuleType.Pass:
                StateOwner.SaveUserProgress(isFrameworkRequest: true);
                GotoNextPhase();
                break;
            case EndModuleType.Restart:
                StateOwner.ReloadUserProgress();
                GotoNextPhase(same: true);
                break;
            case EndModuleType.Lose:
                EndTransition();
                GotoState<OnLose>(new Pack(_data));
                break;
            case EndModuleType.Win:
                EndTransition();
                GotoState<OnWin>(new Pack(_data));
                break;
            case EndModuleType.LoseShowModal:
                // Player progress isn't touched for the ShowModal types, because OnLose reloads it
                // and OnWin saves it in Disabled.
                GotoNextPhase(same: _nextPhaseIndex < 0);
                break;
            case EndModuleType.WinShowModal:
                GotoNextPhase();
                break;
        }
    }

    private void GotoNextPhase(bool same = false)
    {
        Game.Profile.Saves.PhaseData internalData = StateOwner.GetInternalData()!;
        // Has to happen before Builder is entered, which overwrites IndexOfCurrectLevel with the
        // new level.
        internalData.IndexOfPrevLevel = internalData.IndexOfCurrectLevel;
        // Nobody sees a pause here, and the old scene's things are all garbage now.
        GC.Collect();
        GotoState<Builder>(new Pack(same ? Builder.SameLevel : _nextPhaseIndex));
    }
}
