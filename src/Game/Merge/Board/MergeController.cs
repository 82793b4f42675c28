using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Hero.Stats;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Bar;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Merge.Board;

/// <summary>
/// The merge screen. While a style is laid out, the player's record follows every change on the board and on the hero,
/// so a save at any moment tells the truth; the files follow shortly after.
/// </summary>
public sealed class MergeController : Component
{
    /// <summary>Game seconds that changes are gathered before they are written.</summary>
    private const float SaveDelay = 0.5f;

    private readonly List<SurvivorUserData.CellItemSave> _homeless = [];

    private HeroesService _heroesService = null!;
    private SavesService _savesService = null!;
    private MergeGridsService _gridService = null!;
    private CurrenciesService _currenciesService = null!;
    private TutorialsService? _tutorialsService;
    private AutoMergeFeature? _autoMergeFeature;
    private HeroesType _dressedHero = HeroesType.None;
    private bool _isInited;
    private bool _isActive;
    private bool _isLaidOut;
    private float _unsavedFor = -1;

    /// <summary>A style's board is on show now; the flag tells whether the player owns it.</summary>
    public event Action<ItemComplect, bool>? StyleShown;

    // Set by whoever builds the scene.
    public ItemsPool ItemsPool { get; set; } = null!;
    public PlayerItemsManager PlayerItemsManager { get; set; } = null!;
    public MergeLobbyManager DragAndDropController { get; set; } = null!;
    public StylesBar? StylesBar { get; set; }

    public PlayerStatsManager? PlayerStats { get; set; }

    /// <summary>The one on show, who wears what lies in the slots.</summary>
    public PlayerHero? Hero { get; set; }

    /// <summary>What lies over the board, in its own camera's picture.</summary>
    public MergeWorldCanvas? WorldCanvas { get; set; }

    /// <summary>Where the hero stands, for those who point at it.</summary>
    public Transform? PlayerAnchor { get; set; }
    public AutoMergeAnimationSettings AutoMergeSettings { get; set; } = new();

    public MergeGrid Grid => _gridService.GetCurrentGrid();
    public ItemComplectType CurrentComplectType => _gridService.CurrentComplectType;
    public bool IsActive => _isActive;

    /// <summary>Something is being carried, or moves by itself.</summary>
    public bool IsBusy => DragAndDropController.CurrentBodyItem is not null || _autoMergeFeature is { IsPlaying: true };

    public void Construct(
        HeroesService heroesService,
        SavesService savesService,
        MergeGridsService gridService,
        CurrenciesService currenciesService,
        TutorialsService? tutorialsService = null
    )
    {
        (_heroesService, _savesService, _gridService) = (heroesService, savesService, gridService);
        (_currenciesService, _tutorialsService) = (currenciesService, tutorialsService);
    }

    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        DragAndDropController.Init(this);
        PlayerItemsManager.Init(this);
        ItemsPool.Init(this);
        _autoMergeFeature = new AutoMergeFeature(AutoMergeSettings, this);
        Grid.ContentChanged += FollowBoard;
        PlayerItemsManager.ContentChanged += FollowBoard;
        EventAggregator.AddListener<OnTabChanged>(this, tab => ShowMergeScene(tab.activeScreen == MainMenu.Customize));
        PlayerStats?.Init(this);
    }

    /// <summary>The player turns to the board.</summary>
    public void OnActivate()
    {
        Init();
        if (_isActive || !_heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out HeroData? data, out HeroesType type))
            return;
        _isActive = true;
        PlayerItemsManager.SetCellsData(hero.GetSlotData(), hero.Data.UseInFloorsOnly ? data.nextFloorIndex : data.nextWaveIndex);
        _gridService.RefreshGridsBuyState();
        Dress(type, data);
        LayOut(data.lastOpenedGrid);
        EventAggregator.AddListener<DoAutoMergeEvent>(this, _ => RunAutoMerge());
        EventAggregator.AddListener<StyleCelebrated>(this, seen => SelectStyle(seen.Style));
        _currenciesService.OnCurrencyChange += LookForNewStyles;
        _heroesService.ActiveHeroLeaves += HandOver;
        DragAndDropController.Activate();
    }

    /// <summary>The player leaves the board. Nothing is left on it, everything is in the record.</summary>
    public void OnDeactivate()
    {
        if (!_isActive)
            return;
        EventAggregator.RemoveListener<DoAutoMergeEvent>(this);
        EventAggregator.RemoveListener<StyleCelebrated>(this);
        _currenciesService.OnCurrencyChange -= LookForNewStyles;
        _heroesService.ActiveHeroLeaves -= HandOver;
        _autoMergeFeature?.StopAutoMerge();
        DragAndDropController.Diactivate();
        SaveData(clearGrid: true);
        _isActive = false;
    }

    public void SaveData(bool clearGrid)
    {
        if (!_isActive)
            return;
        WriteRecord();
        _unsavedFor = -1;
        _savesService.SaveCachedData();
        if (!clearGrid)
            return;
        _isLaidOut = false;
        Grid.ClearGrid();
    }

    /// <summary>Shows the board of another style, open or not.</summary>
    public void OnSelectStyle(ItemComplectType style)
    {
        if (!_isActive || style == CurrentComplectType)
            return;
        LayOut(style);
        DragAndDropController.Rule.TellWhatIsPossible();
    }

    /// <summary>Follows an item to its own style, if the player has it.</summary>
    internal void SelectStyle(ItemComplectType style)
    {
        if (_gridService.IsStyleBought(style) && _heroesService.IsAvailableComplectForCurrentHero(style))
            OnSelectStyle(style);
    }

    /// <summary>Whether another board holds something stronger than what is worn in its place, or its twin to merge with.</summary>
    public bool HoldsBetter(ItemComplectType style) =>
        _gridService.IsStyleBought(style)
        && _savesService.ActualData.SurvivorData.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save)
        && save.GridItems.Concat(save.ReservItems)
            .Any(item =>
                PlayerItemsManager.GetCellForPart(item.type) is { } slot
                && (
                    ItemsPool.StrengthOf(item.type, item.level) > MergeRule.StrengthOf(slot.Item)
                    || slot.Item is { } worn
                        && (worn.Type, worn.Level) == (item.type, item.level)
                        && ItemsPool.CanMergeToNextLevel(worn)
                )
            );

    /// <summary>What a new part of the style brings. All cost the same, so whoever doesn't know buys for nothing.</summary>
    internal int DamageOfNew(in ItemComplect style) => ItemsPool.DamageOf(style.parts[0].type, 0);

    /// <summary>The open style with the strongest parts: the one to buy.</summary>
    internal ItemComplect StrongestStyle => _gridService.OpenStyles.MaxBy(style => DamageOfNew(style));

    /// <summary>Makes room for the wardrobe, or takes its place again.</summary>
    public void ShowMergeScene(bool customizeIsOpen)
    {
        if (customizeIsOpen)
        {
            UIEvents.ShowWindow(MainMenu.Customize);
            UIEvents.HideWindow(MainMenu.MainMerge);
            return;
        }
        UIEvents.HideWindow(MainMenu.Customize);
        // Other tabs have no use for the merge screen either.
        if (_isActive)
            UIEvents.ShowWindow(MainMenu.MainMerge);
    }

    /// <summary>Shows the lesson of a style that is new to the player, if there is one. The menu's queue asks for it.</summary>
    public void TryRunGridTutorial()
    {
        if (
            _tutorialsService?.IsAnyTutorialActive(TutorialPriority.Critical) == true
            || UIEvents.IsWindowOpen(TutorialScreen.Menu_UnlockGrid)
        )
            return;
        if (FindStyleToTeach() is { } style)
            UIEvents.ShowWindow(TutorialScreen.Menu_UnlockGrid, new UnlockGridTutorialData(style));
    }

    /// <summary>Nobody is led away to parts that he has outgrown; their box waits on their own board.</summary>
    public ItemComplectType? FindStyleToTeach()
    {
        if (!_heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _))
            return null;
        HeroesProgression heroes = _savesService.ActualData.SurvivorData.Heroes;
        foreach (ItemComplectType style in hero.Data.complects)
        {
            if (!heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save) || save.isUnlockTutorialDone)
                continue;
            if (_gridService.GetStyleOpenCost(style).amount <= 0)
                save.isUnlockTutorialDone = true;
            else if (save.isBought && style == StrongestStyle.type)
                return style;
        }
        return null;
    }

    /// <summary>Opens the styles whose tokens are together, and shows the current one anew if it is among them.</summary>
    public void RefreshGridsUnlockStateData()
    {
        bool wasOpen = _gridService.IsStyleBought(CurrentComplectType);
        if (_gridService.RefreshGridsBuyState())
        {
            FollowBoard();
            if (!wasOpen && _gridService.IsStyleBought(CurrentComplectType))
            {
                LayOut(CurrentComplectType);
                DragAndDropController.Rule.TellWhatIsPossible();
            }
        }
    }

    /// <summary>Whether there is more than one such item: on the grid, on the hero, or on another hero.</summary>
    public bool CheckAllDuplicateBodyItems(PartType part, int level)
    {
        if (Grid.CheckDuplicateItems(part, level, out int count))
            return true;
        count += PlayerItemsManager.ItemCells.Count(cell => cell.Item is { } item && item.Type == part && item.Level == level);
        foreach (HeroAsset hero in _heroesService.HeroesCollection.All)
            if (hero.Hero != _dressedHero && _heroesService.TryGetFullHeroData(hero.Hero, out _, out HeroData? data))
                count += data.EquipedItems.Count(item => item.type == part && item.level == level);
        return count > 1;
    }

    public void ScrollBarToStyle(ItemComplectType style) => StylesBar?.ScrollToStyle(style, setSelect: false, smoothAnim: false);

    public void SetLockScrollBar(bool isLock) => StylesBar?.SetLockScrollBar(isLock);

    public bool CheckComplectType(ItemComplectType style) => style == CurrentComplectType;

    /// <summary>Sends an item home to its own style's reserve.</summary>
    public bool AddedReservItem(BodyItem item) => AddReserve(new(item.Type, item.Level, 0));

    public void RunAutoMerge()
    {
        if (_isActive && _autoMergeFeature is { IsPlaying: false } feature)
            feature.RunAutoMerge();
    }

    internal bool AddReserve(SurvivorUserData.CellItemSave item)
    {
        ItemComplectType style = item.type.ToComplectType();
        return style != ItemComplectType.Undefined && _gridService.AddReservItemForGrid(style, item with { cellIndex = 0 });
    }

    protected override void EveryFrame()
    {
        if (_isActive && _heroesService.ActiveHeroType != _dressedHero)
        {
            // Another hero has come to the board: what lies in the slots is the old one's.
            OnDeactivate();
            OnActivate();
        }
        LetInWhoWaits();
        if (_unsavedFor < 0)
            return;
        _unsavedFor += Clock.Delta;
        if (_unsavedFor >= SaveDelay)
            SaveData(clearGrid: false);
    }

    protected override void WhenFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            return;
        DragAndDropController.CancelDrag();
        SaveData(clearGrid: false);
    }

    protected override void WhenQuitting()
    {
        // As long as there is a board to lay it down on.
        DragAndDropController.CancelDrag();
        SaveData(clearGrid: false);
    }

    protected override void WhenDisabled() => OnDeactivate();

    /// <summary>From here on the slots are nobody's, until the next hero comes to the board.</summary>
    private void HandOver()
    {
        DragAndDropController.CancelDrag();
        SaveData(clearGrid: true);
    }

    private void Dress(HeroesType type, HeroData data)
    {
        _dressedHero = type;
        _homeless.Clear();
        ItemsPool.SetEquipedItemsSave(data.EquipedItems, _homeless);
    }

    private void LayOut(ItemComplectType style)
    {
        _autoMergeFeature?.StopAutoMerge();
        // What is carried from a slot of the hero stays in the hand: only the grid changes under it.
        if (DragAndDropController.CurrentBodyItem?.Cell is Cell)
            DragAndDropController.CancelDrag();
        _isLaidOut = false;
        Grid.ClearGrid();
        _gridService.SetCurrentStyle(style);
        if (_gridService.GetCurrentGridSaves() is { } save)
            ItemsPool.CreateSavedItemsFromGrid(save, _gridService.PutUpBox);
        _isLaidOut = true;
        FollowBoard();
        _heroesService.UpdateRoster(0);
        OnOpenGrid();
    }

    /// <summary>A closed style is there to be looked at.</summary>
    private void OnOpenGrid()
    {
        if (!_gridService.TryGetCurrent(out ItemComplect style))
            return;
        bool isOpen = _gridService.IsStyleBought(style.type);
        if (isOpen && _gridService.GetCurrentGridSaves() is { } save)
            save.isOpenAtLeastOneTime = true;
        Grid.SetBlock(!isOpen);
        PlayerItemsManager.OnSwitchGrid(gridIsLock: !isOpen);
        Gloomhold.Services.CallSetSellAreaActive(isOpen);
        UIEvents.SendData(MainMenu.MainMerge, new OnSetVisibleStats(isOpen));
        StyleShown?.Invoke(style, isOpen);
    }

    private void LookForNewStyles(CurrencyType currency, double balance)
    {
        if (currency.IsToken())
            RefreshGridsUnlockStateData();
    }

    /// <summary>
    /// Parts that were won while the board was full come in as soon as there is room, where the player sees them: whoever always
    /// buys until the board is full would never have them.
    /// </summary>
    private void LetInWhoWaits()
    {
        if (
            !_isLaidOut
            || _gridService.GetCurrentGridSaves() is not { ReservItems.Count: > 0 and var waiting } save
            || IsBusy
            || UIEvents.IsAnyWindowOpen<Screens3D>()
        )
            return;
        ItemsPool.TryCreateReservItems(save);
        if (save.ReservItems.Count == waiting)
            return;
        DragAndDropController.Rule.TellWhatIsPossible();
        Gloomhold.Services.CallOnButtonCheckView();
    }

    private void FollowBoard()
    {
        if (!_isLaidOut)
            return;
        WriteRecord();
        _unsavedFor = Math.Max(_unsavedFor, 0);
    }

    private void WriteRecord()
    {
        if (!_isLaidOut)
            return;
        _gridService.SaveCurrentGridItems();
        if (!_heroesService.TryGetFullHeroData(_dressedHero, out _, out HeroData? data))
            return;
        ItemsPool.FillSaveDataForEquipedItems(data.EquipedItems);
        data.EquipedItems.AddRange(_homeless);
    }
}
