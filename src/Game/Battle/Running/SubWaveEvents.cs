using Game.Battle.Waves;

namespace Game.Battle.Running;

/// <summary>A part of a wave begins.</summary>
public struct SubWaveStartEvent
{
    public SubWave subWave;
    public Wave wave;
    public bool isFirstSubWave;
}

public struct SubWaveEndEvent;
