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

    public Image Background => field ??= Object.Require<Image>();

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

    // It has nothing to show progress with.
    public void OnStartProgress() { }

    public void OnPercentLoad(float val) { }

    public void OnEndProgress() { }
}
