/*
 * Moves a mask's padding along a curve, each side in its own range. OnInit must run first: it
 * keeps the padding that SetTime uses for sides without a range and that ResetState puts back.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;

namespace Game.Toolkit.Animations.Extentions;

/// <summary>Sides without a range stay as they are.</summary>
public readonly record struct RectMaskPadding(
    FloatRange? Left = null,
    FloatRange? Right = null,
    FloatRange? Top = null,
    FloatRange? Bottom = null
);

/// <summary>Opens or closes a mask from any of its sides.</summary>
public sealed class RectMask2DAnimation(RectMask rectMask, Curve curve, RectMaskPadding paddingAnim) : AnimationExtentionBase
{
    private Vector4 _originalPadding;

    /// <summary>
    /// The vector runs left, bottom, right, top, unlike the parameters of RectMaskPadding.
    /// </summary>
    public override void SetTime(float t) =>
        rectMask.Padding = new Vector4(
            paddingAnim.Left?.At(curve, t) ?? _originalPadding.X,
            paddingAnim.Bottom?.At(curve, t) ?? _originalPadding.Y,
            paddingAnim.Right?.At(curve, t) ?? _originalPadding.Z,
            paddingAnim.Top?.At(curve, t) ?? _originalPadding.W
        );

    public override void ResetState() => rectMask.Padding = _originalPadding;

    protected override void OnInit() => _originalPadding = rectMask.Padding;
}
