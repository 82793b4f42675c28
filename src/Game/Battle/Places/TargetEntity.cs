using Engine.Worlds;

namespace Game.Battle.Places;

/// <summary>Whom this entity is after.</summary>
public struct TargetEntity
{
    public Entity value;
}
