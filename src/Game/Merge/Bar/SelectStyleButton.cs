/*
 * Drives one style's tab: it turns the player's progress, the focus and the notification flag into
 * a set of State flags, and tells the tab's aggregator only what has changed. SetStyle must come
 * first, as it supplies the callback that progress is read from; RefreshState then redraws the
 * slider, the text and the flags. HandleBackpackThrowItem keeps count of tokens still on their
 * way, which RefreshState holds back from a locked tab. Clicks leave through OnClick.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.LocalEvents;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Merge.Bar;

/// <summary>What happens to one tab, told on its own aggregator; its looks follow.</summary>
public enum SelectStyleEvents
{
    /// <summary>Before the player's eyes, unlike <see cref="OnSetActiveStyle"/>.</summary>
    OnRunActiveStyle,
    OnRunInactiveStyle,
    OnSetActiveStyle,
    OnSetInactiveStyle,
    OnSetLockedStyle,
    OnSetUnlockedStyle,
    OnShowNotification,
    OnHideNotification,
    OnSetRevelated,
    OnSetUnrevelated,
    OnItemCatch,
}

/// <summary>The tab of a style. A closed one fills up with tokens.</summary>
public sealed class SelectStyleButton : Component, IBackpackTab
{
    private const float FillTime = 0.2f;

    /// <summary>
    /// Null until SetStyle. Until then IsLocked is false and RefreshState does nothing.
    /// </summary>
    private Func<ItemComplectType, StyleProgress>? _getCurrentProgress;
    /// <summary>
    /// Tokens that the balance already holds but the player hasn't seen arrive. It doesn't go below
    /// 0.
    /// </summary>
    private double _inFlight;
    private Tween _filling;

    // Kept, since it may go before this one when the scene does.
    private Button? _button;

    [Flags]
    public enum State
    {
        /// <summary>
        /// Stands for "never refreshed". A refresh can't produce it, since that sets either Active
        /// or Inactive.
        /// </summary>
        Undefined = 0,
        Active = 1,
        Inactive = 2,
        Locked = 4,
        Notification = 8,
        AtLeastOneTimeEnteredTab = 16,
    }

    /// <summary>How far the player is towards a style.</summary>
    public readonly record struct StyleProgress(bool isTabOpenAtLeastOneTime, double required, double current)
    {
        /// <summary>
        /// A style that costs 0 is open even with no tokens, and so is a default value.
        /// </summary>
        public bool IsLocked => current < required;
        /// <summary>
        /// The check for 0 avoids a division by zero and shows a free style as full. 30 of 120
        /// gives 0.25.
        /// </summary>
        public float Share => required > 0 ? (float)Math.Clamp(current / required, 0, 1) : 1;
    }

    public event Action<ItemComplectType>? OnClick;

    public ItemComplectType Style { get; private set; }
    public CurrencyType Token { get; private set; }
    public State CurrentState { get; private set; }
    public bool IsFocused { get; set; }

    /// <summary>Something new lies on this style's board. Seen as soon as the board is.</summary>
    public bool IsNotificationActive { get; set; }

    // Set by the layout.
    public LESAggregator LesAggregator { get; set; } = null!;
    public TutorialWorldObject? TutorialWorldObject { get; set; }
    public Slider? OpenProgressSlider { get; set; }
    public Label? OpenProgressText { get; set; }

    /// <summary>What a new part of an open style brings.</summary>
    public Label? DamageText { get; set; }
    public string OpenProgressFormat { get; set; } = "{0}/{1}";

    public Rect Place => Object.Require<Rect>();
    public bool IsLocked => _getCurrentProgress?.Invoke(Style).IsLocked ?? false;

    /// <summary>
    /// Only stores the style and moves the tutorial mark from the old style's id to the new one.
    /// The looks stay as they were until RefreshState is called.
    /// </summary>
    public void SetStyle(in ItemComplect style, Func<ItemComplectType, StyleProgress> getCurrentProgress)
    {
        if (Style != ItemComplectType.Undefined)
            TutorialWorldObject?.SetActive(false, Style.GetTutorialId());
        (Style, Token, _getCurrentProgress) = (style.type, style.openCost.type, getCurrentProgress);
        TutorialWorldObject?.SetActive(true, Style.GetTutorialId());
    }

    public void RefreshState(bool useAnimation = false)
    {
        if (_getCurrentProgress is null)
            return;
        StyleProgress progress = _getCurrentProgress(Style);
        State state = IsFocused ? State.Active : State.Inactive;
        if (IsNotificationActive)
            state |= State.Notification;
        if (progress.isTabOpenAtLeastOneTime)
            state |= State.AtLeastOneTimeEnteredTab;
        // Decided on the real balance, before tokens in flight are taken off, so a style that can
        // be opened counts as open while its last tokens still fly. For a locked one with 60 of
        // 100 and 25 in flight, the tab shows 35 and a share of 0.35.
        if (progress.IsLocked)
        {
            state |= State.Locked;
            // What is still to be seen arriving isn't there yet.
            progress = progress with
            {
                current = Math.Max(progress.current - _inFlight, 0),
            };
        }
        // Slider and text are updated on each refresh, because SetVisualState returns early when
        // the flags are the same although the amount may have changed.
        Fill(progress.Share, useAnimation);
        OpenProgressText
            ?.AppendFormat(
                OpenProgressFormat,
                Math.Floor(progress.current),
                progress.required,
                numFormat: ShortNumFormat.Truncate
            )
            .End();
        SetVisualState(state, useAnimation);
    }

    public bool HandleBackpackThrowItem(int amount, bool animated, bool throwChangeEvent)
    {
        bool isLocked = IsLocked;
        // Only departures are refused on an open style. Arrivals still pass, so tokens that set
        // out before it opened are counted off.
        if (amount > 0 && !isLocked)
            return false;
        // With 25 in flight, arrivals of 10 and then 20 leave 15 and then 0, not -5.
        _inFlight = Math.Max(_inFlight + amount, 0);
        RefreshState(animated);
        if (throwChangeEvent)
            LesAggregator.Invoke(SelectStyleEvents.OnItemCatch);
        return isLocked;
    }

    protected override void WhenEnabled()
    {
        _button ??= Object.Require<Button>();
        _button.Clicked.Add(Click);
        // SetStyle marks the tutorial object itself, so a tab enabled before it has a style has
        // nothing to mark yet.
        if (Style != ItemComplectType.Undefined)
            TutorialWorldObject?.SetActive(true, Style.GetTutorialId());
    }

    protected override void WhenDisabled()
    {
        _button?.Clicked.Remove(Click);
        TutorialWorldObject?.RemoveFromList();
    }

    /// <summary>A new tab looks as if it had all flags: only what it lacks is told.</summary>
    private void SetVisualState(State state, bool useAnimation)
    {
        if (state == CurrentState)
            return;
        // Taken before CurrentState is overwritten, since Tell and the focus check below compare
        // against the old flags.
        State before = CurrentState;
        CurrentState = state;
        Tell(State.AtLeastOneTimeEnteredTab, SelectStyleEvents.OnSetRevelated, SelectStyleEvents.OnSetUnrevelated);
        Tell(State.Notification, SelectStyleEvents.OnShowNotification, SelectStyleEvents.OnHideNotification);
        Tell(State.Locked, SelectStyleEvents.OnSetLockedStyle, SelectStyleEvents.OnSetUnlockedStyle);
        // Active in the old flags matches the focus, so that part hasn't changed. The first
        // refresh goes on regardless, as the tab has not been told either way.
        if (before != State.Undefined && before.HasFlag(State.Active) == IsFocused)
            return;
        LesAggregator.Invoke(
            (IsFocused, useAnimation) switch
            {
                (true, true) => SelectStyleEvents.OnRunActiveStyle,
                (true, false) => SelectStyleEvents.OnSetActiveStyle,
                (false, true) => SelectStyleEvents.OnRunInactiveStyle,
                (false, false) => SelectStyleEvents.OnSetInactiveStyle,
            }
        );

        void Tell(State flag, SelectStyleEvents set, SelectStyleEvents removed)
        {
            // On a first refresh to Active and Locked, the missing flags count as removed:
            // OnSetUnrevelated and OnHideNotification are sent, while Locked is silent because a
            // new tab already looks locked.
            bool had = before == State.Undefined || before.HasFlag(flag);
            if (had != state.HasFlag(flag))
                LesAggregator.Invoke(had ? removed : set);
        }
    }

    private void Fill(float share, bool useAnimation)
    {
        // A fill still running would go on writing its own values over the new one.
        _filling.Kill();
        if (OpenProgressSlider is not { } slider)
            return;
        if (useAnimation)
            _filling = Loop.Get<Tweens>().Value(slider.Value, share, FillTime, slider.SetSilently).For(Object);
        else
            slider.SetSilently(share);
    }

    private void Click()
    {
        // Ignores the click while a 3D window or a popup is in the way, or while the tab has no
        // style.
        if (!UIEvents.IsAnyWindowOpen<Screens3D>() && !PopupsService.IsAnyInTheWay && Style != ItemComplectType.Undefined)
            OnClick?.Invoke(Style);
    }
}
