using Game.Battle.Bonuses;
using Game.Shell.Popups;

namespace Game.Battle.Waves;

/// <summary>What a battle gives, won or lost.</summary>
public record struct WinLoseReward<T>(T OnWin, T OnLose)
    where T : struct;

/// <summary>What it leaves out is as the act says.</summary>
public sealed record Wave
{
    public SubWave[] SubWaves { get; init; } = [];

    /// <summary>Shared out among all units that may come.</summary>
    public int ExpAmount { get; init; }
    public WaveBodyPartsDropData? PartsDrop { get; init; }
    public BonusesRoster? BonusesRoster { get; init; }
    public WaveQuestsRewardsData[] QuestRewards { get; init; } = [];
    public BattleNotificationPreset? StartNotification { get; init; }

    /// <summary>From how far the player draws in what is left on the ground at the end.</summary>
    public float? SuckRadius { get; init; }

    /// <summary>Counted on top for whoever wins with this wave.</summary>
    public int OnWinKillsAmount { get; init; }
    public WinLoseReward<int>? OnWinLoseRewardAmount { get; init; }

    /// <summary>The battle is over after this one.</summary>
    public bool OnEndToMenu { get; init; } = true;

    public int MaxPossibleNumOfSpawnedUnits => SubWaves.Sum(part => part.MaxPossibleNumOfSpawnedUnits);

    public float TotalTimeInSeconds => SubWaves.Sum(part => part.time);
}
