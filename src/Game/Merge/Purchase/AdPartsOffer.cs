/*
 * Gives the player money or free parts for an advertisement, then holds further offers back for a
 * set delay. CreateRewardOffer begins an offer, with a window or directly; GetReward asks for the
 * advertisement, and Grant pays once it is earned. Grant also clears _rewardReady and restarts the
 * timer, whose callback SetAvailableReward sets it again and raises Ready. The owner has to call
 * Update steadily, because the timer gets its time from there.
 */
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Remote;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.Windows;
using Timer = Game.Hero.Spells.Timer;

namespace Game.Merge.Purchase;

/// <summary>Where the settings allow it, an advertisement pays for parts when the money doesn't. Then there is none for a while.</summary>
internal sealed class AdPartsOffer
{
    private const string Place = AdConstants.BATTLE_PURCHASE_BUTTON;
    private const float FirstPartDelay = 0.5f;
    private const float TimeBetweenParts = 0.1f;

    private readonly ButtonAdRewardConfig _settings;
    private readonly IPartsShopService _shop;
    private readonly GameEconomyService _economy;
    private readonly CurrenciesService _currencies;
    private readonly PopupsService _popups;
    private readonly Timer _timer;
    private bool _rewardReady = true;
    /// <summary>
    /// Belongs to one offer: CreateRewardOffer clears it and Grant sets it. _rewardReady, in
    /// contrast, spans the pause between offers.
    /// </summary>
    private bool _isRewardCompleted;

    public AdPartsOffer(
        ButtonAdRewardConfig settings,
        IPartsShopService shop,
        GameEconomyService economy,
        CurrenciesService currencies,
        PopupsService popups
    )
    {
        (_settings, _shop, _economy) = (settings, shop, economy);
        (_currencies, _popups) = (currencies, popups);
        _timer = new Timer(SetAvailableReward, 1);
    }

    /// <summary>It can be had again.</summary>
    public event Action? Ready;

    /// <summary>The money is the player's already; this is for showing where it came from.</summary>
    public event Action<CurrencyPack>? Paid;

    /// <summary>
    /// The settings are fixed for the life of this object, so only _rewardReady can change the
    /// answer. If they forbid the offer, it stays false.
    /// </summary>
    public bool IsReady => _settings.onBuyShowRewardIfNoCurrency && _rewardReady;

    public void Update(float delta) => _timer.Update(delta);

    /// <summary>
    /// Doesn't check IsReady itself; Buy_OnClick has done so through CanOffer before it comes here.
    /// </summary>
    public void CreateRewardOffer()
    {
        _isRewardCompleted = false;
        if (!_settings.showPopupWithRewardOffer)
        {
            GetReward();
            return;
        }
        UIEvents.ShowWindow(
            IsMoney ? GameScreen.BattleShopCurrencyReward : GameScreen.BattleShopItemsReward,
            new ItemRewardData(
                OnShow: TrackRewardOffer,
                OnGetReward: GetReward,
                OnClose: ClosePopUp,
                rewardItemsCount: IsMoney ? GetCurrencyPack().amount : _settings.itemsCountForOneReward,
                delay: _settings.showNoThanksDelay
            )
        );
    }

    /// <summary>
    /// Picks the window, the number shown in it and what Grant pays, so all three have to go by
    /// this one property.
    /// </summary>
    private bool IsMoney => _settings.rewardType == ButtonAdRewardConfig.RewardType.CurrencyEquivalent;

    private static void TrackRewardOffer() => AdsManager.trackRewardedOffer(Place);

    /// <summary>
    /// Hides both windows, so callers needn't know which one was opened, if any.
    /// </summary>
    private static void ClosePopUp()
    {
        UIEvents.HideWindow(GameScreen.BattleShopItemsReward);
        UIEvents.HideWindow(GameScreen.BattleShopCurrencyReward);
    }

    /// <summary>What that many parts would cost.</summary>
    private CurrencyPack GetCurrencyPack() => _economy.GetCharacterPartsCost(_settings.itemsCountForOneReward, isMeta: true);

    private void SetAvailableReward()
    {
        // Raises Ready only on the change from not ready to ready, however often the timer calls.
        if (_rewardReady)
            return;
        _rewardReady = true;
        Ready?.Invoke();
    }

    private void GetReward()
    {
        if (_isRewardCompleted)
            return;
        // An advertisement that wasn't earned leaves _isRewardCompleted false and the window open,
        // so the player can try again within the same offer.
        _popups.AskForPresent(
            Place,
            isEarned =>
            {
                if (isEarned)
                    Grant();
                else
                    _popups.TellNotReady();
            }
        );
    }

    private void Grant()
    {
        // One advertisement pays once, however often it reports back.
        if (_isRewardCompleted)
            return;
        (_isRewardCompleted, _rewardReady) = (true, false);
        ClosePopUp();
        // Both flags are set by now, before anything is paid. A button refresh set off by the
        // payment therefore finds the offer already used up.
        _timer.Reset(_settings.delayBetweenShowRewardAd);
        if (IsMoney)
        {
            // Worked out once for both uses, so that listeners of Paid show exactly what was
            // transferred.
            CurrencyPack paid = GetCurrencyPack();
            _currencies.Transfer(paid);
            Paid?.Invoke(paid);
        }
        else
            GiveParts();
    }

    /// <summary>All are the player's at once, whatever comes next. They only appear one after the other.</summary>
    private void GiveParts()
    {
        for (int i = 0; i < _settings.itemsCountForOneReward; i++)
        {
            // Ends at the first refusal and keeps what was given: if the shop refuses the third of
            // five parts, the player has two.
            if (!_shop.TryBuyPart(new PartPurchaseArgs(playFx: false, isFree: true), out Cell? cell))
                return;
            // With the constants above, the first three parts appear after 0.5, 0.6 and 0.7
            // seconds. The effect plays here, which is why the purchase itself is told to play
            // none.
            cell.Item?.Show(FirstPartDelay + i * TimeBetweenParts, showFx: true, showIndicator: true);
        }
    }
}
