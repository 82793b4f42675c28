namespace Game.Battle.Waves;

/// <summary>Whoever leads a battle from wave to wave. Battles in rooms have none.</summary>
public interface IWaveLoop
{
    ActData ActData { get; }

    /// <summary>None before the first and after the last.</summary>
    SubWave? CurrSubWave { get; }

    /// <summary>Where it has no end.</summary>
    ChunksSettingsAsset? Ground => null;

    float SubWaveTimeLeft { get; }

    /// <summary>Nobody comes for now.</summary>
    bool IsWaveTimerPaused { get; }
}
