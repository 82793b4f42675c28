using System.Text.Json.Serialization;

namespace Game.Profile.Remote;

[method: JsonConstructor]
public readonly record struct ShopsConfig(BodyItemRewardRemoteConfig adsGrid);

/// <summary>The bubble with a free part that rests on the board for a while.</summary>
[method: JsonConstructor]
public readonly record struct BodyItemRewardRemoteConfig(
    float stayOnSceneInSecond,
    bool onClickShowRewardPopup,
    float showNoThanksDelay
);

[method: JsonConstructor]
public readonly record struct BattleShopConfig(
    ButtonAdRewardConfig adsButtonSettings,
    CurrencyRewardRemoteConfig adsOnGridCurrencySettings
);

/// <summary>Free parts, or their price, at the button that buys parts.</summary>
[method: JsonConstructor]
public readonly record struct ButtonAdRewardConfig(
    bool onBuyShowRewardIfNoCurrency,
    float delayBetweenShowRewardAd,
    int itemsCountForOneReward,
    ButtonAdRewardConfig.RewardType rewardType,
    bool showPopupWithRewardOffer,
    float showNoThanksDelay
)
{
    public enum RewardType
    {
        ItemsOnGrid = 0,
        CurrencyEquivalent = 1,
    }
}

/// <summary>The chest of money that appears on the board after some purchases.</summary>
[method: JsonConstructor]
public readonly record struct CurrencyRewardRemoteConfig(
    float equivalentInItemsCount,
    int numberOfPurchasesToSpawnChest,
    float stayOnSceneInSecond,
    float delayBetweenShowRewardOffer,
    bool onClickShowRewardPopup,
    float showNoThanksDelay,
    bool continueShowingAfterClosing
);
