using Game.Shell.Popups;

namespace Game.Modes.Survivor.Display;

public enum WaveRunStatus
{
    Starts = 0,
    Paused = 1,
    Resumed = 2,
}

/// <summary>A new wave, as the display tells of it.</summary>
/// <param name="WaveTimeLife">In seconds.</param>
/// <param name="DelayProcessData">Seconds until a pause begins.</param>
public readonly record struct WaveData(
    int WaveNumber,
    int TotalWaves,
    float WaveTimeLife,
    WaveRunStatus WaveRunStatus,
    BattleNotificationPreset StartNotification,
    float DelayProcessData = 0
);

/// <summary>Whatever was left of its time doesn't matter any more.</summary>
public readonly record struct WaveEnded;

public readonly record struct SubWaveData(BattleNotificationPreset StartNotification, bool IsBoss = false);
