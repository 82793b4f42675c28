/*
 * Fades a label down and up in an endless chain, where the end of each fade starts the next.
 * Enabling sets it to full brightness first, and disabling ends the chain.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Shell.Effects;

/// <summary>A text that pulses as long as it is there.</summary>
public sealed class Fader : Component
{
    public Label Text { get; set; } = null!;

    /// <summary>Seconds from bright to faint.</summary>
    public float FadeSpeed { get; set; } = 0.8f;
    public Curve? Curve { get; set; }
    public float MaxFadeValue { get; set; } = 1;
    public float MinFadeValue { get; set; } = 0.3f;

    protected override void WhenEnabled()
    {
        Text.FadeTo(MaxFadeValue, 0);
        Fade();
    }

    /// <summary>
    /// Ends tweens by their label, so others that run on Text stop too.
    /// </summary>
    protected override void WhenDisabled() => Loop.Get<Tweens>().KillAll(Text);

    private void Fade()
    {
        Tween fading = Text.FadeTo(MinFadeValue, FadeSpeed).WhenDone(() => Text.FadeTo(MaxFadeValue, FadeSpeed).WhenDone(Fade));
        // Shapes only the way down.
        if (Curve is { } curve)
            fading.With(curve);
    }
}
