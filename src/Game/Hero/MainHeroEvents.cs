namespace Game.Hero;

/// <summary>What the hero's model, sounds and effects answer to.</summary>
public enum MainHeroEvents
{
    OnResetHead = 1,
    OnResetLegs = 2,
    OnResetHands = 3,
    OnResetBack = 4,
    WinState = 5,
    LoseState = 6,
    PreLoseState = 7,
    OnReborn = 8,
    StartLeftHandAction = 9,
    EndLeftHandAction = 10,
    DoLeftHandAction = 11,
    StartRightHandAction = 12,
    EndRightHandAction = 13,
    DoRightHandAction = 14,
    DoSetHandsUp = 15,
    DoSetHandsDown = 16,
    PlayerReady = 17,
    OnBodyItemCollected = 18,
    PlayerJump = 19,
    DoLeftAddHandAction = 20,
    DoRightAddHandAction = 21,
}

/// <summary>Tells the whole game that a hero has made its entrance.</summary>
public readonly record struct OnPlayerReady;

/// <summary>A hero has grown, or turned into something better.</summary>
public readonly record struct OnShowLevelUp(bool isEvolution, string? message, string? title = null);
