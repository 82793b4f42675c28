using Engine.Motion;

namespace Game.Menu.Heroes;

/// <summary>Where things stand along a row, by how far they are from its middle. The curve runs from -0.5 to 0.5.</summary>
public record PosCurve(Curve curve, float minPos, float maxPos)
{
    /// <summary>A neighbour is half the curve away.</summary>
    protected static float VisualAt(Curve curve, float place) => curve.At(place * 0.5f) + 0.5f;

    public float PosAt(float place, float spread = 1) => float.Lerp(minPos * spread, maxPos * spread, VisualAt(curve, place));
}

/// <summary>The same, turning on the way. In degrees.</summary>
public sealed record PosAndAngleCurve(Curve curve, float minPos, float maxPos, Curve angleCurve, float minAngle, float maxAngle)
    : PosCurve(curve, minPos, maxPos)
{
    public float AngleAt(float place) => float.Lerp(minAngle, maxAngle, VisualAt(angleCurve, place));
}
