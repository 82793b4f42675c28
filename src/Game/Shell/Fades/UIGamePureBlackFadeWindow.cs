/*
 * Fades a black picture to full or to none, as each GamePureBlackFadeData asks, then calls its
 * OnDone. A fade to black leaves the window open to keep the screen covered; the fade back closes
 * it.
 */
using Engine.Interface;
using Engine.Motion;
using Toolkit.Animations;
using Toolkit.Windows;

namespace Game.Shell.Fades;

public readonly record struct GamePureBlackFadeData(bool FadeIn, Action? OnDone);

/// <summary>Goes to black or comes back from it, and is gone once all can be seen.</summary>
public sealed class UIGamePureBlackFadeWindow : UIWindowBase
{
    private Tween _fade;

    public Ease FadeInEase { get; set; }
    public float FadeInTime { get; set; } = 1;
    public Ease FadeOutEase { get; set; }
    public float FadeOutTime { get; set; } = 1;
    public Image Body { get; set; } = null!;

    public override void OnCreated() => RegisterDataListener<GamePureBlackFadeData>(Fade);

    private void Fade(GamePureBlackFadeData data)
    {
        // The old fade would otherwise pull the same opacity towards its own target.
        _fade.Kill();
        (float to, float time, Ease ease) = data.FadeIn ? (1, FadeInTime, FadeInEase) : (0, FadeOutTime, FadeOutEase);
        _fade = Body.FadeTo(to, time)
            .With(ease)
            .WhenDone(() =>
            {
                data.OnDone?.Invoke();
                if (!data.FadeIn)
                    CloseWindow();
            });
    }
}
