using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Records;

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

/// <summary>The act that is played room by room.</summary>
public sealed class GloomholdGameData : ABasePhaseData
{
    public override string __GameScene => "Game";
    public override bool __Addressable => true;

    public string name { get; init; } = "";
    public int TotalRooms { get; set; }

    /// <summary>How many rooms each level has.</summary>
    public int[] LevelToRoomsCount { get; init; } = [];
    public Template? previewPrefab { get; init; }
    public PhaseItemsDropDB? partsDropDB { get; init; }
    public PhaseItemsDropDB? MetaItems { get; init; }

    /// <summary>Always knows the act's own number of rooms.</summary>
    public RoomReward RoomsReward
    {
        get => field with { TotalRooms = TotalRooms };
        init;
    } = new(0, []);

    public int RoomExp { get; init; } = 20;
    public CurrencyPack[] startCurrences { get; init; } = [];

    /// <summary>What the player may choose from when the hero grows; one of each for every time the act is entered.</summary>
    public RogueLikeBodyPartsData[] UsingBodyPartsData { get; init; } = [];
    public RogueLikePassiveSkillData[] UsingPassiveSkillRoster { get; init; } = [];
    public LevelData[] DataLevels { get; init; } = [];

    public void ValidateData() => RoomsReward.ValidateData();
}
