using Game.Kinds;

namespace Game.Menu.Pass;

/// <summary>What a step of the battle pass may bring. Their order is that of the panel which shows them.</summary>
public enum BattlePassRewardType
{
    None = 0,
    SoftCurrency = 1,
    BodySkin = 2,
    Income_FreeLvlUp = 3,
    AutoClicksDuration_FreeLvlUp = 4,
    X2ClicksIncDuration_FreeLvlUp = 5,

    /// <summary>So many times the price of the next part: it is worth as much to every player.</summary>
    CurrencyOfPartCostWithMult = 6,
}

public readonly record struct BattlePassReward(BattlePassRewardType type)
{
    /// <summary>An amount, or how many parts' price.</summary>
    public double value { get; init; }
    public BodySkinType bodySkinType { get; init; }

    public bool IsValid => type != BattlePassRewardType.None;
}

/// <param name="RequiredCurrencyToOpen">The balance that opens it; nothing is taken.</param>
public sealed record BattlePassItem(double RequiredCurrencyToOpen, IReadOnlyList<BattlePassReward> rewards)
{
    public bool IsValid => RequiredCurrencyToOpen >= 0 && rewards.Count > 0;
}

internal static class BattlePassWords
{
    public static string Describe(this BattlePassReward reward) =>
        reward.type == BattlePassRewardType.CurrencyOfPartCostWithMult
            // Each part makes the next one dearer: so many can't be bought for it.
            ? $"Coins: {reward.value:0.#}x a part's price"
            : reward.type.Describe();

    public static string Describe(this BattlePassRewardType type) =>
        type switch
        {
            BattlePassRewardType.BodySkin => "New skin",
            BattlePassRewardType.Income_FreeLvlUp => "Better clicks",
            BattlePassRewardType.AutoClicksDuration_FreeLvlUp => "More fast clicks",
            BattlePassRewardType.X2ClicksIncDuration_FreeLvlUp => "More double coins",
            _ => "Coins",
        };
}
