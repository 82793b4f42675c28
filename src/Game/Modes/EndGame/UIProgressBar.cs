/*
 * Fills a slider and writes the matching numbers beside it, either at once or by a tween that runs
 * in real time. Starting a new fill or disabling the component kills the running tween. The best
 * run's slider is set separately and never animated.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Modes.EndGame;

/// <summary>Runs up to how far somebody came, counting along; behind it may stand the best run so far.</summary>
public sealed class UIProgressBar : Component
{
    public Slider Fill { get; set; } = null!;
    public Slider? BgFill { get; set; }
    public Label ValueText { get; set; } = null!;
    public float FillAnimTime { get; set; } = 0.6f;

    /// <summary>Before the numbers.</summary>
    public string Caption { get; set; } = "";

    public void SetFillAmount(float curr, float max, bool useAnim, Action? onAnimationDone = null)
    {
        // Caps the number in the text as well; the slider's share is clamped on its own.
        curr = MathF.Min(curr, max);
        Loop.Get<Tweens>().KillAll(this);
        if (useAnim)
        {
            Tween
                .Value(0, 1, FillAnimTime, share => Show(curr * share, max))
                .With(Ease.OutCubic)
                .For(this)
                .InRealTime()
                .WhenDone(() => onAnimationDone?.Invoke());
            return;
        }
        Show(curr, max);
        onAnimationDone?.Invoke();
    }

    public void SetBGFillAmount(float curr, float max) => BgFill?.SetSilently(ShareOf(curr, max));

    protected override void WhenDisabled() => Loop.Get<Tweens>().KillAll(this);

    private void Show(float value, float max)
    {
        Fill.SetSilently(ShareOf(value, max));
        // Rounds up while counting: halfway to 7 of 10 the value is 3.5 and the text reads 4/10.
        ValueText.AppendFormat("{0}{1}/{2}", Caption, (int)MathF.Ceiling(value), (int)max).End();
    }

    /// <summary>
    /// A max of zero or less gives an empty bar instead of a division by zero.
    /// </summary>
    private static float ShareOf(float value, float max) => max > 0 ? Math.Clamp(value / max, 0, 1) : 0;
}
