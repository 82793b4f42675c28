using Engine.Diagnostics;
using Game.Kinds;
using Game.Merge;
using Toolkit.Utils;

namespace Game.Modes.Clicker;

/// <summary>Tells how far up the ladder of rewards the player is. A game without a ladder has a service that isn't alive.</summary>
public sealed class BattlePassService
{
    private readonly CurrenciesService _currencies;
    private readonly BattlePassRewardsAsset? _asset;

    public BattlePassService(
        CurrenciesService currencies,
        DataProvider<BattlePassService> dataProvider,
        BattlePassRewardsAsset? asset = null
    )
    {
        _currencies = currencies;
        if (asset is { IsValid: true })
            _asset = asset;
        else if (asset is not null)
            Log.Error("BattlePassRewardsAsset is not valid");
        dataProvider.SetValue(this);
    }

    public enum ItemState
    {
        Locked = 0,
        ReadyToClaim = 1,
    }

    public bool IsServiceAlive => _asset is not null;

    /// <summary>How many rewards the player has reached.</summary>
    public int AvailableRewardItems =>
        Enumerable.Range(0, _asset?.RewardItems.Count ?? 0).Count(id => GetItemState(id) == ItemState.ReadyToClaim);

    public ItemState GetItemState(int id)
    {
        if (_asset is null || (uint)id >= (uint)_asset.RewardItems.Count)
            return ItemState.Locked;
        return _currencies.HasBalance(GetItemCost(id)) ? ItemState.ReadyToClaim : ItemState.Locked;
    }

    /// <summary>Nothing for a reward that doesn't exist.</summary>
    public CurrencyPack GetItemCost(int id) =>
        _asset is not null && (uint)id < (uint)_asset.RewardItems.Count
            ? new CurrencyPack(_asset.TargetCurrency, _asset.RewardItems[id].RequiredCurrencyToOpen)
            : new CurrencyPack(_asset?.TargetCurrency ?? CurrencyType.GameSoft, 0);
}
