using System.Numerics;
using Engine.Worlds;

namespace Game.Battle.Places;

/// <summary>Who made or carries this entity: the shooter of a bullet, the unit below a health bar.</summary>
public struct Owner
{
    public Entity value;
}

public struct DestroyIfOwnerDeadTag;

public struct RotateAsOwnerTag;

/// <summary>Stays beside its owner.</summary>
public struct PositionAsOwnerTag
{
    public Vector3 offset;

    /// <summary>The offset grows and turns with the owner.</summary>
    public bool useOffsetAsLocalRealtiveToParent;
}

/// <summary>Catches up with its owner when that one got too far away.</summary>
public struct TeleportToOwnerIfOutOfRange
{
    public float distXZ;
    public float distY;
}
