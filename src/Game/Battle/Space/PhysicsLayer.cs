namespace Game.Battle.Space;

/// <summary>What an entity is to those that look for something to hit, pick up or bump into.</summary>
[Flags]
public enum PhysicsLayer
{
    None = 0,
    Player = 1,
    Enemy = 2,
    Collectable = 4,
    SpikyObject = 8,
    BoxWithBonus = 16,
    ObstacleAdvancedShape = 32,
    ObstacleSimpleRectNoRotate = 64,
    LaserReciever = 128,
}
