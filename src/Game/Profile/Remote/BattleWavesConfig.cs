using System.Text.Json.Serialization;

namespace Game.Profile.Remote;

[method: JsonConstructor]
public readonly record struct BattleWavesConfig(WaveConfig[]? waves);

/// <summary>Makes the enemies of one wave stronger or weaker. Waves are counted on through all acts.</summary>
[method: JsonConstructor]
public readonly record struct WaveConfig(int waveIndex, bool isBossWave, EntityConfig unit, EntityConfig boss);
