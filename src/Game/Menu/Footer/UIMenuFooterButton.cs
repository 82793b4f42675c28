/*
 * Drives one footer tab from tap to open window. Activate does not open anything itself: it sends
 * OnFooterItemSelect to the overlay window, whose listeners, registered in
 * OnRegisterDataCallbacks, lead to RefreshFooterButtons, where the tab compares the chosen screen
 * with its own ScreenType. Lock and notification messages arrive the same way and are filtered by
 * ScreenType too. UIDefaultOverlayWindow calls SetUp when new parameters arrive, and then Activate
 * on the tab to start with.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Saves;
using Toolkit.Events;
using Toolkit.LocalEvents;
using Toolkit.Windows;

namespace Game.Menu.Footer;

/// <summary>One tab of the footer. All tabs hear which one was chosen; each opens or closes its own window.</summary>
public sealed class UIMenuFooterButton : Component, IWindowCreatedHandler, IWindowDataListener, IWindowClosingHandler
{
    private SavesService? _saves;
    private bool _isLocked;
    /// <summary>
    /// Taken once, before any animation, so that widening does not add up: with 200 and a factor of
    /// 1.5 the tab goes to 300 and back to 200, not on to 450.
    /// </summary>
    private float _initialWidth;
    private Tween _widthTween;

    public MainMenu ScreenType { get; set; }
    public float SelectedWidthMult { get; set; } = 1;
    public float WidthAnimDuration { get; set; } = 0.5f;

    public Button Button { get; set; } = null!;
    public LayoutElement? LayoutElement { get; set; }
    public Image DefaultIcon { get; set; } = null!;
    public SceneObject LockedIcon { get; set; } = null!;
    public SceneObject Notification { get; set; } = null!;
    public Label Caption { get; set; } = null!;

    // How the tab changes its looks as it becomes the active one, or stops being it.
    public LESAggregator? lESAggregator { get; set; }
    public LESDoEventSelector? onAcivateEvent { get; set; }
    public LESDoEventSelector? onDeactivateEvent { get; set; }

    public bool IsActiveTab { get; private set; }

    /// <summary>While the footer leaves, none of its tabs can be chosen.</summary>
    public bool Interactable
    {
        // The active tab stays disabled even when true is set, so reopening the footer does not
        // make it tappable again.
        set => Button.Enabled = value && !IsActiveTab;
    }

    public void Construct(SavesService? saves) => _saves = saves;

    public void OnCreated()
    {
        Button.Clicked.Add(Activate);
        _initialWidth = LayoutElement?.PreferredWidth ?? 0;
    }

    public void OnRegisterDataCallbacks(IUIWindow window)
    {
        window.RegisterDataListener<OnFooterItemSelect>(selected => RefreshFooterButtons(selected.activeScreen));
        window.RegisterDataListener<FooterLocker>(RefreshFooterLocking);
        window.RegisterDataListener<NotificationEvent>(notice => RefreshNotificationObject(notice.TabType, notice.Show));
    }

    public void OnClosing()
    {
        _widthTween.Finish();
        _widthTween = default;
    }

    /// <summary>
    /// Whether the tab is enabled ends up in ActiveSelf, which the overlay window reads next to
    /// find its first tab, so all tabs must be set up before that search. A missing name leaves the
    /// old caption, and the dot set here is not written to the save.
    /// </summary>
    public void SetUp(MenuOverlayParams data, bool isEnabled, bool isNotified)
    {
        Object.ActiveSelf = isEnabled;
        Notification.ActiveSelf = isNotified;
        if (data.tabsName.TryGetValue(ScreenType, out string? name))
            Caption.Text = name;
    }

    /// <summary>As if tapped.</summary>
    public void Activate()
    {
        if (_isLocked)
            EventAggregator.Invoke(new MenuTabLockedPressEvent(ScreenType));
        else
            UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(ScreenType));
    }

    private void RefreshFooterButtons(MainMenu activeScreen)
    {
        // Both calls pass over a window that is there, or gone, already; one that is just closing comes back.
        if (activeScreen == ScreenType)
        {
            Log.Info($"{ScreenType}-CALL");
            UIEvents.ShowWindow(ScreenType);
        }
        else
            UIEvents.HideWindow(ScreenType);
        SetIsActiveTab(activeScreen == ScreenType);
    }

    private void SetIsActiveTab(bool isActive)
    {
        IsActiveTab = isActive;
        Button.Enabled = !isActive;
        // Every tab runs this after a choice, but just the one turning active raises the event.
        if (isActive)
            EventAggregator.Invoke(new OnTabChanged(ScreenType));
        (isActive ? onAcivateEvent : onDeactivateEvent)?.DoEvent(lESAggregator, oneCallPerFrame: false);
        if (LayoutElement is not { } element)
            return;
        // The new tween starts from the current width, so a quick change of mind does not jump:
        // stopped at 260 on the way to 300, the tab shrinks from 260 to 200. On the first choice
        // the field still holds the default Tween, and Kill must accept that.
        _widthTween.Kill();
        float width = isActive ? _initialWidth * SelectedWidthMult : _initialWidth;
        _widthTween = Loop.Get<Tweens>()
            .Value(element.PreferredWidth, width, WidthAnimDuration, now => element.PreferredWidth = now)
            .With(Ease.OutBack)
            .For(Object);
    }

    private void RefreshFooterLocking(FooterLocker locker)
    {
        if (locker.ScreenType != ScreenType)
            return;
        _isLocked = locker.Lock;
        DefaultIcon.Object.ActiveSelf = !_isLocked;
        LockedIcon.ActiveSelf = _isLocked;
        // Without a callback the icons are merely swapped. With one, its receiver gets the icon's
        // surface, size and place on the stage, and decides when to call HideIcon and WelcomeIcon.
        if (locker.UnlockEvent is null)
            return;
        Rect icon = DefaultIcon.Object.Require<Rect>();
        Vector2 place = Stage.Of(Loop).WindowToStage(icon.ToPixel(icon.Centre));
        locker.UnlockEvent(DefaultIcon.Surface, icon.Size, place, HideIcon, WelcomeIcon);
    }

    /// <summary>
    /// Scaled to nothing rather than deactivated, so ActiveSelf goes on telling only whether the
    /// tab is locked. WelcomeIcon has to follow, or the icon stays invisible.
    /// </summary>
    private void HideIcon() => DefaultIcon.Transform.LocalScale = Vector3.Zero;

    private void WelcomeIcon()
    {
        DefaultIcon.Transform.LocalScale = Vector3.One;
        DefaultIcon.Transform.PunchScale();
        RefreshNotificationObject(ScreenType, isShown: true);
    }

    /// <summary>The next save of the player's record takes the dot along.</summary>
    private void RefreshNotificationObject(MainMenu tab, bool isShown)
    {
        if (tab != ScreenType)
            return;
        Notification.ActiveSelf = isShown;
        // The dot is already switched by now, so without a save, or without this record in it, it
        // still shows but is not remembered.
        if (_saves?.ActualData.SurvivorData.MenuTabsNotification is not { } saved)
            return;
        switch (ScreenType)
        {
            case MainMenu.PVP:
                saved.PVP = isShown;
                break;
            case MainMenu.HeroSelect:
                saved.HeroSel = isShown;
                break;
            case MainMenu.SelectedItemInfo:
                saved.Merge = isShown;
                break;
            case MainMenu.Customize:
                saved.Customizer = isShown;
                break;
        }
    }
}
