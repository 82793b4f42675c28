using System.Numerics;

namespace Game.Battle.Space;

/// <summary>An upright box, given by its middle and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents);
