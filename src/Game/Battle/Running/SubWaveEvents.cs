namespace Game.Battle.Running;

/// <summary>A part of a wave begins; true with the first of its wave.</summary>
public struct SubWaveStartEvent
{
    public bool isFirstSubWave;
}

public struct SubWaveEndEvent;
