using System.Numerics;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Units;

namespace Game.Battle.Rooms;

/// <summary>A room of a floor. Whoever leads the run keeps count of its waves.</summary>
public struct RoomMarker
{
    /// <summary>-1: what stands outside of all rooms.</summary>
    public int id;
    public int nextWaveIndex;
    public bool isCleared;
    public Polygon? bounds;
    public bool isPlayerInRoom;

    /// <summary>None: its units stand guard as all do.</summary>
    public GuardBehaviorSettings? guardSettings;
}

public struct CorridorMarker
{
    public int id;
    public Entity connectedRoomEntity_1;
    public Entity connectedRoomEntity_2;
}

/// <summary>Whoever steps here wakes the room that owns it.</summary>
public struct RoomActivationTrigger;

public static class RoomActivationTriggerExtensions
{
    /// <summary>The place's scale is half the size of a box that turns with it; height doesn't matter.</summary>
    public static bool IsInTrigger(this in RoomActivationTrigger _, in TRS place, Vector3 position)
    {
        Vector3 local = place.InverseTransformPoint(position);
        return MathF.Abs(local.X) <= 1 && MathF.Abs(local.Z) <= 1;
    }
}

/// <summary>On one entity while a floor has nothing but enemies who wait at their posts.</summary>
public struct IsStaticEnemiesOnlyLevelTag;
