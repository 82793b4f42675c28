using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Small sums on places, directions and ranges. Angles are in degrees; "XZ" means as seen from above.</summary>
public static class MathfEx
{
    public const float EPSILON = 0.00001f;
    public const float NEPSILON = -0.00001f;
    public const float TAU = 6.2831855f;

    /// <summary>How fast falling things gain speed.</summary>
    public const float Gravity = -9.81f;

    private const float ToRadians = MathF.PI / 180;
    private const float ToDegrees = 180 / MathF.PI;

    // Of a quotient of two powers, as a share of it.
    private const double DivisionError = 6e-16;

    public static Quaternion IdentityQuaternion => Quaternion.Identity;

    private static Vector2 ScreenSize => Visuals.Of(GameLoop.Current).ScreenSize;

    /// <summary>How to throw something at an angle above the horizon so that it comes down on a point.</summary>
    public static Vector3 GetBallisticVelocityFromTo(Vector3 from, Vector3 to, float angle)
    {
        float distance = DistanceXZ(from, to);
        float height = to.Y - from.Y;
        (float sine, float cosine) = MathF.SinCos(angle * ToRadians);
        float speed = MathF.Sqrt(
            MathF.Abs(distance * distance * Gravity / (cosine * cosine * 2 * (height - distance * (sine / cosine))))
        );
        return (LookDirectionXZNormalized(from, to) * cosine + Vector3.UnitY * sine) * speed;
    }

    /// <summary>The distance of two places on the screen, in shares of its width and height.</summary>
    public static float GetScreenPercentDistance(Vector2 a, Vector2 b) =>
        Vector2.Distance(NormalizeScreenPosition(a), NormalizeScreenPosition(b));

    public static Vector2 NormalizeScreenPosition(Vector2 position) => position / ScreenSize;

    public static float NormalizeTo01(float value, float min, float max) => (Math.Clamp(value, min, max) - min) / (max - min);

    public static float InverseFloat01(float value) => 1 - Math.Clamp(value, 0, 1);

    public static float InverseFloat(float value, float min, float max) => max - Math.Clamp(value, min, max) + min;

    /// <summary>Where b lies as seen from a: 0 is right, 90 up, -90 down.</summary>
    public static float Angle(Vector2 a, Vector2 b)
    {
        Vector2 way = b - a;
        float length = way.Length();
        if (length < 1e-15f)
            return 0;
        float angle = MathF.Acos(Math.Clamp(way.X / length, -1, 1)) * ToDegrees;
        return b.Y < a.Y ? -angle : angle;
    }

    /// <summary>The same angle counted from 0 to 360.</summary>
    public static float Angle360(Vector2 center, Vector2 b)
    {
        float angle = Angle(center, b);
        return b.Y < center.Y ? (360 - MathF.Abs(angle)) % 360 : angle;
    }

    public static float Angle360(Vector3 center, Vector3 b) => Angle360(center.ToVector2XZ(), b.ToVector2XZ());

    public static Vector2 ToVector2XZ(this Vector3 vector) => new(vector.X, vector.Z);

    public static Vector3 ToVector3XZ(this Vector2 vector, float y = 0) => new(vector.X, y, vector.Y);

    public static Vector3 LookDirection(Vector3 from, Vector3 to) => to - from;

    public static Vector3 LookDirectionXZ(Vector3 from, Vector3 to) => new(to.X - from.X, 0, to.Z - from.Z);

    /// <summary>Nowhere when the two places are the same.</summary>
    public static Vector3 LookDirectionNormalized(Vector3 from, Vector3 to) => NormalizeOrZero(LookDirection(from, to));

    public static Vector3 LookDirectionXZNormalized(Vector3 from, Vector3 to) => NormalizeOrZero(LookDirectionXZ(from, to));

    public static float GetDistanceAlongCircle(float radius) => radius * TAU;

    public static float DistanceToAngle(float distance, float radius) => distance / (TAU * radius) * 360;

    public static float DistanceXZ(Vector3 a, Vector3 b) => Vector2.Distance(a.ToVector2XZ(), b.ToVector2XZ());

    public static float DotXZ(Vector3 a, Vector3 b) => Vector2.Dot(a.ToVector2XZ(), b.ToVector2XZ());

    /// <summary>1 for the same direction, 0 for opposite ones.</summary>
    public static float Dot01(Vector3 a, Vector3 b) => (Math.Clamp(Vector3.Dot(a, b), -1, 1) + 1) / 2;

    public static Vector3 MultVectors(Vector3 a, Vector3 b) => a * b;

    public static Vector3 MultVectorsAxes(Vector3 a, Vector3 b) => a * b;

    /// <summary>Cuts off decimals, always downwards: -1.25 becomes -1.3.</summary>
    public static float RoundNumber(float value, int decimals)
    {
        float factor = MathF.Pow(10, decimals);
        return MathF.Floor(value * factor) / factor;
    }

    public static double RoundNumber(double value, int decimals)
    {
        double factor = Math.Pow(10, decimals);
        return Math.Floor(value * factor) / factor;
    }

    /// <summary>Divides by 1000 as often as it takes to leave one to three digits before the point, and tells how often.</summary>
    public static float GetShortNumber(float number, out int thousands) => (float)GetShortNumber((double)number, out thousands);

    public static double GetShortNumber(double number, out int thousands)
    {
        thousands = number > 0 && double.IsFinite(number) ? (int)Math.Floor(Math.Log10(number)) / 3 : 0;
        double shortened = Divide(number, thousands);
        // The logarithm of a number right below a power rounds up to that power.
        return thousands > 0 && shortened < 1 ? Divide(number, --thousands) : shortened;
    }

    public static float Distance(float a, float b) => MathF.Abs(a - b);

    public static Vector2 TurnLeft(Vector2 direction) => new(-direction.Y, direction.X);

    public static Vector2 TurnRight(Vector2 direction) => new(direction.Y, -direction.X);

    /// <summary>3e27 would leave a hair less than 3, and 2 for whoever cuts off the decimals.</summary>
    private static double Divide(double number, int thousands)
    {
        double quotient = number / Math.Pow(10, 3 * thousands);
        double round = Math.Round(quotient, 3);
        return Math.Abs(quotient - round) < quotient * DivisionError ? round : quotient;
    }

    private static Vector3 NormalizeOrZero(Vector3 way)
    {
        float length = way.Length();
        return length > EPSILON ? way / length : Vector3.Zero;
    }
}
