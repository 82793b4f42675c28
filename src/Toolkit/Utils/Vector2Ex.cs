using System.Numerics;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Two numbers read as a range from X to Y, both included.</summary>
public static class Vector2Ex
{
    public static bool InRange(this Vector2 range, float value) => range.X <= value && value <= range.Y;

    public static float RangeLength(this Vector2 range) => MathF.Abs(range.Y - range.X);

    public static float GetMin(this Vector2 range) => range.X;

    public static float GetMax(this Vector2 range) => range.Y;

    public static float RandomRange(this Vector2 range) => float.Lerp(range.X, range.Y, GameLoop.Current.Chance.NextSingle());
}
