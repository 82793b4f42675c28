using System.Numerics;

namespace Game.Battle.Space;

/// <summary>Lets the entity be found by place.</summary>
public struct CreateRaycastColliderRequest
{
    public PhysicsLayer layer;
    public Vector2 halfSize;
}

/// <summary>Its collider stays where it was put.</summary>
public struct StaticRaycastColliderTag;
