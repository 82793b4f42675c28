using Game.Battle.Bonuses;
using Game.Kinds;
using Game.Shell.Popups;

namespace Game.Battle.Waves;

/// <summary>A whole battle of waves.</summary>
public sealed record ActData
{
    public required Wave[] Waves { get; init; }

    /// <summary>Experience that was not picked up comes again with later units.</summary>
    public bool UseExpDebt { get; init; }

    /// <summary>Money that every orb brings along.</summary>
    public CurrencyPack EachOrbCReward { get; init; }
    public BonusesRoster? DefaultBonusesRoster { get; init; }
    public CameraPresetType DefaultSubWaveCamPreset { get; init; }
    public BattleNotificationPreset DefaultWaveStartNotification { get; init; }
    public BattleNotificationPreset DefaultSubWaveStartNotification { get; init; }
    public float DefaultSuckOrbsRadiusOnEnd { get; init; }
    public WinLoseReward<int> DefaultWinLoseMetaAmount { get; init; }

    /// <summary>Seconds in which the camera changes its preset.</summary>
    public float TimeLerpCamDist { get; init; } = 2;

    /// <summary>What a run is worth, counted in parts: every wave that was begun adds to it.</summary>
    public int PartsFor(int wavesBegun, bool isWon)
    {
        int parts = 0;
        foreach (Wave wave in Waves.AsSpan(0, Math.Min(wavesBegun, Waves.Length)))
        {
            WinLoseReward<int> worth = wave.OnWinLoseRewardAmount ?? DefaultWinLoseMetaAmount;
            parts += isWon ? worth.OnWin : worth.OnLose;
        }
        return parts;
    }
}
