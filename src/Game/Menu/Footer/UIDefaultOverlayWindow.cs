using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Game.Looks;
using Game.Shell.Phases;
using Game.Shell.Popups;
using StraelUtils;
using Toolkit.Windows;

namespace Game.Menu.Footer;

/// <summary>
/// The frame of the menu: the footer with its tabs. Whoever hides it for a while simply opens it again;
/// it is then as the player left it. Only new parameters start it afresh.
/// </summary>
public sealed class UIDefaultOverlayWindow : UIWindowBase
{
    private MenuOverlayParams? _openParams;
    private bool _isNew;
    private Tween _hiding;

    /// <summary>How much of its way out the footer has gone.</summary>
    private float _gone;

    // In the order in which one of them becomes the first.
    public UIMenuFooterButton MergeMenu { get; set; } = null!;
    public UIMenuFooterButton HeroSelMenu { get; set; } = null!;
    public UIMenuFooterButton PvpMenu { get; set; } = null!;
    public UIMenuFooterButton CustomizerMenu { get; set; } = null!;
    public Rect MenuPanel { get; set; } = null!;

    public override bool IsRecieveDataBeforeOpen => true;

    private UIMenuFooterButton[] Tabs => [MergeMenu, HeroSelMenu, PvpMenu, CustomizerMenu];

    public override void OnCreated()
    {
        RegisterDataListener<MenuOverlayParams>(data => (_openParams, _isNew) = (data, true));
        RegisterDataListener<MenuTabsAnimatedHideEvent>(hide => HidePanel(hide.TimeAnimation));
    }

    public override void OnOpening()
    {
        _hiding.Kill();
        Slide(0);
        foreach (UIMenuFooterButton tab in Tabs)
            tab.Interactable = true;
        if (!_isNew || _openParams is not { } data)
            return;
        _isNew = false;
        SetUp(data);
    }

    private void SetUp(MenuOverlayParams data)
    {
        DisabledMenuTags disabled = data.disabledTags;
        MergeMenu.SetUp(data, !disabled.Merge, data.notifyTabs.Merge);
        HeroSelMenu.SetUp(data, !disabled.HeroSel, data.notifyTabs.HeroSel);
        PvpMenu.SetUp(data, !disabled.PVP, data.notifyTabs.PVP);
        CustomizerMenu.SetUp(data, !disabled.Customizer, data.notifyTabs.Customizer);

        bool hasChoice = disabled.AmountEnabled > 1;
        MenuPanel.Object.ActiveSelf = FooterRoom.Of(Loop).IsTaken = hasChoice;
        if (disabled.IsAllDisabled)
        {
            PopupsService.ShowNotification("NO TABS ERROR", "Please, \nenable at least 1 tab !!!");
            return;
        }
        UIMenuFooterButton first = Tabs.First(tab => tab.Object.ActiveSelf);
        first.Activate();
        if (
            Tabs.FirstOrDefault(tab => tab.ScreenType == data.focusTabType && tab.Object.ActiveSelf) is { } focus
            && focus != first
        )
            // The first tab's window has to be up before another takes its place.
            StartRoutine(Utilities.FramedMethod(focus.Activate));
    }

    private void HidePanel(float seconds)
    {
        foreach (UIMenuFooterButton tab in Tabs)
            tab.Interactable = false;
        _hiding.Kill();
        _hiding = Loop.Get<Tweens>().Value(_gone, 1, seconds, Slide).With(Ease.OutSine).For(Object);
    }

    private void Slide(float gone)
    {
        _gone = gone;
        PlacePanel();
    }

    /// <summary>It leaves over the edge at which it stands.</summary>
    public void PlacePanel()
    {
        Vector2 way = Stage.Of(Loop).IsWide ? new Vector2(-MenuPanel.Size.X, 0) : new Vector2(0, -MenuPanel.Size.Y);
        MenuPanel.AnchoredPosition = way * _gone;
    }
}
