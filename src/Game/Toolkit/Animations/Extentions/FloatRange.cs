using Engine.Motion;

namespace Game.Toolkit.Animations.Extentions;

public readonly record struct FloatRange(float From, float To)
{
    /// <summary>The curve says how far along, whatever lies beyond the start and the end.</summary>
    public float At(Curve curve, float t) => From + (To - From) * curve.At(Math.Clamp(t, 0, 1));
}
