/*
 * Fades a picture in and out over a change of scenes and moves a progress bar on it.
 * OnStartProgress resets the bar, OnPercentLoad sends it to new targets, and OnEndProgress puts it
 * away shortly after. While a FirstLoadScreen exists, a cover that isn't fake passes its progress
 * on to that screen and shows nothing, but still runs the callbacks so that the caller can go on.
 */
using System.Globalization;
using Engine.Interface;
using Engine.Motion;

namespace Game.Shell.Covers;

/// <summary>The game's cover: a picture with a progress bar and a hint that changes each time.</summary>
public sealed class SurvivorCover : SimpleCover
{
    private const float ShowSeconds = 0.5f;

    /// <summary>Shares of the bar a second.</summary>
    private const float BarSpeed = 0.3f;
    private const float BarLingers = 0.05f;

    private int _infoHintIndex;
    /// <summary>
    /// The last target, which the bar may not have reached yet; _shown is what it displays now.
    /// </summary>
    private float _prevPercent;
    private float _shown;
    private Tween _progress;
    private Tween _onEndProgressDelay;

    public Slider? ProgressSlider { get; set; }
    public Label? ProgressText { get; set; }
    public Label? AddProgressText { get; set; }

    /// <summary>Another hint each time the cover comes.</summary>
    public bool UseInfoHints { get; set; }
    public Label? InfoHints_tField { get; set; }
    public IReadOnlyList<string> InfoHints { get; set; } = [];

    /// <summary>The first load screen's own display. Any other one keeps out of the way while that screen is there.</summary>
    public bool IsFake { get; set; }

    /// <summary>
    /// Asked anew at each call, so the answer can change between Show and Hide when the first load
    /// screen goes.
    /// </summary>
    private bool IsInCharge => IsFake || !FirstLoadScreen.HasInstance;

    public override void Show(int levelIndex, Action? onEnd)
    {
        if (UseInfoHints && InfoHints_tField is not null && InfoHints.Count > 0)
        {
            // The index moves on even if the cover then stays away. With five hints, 4 is followed
            // by 0.
            InfoHints_tField.Text = InfoHints[_infoHintIndex];
            _infoHintIndex = (_infoHintIndex + 1) % InfoHints.Count;
        }
        if (!IsInCharge)
        {
            onEnd?.Invoke();
            return;
        }
        ShowItems(true);
        Fade(1, ShowSeconds, Ease.OutSine, onEnd);
    }

    public override void Hide(Action? onEnd)
    {
        if (IsInCharge)
        {
            base.Hide(onEnd);
            return;
        }
        ShowItems(false);
        onEnd?.Invoke();
    }

    public override void OnStartProgress()
    {
        if (!IsInCharge)
            return;
        // A wait left over from the last load would hide the bar that is shown here.
        _onEndProgressDelay.Kill();
        ShowProgress(true);
        _prevPercent = 0;
        OnPercentLoadDirect(0, useAnim: false);
    }

    public override void OnPercentLoad(float val)
    {
        // For example 0.45 becomes 0.25, 0.9 becomes 0.5 and 0.95 becomes 0.75.
        float share = LoadSceneEx.ConvertValue(val);
        if (IsInCharge)
            OnPercentLoadDirect(share, useAnim: true);
        else
            FirstLoadScreen.Instance.OnPercentLoad(share, FirstLoadScreen.TargetScene);
    }

    public void OnPercentLoadDirect(float val, bool useAnim)
    {
        // From 0.5 to 0.8 takes one second. Zero, or the same target again, is written at once.
        float seconds = val == 0 || !useAnim ? 0 : MathF.Abs(val - _prevPercent) / BarSpeed;
        _prevPercent = val;
        _progress.Kill();
        // Starts from what is shown, not from the last target, so that a new target in mid-move
        // makes no jump.
        if (seconds > 0)
            _progress = Tween.Value(_shown, val, seconds, Write).With(Ease.Linear).InRealTime().For(this);
        else
            Write(val);
    }

    public override void OnEndProgress()
    {
        _onEndProgressDelay.Kill();
        _onEndProgressDelay = Loop.Get<Tweens>().Wait(BarLingers, () => ShowProgress(false)).InRealTime().For(this);
    }

    public void SetProgressText(string text)
    {
        if (AddProgressText is not null)
            AddProgressText.Text = text;
    }

    public override void ShowItems(bool show)
    {
        base.ShowItems(show);
        if (!show)
            OnEndProgress();
    }

    private void ShowProgress(bool show)
    {
        if (ProgressSlider is not null)
            ProgressSlider.Object.ActiveSelf = show;
        if (ProgressText is not null)
            ProgressText.Object.ActiveSelf = show;
    }

    private void Write(float share)
    {
        // Kept on each step for the next tween. The cast cuts off, so 0.999 still reads 99 %.
        _shown = share;
        ProgressSlider?.SetSilently(share);
        if (ProgressText is not null)
            ProgressText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)(share * 100)} %");
    }
}
