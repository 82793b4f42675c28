using System.Numerics;

namespace Engine.Crowds;

/// <summary>The velocities on the left of a line: those that keep clear of one neighbour or wall.</summary>
internal readonly record struct HalfPlane(Vector2 Point, Vector2 Direction)
{
    /// <summary>The velocities that get ahead along the normal by at least the given speed.</summary>
    public static HalfPlane Along(Vector2 normal, float speed) => new(normal * speed, new Vector2(normal.Y, -normal.X));

    /// <summary>How far outside a velocity lies; not above 0 when it is allowed.</summary>
    public float Excess(Vector2 velocity) => Segments.Cross(Direction, Point - velocity);
}
