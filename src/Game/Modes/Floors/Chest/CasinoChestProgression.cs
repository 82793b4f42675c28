/*
 * Plays one step of chest progress as a chain of tweens: wait, grow in, fill the bar, linger, then
 * end. If the step carries a reward, the end shows the reward window and holds until
 * CloseWindowData arrives; otherwise the bar shrinks away. Opening stores the step and two
 * callbacks that hide the paused content and bring it back. Close may come at any point and undoes
 * the hold if there is one.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.Floors.Results;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using Toolkit.Events;
using Toolkit.LocalEvents;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Floors.Chest;

/// <summary>The player is done with a chest.</summary>
public readonly record struct CloseWindowData;

/// <summary>Shows how a victory brings the next chest nearer, and has the chest opened when it is full.</summary>
public sealed class CasinoChestProgression : Component, IInformer
{
    private const float GrowTime = 0.2f;
    private const float ShrinkTime = 0.15f;

    private CasinoChestRewardData _step;
    private Action? _whenOpened;
    private Action? _whenLeft;
    /// <summary>
    /// Whichever link of the chain is running, so that pausing and closing always act on the
    /// current one.
    /// </summary>
    private Tween _tweenCompanion;
    /// <summary>
    /// True while the reward window is awaited, the content is hidden and the listener is
    /// registered.
    /// </summary>
    private bool _isHeld;

    /// <summary>Holds still while the bar is busy.</summary>
    public CoroutineAnimation? LinkedAnimation { get; set; }

    /// <summary>In seconds, like all times here.</summary>
    public float TimeAnimProgress { get; set; } = 0.8f;
    public float DelayClose { get; set; } = 0.7f;
    public Ease AnimEase { get; set; } = Ease.OutCubic;
    public Label ProgressText { get; set; } = null!;
    public Slider ProgressSlider { get; set; } = null!;

    public Action? OnClose { get; set; }
    public Action? OnShow { get; set; }
    public bool IsOpened { get; private set; }

    /// <summary>The step that shows has filled a chest.</summary>
    public bool IsRewardable { get; private set; }

    /// <param name="contentToPause">Hidden while the chest is being opened.</param>
    /// <param name="aggregator">Gets the events; none, and there are none.</param>
    public void Open(
        float delayShow,
        CasinoChestRewardData chestData,
        Transform? contentToPause,
        LESDoEventSelector? onOpenEvent,
        LESDoEventSelector? onCloseEvent,
        LESAggregator? aggregator
    )
    {
        (_step, IsOpened) = (chestData, true);
        // Both a missing reward and one of type None count as nothing to open.
        IsRewardable = chestData.Reward is { RewardType: not RewardsType.None };
        // Remembered now, because hiding sets the scale to zero and the old value would be lost.
        Vector3 scale = contentToPause?.LocalScale ?? default;
        _whenOpened = () =>
        {
            Fire(onOpenEvent, aggregator);
            contentToPause?.LocalScale = Vector3.Zero;
        };
        _whenLeft = () =>
        {
            contentToPause?.LocalScale = scale;
            Fire(onCloseEvent, aggregator);
        };
        _tweenCompanion = Loop.Get<Tweens>().Wait(delayShow, Show).For(Object);
    }

    /// <summary>Holds back a bar that is still to come.</summary>
    public void Pause(bool val)
    {
        if (IsOpened)
            _tweenCompanion.IsPaused = val;
    }

    public void Close(bool useAnim)
    {
        // Stops the chain first, or a later link could show the bar again after it was closed.
        _tweenCompanion.Kill();
        // Brings the content back and fires the close event, but only if the reward window was
        // being awaited.
        StopHolding();
        IsOpened = IsRewardable = false;
        if (useAnim)
            _tweenCompanion = Transform.ScaleTo(0, ShrinkTime).With(Ease.InBack).WhenDone(() => Object.ActiveSelf = false);
        else
            Object.ActiveSelf = false;
        // Called at once, even while the bar is still shrinking.
        OnClose?.Invoke();
    }

    /// <summary>
    /// The bar may be destroyed while it still waits for the reward window.
    /// </summary>
    protected override void WhenDestroyed() => EventAggregator.RemoveListener<CloseWindowData>(this);

    private void Show()
    {
        LinkedAnimation?.Pause();
        Object.ActiveSelf = true;
        ShowPosition(_step.currPos);
        ProgressSlider.SetSilently((float)_step.currPos / _step.sectorLength);
        // Starts from nothing, which also undoes whatever scale the last shrinking left.
        Transform.LocalScale = Vector3.Zero;
        _tweenCompanion = Transform.ScaleTo(1, GrowTime).With(Ease.OutBack).WhenDone(Fill);
    }

    /// <summary>
    /// From 2 to 3 of 5 the slider runs from 0.4 to 0.6; the text keeps 2/5 until it arrives and
    /// then jumps to 3/5.
    /// </summary>
    private void Fill() =>
        _tweenCompanion = Tween
            .Value(
                (float)_step.currPos / _step.sectorLength,
                (float)_step.nextPos / _step.sectorLength,
                TimeAnimProgress,
                ProgressSlider.SetSilently
            )
            .With(AnimEase)
            .For(Object)
            .WhenDone(() =>
            {
                ShowPosition(_step.nextPos);
                _tweenCompanion = Loop.Get<Tweens>().Wait(DelayClose, End).For(Object);
            });

    private void End()
    {
        // A step without a reward skips the window and leaves with the shrinking animation.
        if (IsRewardable && _step.Reward is { } reward)
        {
            OnShow?.Invoke();
            UIEvents.ShowWindow(Screens3D.CasinoChestReward, reward);
            // Where there is no such window nobody could ever close it.
            if (UIEvents.IsWindowOpen(Screens3D.CasinoChestReward))
            {
                _isHeld = true;
                _whenOpened?.Invoke();
                // Goes without animation, and closing removes this listener again through
                // StopHolding.
                EventAggregator.AddListener<CloseWindowData>(this, _ => Leave(useAnim: false));
                return;
            }
        }
        Leave(useAnim: true);
    }

    private void Leave(bool useAnim)
    {
        LinkedAnimation?.Resume();
        Close(useAnim);
    }

    private void StopHolding()
    {
        if (!_isHeld)
            return;
        // Cleared before the callback, so that a Close called from within it does not bring the
        // content back twice.
        _isHeld = false;
        EventAggregator.RemoveListener<CloseWindowData>(this);
        _whenLeft?.Invoke();
    }

    private void ShowPosition(int position) => ProgressText.AppendFormat("{0}/{1}", position, _step.sectorLength).End();

    private static void Fire(LESDoEventSelector? selector, LESAggregator? aggregator)
    {
        // Without an aggregator or a selector there is no event, and the chain goes on regardless.
        if (aggregator is not null)
            selector?.DoEvent(aggregator, oneCallPerFrame: true);
    }
}
