using System.Collections;
using Engine.Scenes;
using Game.Menu.Popups;
using Game.Shell.Mediation;
using Game.Shell.Remote;

namespace Game.Merge.Purchase;

/// <summary>Where the settings allow it, an advertisement pays for parts when the money doesn't.</summary>
internal sealed class AdPartsOffer(
    ButtonAdRewardConfig settings,
    IPartsShopService shop,
    GameEconomyService economy,
    CurrenciesService currencies,
    PopupsService popups
)
{
    private const string Place = AdConstants.BATTLE_PURCHASE_BUTTON;
    private const float GrantDelay = 0.5f;
    private const float TimeBetweenParts = 0.1f;

    private double _readyAt;

    public bool IsReady(Clock clock) => settings.onBuyShowRewardIfNoCurrency && clock.Now >= _readyAt;

    public void Show(Component host)
    {
        if (!AdsManager.isRewardedAvailable(Place))
        {
            TellNotReady();
            return;
        }
        AdsManager.trackRewardedOffer(Place);
        AdsManager.showRewarded(
            Place,
            isEarned =>
            {
                if (isEarned)
                    Grant(host);
                else
                    TellNotReady();
            }
        );
    }

    private void TellNotReady() => popups.ShowAutoHideNotification(AutoNotificationPreset.AdIsNotReady);

    private void Grant(Component host)
    {
        // One advertisement pays once, however often it reports back.
        if (!IsReady(host.Clock))
            return;
        _readyAt = host.Clock.Now + settings.delayBetweenShowRewardAd;
        if (settings.rewardType == ButtonAdRewardConfig.RewardType.CurrencyEquivalent)
            currencies.Transfer(economy.GetCharacterPartsCost(settings.itemsCountForOneReward, isMeta: true));
        else
            host.StartRoutine(GiveParts());
    }

    private IEnumerator GiveParts()
    {
        yield return new WaitSeconds(GrantDelay);
        for (int i = 0; i < settings.itemsCountForOneReward && shop.TryBuyPart(new(playFx: false, isFree: true)); i++)
            yield return new WaitSeconds(TimeBetweenParts);
    }
}
