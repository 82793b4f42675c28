/*
 * Runs three endless tweens on one image, for turning, size and opacity, all bound to this
 * component. ShowShine starts them and Hide ends them together and makes the image transparent.
 * The settings are read when ShowShine is called, so later changes to them count from the next
 * call.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Effects.Buttons;

public enum RotateSideType
{
    Left = 0,
    Right = 1,
}

/// <summary>A star that turns, breathes and glimmers behind whoever has earned it. Unseen until it is called.</summary>
public sealed class ShineStar : Component
{
    public Image ShineImage { get; set; } = null!;
    public (float Min, float Max, float Seconds) Alpha { get; set; } = (0.25f, 0.6f, 1.1f);
    public (float Min, float Max, float Seconds) Scale { get; set; } = (0.9f, 1.1f, 1.6f);
    public RotateSideType RotateSide { get; set; }
    public float DurationRotateValue { get; set; } = 18;

    /// <summary>
    /// Hide touches ShineImage, so that has to be set by now.
    /// </summary>
    protected override void WhenCreated() => Hide();

    protected override void WhenDisabled() => Hide();

    public void ShowShine()
    {
        // Without this a second call would leave two sets of tweens pulling at the same image.
        Hide();
        // Left is a positive turn about Z. Linear easing keeps the speed even where one round
        // meets the next.
        float turn = RotateSide == RotateSideType.Left ? MathF.Tau : -MathF.Tau;
        Transform star = ShineImage.Transform;
        Tween
            .Value(
                0,
                turn,
                DurationRotateValue,
                angle => star.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle)
            )
            .With(Ease.Linear)
            .Forever()
            .For(this);
        Tween
            .Value(Scale.Min, Scale.Max, Scale.Seconds, size => star.LocalScale = new Vector3(size))
            .Forever(Repeat.PingPong)
            .For(this);
        Tween
            .Value(Alpha.Min, Alpha.Max, Alpha.Seconds, alpha => ShineImage.Tint = ShineImage.Tint.WithOpacity(alpha))
            .Forever(Repeat.PingPong)
            .For(this);
    }

    private void Hide()
    {
        Loop.Get<Tweens>().KillAll(this);
        ShineImage.Tint = ShineImage.Tint.WithOpacity(0);
        ShineImage.Transform.LocalScale = new Vector3(Scale.Min);
    }
}
