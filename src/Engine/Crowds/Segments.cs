using System.Numerics;

namespace Engine.Crowds;

internal static class Segments
{
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 Nearest(Vector2 from, Vector2 to, Vector2 point)
    {
        Vector2 along = to - from;
        float lengthSquared = along.LengthSquared();
        if (lengthSquared == 0)
        {
            return from;
        }
        return from + along * Math.Clamp(Vector2.Dot(point - from, along) / lengthSquared, 0, 1);
    }
}
