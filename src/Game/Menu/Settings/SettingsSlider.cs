using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Audio;
using Gloomhold;

namespace Game.Menu.Settings;

/// <summary>One switch of the player's. Its knob glides from side to side, and takes no tap on the way.</summary>
public sealed class SettingsSlider : Component
{
    private const float SwitchTime = 0.15f;

    private const float FadeOffTime = 0.3f;

    private int _state;
    private Tween _fade;
    private Tween _glide;

    public SettingsType Type { get; set; }
    public Colour OffColor { get; set; }
    public Colour OnColor { get; set; }

    /// <summary>How far from the middle the knob rests.</summary>
    public float Reach { get; set; }
    public Rect Knob { get; set; } = null!;
    public Panel SliderBack { get; set; } = null!;
    public Button ActivateButton { get; set; } = null!;

    /// <summary>Shows what is stored.</summary>
    public void Init()
    {
        _state = AudioManager.Instance.IsOn(Type) ? 1 : 0;
        SmoothSwitch(0);
    }

    public void Switch()
    {
        _state = 1 - _state;
        AudioManager.Instance.SetSettings(Type, _state);
        SmoothSwitch(SwitchTime);
    }

    protected override void WhenCreated()
    {
        SliderBack.Tint = OffColor;
        ActivateButton.Clicked.Add(Switch);
    }

    // Settings are there while the game is paused, too.
    private void SmoothSwitch(float time)
    {
        (float place, Colour colour, float fadeTime) = _state == 1 ? (Reach, OnColor, time) : (-Reach, OffColor, FadeOffTime);
        _fade.Kill();
        _glide.Kill();
        ActivateButton.Enabled = false;
        Tweens tweens = Loop.Get<Tweens>();
        _fade = tweens.Value(SliderBack.Tint, colour, fadeTime, mixed => SliderBack.Tint = mixed).InRealTime().For(Object);
        _glide = tweens
            .Value(Knob.AnchoredPosition.X, place, time, x => Knob.At(x, Knob.AnchoredPosition.Y))
            .With(Ease.InOutSine)
            .InRealTime()
            .For(Object)
            .WhenDone(() => ActivateButton.Enabled = true);
    }
}
