using Engine.Motion;

namespace Game.Battle.Rooms;

/// <summary>The battle is over. It stays raised until whoever leads the battle has ended it.</summary>
public struct SetLevelEndEvent
{
    public bool isWin;
}

/// <summary>The hero has reached the way out. Nothing can take the victory from him any more; the lift is only for the eye.</summary>
public struct ExitReachedEvent;

public enum PlatformStateType
{
    Detect = 0,
    PullPlayer = 1,
    WaitMove = 2,
    MovePlatform = 3,
    WaitMovePlatform = 4,
}

/// <summary>The way out of a floor: it lifts the hero up and away.</summary>
public struct PlatformWinCondition
{
    public float triggerRadius;
    public Curve? speedPlayerMoveCurve;
    public Curve? platformMoveYCurve;

    /// <summary>None until its first step.</summary>
    public PlatformStateType? currState;
}
