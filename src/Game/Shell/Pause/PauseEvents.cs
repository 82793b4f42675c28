namespace Game.Shell.Pause;

/// <summary>Asks whoever leads the battle to hold it or to let it go on.</summary>
public readonly record struct SetGamePauseStateEvent(
    bool isPaused,
    bool affectToTimescale = false,
    float delayBeforeActivate = 0
);

/// <summary>The player gives the battle up.</summary>
public readonly record struct LeaveToMainMenuEvent(bool OnWaveEnd);
