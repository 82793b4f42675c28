/*
 * Sets a group's alpha to the curve's value at the animation's time, and on ResetState puts back
 * the alpha read at the first Init.
 */
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>Fades a whole group.</summary>
public sealed class CanvasGroupAnimation(CanvasGroup canvasGroup, Curve curve01) : AnimationExtentionBase
{
    private float _originalAlpha;

    public override void SetTime(float t) => canvasGroup.Alpha = curve01.At(t);

    public override void ResetState() => canvasGroup.Alpha = _originalAlpha;

    protected override void OnInit() => _originalAlpha = canvasGroup.Alpha;
}
