/*
 * Darkens the screen while a tutorial is shown and keeps a message floating beside what it
 * explains. Tutor and UpgradeTutorMessage don't know each other: OnTutorCompleted ends both. Each
 * fades first and switches its object off afterwards.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Toolkit.Animations;

namespace Game.Modes.Survivor.Display;

/// <summary>Darkens all but the button that the player is shown.</summary>
public sealed class Tutor : Component
{
    private const float Dark = 0.6f;
    private const float FadeTime = 0.5f;

    public Image BlackoutImage { get; set; } = null!;

    protected override void WhenEnabled()
    {
        UIEventServices.OnTutorShow += Show;
        UIEventServices.OnTutorCompleted += Hide;
        BlackoutImage.Object.ActiveSelf = false;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnTutorShow -= Show;
        UIEventServices.OnTutorCompleted -= Hide;
    }

    private void Show()
    {
        // Hide and WhenEnabled leave the image switched off, so it must be on before its fade can
        // be seen.
        BlackoutImage.Object.ActiveSelf = true;
        Fade(Dark);
    }

    private void Hide() => Fade(0).WhenDone(() => BlackoutImage.Object.ActiveSelf = false);

    private Tween Fade(float alpha) => BlackoutImage.FadeTo(alpha, FadeTime);
}

/// <summary>Floats beside that button and says what it is for, until the player has pressed it.</summary>
public sealed class UpgradeTutorMessage : Component
{
    private const float Float = 13;
    private const float FloatTime = 0.5f;

    private Tween _float;

    public Rect Body { get; set; } = null!;
    public CanvasGroup Group { get; set; } = null!;

    protected override void WhenEnabled()
    {
        // FadeAway leaves the alpha at zero, and without this the message would come back unseen.
        Group.Alpha = 1;
        UIEventServices.OnTutorCompleted += FadeAway;
        // The height swings between -13 and 13, half a second each way. X is kept from the body's
        // current position.
        _float = Tween
            .Value(-Float, Float, FloatTime, height => Body.AnchoredPosition = Body.AnchoredPosition with { Y = height })
            .Forever(Repeat.PingPong)
            .For(this);
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnTutorCompleted -= FadeAway;
        _float.Kill();
    }

    private void FadeAway() => Group.FadeTo(0, 0.5f).WhenDone(() => Object.ActiveSelf = false);
}
