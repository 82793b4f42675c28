namespace Game.Modes.Floors.Chest;

public enum RewardsType
{
    None = 0,
    Gold = 1,
    BodyItem = 2,
    BodySkin = 3,
    Pet = 4,
}

/// <summary>What lies in a chest.</summary>
public abstract record ARewardData
{
    public abstract RewardsType RewardType { get; }
    public string Name { get; init; } = "";

    /// <summary>For each tap on the chest, whether it brings out a star.</summary>
    public IReadOnlyList<bool> Taps { get; init; } = [];
}

public sealed record NoReward : ARewardData
{
    public static readonly NoReward Instance = new();

    public override RewardsType RewardType => RewardsType.None;
}
