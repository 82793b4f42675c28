using Engine.Motion;

namespace Orix.ItemsSpread;

/// <summary>A curve drawn small and used large.</summary>
public sealed record AnimationCurveScaled(Curve AnimationCurve, float Mult = 1)
{
    public float Evaluate(float t) => AnimationCurve.At(t) * Mult;
}
