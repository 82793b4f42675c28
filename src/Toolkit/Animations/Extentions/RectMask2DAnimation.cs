/*
 * Moves each side of a mask's padding through its own range, all by one curve, and restores the
 * padding read at Init.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>Sides whose range is not in use stay as they are.</summary>
public readonly record struct RectMaskPadding(
    FloatRange Left = default,
    FloatRange Right = default,
    FloatRange Top = default,
    FloatRange Bottom = default
);

/// <summary>Opens or closes a mask from any of its sides.</summary>
public sealed class RectMask2DAnimation(RectMask rectMask, Curve curve, RectMaskPadding paddingAnim) : AnimationExtentionBase
{
    private Vector4 _originalPadding;

    /// <summary>
    /// The vector runs left, bottom, right, top, unlike the order in RectMaskPadding. Sides not in
    /// use get their recorded value, so Init has to come first.
    /// </summary>
    public override void SetTime(float t) =>
        rectMask.Padding = new Vector4(
            At(paddingAnim.Left, t, _originalPadding.X),
            At(paddingAnim.Bottom, t, _originalPadding.Y),
            At(paddingAnim.Right, t, _originalPadding.Z),
            At(paddingAnim.Top, t, _originalPadding.W)
        );

    public override void ResetState() => rectMask.Padding = _originalPadding;

    protected override void OnInit() => _originalPadding = rectMask.Padding;

    /// <summary>
    /// From 0 to 40, a curve value of 0.5 gives 20.
    /// </summary>
    private float At(FloatRange range, float t, float original) => range.Use ? range.At(curve, t) : original;
}
