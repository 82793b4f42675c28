using System.Globalization;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Shell.Covers;

/// <summary>A plain picture over everything, for games that load in a moment: there at once, and it fades away.</summary>
public class SimpleCover : Component, ICover
{
    private const float HideSeconds = 0.25f;

    /// <summary>All that is seen; it fades as a whole. None was given: what lies on the same object.</summary>
    public CanvasGroup Items
    {
        get => field ??= Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        set;
    }

    public Image Background => Items.Object.Require<Image>();

    public virtual void Show(int levelIndex, Action? onEnd)
    {
        Items.FadeTo(1, 0);
        ShowItems(true);
        onEnd?.Invoke();
    }

    public virtual void Hide(Action? onEnd) =>
        Fade(
            0,
            HideSeconds,
            Ease.InSine,
            () =>
            {
                ShowItems(false);
                onEnd?.Invoke();
            }
        );

    // It has nothing to show progress with, so only the log hears of it.
    public virtual void OnStartProgress() => Log.Info("COVER: on START PROGRESS");

    public virtual void OnPercentLoad(float val) => Log.Info(string.Create(CultureInfo.InvariantCulture, $"COVER: {val}"));

    public virtual void OnEndProgress() => Log.Info("COVER: onEndProgress");

    public virtual void ShowItems(bool show) => Items.Object.ActiveSelf = show;

    /// <summary>In real time: the game may stand still meanwhile.</summary>
    protected void Fade(float to, float seconds, Ease ease, Action? done) =>
        Items.FadeTo(to, seconds).With(ease).InRealTime().WhenDone(() => done?.Invoke());
}
