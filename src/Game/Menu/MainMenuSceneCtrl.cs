using Engine.Composition;
using Engine.Diagnostics;
using Engine.Storage;
using Game.Hero;
using Game.Hero.Roster;
using Game.Menu.Backpack;
using Game.Menu.Footer;
using Game.Menu.Popups;
using Game.Merge;
using Game.Modes.Floors;
using Game.Screens;
using Game.Shell.Audio;
using Game.Shell.Covers;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Game.Shell.Records;
using Game.Shell.Saves;
using Game.Toolkit.Events;
using Game.Toolkit.Windows;

namespace Game.Menu;

/// <summary>The main menu as a phase: sets its windows up, and leaves for a battle when the player wants one.</summary>
public sealed class MainMenuSceneCtrl : ACustomSceneModule
{
    private Container _diContainer = null!;
    private PopupsService _popupsService = null!;
    private SavesService _saveServices = null!;
    private ExpService _expService = null!;
    private HeroesService _heroesService = null!;
    private TabLocks _locks = null!;
    private MainMenuOneHeroGridsData _phase = null!;
    private MenuInterstitials? _interstitials;
    private bool _isLeaving;

    public override Container ModuleDiContainer => _diContainer;

    private SurvivorUserData Player => _saveServices.ActualData.SurvivorData;

    public void Construct(
        PopupsService popupsService,
        SavesService saveServices,
        ExpService expService,
        Container diContainer,
        HeroesService heroesService,
        TabLocks locks
    )
    {
        (_popupsService, _saveServices, _expService) = (popupsService, saveServices, expService);
        (_diContainer, _heroesService, _locks) = (diContainer, heroesService, locks);
    }

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        _phase = (MainMenuOneHeroGridsData)phase;
        Player.TrackPhaseStart(levelIndex);
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        AudioManager.Instance.EnableAudio = Varnel.gameConfig.use_sound;
        _locks.Init(_phase.LockedFunctions);

        EventAggregator.AddListener<NextWaveRun>(this, _ => LaunchNextBattle());
        EventAggregator.AddListener<RunPhaseEvent>(this, wanted => LaunchBattle(wanted.phaseIndex));
        EventAggregator.AddListener<MenuTabLockedPressEvent>(this, press => _locks.OnTabLockPress(press.tabType, _phase));

        bool isNewAct = TakeNewAct();
        UIEvents.HideAllWindows();
        UIEvents.ShowWindow(MainMenu.DefaultOverlay, OverlayParams());
        ViewBattleInformation();
        if (isNewAct)
            EventAggregator.AddListener<OnActionDone>(this, CheckTabsAfterNewAct);
        else
            _locks.TabsUnlockCheck(_phase);
        ValidateUnfinishedGame();
        VerifyHeroShards();
        UnloadBackpack();
        _interstitials = new MenuInterstitials();
        FirstLoadScreen.Destroy();
        OnReady();
    }

    protected override void EveryFrame() => _interstitials?.Pass(Clock.Delta);

    // The layers of windows outlive the menu.
    protected override void WhenDestroyed()
    {
        UIEvents.HideAllWindowsByType<MainMenu>();
        UIEvents.HideAllWindowsByType<Screens3D>();
    }

    /// <summary>Whether there is a new act to celebrate in the tab of heroes. Without that tab there is none.</summary>
    private bool TakeNewAct()
    {
        bool isNew = Player.LvlData.NewActIsRevealed;
        Player.LvlData.NewActIsRevealed = false;
        if (!isNew || _phase.DisabledTags.HeroSel || _phase.LockedFunctions.LockHeroesSelector)
            return false;
        _saveServices.SaveCachedData();
        UIEvents.SendData(MainMenu.HeroSelect, new UnlockActData(NewAct: true));
        return true;
    }

    private void CheckTabsAfterNewAct(OnActionDone done)
    {
        if (done.ActionDoneType == ActionType.UnlockedAct)
            _locks.TabsUnlockCheck(_phase);
    }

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
            MainMenu.SelectedItemInfo
        );

    private void ViewBattleInformation()
    {
        HeroBattleWaveAmountData next = _heroesService.GetBattleAmountData(refreshStreakData: true);
        _heroesService.BattleProgressor = false;
        EventAggregator.Invoke(next);
        UIEvents.SendData(MainMenu.MainMerge, next);
    }

    /// <summary>Asks whether to go on with a battle that was broken off.</summary>
    private void ValidateUnfinishedGame()
    {
        int unfinished = Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted;
        if (_phase.LockedFunctions.LockRestoreGameSession || unfinished < 0)
            return;
        _popupsService.ShowConfirmation(
            ConfirmationPreset.RestoreExitFromBattle,
            () => LaunchBattle(unfinished),
            GiveUnfinishedGameUp
        );
    }

    private void GiveUnfinishedGameUp()
    {
        Player.LvlData.ResetTempData(-1, Loop.Get<Preferences>());
        _expService.Recoil();
        Player.ActWinLoseAmount.LoseAmount++;
        Player.ActWinLoseAmount.ActCloseAmount++;
        _locks.TabsUnlockCheck(_phase);
        _saveServices.SaveCachedData();
    }

    /// <summary>Tells of heroes that the player can win now, where there is a tab to do so.</summary>
    private void VerifyHeroShards()
    {
        if (_phase.DisabledTags.HeroSel)
            return;
        HeroesType[] ready =
        [
            .. _heroesService
                .HeroesCollection.All.Select(asset => asset.Hero)
                .Where(hero =>
                    !_heroesService.IsHeroUnlocked(hero)
                    && _heroesService.HeroShardsAmount(hero) >= _heroesService.HeroShardsToUnlockAmount(hero)
                ),
        ];
        if (ready.Length > 0)
            UIEvents.SendData(MainMenu.DefaultOverlay, new NotificationEvent(MainMenu.HeroSelect, Show: true));
        foreach (HeroesType hero in ready)
            if (!_heroesService.IsHeroUnlockAnnounced(hero))
            {
                UIEvents.ShowWindow(Screens3D.UnlockHero, new HeroUnlockData(hero));
                return;
            }
    }

    /// <summary>Shows what the last battle has brought, once.</summary>
    private static void UnloadBackpack()
    {
        DataPhaseMediator mediator = DataPhaseMediator.Instance;
        BackpackContent? content = mediator.bag_content_transported;
        mediator.bag_content_transported = null;
        foreach (CurrencyPack pack in content?.CurrencyContent ?? [])
            UIEvents.SendData(MainMenu.DefaultOverlay, new BackpackItemData(pack));
    }

    private void LaunchNextBattle()
    {
        if (_heroesService.GetBattlePhaseIndexHero() is >= 0 and var phase)
            LaunchBattle(phase);
        else
            Log.Error("There is no battle phase for the active hero.");
    }

    /// <summary>Goes on with the run as it is: nothing of what was gathered is reset.</summary>
    private void LaunchBattle(int phaseIndex)
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        DataPhaseMediator mediator = DataPhaseMediator.Instance;
        Player.TrackPhaseStart(phaseIndex);
        mediator.LocationData.PhaseIndex = phaseIndex;
        LaunchPhase(phaseIndex);
    }
}
