using System.Numerics;

namespace Engine.Motion;

public static class Angles
{
    private const float Radian = MathF.PI / 180;

    /// <summary>Degrees about x, y and z as one rotation: first z, then x, then y.</summary>
    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Radian, degrees.X * Radian, degrees.Z * Radian);
}
