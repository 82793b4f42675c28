using Game.Hero;

namespace Game.Battle.Players;

/// <summary>A hero in the battle.</summary>
public struct PlayerMarker
{
    public PlayerHero? playerHero;

    /// <summary>The computer plays it.</summary>
    public bool isAI;
}

/// <summary>Goes where the player steers.</summary>
public struct JoystickInput;

/// <summary>The player has yet to move for the first time.</summary>
public struct PlayerFirstMove;

/// <summary>How the hero finds something to attack.</summary>
public struct PlayerDetectTargets
{
    /// <summary>Who stands higher or lower than this is left alone.</summary>
    public float maxTargetDiffByY;
    public float detectRadius;

    /// <summary>Attacks nobody while it is steered.</summary>
    public bool noFireAtMove;
}
