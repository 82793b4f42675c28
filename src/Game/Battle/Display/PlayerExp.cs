namespace Game.Battle.Display;

public enum PlayerExpStatusType
{
    /// <summary>The bar runs from the old value to the new, and tells when it is there.</summary>
    Default = 0,
    Refresh = 1,
    PauseProcess = 2,
    ResumeProcess = 3,
}

/// <summary>What the bar of experience shows.</summary>
public record struct PlayerExp(
    PlayerExpStatusType Status,
    float OldFillerVal = 0,
    float NextFillerVal = 0,
    int Level = 0,
    Action? OnDone = null
);
