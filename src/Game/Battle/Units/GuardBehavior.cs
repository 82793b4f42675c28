using System.Numerics;
using Engine.Worlds;

namespace Game.Battle.Units;

public enum GuardLostTargetType
{
    Distance = 0,
    Time = 1,
}

/// <summary>Stays at its post until it sees someone, is hurt or is woken by another, and goes back once it has lost them.</summary>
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

    /// <summary>How near a guard who wakes up has to be to wake this one too.</summary>
    public float alarmDistance;

    /// <summary>From the alarm to the waking, in seconds.</summary>
    public float alarmDelay;

    /// <summary>Unknown until its first step.</summary>
    public bool? isTargetDetected;
    public float lostTargetTimeLeft;

    /// <summary>Nothing while all is quiet.</summary>
    public float? alarmTimeLeft;
    public Entity targetEntity;
}

public sealed class GuardBehaviorSettings
{
    public GuardBehavior defaultComponentData;
}
