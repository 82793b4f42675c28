/*
 * Runs a bonus button whose kind of bonus and advertisement place come from a subclass. OnOpening
 * begins to listen to the service's bonus module and to the button, OnUpdate keeps the display
 * current, and OnClosing ends the listening. OnClick only starts a bonus. Refresh works out the
 * state from the module and hands it to the button, text, ring and events. What was shown last
 * stays in _state and _prevTime, so that unchanged text and events are left out.
 */
using System.Globalization;
using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Taps;
using Game.Shell.Mediation;
using Game.Shell.Texts;
using Toolkit.LocalEvents;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Tapping;

/// <summary>For a lesson: the next use of a bonus costs nothing.</summary>
public readonly record struct SetFreeReward(BonusesModule.BonusType type);

/// <summary>
/// Begins a bonus of tapping and counts down while it runs. One use is free for every floor won; more cost an advertisement,
/// where there are any.
/// </summary>
public abstract class ClickerRewardWithTimerButtonBase
    : Component,
        IWindowDataListener,
        IWindowOpeningHandler,
        IWindowClosingHandler,
        IWindowUpdateHandler
{
    private DataProvider<MergeClickerService> _clicker = null!;

    /// <summary>The window outlives the menu, and with it this service's module.</summary>
    private BonusesModule? _heard;
    /// <summary>
    /// Outlives closing: opening can only set it, and only a click that uses it up clears it.
    /// </summary>
    private bool _nextRewardIsFree;
    /// <summary>
    /// Null from opening until the first Refresh, which therefore counts as a change and sends its
    /// event.
    /// </summary>
    private State? _state;
    private float _prevTime = -1;
    /// <summary>
    /// The bonus's length as last seen while it wasn't running; the ring divides by it.
    /// </summary>
    private float _wholeTime;

    public enum State
    {
        IsReadyToUse = 0,
        IsReadyToUseByFree = 1,
        IsActive = 2,
    }

    public Button Button { get; set; } = null!;
    public Label TimerText { get; set; } = null!;
    public TimeRing Ring { get; set; } = null!;

    public LESAggregator Aggregator { get; set; } = null!;
    public LESDoEventSelector? onTimerActivate { get; set; }
    public LESDoEventSelector? onReady { get; set; }
    public LESDoEventSelector? onReadyForFree { get; set; }

    protected abstract BonusesModule.BonusType BonusType { get; }

    /// <summary>The place of the advertisement.</summary>
    protected abstract string RewardName { get; }

    public void Construct(DataProvider<MergeClickerService> clicker) => _clicker = clicker;

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<SetFreeReward>(OnSetFreeReward);

    public void OnOpening()
    {
        (_state, _prevTime) = (null, -1);
        // Lets go of the module heard before, which may belong to an earlier service, before
        // taking the present one.
        StopHearing();
        if (_clicker.Value is { } clicker)
        {
            _heard = clicker.BonusesModule;
            _heard.OnBonusChangeActive += BonusesModule_OnBonusChangeActive;
            // Joined with "or", so a free use granted by SetFreeReward before opening isn't lost
            // when the service has none.
            _nextRewardIsFree |= clicker.IsBonusFree(BonusType);
            Button.Clicked.Add(OnClick);
        }
        Refresh();
    }

    public void OnClosing()
    {
        Button.Clicked.Clear();
        StopHearing();
    }

    /// <summary>It counts down; and before it begins, a prize may make it longer.</summary>
    public void OnUpdate()
    {
        if (_clicker.Value is not null)
            Refresh();
    }

    protected override void WhenDestroyed() => StopHearing();

    protected virtual void OnRefresh(BonusesModule.BonusData data, bool isActive) { }

    private void StopHearing()
    {
        _heard?.OnBonusChangeActive -= BonusesModule_OnBonusChangeActive;
        _heard = null;
    }

    private void OnSetFreeReward(SetFreeReward free)
    {
        if (free.type != BonusType)
            return;
        _nextRewardIsFree = true;
        // Before the first refresh there is nothing shown to correct. A running bonus keeps its
        // countdown, and the free use shows once it ends.
        if (_state is { } shown and not State.IsActive)
            Refresh();
    }

    private void BonusesModule_OnBonusChangeActive(BonusesModule.BonusType type, bool isActive)
    {
        if (type == BonusType)
            Refresh();
    }

    private void OnClick()
    {
        if (_clicker.Value is not { } clicker || clicker.BonusesModule.IsBonusActive(BonusType))
            return;
        if (_nextRewardIsFree)
        {
            // Cleared before the bonus starts, so that a refresh raised by the start already finds
            // the free use gone.
            _nextRewardIsFree = false;
            clicker.ActivateFreeBonus(BonusType);
        }
        else if (AdsManager.ShowsAdvertisements && AdsManager.isRewardedAvailable(RewardName))
        {
            AdsManager.showRewarded(
                RewardName,
                isEarned =>
                {
                    if (isEarned)
                        clicker.BonusesModule.ActivateBonus(BonusType);
                }
            );
        }
    }

    private void Refresh()
    {
        BonusesModule.BonusData data = default;
        State state = State.IsReadyToUse;
        if (_clicker.Value?.BonusesModule is { } bonuses)
        {
            // A running bonus goes before a free use. The default data is fetched before the flag
            // is looked at, so the text and _wholeTime get the length even when no use is free.
            if (bonuses.TryGetActiveBonus(BonusType, out data))
                state = State.IsActive;
            else if (bonuses.TryGetDefaultBonusData(BonusType, out data) && _nextRewardIsFree)
                state = State.IsReadyToUseByFree;
        }
        // Taken only while the bonus waits, when timeLeft is its full length. With 30 remembered
        // and 15 left, the ring gets 0.5.
        if (state != State.IsActive)
            _wholeTime = data.timeLeft;
        // With neither a free use nor advertisements a click could start nothing, so the button
        // goes dead and the text asks for a won floor.
        bool isSpent = state == State.IsReadyToUse && !AdsManager.ShowsAdvertisements;
        Button.Interactable = !isSpent;
        RefreshTimerText(data.timeLeft, state, isSpent);
        Ring.Show(state == State.IsActive ? data.timeLeft / _wholeTime : 0);
        OnRefresh(data, state == State.IsActive);
        // Compared before _state is overwritten below, so an event goes out once per change and
        // not on every update.
        if (_state != state)
            SendEvents(state);
        _state = state;
    }

    private void RefreshTimerText(float seconds, State state, bool isSpent)
    {
        // Whole seconds are compared: 12.9 and 12.1 both give 12 and leave the text alone. A new
        // state gets through even within the same second.
        if ((int)seconds == (int)_prevTime && state == _state)
            return;
        _prevTime = seconds;
        int whole = (int)seconds;
        var texts = MenuTexts.Of(Loop);
        // While running, 65 seconds read 1:05; while waiting, the same length reads 65 with the
        // suffix for seconds.
        TimerText.Text =
            isSpent ? texts.WinFloor
            : state == State.IsActive ? string.Create(CultureInfo.InvariantCulture, $"{whole / 60}:{whole % 60:00}")
            : whole + texts.Seconds;
    }

    private void SendEvents(State state)
    {
        LESDoEventSelector? told = state switch
        {
            State.IsActive => onTimerActivate,
            State.IsReadyToUseByFree => onReadyForFree,
            _ => onReady,
        };
        told?.DoEvent(Aggregator, oneCallPerFrame: true);
    }
}

/// <summary>A flurry of taps.</summary>
public sealed class AutoClicksRewardButton : ClickerRewardWithTimerButtonBase
{
    protected override BonusesModule.BonusType BonusType => BonusesModule.BonusType.SpeedUpAutoClicks;
    protected override string RewardName => AdConstants.CLICKER_AUTO_CLICKS;
}

/// <summary>Every tap pays twice.</summary>
public sealed class IncMultRewardButton : ClickerRewardWithTimerButtonBase
{
    protected override BonusesModule.BonusType BonusType => BonusesModule.BonusType.MultiplyIncome;
    protected override string RewardName => AdConstants.CLICKER_CLICK_INCOME;
}
