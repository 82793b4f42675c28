using Engine.Scenes;

namespace Game.Battle.Rooms;

/// <summary>A trap that runs from one end of its rail to the other.</summary>
public sealed class RailTrap : Component
{
    public Transform StartPoint { get; set; } = null!;
    public Transform EndPoint { get; set; } = null!;
}
