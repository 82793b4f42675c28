/*
 * Changes a widget's opacity over time: each FadeTo hands Fade the present opacity and a setter,
 * and Fade runs a tween tied to the widget.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Toolkit.Animations;

/// <summary>Lets single widgets come and go. A new fade takes over from the one under way, from the opacity it has reached.</summary>
public static class Fades
{
    /// <summary>
    /// The tint is read anew at each step, so a colour changed during the fade is kept.
    /// </summary>
    public static Tween FadeTo(this Image image, float alpha, float duration) =>
        Fade(image, image.Tint.A, alpha, duration, opacity => image.Tint = image.Tint.WithOpacity(opacity));

    public static Tween FadeTo(this Panel panel, float alpha, float duration) =>
        Fade(panel, panel.Tint.A, alpha, duration, opacity => panel.Tint = panel.Tint.WithOpacity(opacity));

    public static Tween FadeTo(this Label label, float alpha, float duration) =>
        Fade(label, label.Tint.A, alpha, duration, opacity => label.Tint = label.Tint.WithOpacity(opacity));

    public static Tween FadeTo(this CanvasGroup group, float alpha, float duration) =>
        Fade(group, group.Alpha, alpha, duration, opacity => group.Alpha = opacity);

    private static Tween Fade(Component widget, float from, float to, float duration, Action<float> set)
    {
        Tweens tweens = widget.Loop.Get<Tweens>();
        // Comes before the new tween, or the old one would go on setting the same opacity.
        tweens.KillAll(widget);
        // Without a positive duration the end value is set at once, and the caller gets a default
        // Tween.
        if (duration > 0)
            return tweens.Value(from, to, duration, set).For(widget);
        set(to);
        return default;
    }
}
