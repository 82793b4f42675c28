using Engine.Drawing;
using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>The rewards of an act's rooms, and how many rooms there are.</summary>
public readonly record struct RoomReward(int TotalRooms, RewardData[] Reward)
{
    /// <summary>Marks the rewards of rooms that aren't there.</summary>
    public void ValidateData()
    {
        foreach (RewardData reward in Reward)
            reward.TotalRooms = TotalRooms;
    }
}

/// <summary>What a room pays, as a row of a phase's data. Its colour warns of a room that the phase doesn't have.</summary>
public sealed class RewardData
{
    public int RoomIndex { get; set; }
    public CurrencyPack[] Currencies { get; set; } = [];
    public Queue<RewardsType> Rewards { get; } = new();
    public Action? OnDone { get; set; }
    public Colour Colour { get; private set; } = Colour.White;

    public int TotalRooms
    {
        get;
        set
        {
            field = value;
            ValidateData();
        }
    }

    public void ValidateData() => Colour = RoomIndex < TotalRooms ? Colour.White : Colour.FromRgb(0xFF0000);
}
