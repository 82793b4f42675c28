using Engine.Drawing;
using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>What a room pays, as a row of a phase's data. Its colour warns of a room that the phase doesn't have.</summary>
public sealed class RewardData
{
    private int _totalRooms;

    public int RoomIndex { get; set; }
    public CurrencyPack[] Currencies { get; set; } = [];

    /// <summary>Kinds of things that are still to be handed out.</summary>
    public Queue<RewardsType> Rewards { get; } = new();

    /// <summary>For whoever hands them out.</summary>
    public Action? OnDone { get; set; }
    public Colour Colour { get; private set; } = Colour.White;

    public int TotalRooms
    {
        get => _totalRooms;
        set
        {
            _totalRooms = value;
            ValidateData();
        }
    }

    public void ValidateData() => Colour = RoomIndex < TotalRooms ? Colour.White : Colour.FromRgb(0xFF0000);
}
