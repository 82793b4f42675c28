using System.Numerics;

namespace Toolkit.Debugging;

/// <summary>The part of a curve that matters to who draws it, and the colour to draw it in.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AnimCurveDrawerSettings(
    float startTime = 0,
    float startValue = 0,
    float endTime = 1,
    float endValue = 1,
    float red = 1,
    float green = 1,
    float blue = 1,
    float alpha = 1
) : Attribute
{
    public float StartTime { get; } = startTime;
    public float EndTime { get; } = endTime;
    public float StartValue { get; } = startValue;
    public float EndValue { get; } = endValue;
    public Vector4 Color { get; } = new(red, green, blue, alpha);
}
