using Game.Battle.Loot;
using Game.Battle.Space;

namespace Game.Battle.Waves;

/// <summary>One sort of enemy of a part of a wave, and how it comes.</summary>
public sealed record WaveEnemyData
{
    /// <summary>The template's name, such as "creatures/bat".</summary>
    public required string prefab { get; init; }
    public SpawnPatternArgs spawnPattern { get; init; }

    /// <summary>Seconds between packs. The first comes after as long a time, or at once if this is below 0.</summary>
    public required float spawnRate { get; init; }
    public int packCount { get; init; } = 1;

    /// <summary>The most that live at once.</summary>
    public required int maxOnScene { get; init; }
    public float speedMult { get; init; } = 1;
    public UnitDropData? specialReward { get; init; }
}
