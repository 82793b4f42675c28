/*
 * Drives the two sliders and the opacity of the enemies' bar from the room's progress. A change of
 * isEnabled starts a fade in or out, and every message also sends both sliders towards the new
 * share. Each of the three tweens is kept in a field, so that a new one can stop its predecessor
 * before both write to the same value.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Effects;
using Toolkit.Windows;

namespace Game.Modes.Floors.Display;

/// <summary>Fills up as a room's enemies fall. A pale bar runs ahead of the bright one.</summary>
public sealed class UIEnemiesProgressBar : Component, IWindowDataListener, IWindowOpeningHandler
{
    private const float FadeTime = 0.5f;
    private const float FillTime = 0.15f;
    private const float FrontDelay = 0.1f;

    private Tween _fade;
    private Tween _front;
    private Tween _back;
    /// <summary>
    /// The state last shown. Fades start when a message differs from it, not with every fallen
    /// enemy.
    /// </summary>
    private bool _isEnable;

    public CanvasGroup CanvasGroup { get; set; } = null!;
    public Slider FrontSlider { get; set; } = null!;
    public Slider BackSlider { get; set; } = null!;

    /// <summary>Played when a room is won.</summary>
    public UIParticle? CompletedFx { get; set; }

    public void OnRegisterDataCallbacks(IUIWindow window) => window.RegisterDataListener<OnUpdateRoomProgression>(Show);

    /// <summary>The last run may have ended in the middle of a fight.</summary>
    public void OnOpening()
    {
        _fade.Kill();
        // If this stayed true from the last run, the first fight of the new one would count as no
        // change and the bar would stay invisible.
        _isEnable = false;
        Hide();
    }

    protected override void WhenEnabled() => Hide();

    /// <summary>Beside the health of a boss it would tell nothing.</summary>
    protected override void EveryFrame() =>
        FrontSlider.Object.ActiveSelf = BackSlider.Object.ActiveSelf = !UIEvents.IsWindowOpen(GameScreen.BossHealthBar);

    private void Show(OnUpdateRoomProgression data)
    {
        if (data.isEnabled != _isEnable)
        {
            _isEnable = data.isEnabled;
            if (_isEnable)
                Fade(1, 0);
            else
            {
                // Reached on the change from enabled to disabled, so repeated messages of a
                // finished room don't play the burst again.
                CompletedFx?.Play();
                HideWithDelay();
            }
        }
        // The cast avoids whole-number division: 3 of 10 gives 0.3 instead of 0. A room without
        // enemies gives 0 and isn't divided.
        float share = data.maxEnemiesCount > 0 ? (float)data.currentEnemiesCount / data.maxEnemiesCount : 0;
        _back = Fill(_back, BackSlider, share);
        // Starts a tenth of a second after the back bar and takes as long, which makes the pale
        // bar lead.
        _front = Fill(_front, FrontSlider, share).After(FrontDelay);
    }

    /// <summary>
    /// The sliders are emptied once the bar has faded, so that nobody sees them drop to zero.
    /// </summary>
    private void HideWithDelay() => Fade(0, FadeTime).WhenDone(Hide);

    private void Hide()
    {
        CanvasGroup.Alpha = 0;
        FrontSlider.SetSilently(0);
        BackSlider.SetSilently(0);
    }

    private Tween Fade(float to, float delay)
    {
        // The new fade starts from the alpha reached so far, so a fade that is cut short turns
        // round without a jump.
        _fade.Kill();
        return _fade = Loop.Get<Tweens>()
            .Value(CanvasGroup.Alpha, to, FadeTime, alpha => CanvasGroup.Alpha = alpha)
            .After(delay)
            .For(Object);
    }

    private Tween Fill(Tween running, Slider slider, float share)
    {
        // The old tween goes first, and the new one sets out from the slider's present value.
        // Enemies that fall quickly thus move the target on without a step back.
        running.Kill();
        return Loop.Get<Tweens>().Value(slider.Value, share, FillTime, slider.SetSilently).For(Object);
    }
}
