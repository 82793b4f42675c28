using System.Numerics;

namespace Engine.Motion;

public static class Angles
{
    private const float Radian = MathF.PI / 180;

    /// <summary>Degrees about x, y and z as one rotation: first z, then x, then y.</summary>
    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Radian, degrees.X * Radian, degrees.Z * Radian);

    /// <summary>The way back: x from -90 to 90, the others from -180 to 180 degrees.</summary>
    public static Vector3 FromRotation(Quaternion turn)
    {
        float sine = 2 * (turn.W * turn.X - turn.Y * turn.Z);
        // Looking straight up or down, y and z turn about the same axis; all of it goes to y.
        if (MathF.Abs(sine) > 0.99999f)
            return new Vector3(MathF.CopySign(90, sine), 2 * MathF.Atan2(turn.Y, turn.W) / Radian, 0);
        float y = MathF.Atan2(2 * (turn.W * turn.Y + turn.X * turn.Z), 1 - 2 * (turn.X * turn.X + turn.Y * turn.Y));
        float z = MathF.Atan2(2 * (turn.W * turn.Z + turn.X * turn.Y), 1 - 2 * (turn.X * turn.X + turn.Z * turn.Z));
        return new Vector3(MathF.Asin(sine), y, z) / Radian;
    }
}
