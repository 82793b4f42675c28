using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Battle.Display;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Arena;
using Game.Menu.Backdrop;
using Game.Menu.Backpack;
using Game.Menu.BossChests;
using Game.Menu.Customize;
using Game.Menu.Footer;
using Game.Menu.Heroes;
using Game.Menu.QuestRewards;
using Game.Menu.Settings;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Commands;
using Game.Shell.Covers;
using Game.Shell.DebugTools;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Gloomhold;
using Roguelike.MergingConsrtuction;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>The main menu as a phase: sets its windows up, and leaves for a battle when the player wants one.</summary>
public sealed class MainMenuSceneCtrl : ACustomSceneModule
{
    private const string NewStyle = "new style";

    private DebugHotButtons? _hotBtnsService;
    private DebugMenuModifier? _menuModsSelectedService;
    private TutorialsService? _tutorials;
    private PopupsService _popupsService = null!;
    private SavesService _saveServices = null!;
    private ExpService _expService = null!;
    private HeroesService _heroesService = null!;
    private CustomizeService _customizeService = null!;
    private TabLocks _locks = null!;
    private BackpackUnloader _backpack = null!;
    private InternetConnection _connection = null!;
    private MenuQueue _queue = null!;
    private MergeGridsService _grids = null!;
    private MergeManager _station = null!;
    private QuestRewardsClaimerService _prizes = null!;
    private Container _diContainer = null!;
    private MainMenuOneHeroGridsData _phase = null!;
    private int _currentPhaseIndex;
    private MenuInterstitials? _interstitials;
    private bool _isLeaving;

    public override Container ModuleDiContainer => _diContainer;

    /// <summary>None where nothing stands behind the hero.</summary>
    public ParallaxBGCtrl? ParallaxBGCtrl { get; set; }

    /// <summary>Keeps the player's hands off while something is about to open.</summary>
    public SceneObject? ArrivalBlock { get; set; }

    private SurvivorUserData Player => _saveServices.ActualData.SurvivorData;

    public void Construct(
        PopupsService popupsService,
        SavesService saveServices,
        ExpService expService,
        Container diContainer,
        TutorialsService? tutorials,
        CustomizeService customizeService,
        HeroesService heroesService,
        TabLocks locks,
        BackpackUnloader backpack,
        InternetConnection connection,
        MenuQueue queue,
        MergeGridsService grids,
        MergeManager station,
        QuestRewardsClaimerService prizes,
        DebugHotButtons? hotBtnsService,
        DebugMenuModifier? menuModsSelectedService
    )
    {
        (_popupsService, _saveServices, _expService) = (popupsService, saveServices, expService);
        (_diContainer, _tutorials, _customizeService) = (diContainer, tutorials, customizeService);
        (_heroesService, _locks, _backpack, _hotBtnsService) = (heroesService, locks, backpack, hotBtnsService);
        (_connection, _menuModsSelectedService) = (connection, menuModsSelectedService);
        (_queue, _grids, _station, _prizes) = (queue, grids, station, prizes);
    }

    /// <summary>Leaves for a battle that begins from nothing.</summary>
    public void LaunchBattle(int phaseIndex)
    {
        Player.LvlData.ResetTempData(-1, Loop.Get<Preferences>());
        LaunchBattle(phaseIndex, calledByRestore: false);
    }

    /// <param name="calledByRestore">The run goes on as it is: nothing of what was gathered is reset.</param>
    public void LaunchBattle(int phaseIndex, bool calledByRestore)
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        // Nothing opens over the cover.
        Commandor.Instance.PauseAll(true);
        LocationCalledData location = DataPhaseMediator.Instance.LocationData;
        if (!calledByRestore)
        {
            location.ColdLaunch = true;
            _expService.Reset();
            _expService.Refresh();
            Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted = phaseIndex;
        }
        Player.TrackPhaseStart(phaseIndex);
        location.PhaseIndex = phaseIndex;
        Player.LvlData.WaveCompletedCount = _heroesService.ActiveHeroNextWaveIndex;
        _hotBtnsService?.HidePinnedButtons();
        LaunchPhase(phaseIndex);
    }

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        (_phase, _currentPhaseIndex) = ((MainMenuOneHeroGridsData)phase, levelIndex);
        Player.TrackPhaseStart(levelIndex);
        bool isFirstMenu = DataPhaseMediator.Instance.LevelIndex < 0;
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        AudioManager.Instance.EnableAudio = Varnel.gameConfig.use_sound;
        _phase.DisabledTags.Customizer = !_customizeService.IsAnyCustomizeEnabled;
        _locks.Init(_phase.LockedFunctions, _phase.DisabledTags);

        EventAggregator.AddListener<NextWaveRun>(this, _ => LaunchNextBattle());
        EventAggregator.AddListener<ArenaRun>(
            this,
            _ => LaunchBattle(_heroesService.GetEndGamePhaseIndexHero(_heroesService.ActiveHeroType))
        );
        EventAggregator.AddListener<RunPhaseEvent>(this, wanted => LaunchBattle(wanted.phaseIndex, calledByRestore: true));
        EventAggregator.AddListener<MenuTabLockedPressEvent>(this, press => _locks.OnTabLockPress(press.tabType, _phase));
        EventAggregator.AddListener<OnTabChanged>(this, tab => _locks.Visit(tab.activeScreen));
        if (_hotBtnsService is not null)
            MenuDebugHooks.Link(_hotBtnsService, onSkipBattle: ShowWhatHasChanged, relaunch: Relaunch);
        if (ParallaxBGCtrl is { } background)
            _menuModsSelectedService?.OnMaterialChangeCall = background.SetChunkMaterial;

        // The board is about to be laid out, with a box for who has yet to learn of its style.
        NoteWhatIsKnown();
        UIEvents.HideAllWindows();
        PreparePvpMenuBuiltInData();
        UIEvents.ShowWindow(MainMenu.DefaultOverlay, OverlayParams());
        ViewBattleInformation();
        _locks.TabsUnlockCheck(_phase);
        QueueUp();
        _interstitials = new MenuInterstitials(_tutorials);
        if (FindHeroesToWin().Any())
            PointToHeroes();
        VerifyInternetConnection();
        _backpack.UnloadBackpack();
        if (isFirstMenu && AdsManager.ShowsAdvertisements)
            StartRoutine(MenuInterstitials.ShowOnLaunch());
        else
            FirstLoadScreen.Destroy();
        PayPrizes();
        _queue.Begin();
        OnReady();
    }

    protected override void EveryFrame()
    {
        _interstitials?.Pass(Clock.Delta);
        ArrivalBlock?.ActiveSelf = _queue.IsAboutToShow;
    }

    // The layers of windows outlive the menu.
    protected override void WhenDestroyed()
    {
        _heroesService.ActiveHeroLeaves -= NoteWhatIsKnown;
        if (Commandor.HasInstance)
            Commandor.Instance.PauseAll(false);
        UIEvents.HideAllWindowsByType<MainMenu>();
        UIEvents.HideAllWindowsByType<Screens3D>();
    }

    /// <summary>A hero that has been won since the player was last here introduces himself, and plays from then on.</summary>
    private void WelcomeNewHero()
    {
        HeroesType hero = _heroesService.NewHeroIsUnlocked(calledByHeroUnlocker: true);
        _heroesService.TryActivateHero(hero);
        UIEvents.ShowWindow(Screens3D.Carousel, new CarouselData(hero));
    }

    private void PreparePvpMenuBuiltInData() =>
        UIEvents.SendData(
            MainMenu.PVP,
            new PvpMenuBuiltInData(
                _phase.pvp_title,
                _phase.pvp_description,
                _phase.pvp_ratingTitle,
                _phase.pvp_ratingContent,
                _phase.pvp_btnTitle
            )
        );

    private MenuOverlayParams OverlayParams() =>
        new(
            _phase.DisabledTags,
            Player.MenuTabsNotification,
            new Dictionary<MainMenu, string>
            {
                [MainMenu.SelectedItemInfo] = _phase.tabName_merge,
                [MainMenu.HeroSelect] = _phase.tabName_heroSel,
                [MainMenu.PVP] = _phase.tabName_pvp,
                [MainMenu.Customize] = _phase.tabName_customizer,
            },
            // Who comes from a duel may want another one.
            GetPreviousPhase() is PvPGameData
                ? MainMenu.PVP
                : MainMenu.SelectedItemInfo
        );

    private void ViewBattleInformation()
    {
        HeroBattleWaveAmountData next = _heroesService.GetBattleAmountData(refreshStreakData: true);
        _heroesService.BattleProgressor = false;
        EventAggregator.Invoke(next);
        UIEvents.SendData(MainMenu.MainMerge, next);
        UIEvents.SendData(MainMenu.MainMerge, new ArenaDoorData(_heroesService.IsArenaOpen));
        // Floors have no bar and hide it: the arena has the last word.
        EventAggregator.Invoke(_heroesService.GetArenaAmountData());
    }

    /// <summary>By what the player has opened himself, which leaves the merge screen open below.</summary>
    private bool IsBoardCovered => UIEvents.IsWindowOpen(MainMenu.BattlePass) || SettingsPanel.IsOpenIn(Loop);

    /// <summary>All that this menu may want to show by itself.</summary>
    private void QueueUp()
    {
        List<ProcessFunctionType> running = [];
        EventAggregator.AddListener<ProcessFunction>(this, process => process.Track(running));
        _queue.IsAtBoard = () => UIEvents.IsWindowOpen(MainMenu.MainMerge) && !IsBoardCovered;
        _queue.HoldWhile(() => running.Count > 0 || _station.MergeController.IsBusy || IsBoardCovered);

        BrokenOffRun broken = _diContainer.Create<BrokenOffRun>();
        _queue.Add(
            new(MenuTurn.BrokenBattle, () => broken.IsThere, () => broken.Ask(GoOn, () => _locks.TabsUnlockCheck(_phase)))
        );
        ChestManager chests = _diContainer.Resolve<ChestManager>();
        _queue.Add(
            new(MenuTurn.Reward, () => chests.HasKeys || chests.OffersMoreKeys, chests.ShowChestScreen)
            {
                IsOver = static () => !UIEvents.IsWindowOpen(MainMenu.BossChests),
            }
        );
        _queue.Add(new(MenuTurn.Style, () => _grids.HasNewStyle, _grids.ShowNewStyle) { Topic = NewStyle, Repeats = true });
        _queue.Add(
            new(
                MenuTurn.Hero,
                () => _heroesService.NewHeroIsUnlocked(calledByHeroUnlocker: false) != HeroesType.None,
                WelcomeNewHero
            )
        );
        // The lesson that leads to him is news of the same hero.
        _queue.Add(
            new(MenuTurn.Hero, () => _locks.IsKnown(MainMenu.HeroSelect) && FindNewHero() != HeroesType.None, VerifyHeroShards)
            {
                Topic = "new hero",
            }
        );
        _queue.Add(new(MenuTurn.Tab, () => _locks.HasNewTab, () => _locks.Celebrate(_phase)));
        MergeController board = _station.MergeController;
        _queue.Add(
            new(
                MenuTurn.Lesson,
                () => board is { IsActive: true } && board.FindStyleToTeach() is not null,
                board.TryRunGridTutorial
            )
            {
                IsOver = () => !UIEvents.IsWindowOpen(TutorialScreen.Menu_UnlockGrid),
                Topic = NewStyle,
            }
        );
        _tutorials?.QueueUp(_queue);
        // Who goes back to his old hero has played the new one.
        _heroesService.ActiveHeroLeaves += NoteWhatIsKnown;
    }

    private void NoteWhatIsKnown() => _tutorials?.SkipWhatIsKnown();

    private void GoOn(int phaseIndex) => LaunchBattle(phaseIndex, calledByRestore: true);

    /// <summary>Heroes that the player can win now, where there is a tab to do so.</summary>
    private IEnumerable<HeroesType> FindHeroesToWin() =>
        _phase.heroesSelIsLocked ? [] : _phase.heroes.Select(offered => offered.Type).Where(_heroesService.IsAffordable);

    private HeroesType FindNewHero() =>
        FindHeroesToWin().FirstOrDefault(hero => !_heroesService.IsHeroUnlockAnnounced(hero), HeroesType.None);

    private static void PointToHeroes() =>
        UIEvents.SendData(MainMenu.DefaultOverlay, new NotificationEvent(MainMenu.HeroSelect, Show: true));

    private void VerifyHeroShards()
    {
        HeroesType hero = FindNewHero();
        UIEvents.ShowWindow(Screens3D.UnlockHero, new HeroUnlockData(hero, LookCloser));

        void LookCloser()
        {
            UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.HeroSelect));
            // The tab begins with the first who can be won, who may have been waiting for long.
            int place = _heroesService.HeroIndex(hero);
            UIEvents.SendData(MainMenu.HeroSelect, new RefreshLevelSelector(SelectIndex: true, HeroIndex: place));
        }
    }

    /// <summary>The chest with the arena's prizes stands behind the tab of heroes. Until that is open they come by themselves.</summary>
    private void PayPrizes()
    {
        _prizes.FollowArena();
        if (Player.LockedGameFunctions.LockHeroesSelector)
            _prizes.AutoClaimAll();
        else if (_prizes.HasUnclaimedRewards)
            PointToHeroes();
    }

    private void VerifyInternetConnection() =>
        _connection.CheckConnection(isConnected =>
        {
            if (isConnected || _connection.HasToldPlayer)
                return;
            _connection.HasToldPlayer = true;
            _queue.Add(
                new(MenuTurn.Lesson, () => true, () => _popupsService.ShowNotification(NotificationPreset.InternetReconnect))
            );
        });

    private void LaunchNextBattle()
    {
        // Floors keep nothing of a run that a new one would have to reset.
        if (_heroesService.GetBattlePhaseIndexHero() is >= 0 and var phase)
            LaunchBattle(phase, calledByRestore: true);
        else
            Log.Error("There is no battle phase for the active hero.");
    }

    private void Relaunch() => LaunchPhase(_currentPhaseIndex);

    private void ShowWhatHasChanged()
    {
        ViewBattleInformation();
        _locks.TabsUnlockCheck(_phase);
    }
}
