using System.Numerics;
using Engine.Motion;

namespace Toolkit.Animations;

/// <summary>One curve an axis over the time from 0 to 1; an axis without one stays as it is.</summary>
public readonly record struct AnimateCurves(Curve? CurveX = null, Curve? CurveY = null, Curve? CurveZ = null)
{
    /// <summary>False: the axis stays as it is in spite of its curve.</summary>
    public bool UseX { get; init; } = true;
    public bool UseY { get; init; } = true;
    public bool UseZ { get; init; } = true;

    /// <summary>The same curve on every axis, for even scaling.</summary>
    public static AnimateCurves Even(Curve curve) => new(curve, curve, curve);

    public Vector3 Evaluate(float t) => Evaluate(Vector3.Zero, t);

    public Vector3 EvaluateForMultiply(float t) => Evaluate(Vector3.One, t);

    /// <summary>Axes without a curve keep what they have in <paramref name="start"/>.</summary>
    public Vector3 Evaluate(Vector3 start, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new Vector3(
            UseX && CurveX is not null ? CurveX.At(t) : start.X,
            UseY && CurveY is not null ? CurveY.At(t) : start.Y,
            UseZ && CurveZ is not null ? CurveZ.At(t) : start.Z
        );
    }
}
