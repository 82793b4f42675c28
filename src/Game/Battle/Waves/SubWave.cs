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

    public int MaxPossibleNumOfSpawnedUnits => enemies.Sum(enemy => PacksOf(enemy) * enemy.packCount);

    /// <summary>A boss comes once, and who comes at once has one pack more.</summary>
    private int PacksOf(WaveEnemyData enemy) =>
        IsBoss ? 1
        : enemy.spawnRate == 0 ? 0
        : (int)(time / MathF.Abs(enemy.spawnRate)) + (enemy.spawnRate < 0 ? 1 : 0);
}

/// <summary>The templates of a boss's arena and of the mark where it will appear.</summary>
public sealed record BossWaveSettings(string border, string spawningMarker);
