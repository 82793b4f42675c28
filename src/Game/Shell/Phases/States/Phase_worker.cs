/*
 * Links the running scene's module to the framework from the scene's load until the phase ends.
 * Enabled starts a patience timer and gets hold of the module, whose events then all arrive in
 * EventModuleHandler. Process_Start uncovers the screen, PostData and GetData change or read
 * settings and phase data, and Process_End_Finish leads to Phase_unload. If no start comes in
 * time, the player is shown the trouble message, but the state stays and a late start still takes
 * the message away.
 */
using Engine.Diagnostics;
using Engine.Motion;
using Game.Shell.Mediation;
using Toolkit.Observer;

namespace Game.Shell.Phases.States;

/// <summary>Serves the scene's module while its phase is played.</summary>
internal sealed class Phase_worker(PhaserObj owner, GameData gameData) : APhaseTransition(owner)
{
    /// <summary>A module that isn't ready by now never will be.</summary>
    private const float PatienceSeconds = 15;

    private readonly ABasePhaseData[] _levels = gameData.Phases!.Levels;
    private int _currLevelIndex;
    /// <summary>
    /// Lasts across phases, since PhaserObj.Init makes one worker and reuses it; the app is
    /// therefore reported as loaded at the first start only.
    /// </summary>
    private bool _flag_anal_trackAppLoadedCalled;
    private Tween _patience;

    /// <summary>
    /// PhaserObj reads this when quitting and skips saving the player's progress during a battle.
    /// </summary>
    public bool IsBattle { get; private set; }

    protected override void Enabled(Pack pack)
    {
        StateOwner.OnPhaseSceneLoaded?.Invoke();
        var initData = (Pack)pack.Parameters[0]!;
        _currLevelIndex = (int)initData.Parameters[0]!;
        IsBattle = ((ABasePhaseData)initData.Parameters[1]!).__IsBattleable;
        // The timer has to exist before the module is brought in: a module that starts at once
        // reaches BeginPlay, which must find this phase's timer to stop. Set afterwards, it would
        // run on and report trouble in a phase that is already being played.
        _patience = StateOwner.Loop.Get<Tweens>().Wait(PatienceSeconds, AdmitTrouble).InRealTime();
        InjectPhaseData(pack.Parameters[1] as ASceneModule, initData);
        if (gameData.Anal_lvlStarted)
            Varnel.trackLevelStarted(_currLevelIndex);
    }

    protected override void Disabled() => _patience.Kill();

    // Whoever brings the module along also initialises it; a scene without such a service is asked for its module.
    private void InjectPhaseData(ASceneModule? module, Pack initData)
    {
        ASceneModule? attached = null;
        // Setting the value is what subscribes the handler, so a module handed over directly and
        // one supplied by a listener of Global_OnSceneStart are connected in the same way.
        var reference = new Ref<ASceneModule?>(
            () => attached,
            value =>
            {
                attached = value;
                value?.AddEventListener(EventModuleHandler);
            }
        );
        if (module is not null)
            reference.Value = module;
        else
            GameStream<DispatchedType>.DispatchEvent(
                DispatchedType.Global_OnSceneStart,
                new Pack(reference, initData.Parameters[0], initData.Parameters[1], initData.Parameters[2])
            );
    }

    private void EventModuleHandler(object sender, ERespond e)
    {
        object?[] items = e.Data is Pack pack ? pack.Parameters : [];
        switch (e.EnumType)
        {
            case DispatchedType.PostData:
                Take(items);
                break;
            case DispatchedType.GetData when items is [GetDataType question, ..]:
                Answer(question, e.MethOut);
                break;
            case DispatchedType.Process_Start:
                BeginPlay();
                break;
            // Matches only exactly three entries of these types; anything else is ignored and the
            // phase goes on. The handler is removed first, so a module that reports its end twice
            // is heard once.
            case DispatchedType.Process_End_Finish when items is [EndModuleType how, int next, var data]:
                ((ASceneModule)sender).RemoveEventListener(EventModuleHandler);
                End(how, next, data as object?[]);
                break;
        }
    }

    private void Take(object?[] items)
    {
        switch (items)
        {
            case [PostType.SaveCustomData, ..]:
                // Counts as a framework request, so it saves nothing under ManualSaveOnly.
                StateOwner.SaveUserProgress(isFrameworkRequest: true);
                break;
            case [PostType.SoundOn, bool isOn]:
                StateOwner.Settings_soundOn = isOn;
                break;
            case [PostType.VibroOn, bool isOn]:
                StateOwner.Settings_vibroOn = isOn;
                break;
        }
    }

    private void Answer(GetDataType question, Action<object?>? reply)
    {
        object? answer = question switch
        {
            GetDataType.SoundOn => StateOwner.Settings_soundOn,
            GetDataType.VibroOn => StateOwner.Settings_vibroOn,
            GetDataType.AllPhases => _levels,
            GetDataType.PhaserObject => gameData.Phases,
            GetDataType.PrevPhaseObject => _levels.ElementAtOrDefault(StateOwner.GetInternalData()!.IndexOfPrevLevel),
            _ => null,
        };
        reply?.Invoke(answer);
    }

    private void BeginPlay()
    {
        _patience.Kill();
        StateOwner.HideTrouble();
        EndTransition();
        if (!_flag_anal_trackAppLoadedCalled)
            Varnel.trackApplicationLoaded();
        _flag_anal_trackAppLoadedCalled = true;
        StateOwner.OnModuleReady?.Invoke();
    }

    private void End(EndModuleType how, int next, object?[]? data)
    {
        // Tracking depends on the flags in gameData; with a flag off, no case matches and the
        // phase still ends normally. The switch sees the type as the module sent it, so
        // LaunchPhase isn't tracked as completed, although Phase_unload then gets it as Pass and
        // saves and moves on in the same way.
        switch (how)
        {
            case EndModuleType.None:
                Log.Error($"{how} module type is not implemented.");
                return;
            case EndModuleType.Pass or EndModuleType.Win or EndModuleType.WinShowModal when gameData.Anal_lvlCompleted:
                Varnel.trackLevelCompleted(_currLevelIndex, 0);
                break;
            case EndModuleType.Lose or EndModuleType.LoseShowModal or EndModuleType.Restart when gameData.Anal_lvlFailed:
                Varnel.trackLevelFailed(_currLevelIndex, 0);
                break;
        }
        GotoState<Phase_unload>(new Pack(how == EndModuleType.LaunchPhase ? EndModuleType.Pass : how, next, data));
    }

    private void AdmitTrouble()
    {
        Log.Error($"The module of level {_currLevelIndex} has not become ready.");
        StateOwner.ShowTrouble();
    }
}
