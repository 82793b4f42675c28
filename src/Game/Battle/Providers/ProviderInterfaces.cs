using System.Numerics;
using Engine.Worlds;
using Game.Battle.Space;

namespace Game.Battle.Providers;

/// <summary>Never stays on an entity: it changes another component that is there.</summary>
public interface IOtherComponentModify
{
    void Modify(int entity, World world);
}

/// <summary>Holds a list of its own, applied later.</summary>
public interface IContainsComponentProvider
{
    IComponentProvider? ComponentProvider { get; }
}

// What an event wants to know about the entity that sends it.

public interface IEventWithCreatorEntity
{
    Entity CreatorEntity { get; set; }
}

public interface IEventWithCreatorPos
{
    Vector3 CreatorPos { get; set; }
}

public interface IEventWithCreatorDefaultAttackLayer
{
    PhysicsLayer DefaultAttackLayer { get; set; }
}

public interface IEventWithTopmostOwner
{
    Entity TopmostOwner { get; set; }
}

public interface IEventWithTargetType
{
    TargetType TargetType { get; }
    Entity TargetEntity { get; set; }
    Vector3 TargetPos { get; set; }
}

public enum TargetType
{
    None = 0,
    Self = 1,
    SelfPos = 2,
    Target = 4,
    TargetPos = 8,
}
