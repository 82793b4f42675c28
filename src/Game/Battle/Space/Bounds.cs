using System.Numerics;
using Engine.Crowds;

namespace Game.Battle.Space;

/// <summary>An upright box, given by its middle and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;

    /// <summary>The ground it stands on.</summary>
    public FlatBox Footprint => FlatBox.Around(new Vector2(Center.X, Center.Z), new Vector2(Extents.X, Extents.Z));

    public bool Contains(Vector3 point) => Clamp(point) == point;

    /// <summary>The point of the box that is nearest.</summary>
    public Vector3 Clamp(Vector3 point) => Vector3.Min(Vector3.Max(point, Min), Max);
}
