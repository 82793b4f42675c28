using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Profile.Records;
using Toolkit.Observer;

namespace Game.Shell.Phases;

/// <summary>
/// Carries the player from phase to phase for as long as the game runs, and is the one place that writes their progress.
/// </summary>
public sealed class Master : Component
{
    private PhaserObj? _phaser;
    private bool _permitsStartToContinueWork;

    /// <summary>The first phase is being chosen; from here on there are a record and phases to ask for.</summary>
    public event Action? OnInitialized;

    /// <summary>A phase is ready to be played.</summary>
    public event Action? OnModuleReady;

    /// <summary>The next phase's scene is there; its module is about to be attached.</summary>
    public event Action? OnPhaseSceneLoaded;

    /// <summary>The player turned to another window, or closed the game.</summary>
    public event Action? OnAppLoseFocus;
    public event Action? OnUserDataSaved;

    public GameData GameData { get; set; } = new();

    [MemberNotNullWhen(true, nameof(_phaser))]
    public bool IsInitialized => _phaser is not null;

    /// <summary>Starts the framework; later calls do nothing.</summary>
    /// <param name="permitStartContinue">Lets the first phase begin as soon as this object has started.</param>
    public void ManualInit(bool permitStartContinue)
    {
        if (IsInitialized)
            return;
        _permitsStartToContinueWork = permitStartContinue;
        PhaserObj phaser = Object.AddChild("Phaser").Add<PhaserObj>();
        phaser.OnInitialized = () => Faults.CallEach(OnInitialized);
        phaser.OnModuleReady = () => Faults.CallEach(OnModuleReady);
        phaser.OnPhaseSceneLoaded = () => Faults.CallEach(OnPhaseSceneLoaded);
        phaser.OnUserDataSaved = () => Faults.CallEach(OnUserDataSaved);
        _phaser = phaser;
        try
        {
            phaser.Init(GameData);
        }
        catch (Exception e)
        {
            Log.Error("The phase framework could not start.", e);
            phaser.ShowTrouble();
        }
    }

    public void ManualContinueWork() => _phaser?.ContinueWork();

    /// <summary>Attaches the module of a scene that is being loaded.</summary>
    public void ManualAssignSceneModule(ASceneModule module) => _phaser?.CurrentState?.OnSceneLoad(module);

    /// <summary>The level, its phase entry, the player's record, and whether the game has only just started.</summary>
    public Pack GetSceneModuleInitData() => _phaser?.SceneModuleInitData ?? default;

    /// <summary>The record in use. Ask each time: it is replaced by every reload.</summary>
    /// <param name="diskDataOnly">For a copy of the record as it was last saved.</param>
    public UserCustomData? GetUserSaveData(bool diskDataOnly = false) => _phaser?.GetUserData(diskDataOnly);

    public void Save() => _phaser?.SaveUserProgress(isFrameworkRequest: false);

    /// <summary>The player learns that a phase can't be played, instead of waiting for it for ever.</summary>
    public void ReportBrokenPhase() => _phaser?.ShowTrouble();

    public Phases? GetPhaseData() => GameData.Phases;

    public bool GetPhaseData<T>(int index, [NotNullWhen(true)] out T? data)
        where T : ABasePhaseData
    {
        ABasePhaseData[] levels = GameData.Phases?.Levels ?? [];
        data = index >= 0 && index < levels.Length ? levels[index] as T : null;
        return data is not null;
    }

    /// <summary>All phases of a kind, each knowing its place in the list; null before the framework has started.</summary>
    public List<T>? GetAllPhasesByType<T>()
        where T : ABasePhaseData => IsInitialized ? (GameData.Phases?.Levels ?? []).OfKind<T>() : null;

    public int GetPhaseIndex_onAppFirstLaunch() =>
        GameData.Phases is { UseStartPhaseIndex: true } phases ? phases.AppFirstLaunchIndex : 0;

    public int GetPhaseIndex_onAppNextLaunch() =>
        GameData.Phases is { UseStartPhaseIndex: true } phases ? phases.AppNextLaunchIndex : 0;

    public int[] GetAllBattleablePhaseIndexes() =>
        [.. (GameData.Phases?.Levels ?? []).OfKind<ABasePhaseData>().Where(p => p.__IsBattleable).Select(p => p.PhaseIndex)];

    public int GetCurrentPhaseIndex() => _phaser?.GetInternalData()?.IndexOfCurrectLevel ?? 0;

    public int GetPreviousPhaseIndex() => _phaser?.GetInternalData()?.IndexOfPrevLevel ?? -1;

    public int GetAppLaunchAmount() => _phaser?.GetInternalData()?.GameLaunchCount ?? 0;

    protected override void WhenStarted()
    {
        ManualInit(true);
        if (_permitsStartToContinueWork)
            ManualContinueWork();
    }

    protected override void WhenFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            return;
        if (GameData.SaveOnQuit && _phaser is { IsInBattle: false })
            _phaser.SaveUserProgress(isFrameworkRequest: true);
        Faults.CallEach(OnAppLoseFocus);
    }

    /// <summary>Before the last save, so that what is noted down at leaving is in it.</summary>
    protected override void WhenQuitting()
    {
        Log.Info("Quit app");
        Faults.CallEach(OnAppLoseFocus);
    }
}
