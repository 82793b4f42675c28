namespace Game.Modes.Survivor.Run;

public enum GameplayState
{
    Running = 0,
    Paused = 1,

    /// <summary>For good.</summary>
    Ended = 2,
}

/// <summary>How far a run is.</summary>
/// <param name="isWaveTimerPaused">Nobody comes for now.</param>
/// <param name="isEndWaveAndSubWave">Nothing follows.</param>
public record struct GameState(
    GameplayState loopState,
    int waveIndex,
    int subWaveIndex,
    float subWaveTimeLeft,
    bool isWaveTimerPaused,
    bool isEndWaveAndSubWave
);
