using System.Numerics;
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>Fades a whole group.</summary>
public sealed class CanvasGroupAnimation(CanvasGroup canvasGroup, Curve curve01) : ValueAnimation<float>(curve01.At)
{
    protected override float Value
    {
        get => canvasGroup.Alpha;
        set => canvasGroup.Alpha = value;
    }
}

// No window moves these yet: here is what one needs for it.

public sealed class SliderAnimation(Slider slider, Curve curve) : ValueAnimation<float>(curve.At)
{
    protected override float Value
    {
        get => slider.Value;
        set => slider.Value = value;
    }
}

/// <summary>Makes room in a layout, or closes it.</summary>
public sealed class LayoutElementAnimation(LayoutElement layoutElement, Curve curve, FloatRange preferredWidth)
    : ValueAnimation<float>(t => preferredWidth.At(curve, t))
{
    protected override float Value
    {
        get => layoutElement.PreferredWidth;
        set => layoutElement.PreferredWidth = value;
    }
}

/// <summary>Opens or closes a mask from any of its sides.</summary>
public sealed class RectMask2DAnimation(RectMask rectMask, Curve curve, RectMaskPadding paddingAnim) : AnimationExtentionBase
{
    private Vector4 _originalPadding;

    public override void SetTime(float t) => rectMask.Padding = paddingAnim.At(curve, t, _originalPadding);

    public override void ResetState() => rectMask.Padding = _originalPadding;

    protected override void OnInit() => _originalPadding = rectMask.Padding;
}

/// <summary>Sides whose range is not in use stay as they are.</summary>
public readonly record struct RectMaskPadding(
    FloatRange Left = default,
    FloatRange Right = default,
    FloatRange Top = default,
    FloatRange Bottom = default
)
{
    internal Vector4 At(Curve curve, float t, Vector4 rest) =>
        new(
            Left.Use ? Left.At(curve, t) : rest.X,
            Bottom.Use ? Bottom.At(curve, t) : rest.Y,
            Right.Use ? Right.At(curve, t) : rest.Z,
            Top.Use ? Top.At(curve, t) : rest.W
        );
}

/// <summary>A stretch of values. One that is not in use (as the default is) leaves things as they are, where that is possible.</summary>
public readonly record struct FloatRange(float From, float To, bool Use = true)
{
    /// <summary>The curve says how far along, whatever lies beyond the start and the end.</summary>
    public float At(Curve curve, float t) => From + (To - From) * curve.At(Math.Clamp(t, 0, 1));
}
