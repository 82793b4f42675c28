using Engine.Sculpting;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Footer;
using Game.Menu.QuestRewards;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Heroes;

/// <summary>
/// The tab of heroes. The window lives as long as the game, the row of heroes as long as the menu, so it looks for the row
/// at each opening.
/// </summary>
public sealed class UILevelsWindow : ATabableContent
{
    private DataProvider<LevelsScrollView3D> _rows = null!;
    private LevelsSelectorService _levelsSelector = null!;
    private HeroesService _heroesService = null!;
    private PopupsService _popupsService = null!;
    private QuestRewardsClaimerService _qrClaimerService = null!;

    public UIActiveLevelInfo SelectedItemView { get; set; } = null!;
    public LevelsViewStateMachine ViewInput { get; set; } = null!;
    public UILevelsScrollView Strip { get; set; } = null!;

    public void Construct(
        DataProvider<LevelsScrollView3D> rows,
        LevelsSelectorService levelsSelector,
        HeroesService heroesService,
        PopupsService popupsService,
        QuestRewardsClaimerService qrClaimerService
    )
    {
        (_rows, _levelsSelector, _heroesService) = (rows, levelsSelector, heroesService);
        (_popupsService, _qrClaimerService) = (popupsService, qrClaimerService);
    }

    /// <summary>None once the menu is gone.</summary>
    private LevelsScrollView3D? Row => _rows.Value is { IsDestroyed: false } row ? row : null;

    public override void OnCreated()
    {
        SelectedItemView.SetStartPhaseCallback(StartLevel_OnClick);
        SelectedItemView.SetUnlockCallback(UnlockWithShards);
        SelectedItemView.SetQuestRewardClaimCallback(_qrClaimerService.OpenQuestRewardsClaimer);
        RegisterDataListener<QuestRewardClaimerData>(prizes =>
        {
            SelectedItemView.OnQRClaimer(prizes);
            // As the menu opens it hears of them as well: a tab that nobody has looked at yet keeps its dot.
            if (IsActive)
                TryDisableLedNotification();
        });
        RegisterDataListener<RefreshLevelSelector>(RefreshDataHandler);
    }

    public override void OnOpened()
    {
        if (Row is not { } row)
            return;
        PrepareBodies();
        _qrClaimerService.FollowArena();
        row.CreateView(_levelsSelector, StartLevel_OnClick);
        _levelsSelector.RefreshData();
        bool isFirstLook = _heroesService.IsFirstLookDue;
        _heroesService.IsFirstLookDue = false;
        // The first who can be won stands in the middle, between others.
        if (isFirstLook && _levelsSelector.Phases.FirstOrDefault(act => !act.isOpen) is { } first)
            _levelsSelector.SelectPhase(first);
        row.OnOpen();
        ViewInput.Initialize(row, SelectedItemView, _levelsSelector);
        Strip.CreateView(_levelsSelector);
        ViewInput.SetupScrollState(isFirstLook);
        TryDisableLedNotification();
    }

    public override void OnClosed()
    {
        ViewInput.Leave();
        Row?.OnClosed();
    }

    /// <summary>The chosen hero plays from now on, and stands at the merge table already.</summary>
    public void StartLevel_OnClick()
    {
        if (_levelsSelector.SelectedPhase is not { isOpen: true } chosen)
            return;
        _heroesService.TryActivateHero(chosen.AssignedHero);
        HeroBattleWaveAmountData next = _heroesService.GetBattleAmountData(refreshStreakData: false);
        UIEvents.SendData(MainMenu.MainMerge, next);
        // Each hero has come so far in the arena as he has.
        EventAggregator.Invoke(_heroesService.GetArenaAmountData());
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.SelectedItemInfo));
    }

    /// <summary>The tab's dot stands as long as a hero can be won or the chest holds a prize.</summary>
    public void TryDisableLedNotification() =>
        RefreshNotificationTab(
            _heroesService.HeroesMenu.Any(_heroesService.IsAffordable) || _qrClaimerService.HasUnclaimedRewards
        );

    /// <summary>Whoever rolls by or is scrolled to should have his body by then.</summary>
    private void PrepareBodies()
    {
        if (Loop.TryGet<ModelLibrary>() is not { } library)
            return;
        foreach (HeroAsset hero in _heroesService.HeroesCollection.All)
        foreach (ModelKey limb in hero.Limbs)
            library.Ask(limb, Urgency.Soon);
    }

    private void RefreshDataHandler(RefreshLevelSelector refresh)
    {
        if (refresh.InvokeRefresh)
            _levelsSelector.RefreshData();
        if (refresh.SelectIndex)
            _levelsSelector.SelectPhase(refresh.HeroIndex);
        if (refresh.ActivateCurrentHeroAndMoveToMerge)
            StartLevel_OnClick();
        if (refresh.OnHeroUnlock)
            TryDisableLedNotification();
    }

    private void UnlockWithShards(HeroesType hero)
    {
        if (!_heroesService.TryBuyWithShards(hero))
        {
            PopupsService.ShowNotification("Oh no!", "The hero could not be unlocked.");
            return;
        }
        _levelsSelector.RefreshData();
        _levelsSelector.SelectPhase(_heroesService.HeroIndex(hero));
        SelectedItemView.Show(_levelsSelector.SelectedPhase, UIActiveLevelInfo.State.Selected);
        TryDisableLedNotification();
        UIEvents.ShowWindow(Screens3D.Carousel, new CarouselData(hero));
        if (!UIEvents.IsWindowOpen(Screens3D.Carousel) && _heroesService.TryGetHeroAsset(hero, out HeroAsset? asset))
            _popupsService.ShowNotification(NotificationPreset.HeroPurchased, asset.Data.info.heroName);
    }
}
