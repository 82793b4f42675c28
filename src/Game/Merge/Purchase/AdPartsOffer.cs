using System.Buffers;
using System.Collections;
using Engine.Scenes;
using Game.Menu;
using Game.Menu.Popups;
using Game.Shell.Mediation;
using Game.Shell.Remote;
using Game.Toolkit.Texts;

namespace Game.Merge.Purchase;

/// <summary>Where the settings allow it, an advertisement pays for parts when the money doesn't.</summary>
internal sealed class AdPartsOffer(
    ButtonAdRewardConfig settings,
    IPartsShopService shop,
    GameEconomyService economy,
    CurrenciesService currencies,
    PopupsService popups,
    MenuTexts texts
)
{
    private const string Place = AdConstants.BATTLE_PURCHASE_BUTTON;
    private const float GrantDelay = 0.5f;
    private const float TimeBetweenParts = 0.1f;

    private double _readyAt;

    public bool IsReady(Clock clock) => settings.onBuyShowRewardIfNoCurrency && clock.Now >= _readyAt;

    public void Show(Component host)
    {
        if (settings.showPopupWithRewardOffer)
            PopupsService.ShowConfirmation(texts.GiftTitle, Describe(), texts.GiftYes, texts.GiftNo, () => Accept(host));
        else
            Accept(host);
    }

    private string Describe()
    {
        bool isMoney = settings.rewardType == ButtonAdRewardConfig.RewardType.CurrencyEquivalent;
        var number = new ArrayBufferWriter<char>();
        RichTextEx.NumberFormatter.AppendShortNum(number, isMoney ? Worth.amount : settings.itemsCountForOneReward, null);
        return (isMoney ? texts.GiftCoins : texts.GiftParts).Replace(
            "{n}",
            number.WrittenSpan.ToString(),
            StringComparison.Ordinal
        );
    }

    private CurrencyPack Worth => economy.GetCharacterPartsCost(settings.itemsCountForOneReward, isMeta: true);

    private void Accept(Component host)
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
            currencies.Transfer(Worth);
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
