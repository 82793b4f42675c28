/*
 * Covers the screen with Body, runs the action it was sent, waits, uncovers the screen and closes
 * its own window. A received FadeWithAction starts the chain, and each step starts the next from
 * its callback. The two tween fields keep hold of the running step, so that OnClosed can stop it.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Toolkit.Windows;

namespace Game.Screens.Fades;

public readonly record struct FadeWithAction(Action? DoAction);

/// <summary>Goes to black, lets something be changed that nobody should see, and comes back.</summary>
public sealed class UIFadeWithAction : UIWindowBase
{
    private Tween _fadeAnim;
    private Tween _waitBetweenFades;

    public float FadeInTime { get; set; } = 1;
    public float FadeOutTime { get; set; } = 1;

    /// <summary>In real time: the game may stand still meanwhile.</summary>
    public float BlackScreenSleepTime { get; set; }
    public Image Body { get; set; } = null!;

    public override void OnCreated() => RegisterDataListener<FadeWithAction>(OnRecieveFadeData);

    public override void OnClosed()
    {
        // Either the wait or a fade may be running, depending on how far the chain has come.
        _waitBetweenFades.Kill();
        _fadeAnim.Kill();
    }

    private void OnRecieveFadeData(FadeWithAction data) =>
        DoFade(
            fadeIn: true,
            () =>
            {
                // Runs when the fade in is done and alpha has reached 1, so the change stays
                // hidden. With no action only the covered pause remains.
                data.DoAction?.Invoke();
                _waitBetweenFades = Loop.Get<Tweens>()
                    .Wait(BlackScreenSleepTime, () => DoFade(fadeIn: false, CloseWindow))
                    .InRealTime()
                    .For(Object);
            }
        );

    private void DoFade(bool fadeIn, Action onDone)
    {
        _fadeAnim.Kill();
        (float from, float to) = fadeIn ? (0, 1) : (1, 0);
        // Sets the starting alpha at once, 0 for a fade in and 1 for a fade out, without waiting
        // for the tween's first step.
        Darken(from);
        _fadeAnim = Loop.Get<Tweens>().Value(from, to, fadeIn ? FadeInTime : FadeOutTime, Darken).For(Object).WhenDone(onDone);
    }

    /// <summary>
    /// Only alpha changes; the colour the screen fades to is the one Body already has.
    /// </summary>
    private void Darken(float alpha) => Body.Tint = Body.Tint with { A = alpha };
}
