using System.Numerics;
using Engine.Motion;

namespace Game.Merge.Board;

/// <summary>How an item's model stands on a cell of the grid.</summary>
/// <param name="Rotation">In degrees.</param>
/// <param name="TransitionDuration">Seconds in which it turns and grows into its place.</param>
public readonly record struct ItemTransformOnGrid(
    Vector3 Position,
    Vector3 Rotation,
    Vector3 Scale,
    float TransitionDuration,
    Curve? Curve = null
);

/// <summary>How an item's model stands on a slot of the hero.</summary>
/// <inheritdoc cref="ItemTransformOnGrid" path="/param"/>
public readonly record struct ItemTransformOnPlayerCell(
    Vector3 Position,
    Vector3 Rotation,
    Vector3 Scale,
    float TransitionDuration,
    Curve? Curve = null
);
