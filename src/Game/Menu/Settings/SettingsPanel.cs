/*
 * Opens and closes the settings with a fading shade and a board that springs up past its size and
 * settles. OnShow fits the board to the gamepad, has the switches read their stored values and
 * starts both tweens; OnHide plays them back and then switches the board off. Fade and Scale each
 * keep one tween and end it before starting the next, so opening and closing can interrupt each
 * other.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Menu.Settings;

/// <summary>The player's switches on a panel that springs up over everything. It starts closed.</summary>
public sealed class SettingsPanel : Component
{
    public const float Width = 860;
    public const float Height = 910;
    /// <summary>
    /// SettingsLayout spaces the rows by this as well, so the shrinking in OnShow fits only while
    /// both use it.
    /// </summary>
    public const float RowHeight = 190;

    private const float FadeTime = 0.15f;
    private const float GrowTime = 0.075f;
    private const float SettleTime = 0.05f;
    private const float Overshoot = 1.1f;

    private Tween _fade;
    private Tween _scale;

    public IReadOnlyList<Button> CloseButtons { get; set; } = [];
    public IReadOnlyList<SettingsSlider> Sliders { get; set; } = [];
    public Image Blackout { get; set; } = null!;
    public float BlackoutValue { get; set; } = 0.62f;
    public SceneObject Panel { get; set; } = null!;

    /// <summary>The rows of the switches, and the last of them: only who has a gamepad can feel what that one does.</summary>
    public Rect Rows { get; set; } = null!;
    public SceneObject HapticRow { get; set; } = null!;

    /// <summary>The player is at his switches, wherever he has opened them.</summary>
    public static bool IsOpenIn(GameLoop loop) =>
        loop.TryGet<SettingsPanel>() is { IsDestroyed: false, Panel.ActiveInHierarchy: true };

    public void OnShow()
    {
        // Makes the panel known to the loop, where IsOpenIn looks for it.
        Loop.Install(this);
        bool hasPad = Loop.GetOrCreate<InputState>().HasPad;
        HapticRow.ActiveSelf = hasPad;
        // Without a gamepad the board loses a row, 910 to 720, and its top edge comes down by 95.
        // The rows go down by the same 95, so the first stays 235 below the edge.
        Rows.At(0, hasPad ? 0 : -RowHeight / 2);
        Panel.Require<Rect>().Sized(Width, hasPad ? Height : Height - RowHeight);
        foreach (SettingsSlider slider in Sliders)
            slider.Init();
        // Set before the fade, so that the shade catches taps from the first moment.
        Blackout.MeetsPointer = true;
        Fade(BlackoutValue, 0);
        Panel.ActiveSelf = true;
        Scale(Overshoot, GrowTime, () => Scale(1, SettleTime, null));
    }

    /// <summary>
    /// The board is gone after 0.05 + 0.075 = 0.125 seconds. The shade waits 0.05, fades for 0.15
    /// and lets the pointer through only at 0.2.
    /// </summary>
    public void OnHide()
    {
        Fade(0, SettleTime).WhenDone(() => Blackout.MeetsPointer = false);
        Scale(Overshoot, SettleTime, () => Scale(0, GrowTime, Close));
    }

    protected override void WhenCreated()
    {
        foreach (Button button in CloseButtons)
            button.Clicked.Add(OnHide);
    }

    /// <summary>
    /// Goes straight to the closed state. The tweens are ended first, or one still running would
    /// write over the values set here.
    /// </summary>
    protected override void WhenEnabled()
    {
        _fade.Kill();
        _scale.Kill();
        Blackout.Tint = Blackout.Tint with { A = 0 };
        Blackout.MeetsPointer = false;
        Panel.Transform.LocalScale = Vector3.Zero;
        Close();
    }

    private void Close() => Panel.ActiveSelf = false;

    // Settings are there while the game is paused, too.
    private Tween Fade(float to, float delay)
    {
        // The new fade starts from the alpha reached so far, so turning back halfway makes no
        // jump.
        _fade.Kill();
        return _fade = Loop.Get<Tweens>()
            .Value(Blackout.Tint.A, to, FadeTime, alpha => Blackout.Tint = Blackout.Tint with { A = alpha })
            .After(delay)
            .InRealTime()
            .For(Object);
    }

    private void Scale(float to, float time, Action? then)
    {
        // Ending the old tween also breaks off its chain: closing during the spring keeps the
        // settling step from following.
        _scale.Kill();
        _scale = Panel.Transform.ScaleTo(to, time).InRealTime();
        if (then is not null)
            _scale.WhenDone(then);
    }
}
