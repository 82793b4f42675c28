using System.Numerics;

namespace Engine.Drawing;

public static class Facing
{
    /// <summary>The rotation whose forward axis points along a direction, its up axis as upright as that allows.</summary>
    public static Quaternion Towards(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        float yaw = flat < 1e-6f ? 0 : MathF.Atan2(direction.X, direction.Z);
        return Quaternion.CreateFromYawPitchRoll(yaw, MathF.Atan2(-direction.Y, flat), 0);
    }
}
