using Engine.Composition;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Profile.Streak;

/// <summary>Each floor won makes the next one harder and worth more; each one lost takes a step of that back.</summary>
public sealed class WinStreakService(WinStreakDataAsset settings, SavesService savesService) : IInitializable
{
    /// <summary>Before the last change.</summary>
    public int OldWinStreakLevel { get; private set; }

    /// <summary>By so much the floor that is played pays more.</summary>
    public float CurrentRewardMultiplier { get; private set; }

    /// <summary>In percent.</summary>
    public int RewardStreak => (int)MathF.Floor(CurrentRewardMultiplier * 100);
    public WinStreakDataAsset.WinStreakData BossAffectorData => settings.BossAffector;
    public float CapSpeed => settings.CapSpeed;
    public float CapReward => settings.CapReward;
    public bool BoosterOfferReady =>
        GetCurrentWinStreakLevel() >= settings.AdEnableLevel
        && savesService.ActualData.SurvivorData.ActWinLoseAmount.WinAmount >= settings.BoostersFromWin;

    private WinStreakData Saved => savesService.ActualData.SurvivorData.WinStreak;

    public void Initialize()
    {
        Refresh();
        SurvivorUserData player = savesService.ActualData.SurvivorData;
        if (!player.IsRunOpen)
            return;
        // Closing the game in the middle of a run is leaving it.
        player.CloseRun(isWin: false);
        OnLose();
    }

    public void Refresh() => OldWinStreakLevel = GetCurrentWinStreakLevel();

    public int GetCurrentWinStreakLevel() => Saved.level;

    public WinStreakDataAsset.WinStreakData GetStreakData() => settings.GetStreak(GetCurrentWinStreakLevel());

    public void OnWin() => Change(settings.IncLevelByWin);

    public void OnLose() => Change(settings.IncLevelByLose);

    public void SetCurrentRewardMultiplier(bool bossLevel)
    {
        float multiplier = GetStreakData().multiplierReward;
        if (bossLevel)
            multiplier *= settings.BossAffector.multiplierReward;
        CurrentRewardMultiplier = WinStreakDataAsset.Cap(multiplier, settings.CapReward);
    }

    private void Change(int by)
    {
        Refresh();
        Saved.level = Math.Max(Saved.level + by, 0);
    }
}
