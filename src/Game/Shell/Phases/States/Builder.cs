/*
 * Picks the level index and sends its phase on to Phase_loadNext. The first launch runs from
 * SetAsFirstState through the LaunchCold routine, and its phase loads once the cover has closed
 * and ContinueWork was called. Later rounds come from Phase_unload through Enabled(Pack), which
 * moves the index on or keeps it. Both ways end in LoadPhase and rely on _order, which LaunchCold
 * builds.
 */
using System.Collections;
using Engine.Scenes;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Mediation;
using Toolkit.Observer;

namespace Game.Shell.Phases.States;

/// <summary>Chooses the phase to play and gathers what its scene gets to know.</summary>
internal sealed class Builder : Abase_phaser
{
    /// <summary>In place of a level: the same one again.</summary>
    public const int SameLevel = -2;

    private const float IntroSeconds = 0.75f;
    private const float LaunchSeconds = 1;

    private readonly Phases _phases;
    private readonly PhaseData _internalData;
    private readonly APhaseScreen? _introScreen;
    private LevelOrder _order = null!;
    private bool _flag_continueWorkWasCalled;
    private bool _flag_coldLaunchCoverDone;

    public Builder(PhaserObj owner, Phases phases, APhaseScreen? introScreen)
        : base(owner)
    {
        (_phases, _introScreen, _internalData) = (phases, introScreen, owner.GetInternalData()!);
        owner.Cover.Show(0, -1);
        // GameLaunchCount is raised only later, in LaunchCold, so 0 here means the first launch.
        if (phases.UseStartPhaseIndex)
            _internalData.IndexOfCurrectLevel =
                _internalData.GameLaunchCount == 0 ? phases.AppFirstLaunchIndex : phases.AppNextLaunchIndex;
        _internalData.IndexOfPrevLevel = -1;
    }

    public override void SetAsFirstState()
    {
        StateOwner.CurrentState = this;
        StateOwner.StartRoutine(LaunchCold());
    }

    /// <summary>
    /// EndColdLaunch makes the matching check from its side, so whichever of the two comes last
    /// loads the phase. Repeated calls do nothing.
    /// </summary>
    public override void ContinueWork()
    {
        if (_flag_continueWorkWasCalled)
            return;
        _flag_continueWorkWasCalled = true;
        if (_flag_coldLaunchCoverDone)
            LoadPhase(isCold: true);
    }

    protected override void Enabled(Pack pack)
    {
        int level = (int)pack.Parameters[0]!;
        if (level != SameLevel)
        {
            // With 5 phases, a request for 3 jumps to level 3, while -1 or 5 requested at level 4
            // both give 5. LevelIndex may thus pass the end of the list, and _order is asked for
            // the phase that belongs to it.
            bool isListed = level >= 0 && level < _order.Phases.Length;
            StateOwner.LevelIndex = isListed ? level : StateOwner.LevelIndex + 1;
            _internalData.IndexOfCurrectLevel = StateOwner.LevelIndex;
            StateOwner.SavePhaseProgress();
        }
        LoadPhase(isCold: false);
    }

    private IEnumerator LaunchCold()
    {
        if (_introScreen is not null)
        {
            _introScreen.Object.ActiveSelf = true;
            _introScreen.Activate([]);
            StateOwner.Cover.Hide(FadeSeconds);
            yield return new WaitSeconds(IntroSeconds);
        }
        else
        {
            StateOwner.Cover.Hide(0);
        }
        bool isReady;
        do
        {
            // Read before the wait, so LaunchSeconds pass at least once even when the config is
            // ready at the first look. The level order below is built only after that, as it takes
            // levels_index from the config.
            isReady = VarnelInternal.RemoteConfigManager.Instance.Initialized;
            yield return new WaitSeconds(LaunchSeconds);
        } while (!isReady);

        _order = new LevelOrder(
            _phases.Levels,
            _phases is { RandomizeOnEnd: true, UseStartPhaseIndex: false },
            Varnel.gameConfig.levels_index
        );
        StateOwner.LevelIndex = _internalData.IndexOfCurrectLevel;
        _internalData.GameLaunchCount++;
        // Forced, so that the launch count is saved under ManualSaveOnly too.
        StateOwner.SavePhaseProgress(force: true);
        StateOwner.Cover.Show(FadeSeconds, StateOwner.LevelIndex, EndColdLaunch);
        _introScreen?.OnDeactivate();
        StateOwner.OnInitialized?.Invoke();
    }

    private void EndColdLaunch()
    {
        _flag_coldLaunchCoverDone = true;
        _introScreen?.Object.Destroy();
        if (_flag_continueWorkWasCalled)
            LoadPhase(isCold: true);
    }

    private void LoadPhase(bool isCold)
    {
        int level = StateOwner.LevelIndex;
        // The order of the entries is a contract: Phase_loadNext reads 1 and 3, Phase_worker 0, 1
        // and 2.
        StateOwner.SceneModuleInitData = new Pack(level, _order[level], StateOwner.GetUserData(), isCold);
        GotoState<Phase_loadNext>(StateOwner.SceneModuleInitData);
    }
}
