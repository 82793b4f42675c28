using Game.Kinds;

namespace Game.Modes.Clicker;

/// <param name="RequiredCurrencyToOpen">The balance that opens it; nothing is taken.</param>
public sealed record BattlePassItem(double RequiredCurrencyToOpen);

/// <summary>A ladder of rewards, from the lowest step up, and the money that leads up it.</summary>
public sealed record BattlePassRewardsAsset(CurrencyType TargetCurrency, IReadOnlyList<BattlePassItem> RewardItems)
{
    public bool IsValid => RewardItems.Count > 0 && RewardItems.All(item => item.RequiredCurrencyToOpen >= 0);
}
