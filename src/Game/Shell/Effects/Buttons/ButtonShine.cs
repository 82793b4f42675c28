/*
 * Moves a slanted streak across the button from left to right, cut off by a mask inside the
 * button's edges. A single clock, _time, drives it and starts again at zero whenever the component
 * is enabled or Show is called.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

/// <summary>A streak of light that crosses a button again and again.</summary>
public sealed class ButtonShine : Component
{
    private const float Slant = 0.35f;

    private Rect _streak = null!;
    private float _time;

    /// <summary>Between two of them, in seconds.</summary>
    public float Delay { get; set; } = 0.5f;
    public float Crossing { get; set; } = 0.7f;

    protected override void WhenCreated()
    {
        SceneObject mask = Object.AddChild("Shine").Add<Rect>().Stretch(20, 20, 12, 24).Object;
        mask.Add<RectMask>();
        _streak = mask.AddChild("Streak").Add<Rect>().PinTo(0, 0.5f).Sized(70, 400);
        _streak.Transform.LocalRotation = System.Numerics.Quaternion.CreateFromAxisAngle(System.Numerics.Vector3.UnitZ, -Slant);
        // Must not meet the pointer, or it would take presses meant for the button.
        _streak.Object.Add<Image>(light => (light.Tint, light.MeetsPointer) = (Colour.White.WithOpacity(0.3f), false));
    }

    protected override void WhenEnabled() => Show();

    public void Show() => _time = 0;

    protected override void EveryFrame()
    {
        _time = (_time + Clock.RealDelta) % (Crossing + Delay);
        float width = Object.Require<Rect>().Size.X;
        // On a button 300 wide it runs from -160 to 460, then waits there out of sight for Delay.
        _streak.At(-160 + (width + 320) * MathF.Min(_time / Crossing, 1), 0);
    }
}
