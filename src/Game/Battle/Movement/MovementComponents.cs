using System.Numerics;
using System.Text.Json.Serialization;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Battle.Movement;

/// <summary>Plays while the entity walks.</summary>
public struct MoveAnim
{
    public AnimBindData move;
    public AnimBindData speed;

    /// <summary>At which the legs run at their natural pace.</summary>
    public float referenceSpeed;
}

public struct MoveEvents
{
    public LESDoEventSelector? onMoveEvent;
    public LESDoEventSelector? onStayEvent;

    [JsonIgnore]
    public bool? prevIsMoveState;
}

/// <summary>Walks straight ahead.</summary>
public struct MoveForward;

public struct MoveToTarget
{
    public float arriveDist;

    /// <summary>At 0 it walks straight to the target whatever way it faces.</summary>
    public float rotateDegreesPerSecond;

    /// <summary>For friends: so far to the left or right of the target, where the player sees them both.</summary>
    public float besideDist;
}

public struct MoveToPointIfNoTarget
{
    public Vector3 point;
    public float arriveDist;

    /// <summary>At 0 it walks straight to the point whatever way it faces.</summary>
    public float rotateDegreesPerSecond;
    public bool removeSelfIfTargetExists;
    public bool removeSelfIfArriveToPoint;
    public bool ignoreDisableMovementTag;
}

public enum MoveType
{
    StayOnPlace = 0,
    MoveAroundLeft = 1,
    MoveAroundRight = 2,
}

/// <summary>
/// Circles its target, changing sides at whim. The distance it keeps wanders from far over medium to near
/// as time passes and as it gets round.
/// </summary>
public struct MoveAroundTarget
{
    public float preferredDistanceToTarget_Near;
    public float preferredDistanceToTarget_Medium;
    public float preferredDistanceToTarget_Far;
    public float angleDeviationMod;
    public float timeDeviationMod;

    /// <summary>Seconds from one decision to the next, at least and at most.</summary>
    public Vector2 changeDirDelayMinMax;
    public float changeDirChance;
    public MoveType currentMoveType;
    public float changeDirTimeLeft;

    /// <summary>The one it keeps while its target stands still; at 0 it wanders on as ever.</summary>
    public float distanceToStandingTarget;

    [JsonIgnore]
    public Vector3 targetSeenAt;

    [JsonIgnore]
    public bool isTargetStanding;
}
