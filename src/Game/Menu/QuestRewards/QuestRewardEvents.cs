using Engine.Drawing;
using Game.Profile.Records;

namespace Game.Menu.QuestRewards;

/// <summary>Tells the window of heroes how the arena's prizes stand.</summary>
/// <param name="IsOpen">There is an arena that has some.</param>
public readonly record struct QuestRewardClaimerData(bool IsOpen, bool HasUnclaimedRewards);

/// <summary>One thing of a prize.</summary>
/// <param name="Level">Of a part, from 0; negative for money.</param>
public readonly record struct RewardItemData(Surface Icon, double Amount, int Level);

/// <summary>What a wave brings, and how far the player is with it.</summary>
public sealed class RewardLineData : QuestRewardData
{
    public RewardItemData[] Items { get; init; } = [];

    /// <summary>Pays as many times over.</summary>
    public Action<int>? OnClaim { get; init; }
}

public readonly record struct QuestRewardActData(IReadOnlyList<RewardLineData> QRLines);

/// <summary>A prize was paid just now.</summary>
/// <param name="MustWait">There is a part in it that finds no room on its board.</param>
public readonly record struct QuestRewardClaimed(RewardItemData[] Items, int Multiplier, bool MustWait);
