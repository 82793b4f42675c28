/*
 * Keeps the row of style tabs in step with the merge board. When MergeController raises
 * StyleShown, Follow rebuilds the tabs if the hero's styles differ, refreshes them, scrolls to the
 * chosen one and shows or hides the lock panel. Clicks and arrows only ask MergeController for a
 * style; the bar itself moves on when StyleShown comes back. Currency changes refresh the tabs
 * that use that currency. Construct must run before the first StyleShown, after the layout has set
 * the properties.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Toolkit.Texts;

namespace Game.Merge.Bar;

/// <summary>The row of tabs above the board, one for each style that the hero can wear.</summary>
public sealed class StylesBar : Component
{
    private const float ScrollTime = 0.25f;

    /// <summary>
    /// In the order shown. It can be shorter than _itemComplects, since styles without data get no
    /// tab, so indexes here don't fit that list.
    /// </summary>
    private readonly List<SelectStyleButton> _buttons = [];
    private CurrenciesService _currenciesService = null!;
    private ItemComplectsDataAsset _itemComplectsData = null!;
    private SavesService _savesService = null!;
    private HeroesService _heroesService = null!;
    private MergeGridsService _gridsService = null!;
    private BackpackTabs _backpackTabs = null!;
    /// <summary>
    /// The list the tabs were last built from, kept whole so that Follow can compare it with the
    /// hero's.
    /// </summary>
    private IReadOnlyList<ItemComplectType> _itemComplects = [];
    /// <summary>
    /// An index into _buttons, changed only by ScrollToStyle with setSelect.
    /// </summary>
    private int _currentStyleIndex;
    private Tween _scroll;

    // Set by the layout.
    public MergeController MergeController { get; set; } = null!;
    public ScrollView ScrollRect { get; set; } = null!;
    public Button BackButton { get; set; } = null!;
    public Button NextButton { get; set; } = null!;
    public LockGridPanel LockGridPanel { get; set; } = null!;

    /// <summary>Builds the tab of a style that has none of its own, below the bar's content.</summary>
    public Func<SceneObject, ItemComplect, SelectStyleButton> MakeTab { get; set; } = null!;

    /// <summary>
    /// To be called once: a second call would subscribe the handlers again, and one arrow click
    /// would then step twice.
    /// </summary>
    public void Construct(
        CurrenciesService currenciesService,
        ItemComplectsDataAsset itemComplectsData,
        SavesService savesService,
        HeroesService heroesService,
        MergeGridsService gridsService,
        BackpackTabs backpackTabs
    )
    {
        (_currenciesService, _itemComplectsData, _savesService) = (currenciesService, itemComplectsData, savesService);
        (_heroesService, _gridsService, _backpackTabs) = (heroesService, gridsService, backpackTabs);
        MergeController.StyleShown += Follow;
        MergeController.StylesBar = this;
        _currenciesService.OnCurrencyChange += RefreshTabs;
        BackButton.Clicked.Add(() => Step(-1));
        NextButton.Clicked.Add(() => Step(1));
    }

    /// <summary>
    /// Replaces the whole row. The new tabs have their style but not yet their state, so the caller
    /// must refresh them, as Follow does.
    /// </summary>
    public void CreateTabs(IReadOnlyList<ItemComplectType> styles)
    {
        RemoveTabs();
        _itemComplects = styles;
        foreach (ItemComplectType style in styles)
        {
            if (!_itemComplectsData.TryGetComplect(style, out ItemComplect complect))
                continue;
            SceneObject row = ScrollRect.Content!.Object;
            SelectStyleButton tab =
                complect.visualInfo.overrideTabButton?.AddTo(row).Require<SelectStyleButton>() ?? MakeTab(row, complect);
            // Passes the method rather than a value, so the tab reads the current progress at each
            // refresh.
            tab.SetStyle(complect, ProgressOf);
            tab.DamageText?.Append("<sprite=1>").AppendShortNum(MergeController.DamageOfNew(complect)).End();
            tab.OnClick += SelectStyle_OnClick;
            _buttons.Add(tab);
            _backpackTabs.Add(tab);
        }
        // What is chosen is to be scrolled to at once.
        ScrollRect.Content!.Object.Get<Layout>()?.Rebuild();
    }

    public bool TryGetTab(ItemComplectType style, [NotNullWhen(true)] out SelectStyleButton? tab)
    {
        tab = _buttons.Find(one => one.Style == style);
        return tab is not null;
    }

    public void SelectStyle_OnClick(ItemComplectType style) => MergeController.OnSelectStyle(style);

    /// <summary>Brings a tab into sight together with its neighbours.</summary>
    /// <param name="setSelect">The arrows go on from there.</param>
    public void ScrollToStyle(ItemComplectType style, bool setSelect, bool smoothAnim)
    {
        int index = _buttons.FindIndex(tab => tab.Style == style);
        if (index < 0)
            return;
        if (setSelect)
        {
            _currentStyleIndex = index;
            RefreshArrows();
        }
        // The visible part of the content, from 0 to 1. At 1 there is nothing to scroll, and the
        // division by 1 - seen would fail. With 5 tabs and 0.4 visible, index 2 gives (0.5 - 0.2)
        // / 0.6 = 0.5, and index 4 gives 1.17, clamped to 1. This takes the tabs to be equally
        // wide.
        float seen = ScrollRect.SeenShare.X;
        // The tab's middle comes to the middle of the view, as far as the ends allow.
        float target = seen < 1 ? Math.Clamp(((index + 0.5f) / _buttons.Count - seen / 2) / (1 - seen), 0, 1) : 0;
        // Stops a scroll still under way, which would otherwise pull the bar back towards its old
        // target.
        _scroll.Kill();
        if (smoothAnim)
            _scroll = Loop.Get<Tweens>().Value(ScrollRect.Place.X, target, ScrollTime, Scroll).For(Object);
        else
            Scroll(target);
    }

    /// <summary>For a bar that has just taken another shape.</summary>
    public void ScrollToChosen()
    {
        ScrollRect.Content!.Object.Get<Layout>()?.Rebuild();
        // The index may be past the end when the row is empty or has been rebuilt with fewer tabs.
        if (_currentStyleIndex < _buttons.Count)
            ScrollToStyle(_buttons[_currentStyleIndex].Style, setSelect: false, smoothAnim: false);
    }

    /// <summary>Holds the bar still, for a tutorial that points at a tab.</summary>
    public void SetLockScrollBar(bool isLock)
    {
        ScrollRect.Enabled = !isLock;
        // The arrows depend on ScrollRect.Enabled, so they vanish with the lock and come back when
        // it is lifted.
        RefreshArrows();
    }

    public void ShowLockPanel(in LockPanelData data) => LockGridPanel.Show(data);

    public void HideLockPanel() => LockGridPanel.Hide();

    protected override void WhenDestroyed()
    {
        MergeController.StyleShown -= Follow;
        // The service is null if the bar is destroyed before Construct has run.
        _currenciesService?.OnCurrencyChange -= RefreshTabs;
        RemoveTabs();
    }

    private void RefreshArrows()
    {
        BackButton.Object.ActiveSelf = ScrollRect.Enabled && _currentStyleIndex > 0;
        NextButton.Object.ActiveSelf = ScrollRect.Enabled && _currentStyleIndex < _buttons.Count - 1;
    }

    private void Scroll(float place) => ScrollRect.Place = new(place, 0);

    private void Step(int by)
    {
        int next = _currentStyleIndex + by;
        // As an unsigned number, -1 becomes larger than any count, so one comparison stops the
        // step at both ends.
        if ((uint)next < (uint)_buttons.Count)
            SelectStyle_OnClick(_buttons[next].Style);
    }

    private void Follow(ItemComplect style, bool isOpen)
    {
        // The order counts too: the same styles in another order rebuild the row. Without a
        // current hero the tabs stay as they are.
        bool isNew =
            _heroesService.TryGetCurrentHeroData(out HeroAsset? hero, out _, out _)
            && !hero.Data.complects.SequenceEqual(_itemComplects);
        // Copied into a list of its own, so a later change to the hero's list can still be
        // noticed.
        if (isNew)
            CreateTabs([.. hero!.Data.complects]);
        ItemComplectType strongest = MergeController.StrongestStyle.type;
        foreach (SelectStyleButton tab in _buttons)
        {
            tab.IsFocused = tab.Style == style.type;
            // Once lit, the notification stays until its tab is focused, even when neither reason
            // holds any longer.
            tab.IsNotificationActive =
                !tab.IsFocused && (tab.IsNotificationActive || tab.Style == strongest || MergeController.HoldsBetter(tab.Style));
            tab.RefreshState(useAnimation: !isNew);
        }
        // Comes after the rebuild, as it looks the tab up in _buttons. Fresh tabs are placed at
        // once instead of gliding in from an old position.
        ScrollToStyle(style.type, setSelect: true, smoothAnim: !isNew);
        if (isOpen)
            HideLockPanel();
        else
            ShowLockPanel(PriceOf(style));
    }

    private void RefreshTabs(CurrencyType currency, double balance)
    {
        foreach (SelectStyleButton tab in _buttons)
        {
            if (tab.Token != currency)
                continue;
            tab.RefreshState(useAnimation: true);
            // The lock panel belongs to the focused style, so a change to another tab mustn't
            // redraw it. Hiding it is left to Follow.
            if (
                tab is { IsFocused: true, IsLocked: true }
                && _itemComplectsData.TryGetComplect(tab.Style, out ItemComplect style)
            )
                ShowLockPanel(PriceOf(style));
        }
    }

    private LockPanelData PriceOf(in ItemComplect style)
    {
        SelectStyleButton.StyleProgress progress = ProgressOf(style.type);
        return new LockPanelData(
            style.visualInfo.name,
            style.type,
            progress.current,
            progress.required,
            style.visualInfo.card,
            style.visualInfo.patternSprite,
            _currenciesService.GetSpriteAsset(style.openCost.type)
        );
    }

    private SelectStyleButton.StyleProgress ProgressOf(ItemComplectType style)
    {
        // The default has a cost of 0, so a style without data counts as open and full.
        if (!_itemComplectsData.TryGetComplect(style, out ItemComplect complect))
            return default;
        double cost = complect.openCost.amount;
        _savesService.ActualData.SurvivorData.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save);
        // A bought style reports its full cost as its progress, which keeps it open whatever the
        // token balance is. With a cost of 100, bought gives 100 of 100; not bought with 40 tokens
        // gives 40 of 100, which is locked.
        return new SelectStyleButton.StyleProgress(
            save is { isOpenAtLeastOneTime: true },
            cost,
            save is { isBought: true } ? cost : _gridsService.GetCurrentGridTokensData(style)
        );
    }

    private void RemoveTabs()
    {
        foreach (SelectStyleButton tab in _buttons)
        {
            // Without this, BackpackTabs.Find could still return a destroyed tab for tokens to fly
            // to.
            _backpackTabs.Remove(tab);
            tab.Object.Destroy();
        }
        _buttons.Clear();
    }
}
