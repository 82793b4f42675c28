using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>The rewards of an act's rooms, and how many rooms there are.</summary>
public readonly record struct RoomReward(int TotalRooms, RewardData[] Reward);

/// <summary>What a room pays, as a row of a phase's data.</summary>
public sealed class RewardData
{
    public int RoomIndex { get; set; }
    public CurrencyPack[] Currencies { get; set; } = [];
    public Queue<RewardsType> Rewards { get; } = new();
    public Action? OnDone { get; set; }
}
