namespace Game.Shell.Pause;

/// <summary>Asks the battle to stand still, or takes that back. It goes on when nobody holds it any more.</summary>
/// <param name="delayBeforeActivate">In seconds.</param>
public readonly record struct SetGamePauseStateEvent(bool isPaused, float delayBeforeActivate = 0)
{
    /// <summary>Everybody who may hold it at the same time as others needs a name of his own.</summary>
    public string Holder { get; init; } = "Pause";
}

/// <summary>The player gives the battle up.</summary>
public readonly record struct LeaveToMainMenuEvent(bool OnWaveEnd);
