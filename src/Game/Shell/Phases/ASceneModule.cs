/*
 * Connects a scene's module to the phase framework through events instead of direct references. A
 * start comes either from ManualInitModule or from the Global_OnSceneStart event, heard while the
 * module is enabled; both lead to Init, which unpacks level index, phase and user data for the
 * subclass's InitModule. From then on the module posts settings and save requests, and asks
 * questions that are answered through a callback. It finishes through End, which sends the end
 * type, the next phase's index and the data for the end screen.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Game.Profile.Records;
using StraelUtils;
using Toolkit.Observer;

namespace Game.Shell.Phases;

/// <summary>
/// Runs one phase's scene. It knows the framework only through events it raises about itself:
/// ready, save, questions, and in the end how the phase ended.
/// </summary>
public abstract class ASceneModule : EBehaviour
{
    /// <summary>
    /// Shared by both ways of starting: whichever comes first wins, and the later one is ignored.
    /// </summary>
    private bool _flag_initialized;

    public bool SoundsOn
    {
        get => Ask(GetDataType.SoundOn) is true;
        set => Post(PostType.SoundOn, value);
    }

    /// <summary>
    /// Anything but a true answer, a missing one included, reads as Off.
    /// </summary>
    public SwitcherType VibroFlag
    {
        get => Ask(GetDataType.VibroOn) is true ? SwitcherType.On : SwitcherType.Off;
        set => Post(PostType.VibroOn, value == SwitcherType.On);
    }

    public void ManualInitModule(Pack data)
    {
        if (_flag_initialized)
            return;
        _flag_initialized = true;
        Init(data);
    }

    /// <summary>The player may see the scene now.</summary>
    public void OnReady() => DispatchEvent(new ERespond(DispatchedType.Process_Start));

    public void SaveUserProgress() => Post(PostType.SaveCustomData);

    public ABasePhaseData? GetPreviousPhase() => Ask(GetDataType.PrevPhaseObject) as ABasePhaseData;

    public List<T> GetAllPhasesByType<T>()
        where T : ABasePhaseData => (Ask(GetDataType.AllPhases) as ABasePhaseData[] ?? []).OfKind<T>();

    public T? GetCustomPhaserObject<T>()
        where T : Phases => Ask(GetDataType.PhaserObject) as T;

    /// <summary>Leaves the choice of the next phase to the framework.</summary>
    public void EndModule(EndModuleType type, object?[]? data = null) => EndModuleAndLoadPhaseByIndex(type, -1, data);

    /// <param name="nextPhaseIndex">-1: the level after this one, or this one again after a loss.</param>
    /// <param name="data">For the end screen.</param>
    public void EndModuleAndLoadPhaseByIndex(EndModuleType type, int nextPhaseIndex, object?[]? data = null)
    {
        if (type == EndModuleType.None)
            Log.Warning($"NO IMPLEMENTATION FOR '{type}' MODULE TYPE. The end module will not proceed further");
        else if (nextPhaseIndex < -1)
            Log.Warning($"The next phase index should be greater than {nextPhaseIndex}");
        else
            End(type, nextPhaseIndex, data);
    }

    /// <summary>
    /// An index of -1 passes the check, as it does in EndModule; -2 is only logged and the phase
    /// goes on.
    /// </summary>
    public void LaunchPhase(int phaseIndex, object?[]? data = null)
    {
        if (phaseIndex < -1)
            Log.Warning($"The phase index should be greater than {phaseIndex}");
        else
            End(EndModuleType.LaunchPhase, phaseIndex, data);
    }

    protected abstract void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData);

    protected override void WhenEnabled() =>
        GameStream<DispatchedType>.AddEventListener(DispatchedType.Global_OnSceneStart, HearSceneStart);

    protected override void WhenDisabled() =>
        GameStream<DispatchedType>.RemoveEventListener(DispatchedType.Global_OnSceneStart, HearSceneStart);

    private void HearSceneStart(BaseEvent e)
    {
        if (_flag_initialized || e is not StreamEvent { Data: Pack pack })
            return;
        // Set before the delayed Init, so that another start arriving in between can't run it
        // twice.
        _flag_initialized = true;
        ((Ref<ASceneModule?>)pack.Parameters[0]!).Value = this;
        // Slot 0 held the reference through which the sender learns of this module, so it is cut
        // off: [ref, 3, phase, record] becomes [3, phase, record], the order that Init casts by.
        StartRoutine(Utilities.FramedMethod(() => Init(new Pack(pack.Parameters[1..]))));
    }

    private void Init(Pack data) =>
        InitModule((int)data.Parameters[0]!, (ABasePhaseData)data.Parameters[1]!, (UserCustomData)data.Parameters[2]!);

    private void End(EndModuleType type, int next, object?[]? data) =>
        DispatchEvent(new ERespond(DispatchedType.Process_End_Finish, new Pack(type, next, data)));

    private void Post(params object?[] items) => DispatchEvent(new ERespond(DispatchedType.PostData, new Pack(items)));

    /// <summary>
    /// Relies on the listener calling the reply before DispatchEvent returns. Otherwise the answer
    /// is still null, which callers turn into false, Off, an empty list or null.
    /// </summary>
    private object? Ask(GetDataType question)
    {
        object? answer = null;
        DispatchEvent(new ERespond(reply => answer = reply, new Pack(question), DispatchedType.GetData));
        return answer;
    }
}

/// <summary>A module that shares its scene's services.</summary>
public abstract class ACustomSceneModule : ASceneModule
{
    public abstract Container ModuleDiContainer { get; }
}
