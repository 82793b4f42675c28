/*
 * Sets a slider to the curve's value at the animation's time, and restores the value read at the
 * first Init.
 */
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

public sealed class SliderAnimation(Slider slider, Curve curve) : AnimationExtentionBase
{
    private float _originalValue;

    public override void SetTime(float t) => slider.Value = curve.At(t);

    public override void ResetState() => slider.Value = _originalValue;

    protected override void OnInit() => _originalValue = slider.Value;
}
