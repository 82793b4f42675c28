using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Shell.Audio;

namespace Game.Screens.Settings;

/// <summary>One switch of the player's. Its knob glides from side to side, and takes no tap on the way.</summary>
public sealed class SettingsSlider : Component
{
    private const float SwitchTime = 0.15f;

    private int _state;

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
        Show(_state);
    }

    public void Switch()
    {
        _state = 1 - _state;
        AudioManager.Instance.SetSettings(Type, _state);
        ActivateButton.Enabled = false;
        Loop.Get<Tweens>()
            .Value(1 - _state, _state, SwitchTime, Show)
            .With(Ease.InOutSine)
            .InRealTime()
            .For(Object)
            .WhenDone(() => ActivateButton.Enabled = true);
    }

    protected override void WhenCreated() => ActivateButton.Clicked.Add(Switch);

    private void Show(float on)
    {
        Knob.At(Reach * (2 * on - 1), Knob.AnchoredPosition.Y);
        SliderBack.Tint = Colour.Lerp(OffColor, OnColor, on);
    }
}
