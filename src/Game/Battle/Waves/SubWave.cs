using Game.Battle.Space;
using Game.Shell.Popups;

namespace Game.Battle.Waves;

/// <summary>A stretch of a wave. What it leaves out is as the act says.</summary>
public sealed record SubWave
{
    /// <summary>In seconds.</summary>
    public required float time { get; init; }
    public WaveEnemyData[] enemies { get; init; } = [];
    public NavMovementSettings? OverrideNavMoveSettings { get; init; }
    public BattleNotificationPreset? StartNotification { get; init; }
    public CameraPresetType? CamPreset { get; init; }

    /// <summary>Set for a boss. Each of its enemies then comes once.</summary>
    public BossWaveSettings? bossWaveSettings { get; init; }

    public bool IsBoss => bossWaveSettings is not null;

    /// <summary>Entries that never spawn (a rate of 0) count for nothing.</summary>
    public int MaxPossibleNumOfSpawnedUnits
    {
        get
        {
            float sum = 0;
            foreach (WaveEnemyData enemy in enemies)
                if (enemy.spawnRate != 0)
                    sum += time / enemy.spawnRate * enemy.packCount;
            return (int)sum;
        }
    }
}

/// <summary>The templates of a boss's arena and of the mark where it will appear.</summary>
public sealed record BossWaveSettings(string border, string spawningMarker);
