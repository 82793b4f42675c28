using Game.Profile.Remote;

namespace Game.Profile.Streak;

/// <summary>What a win streak changes. Zero changes nothing, and a cap of zero is none.</summary>
public sealed record WinStreakDataAsset
{
    public int IncLevelByWin { get; init; } = 1;
    public int IncLevelByLose { get; init; } = -1;

    /// <summary>For the first levels, one each.</summary>
    public WinStreakData[] OverrideStreak { get; init; } = [];

    /// <summary>Added with each level beyond those.</summary>
    public WinStreakData LinearStreakEachLvl { get; init; }

    /// <summary>On a floor of bosses all is multiplied by this.</summary>
    public WinStreakData BossAffector { get; init; }
    public float CapSpeed { get; init; }
    public float CapReward { get; init; }

    /// <summary>The level from which the player is offered help.</summary>
    public int AdEnableLevel { get; init; }

    /// <summary>And the victories.</summary>
    public int BoostersFromWin { get; init; }

    public readonly record struct WinStreakData(EntityConfig unitMults, float multiplierReward);

    public WinStreakData GetStreak(int level)
    {
        if (level < 1)
            return default;
        WinStreakData data = OverrideStreak.Length > 0 ? OverrideStreak[Math.Min(level, OverrideStreak.Length) - 1] : default;
        int beyond = Math.Max(level - OverrideStreak.Length, 0);
        EntityConfig units = data.unitMults + LinearStreakEachLvl.unitMults * beyond;
        return new WinStreakData(
            units with
            {
                spdMult = Cap(units.spdMult, CapSpeed),
            },
            data.multiplierReward + LinearStreakEachLvl.multiplierReward * beyond
        );
    }

    internal static float Cap(float value, float cap) => cap > 0 && value > cap ? cap : value;
}
