using Engine.Scenes;
using Game.Profile.Records;

namespace Game.Shell.Phases;

/// <summary>The act that is played room by room.</summary>
public sealed class GloomholdGameData : ARunGameData
{
    public override string __GameScene => "Game";
    public override bool __Addressable => true;

    public int TotalRooms { get; init; }

    /// <summary>How many rooms each level has.</summary>
    public int[] LevelToRoomsCount { get; init; } = [];
    public Template? previewPrefab { get; init; }
    public PhaseItemsDropDB? MetaItems { get; init; }

    /// <summary>Always knows the act's own number of rooms.</summary>
    public RoomReward RoomsReward
    {
        get => field with { TotalRooms = TotalRooms };
        init;
    } = new(0, []);

    public int RoomExp { get; init; } = 20;
    public LevelData[] DataLevels { get; init; } = [];
}
