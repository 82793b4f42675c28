/*
 * Keeps an axis-aligned box as its two extreme corners, so that the bounds of shapes can be
 * joined, cut and grown to size a meshing grid.
 */
using System.Numerics;

namespace Engine.Sculpting;

internal readonly record struct Box(Vector3 Low, Vector3 High)
{
    /// <summary>
    /// Low lies above High, so With returns the other box unchanged.
    /// </summary>
    public static Box Empty => new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Size => High - Low;
    /// <summary>
    /// A box that is flat along one axis counts as empty too.
    /// </summary>
    public bool IsEmpty => Low.X >= High.X || Low.Y >= High.Y || Low.Z >= High.Z;

    public Box With(Box other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public Box Within(Box other) => new(Vector3.Max(Low, other.Low), Vector3.Min(High, other.High));

    public Box Grown(float by) => new(Low - new Vector3(by), High + new Vector3(by));

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Low, High) == point;

    public float DistanceTo(Vector3 point) => Vector3.Distance(point, Vector3.Clamp(point, Low, High));
}
