using System.Numerics;
using Engine.Worlds;

namespace Game.Battle.Units;

public enum GuardLostTargetType
{
    Distance = 0,
    Time = 1,
}

/// <summary>Stays at its post until someone comes close, and goes back once it has lost them.</summary>
public struct GuardBehavior
{
    public float triggerDistance;
    public float maxHeightDiff;
    public GuardLostTargetType guardLostTargetType;
    public float lostTargetDistance;
    public float lostTargetTime;
    public float minArriveToOriginDistance;
    public float rotateDegreesPerSecond;
    public Vector3 originPosition;

    /// <summary>Unknown until its first step.</summary>
    public bool? isTargetDetected;
    public float lostTargetTimeLeft;
    public Entity targetEntity;
}

public sealed class GuardBehaviorSettings
{
    public GuardBehavior defaultComponentData;
}
