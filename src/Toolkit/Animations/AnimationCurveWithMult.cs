using Engine.Motion;

namespace Toolkit.Animations;

/// <summary>A curve drawn small and used large.</summary>
public sealed class AnimationCurveWithMult(Curve curve, int mult = 1)
{
    public float MinTime => curve.FirstTime;
    public float MaxTime => curve.LastTime;
    public float Duration => MaxTime - MinTime;

    public float Evaluate(float t) => curve.At(t) * mult;
}
