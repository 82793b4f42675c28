using System.Globalization;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Effects.Buttons;

namespace Game.Shell.Covers;

/// <summary>A plain picture over everything, for games that load in a moment: there at once, and it fades away.</summary>
public sealed class SimpleCover : Component, ICover
{
    private const float HideSeconds = 0.25f;

    private Tween _fade;

    /// <summary>None was given: the picture on the same object.</summary>
    public Image Background
    {
        get => field ??= Object.Require<Image>();
        set;
    }

    public void Show(int levelIndex, Action? onEnd)
    {
        _fade.Kill();
        Background.Enabled = true;
        Background.Tint = Background.Tint.WithOpacity(1);
        onEnd?.Invoke();
    }

    public void Hide(Action? onEnd) =>
        _fade = Background
            .FadeTo(0, HideSeconds)
            .With(Ease.InSine)
            .InRealTime()
            .WhenDone(() =>
            {
                Background.Enabled = false;
                onEnd?.Invoke();
            });

    // It has nothing to show progress with, so only the log hears of it.
    public void OnStartProgress() => Log.Info("COVER: on START PROGRESS");

    public void OnPercentLoad(float val) => Log.Info(string.Create(CultureInfo.InvariantCulture, $"COVER: {val}"));

    public void OnEndProgress() => Log.Info("COVER: onEndProgress");
}
