/*
 * Fades a boss's caption in after a delay, lets its tint swing between two colours, and fades it
 * out again. The boss events start and end it, and a lost level ends it too; a timer set by Show
 * does so otherwise. Activate remembers that Show has run since the component was last enabled.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Looks;
using Toolkit.Animations;

namespace Game.Modes.Survivor.Display;

/// <summary>Announces a boss in words that glow between two colours.</summary>
public sealed class BossCaption : Component
{
    private const float FadeTime = 0.25f;

    /// <summary>First the banner tells which wave it is.</summary>
    private const float Delay = 1.8f;

    /// <summary>Then the player needs the room to fight.</summary>
    private const float Seconds = Delay + 3;

    private static readonly Colour s_minColour = Colour.FromRgb(Palette.Sun);
    private static readonly Colour s_maxColour = Colour.FromRgb(Palette.Coral);

    public Label BossText { get; set; } = null!;

    /// <summary>It has been shown.</summary>
    public bool Activate { get; private set; }

    protected override void WhenEnabled()
    {
        (BossText.Tint, Activate) = (s_maxColour.WithOpacity(0), false);
        UIEventServices.OnBossActivate += Show;
        UIEventServices.OnBossDiactivate += Hide;
        UIEventServices.OnLevelLose += Hide;
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnBossActivate -= Show;
        UIEventServices.OnBossDiactivate -= Hide;
        UIEventServices.OnLevelLose -= Hide;
    }

    public void OnBossLevel(bool boss)
    {
        if (boss)
            Show();
    }

    /// <summary>
    /// Activate stays set after Hide, so HandTutor can tell that the caption was up and call Show
    /// again once a choice is over.
    /// </summary>
    public void Show()
    {
        Activate = true;
        BossText
            .FadeTo(1, FadeTime)
            .After(Delay)
            .WhenDone(() =>
                Tween
                    .Value(s_maxColour, s_minColour, 0.5f, colour => BossText.Tint = colour)
                    .With(Ease.Linear)
                    .Forever(Repeat.PingPong)
                    .For(BossText)
            );
        // Counted from Show, not from the end of the fade: 4.8 seconds, of which 1.8 are delay and
        // 0.25 fading in, leave 2.75 at full strength.
        Loop.Get<Tweens>().Wait(Seconds, Hide).For(BossText);
    }

    public void Hide() => BossText.FadeTo(0, FadeTime);
}
