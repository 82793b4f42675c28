using System.Numerics;
using Engine.Crowds;

namespace Game.Battle.Space;

/// <summary>The flat box by which an entity is found.</summary>
public struct RaycastCollider
{
    public FlatBox m_bounds2D;

    /// <summary>The layer's slot + 1, so that an unset one is found by nobody.</summary>
    public int m_layerIndex;
    public PhysicsLayer layer;

    /// <summary>Before the entity's scale.</summary>
    public Vector2 halfSize;
}
