using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>A stretch of values. One that is not in use (as the default is) leaves things as they are, where that is possible.</summary>
public readonly record struct FloatRange(float From, float To, bool Use = true)
{
    /// <summary>The curve says how far along, whatever lies beyond the start and the end.</summary>
    public float At(Curve curve, float t) => From + (To - From) * curve.At(Math.Clamp(t, 0, 1));
}
