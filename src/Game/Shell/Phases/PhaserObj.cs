using System.Reflection;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Phases.States;
using Gloomhold;
using Toolkit.Observer;
using Toolkit.States;

namespace Game.Shell.Phases;

/// <summary>Owns the states a phase goes through, the player's files, and all that covers the screen between two phases.</summary>
public sealed class PhaserObj : Component, IStateObject<Ibase_phaser>
{
    private const float SettingsDelay = 1;

    private GameData _gameData = null!;
    private DataManager? _dataManager;
    private SceneObject? _trouble;
    private float _delay_saveSettings;

    public Ibase_phaser? CurrentState { get; set; }
    public Ibase_phaser? PreviousState { get; set; }

    public Action? OnInitialized { get; set; }
    public Action? OnModuleReady { get; set; }
    public Action? OnPhaseSceneLoaded { get; set; }
    public Action? OnUserDataSaved { get; set; }

    /// <summary>What the module of the phase being loaded gets to know.</summary>
    public Pack SceneModuleInitData { get; internal set; }

    public BlackCover Cover { get; private set; } = null!;

    /// <summary>Stand in for what the game doesn't bring itself.</summary>
    public DefaultScreensDatabase DefaulfScreens => LoadScreens.Defaults;

    /// <summary>A battle that is left half-way isn't kept: what it has brought so far would come a second time.</summary>
    public bool IsInBattle => CurrentState is Phase_worker { IsBattle: true };

    /// <summary>Holds the greeting and the end screens.</summary>
    public SceneObject ScreensContainer { get; private set; } = null!;
    public SceneObject LoadingContainer { get; private set; } = null!;

    /// <summary>Counts the phases that were played in order; it may run past the end of their list.</summary>
    internal int LevelIndex { get; set; }

    internal APhaseScreen? LoadingScreen { get; private set; }

    public bool Settings_soundOn
    {
        get => AudioManager.Instance.SoundsOn;
        set
        {
            AudioManager.Instance.SoundsOn = value;
            MirrorSettings();
        }
    }

    public bool Settings_vibroOn
    {
        get => AudioManager.Instance.VibroOn;
        set
        {
            AudioManager.Instance.VibroOn = value;
            MirrorSettings();
        }
    }

    public void Init(GameData gameData)
    {
        _gameData = gameData;
        if (!gameData.IsValid)
        {
            Log.Error("CHECK GAME SETTINGS!");
            ShowTrouble();
            return;
        }
        string version = Assembly.GetExecutingAssembly().GetName().Version?.ToString() ?? "";
        _dataManager = new DataManager(Loop.Get<DataFolder>(), gameData.Saves, gameData.Phases.ClearPrevBuildSaves, version);
        Cover = BlackCover.Create(Object, gameData.CustomCover);
        ScreensContainer = Object.AddChild("Screens");
        LoadingContainer = Object.AddChild("Loading");
        LoadingScreen = CreateScreen(PhaseScreenType.Loading, gameData.LoadingScr);
        Loop.Scenes.Loaded += TellLoaded;
        Loop.Scenes.Unloaded += TellUnloaded;

        var builder = new Builder(
            this,
            gameData.Phases,
            gameData.UseIntroScreen ? CreateScreen(PhaseScreenType.Intro, gameData.IntroScr) : null
        );
        var loadNext = new Phase_loadNext(this);
        var worker = new Phase_worker(this, gameData);
        var unload = new Phase_unload(this, gameData.TransitionScene);
        var lose = new OnLose(this, CreateScreen(PhaseScreenType.Lose, gameData.LoseScr) as AGameScreen);
        var win = new OnWin(this, CreateScreen(PhaseScreenType.Win, gameData.WinScr) as AGameScreen);
        builder.AvailableStates = [loadNext];
        loadNext.AvailableStates = [worker];
        worker.AvailableStates = [unload];
        unload.AvailableStates = [builder, lose, win];
        lose.AvailableStates = win.AvailableStates = [unload];
        builder.SetAsFirstState();
    }

    public void ContinueWork() => CurrentState?.ContinueWork();

    public UserCustomData? GetUserData(bool diskDataOnly = false) =>
        diskDataOnly ? _dataManager?.UserDataStored : _dataManager?.UserDataCached;

    public PhaseData? GetInternalData() => _dataManager?.InternalData;

    public void SavePhaseProgress(bool force = false)
    {
        if (force || !_gameData.ManualSaveOnly)
            _dataManager?.SavePhasePrg();
    }

    public void SaveUserProgress(bool isFrameworkRequest)
    {
        if (_dataManager is null || (isFrameworkRequest && _gameData.ManualSaveOnly))
            return;
        _dataManager.SaveUserPrgWith(OnUserDataSaved);
    }

    /// <summary>Pays what the player has earned and not taken, and saves it.</summary>
    public void PayOwed()
    {
        if (_dataManager?.UserDataCached.SurvivorData.PayOwed().Count > 0)
            SaveUserProgress(isFrameworkRequest: false);
    }

    public void ReloadUserProgress() => _dataManager?.ReloadUserPrg();

    internal void ShowTrouble()
    {
        if (!_trouble.Exists())
            _trouble = Trouble.Show(Loop, "This part of the game can't be played.");
    }

    internal void HideTrouble()
    {
        if (_trouble.Exists())
            _trouble.Destroy();
        _trouble = null;
    }

    protected override void EveryFrame()
    {
        if (_delay_saveSettings <= 0)
            return;
        _delay_saveSettings -= Clock.Delta;
        if (_delay_saveSettings <= 0)
            _dataManager?.SaveSettings();
    }

    protected override void WhenQuitting()
    {
        if (_dataManager is null)
            return;
        MirrorSettings();
        if (_delay_saveSettings > 0)
            _dataManager.SaveSettings();
        // A battle that is left half-way isn't kept; everything else is.
        if (CurrentState is Phase_worker { IsBattle: false })
            SaveUserProgress(isFrameworkRequest: true);
    }

    protected override void WhenDestroyed()
    {
        Loop.Scenes.Loaded -= TellLoaded;
        Loop.Scenes.Unloaded -= TellUnloaded;
    }

    private APhaseScreen? CreateScreen(PhaseScreenType type, Template? own)
    {
        if ((own ?? DefaulfScreens.Find(type)) is not { } template)
            return null;
        SceneObject container = type == PhaseScreenType.Loading ? LoadingContainer : ScreensContainer;
        APhaseScreen screen = template.Create(Loop.Lasting, container).Require<APhaseScreen>();
        screen.Object.ActiveSelf = false;
        return screen;
    }

    // The player's own switches lead; the file follows a moment after the last change.
    private void MirrorSettings()
    {
        if (_dataManager is not { SettingsData: var settings })
            return;
        if (settings.SoundsOn == Settings_soundOn && settings.VibroOn == Settings_vibroOn)
            return;
        (settings.SoundsOn, settings.VibroOn) = (Settings_soundOn, Settings_vibroOn);
        _delay_saveSettings = SettingsDelay;
    }

    // Scenes that are opened beside the phase's own are no business of its states.
    private void TellLoaded(Scene scene)
    {
        if (Loop.Scenes.Open.Count == 1)
            CurrentState?.OnSceneLoad(null);
    }

    private void TellUnloaded(Scene scene) => CurrentState?.OnSceneUnload();
}
