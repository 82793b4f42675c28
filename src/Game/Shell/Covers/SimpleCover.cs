using System.Globalization;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Covers;

/// <summary>A plain picture over everything: there at once, gone in a moment.</summary>
public sealed class SimpleCover : Component, ICover
{
    private const float HideSeconds = 0.25f;

    private Tween _fade;

    /// <summary>The picture; none: the one on the same object.</summary>
    public Image? Back { get; set; }

    public Image Background => Back ??= Object.Require<Image>();

    public void Show(int levelIndex, Action? onEnd)
    {
        _fade.Kill();
        Background.Enabled = true;
        Background.Tint = Background.Tint.WithOpacity(1);
        onEnd?.Invoke();
    }

    public void Hide(Action? onEnd)
    {
        _fade.Kill();
        Colour from = Background.Tint;
        _fade = Tween
            .Value(from, from.WithOpacity(0), HideSeconds, colour => Background.Tint = colour)
            .With(Ease.InSine)
            .InRealTime()
            .For(this)
            .WhenDone(() =>
            {
                Background.Enabled = false;
                onEnd?.Invoke();
            });
    }

    // It has nothing to show progress with, so only the log hears of it.
    public void OnStartProgress() => Log.Info("COVER: on START PROGRESS");

    public void OnPercentLoad(float val) => Log.Info(string.Create(CultureInfo.InvariantCulture, $"COVER: {val}"));

    public void OnEndProgress() => Log.Info("COVER: onEndProgress");
}
