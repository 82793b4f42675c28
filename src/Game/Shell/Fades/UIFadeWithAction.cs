/*
 * Runs one hidden change for each FadeWithAction: fade to black, call its action, wait, fade back
 * and close the window. The steps are chained by callbacks, each starting the next when it is
 * done. The fade and the wait are kept in fields so that closing the window can stop them.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Toolkit.Windows;

namespace Game.Shell.Fades;

public readonly record struct FadeWithAction(Action? DoAction);

/// <summary>Goes to black, lets something be changed that nobody should see, and comes back.</summary>
public sealed class UIFadeWithAction : UIWindowBase
{
    private Tween _fadeAnim;
    private Tween _waitBetweenFades;

    public Ease FadeInEase { get; set; }
    public float FadeInTime { get; set; } = 1;
    public Ease FadeOutEase { get; set; }
    public float FadeOutTime { get; set; } = 1;

    /// <summary>In real time: the game may stand still meanwhile.</summary>
    public float BlackScreenSleepTime { get; set; }
    public Image Body { get; set; } = null!;

    /// <summary>Close over the picture like eyelids.</summary>
    public Image TopHalf { get; set; } = null!;
    public Image BottomHalf { get; set; } = null!;

    public override void OnCreated() => RegisterDataListener<FadeWithAction>(OnRecieveFadeData);

    /// <summary>
    /// A window closed halfway must not have its wait start another fade.
    /// </summary>
    public override void OnClosed()
    {
        _waitBetweenFades.Kill();
        _fadeAnim.Kill();
    }

    private void OnRecieveFadeData(FadeWithAction data) =>
        DoFade(
            fadeIn: true,
            () =>
            {
                // Runs at full darkness and before the wait begins, so the black time counts from
                // when the action returns.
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
        (float time, Ease ease) = fadeIn ? (FadeInTime, FadeInEase) : (FadeOutTime, FadeOutEase);
        Body.Tint = Colour.FromRgb(0);
        // Sets the starting darkness at once, 0 when fading in and 1 when fading out, without
        // waiting for the tween's first tick.
        OnFadeAnimTick(from);
        _fadeAnim = Loop.Get<Tweens>().Value(from, to, time, OnFadeAnimTick).With(ease).For(Object).WhenDone(onDone);
    }

    private void OnFadeAnimTick(float darkness)
    {
        Body.Tint = Body.Tint with { A = darkness };
        (TopHalf.Fill, BottomHalf.Fill) = (darkness, darkness);
    }
}
