namespace Game.Modes.Survivor.Run;

/// <summary>How far a run is.</summary>
/// <param name="isWaveTimerPaused">Nobody comes for now.</param>
/// <param name="isEndWaveAndSubWave">Nothing follows.</param>
public record struct GameState(
    int waveIndex,
    int subWaveIndex,
    float subWaveTimeLeft,
    bool isWaveTimerPaused,
    bool isEndWaveAndSubWave
);
