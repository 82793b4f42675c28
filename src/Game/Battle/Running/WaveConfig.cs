namespace Game.Battle.Running;

/// <summary>How much stronger something is: 0 changes nothing.</summary>
public record struct EntityConfig(float hpMult, float dmgMult, float spdMult);

public record struct WaveConfig(int waveIndex, bool isBossWave, EntityConfig unit, EntityConfig boss);
