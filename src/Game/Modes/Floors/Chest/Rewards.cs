using Game.Kinds;
using Game.Menu.Customize;

namespace Game.Modes.Floors.Chest;

/// <summary>How much a chest has to give, in stars.</summary>
public enum ChestMagnitudeType
{
    Stars_1 = 1,
    Stars_2 = 2,
    Stars_3 = 3,
    Stars_4 = 4,
}

/// <summary>What lies in a chest.</summary>
public abstract record ARewardData
{
    public abstract RewardsType RewardType { get; }
    public string Name { get; init; } = "";

    /// <summary>For each tap on the chest, whether it brings out a star.</summary>
    public IReadOnlyList<bool> Taps { get; init; } = [];
}

/// <summary>A reward that can be had several times over for a present.</summary>
public abstract record ARewardAdMultiplier<T> : ARewardData
{
    public bool UseAdMultiplier { get; init; }
    public T? Multiplier { get; init; }

    /// <summary>What both answers say. The pointer in braces stands for the number.</summary>
    public string BtnMess_accept { get; init; } = "";
    public string BtnMess_decline { get; init; } = "";
    public char BtnMess_pointer { get; init; } = '#';
}

public sealed record NoReward : ARewardData
{
    public static readonly NoReward Instance = new();

    public override RewardsType RewardType => RewardsType.None;
}

public sealed record GoldReward(CurrencyPack RewardCurrencyPack) : ARewardAdMultiplier<float>
{
    public override RewardsType RewardType => RewardsType.Gold;
}

/// <summary>A part that waits for its place on the board already.</summary>
public sealed record BodyItem(Game.Merge.BodyItem ItemBody) : ARewardAdMultiplier<int>
{
    public override RewardsType RewardType => RewardsType.BodyItem;
}

/// <summary>A skin that the hero wears from now on.</summary>
/// <param name="Before">What he is seen in until the chest is open.</param>
public sealed record BodySkin(BodySkinType BodySkinReward, BodySkinType Before = BodySkinType.None) : ARewardData
{
    public override RewardsType RewardType => RewardsType.BodySkin;
}

/// <summary>A friend who goes with the hero from now on.</summary>
/// <param name="Before">Who is seen beside him until the chest is open.</param>
public sealed record Pet(PetType PetType, PetType Before = PetType.None) : ARewardData
{
    public override RewardsType RewardType => RewardsType.Pet;
}
