using System.Numerics;
using Engine.Crowds;
using Toolkit.Utils;

namespace Game.Battle.Space;

/// <summary>An upright box, given by its middle and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;

    /// <summary>The ground it stands on.</summary>
    public FlatBox Footprint => FlatBox.Around(Center.ToVector2XZ(), Extents.ToVector2XZ());

    public bool Contains(Vector3 point) => Clamp(point) == point;

    /// <summary>The point of the box that is nearest.</summary>
    public Vector3 Clamp(Vector3 point) => Vector3.Min(Vector3.Max(point, Min), Max);
}
