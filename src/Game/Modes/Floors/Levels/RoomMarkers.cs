using Engine.Scenes;
using Game.Battle.Units;

namespace Game.Modes.Floors.Levels;

/// <summary>Stands in the middle of a room.</summary>
public sealed class FloorRoomMarker : Component
{
    /// <summary>What the room's places count from, if that isn't the marker.</summary>
    public Transform? OverrideRoomRoot { get; set; }

    /// <summary>How those who wait in the room behave.</summary>
    public GuardBehaviorSettings? GuardSettings { get; set; }
    public Transform RoomRootTransform => OverrideRoomRoot ?? Transform;
}

/// <summary>Stands where two rooms meet.</summary>
public sealed class FloorCorridorMarker : Component;
