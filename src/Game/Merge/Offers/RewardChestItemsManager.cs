/*
 * Counts bought parts and, once there are enough, floats a chest over a free cell. A tap leads to
 * the reward either directly or by way of a window, and GetReward pays only when the present was
 * earned. The purchase count and the earliest time for the next chest decide together when one may
 * come. Both are looked at only after a purchase or a merge, so a delay that runs out brings no
 * chest by itself.
 */
using Engine.Sculpting;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Merge.Board;
using Game.Merge.Shows;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Merge.Offers;

/// <summary>Whoever buys many parts finds a chest of coins on the board.</summary>
public sealed class RewardChestItemsManager : ABoardOffer
{
    private GameEconomyService _gameEconomy = null!;
    private CurrenciesService _currencies = null!;
    private CurrencyRewardRemoteConfig _remoteCurrencyData;
    /// <summary>
    /// Grows while a chest is held back or already floating, and starts again from 0 when one is
    /// placed.
    /// </summary>
    private int _purchaseCount;
    /// <summary>
    /// In the time of Clock.Now. It starts at 0, so the first chest has no delay to wait for.
    /// </summary>
    private double _nextAt;

    public void Construct(
        GameEconomyService gameEconomy,
        CurrenciesService currencies,
        SavesService saves,
        PopupsService popups,
        TutorialsService? tutorials = null,
        DataProvider<MenuQueue>? queue = null
    )
    {
        (_gameEconomy, _currencies) = (gameEconomy, currencies);
        SetUp(saves, popups, tutorials, queue);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // Without remote settings the needed number of purchases is 0, which TryCreateRewardItem
        // takes as no chest at all.
        _remoteCurrencyData = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote)
            ? remote.battleShop.adsOnGridCurrencySettings
            : default;
        Gloomhold.Services.OnPurchaseItem += CountPurchase;
        Gloomhold.Services.OnMergeItemsMerged += TryCreateRewardItem;
        Bubble.Tapped += OnCurrencyItemClick;
        Bubble.TimeRanOut += StartWaitDelay;
        // A chest that burst for lack of room was already earned. With the count back at the limit
        // and no delay started, the next purchase or merge may bring it again.
        Bubble.PlaceWasTaken += () => _purchaseCount = _remoteCurrencyData.numberOfPurchasesToSpawnChest;
    }

    protected override void WhenDestroyed()
    {
        // The events belong to Gloomhold.Services and not to this component, so they would go on
        // calling it after its end.
        base.WhenDestroyed();
        Gloomhold.Services.OnPurchaseItem -= CountPurchase;
        Gloomhold.Services.OnMergeItemsMerged -= TryCreateRewardItem;
    }

    private void CountPurchase()
    {
        _purchaseCount++;
        TryCreateRewardItem();
    }

    /// <summary>With the board full it waits for a merge.</summary>
    private void TryCreateRewardItem()
    {
        int needed = _remoteCurrencyData.numberOfPurchasesToSpawnChest;
        // With 5 needed, the first four purchases end here and the fifth goes on. Whatever holds
        // the chest back leaves the count as it is, so a later call can still succeed.
        if (needed <= 0 || _purchaseCount < needed || IsShown || Clock.Now < _nextAt || !MayCome)
            return;
        if (!TryFindPlace(out Cell? cell))
            return;
        _purchaseCount = 0;
        Place(cell, _remoteCurrencyData.stayOnSceneInSecond, PartPictures.Of(Loop).Get(new ModelKey("chest")));
    }

    private void OnCurrencyItemClick()
    {
        // Worked out once per tap, so the window shows the very amount that is paid. Fractions are
        // rounded up: 12.3 becomes 13.
        CurrencyPack pack = _gameEconomy.GetCharacterPartsCost(_remoteCurrencyData.equivalentInItemsCount, isMeta: true);
        pack.amount = Math.Ceiling(pack.amount);
        if (!_remoteCurrencyData.onClickShowRewardPopup)
        {
            OnCurrencyReward(pack);
            return;
        }
        UIEvents.ShowWindow(
            Screens3D.UIPopUpCurrencyReward,
            new RewardBodyItemData(
                OnShow: static () => AdsManager.trackRewardedOffer(AdConstants.GRID_CHEST_BODY_ITEM),
                OnGetFree: () => OnCurrencyReward(pack),
                OnClose: OnCloseCurrencyReward,
                rewardValue: pack.amount,
                delay: _remoteCurrencyData.showNoThanksDelay
            )
        );
        UIEventServices.CallOnShowRewardPopUp(true);
    }

    /// <summary>The money is the player's before the first coin flies.</summary>
    private void OnCurrencyReward(CurrencyPack pack) =>
        GetReward(
            AdConstants.GRID_CHEST_BODY_ITEM,
            () =>
            {
                // This has to stay in the grant: GetReward checks IsShown, so a second report
                // finds the bubble hidden and pays nothing.
                Bubble.Hide();
                StartWaitDelay();
                _currencies.Transfer(pack);
                Loop.TryGet<GameSounds>()?.Play(Effect.Coin);
                CloseCurrency();
                UIEvents.ShowWindow(GameScreen.RewardCurrencyFeedback, new RewardCurrencyFxData(null, pack.amount));
            }
        );

    private void OnCloseCurrencyReward()
    {
        // If the offer goes on, the bubble stays with the time it had left and can be tapped
        // again. Otherwise it goes, and the delay begins as if its time had run out.
        if (!_remoteCurrencyData.continueShowingAfterClosing)
        {
            Bubble.Hide();
            StartWaitDelay();
        }
        CloseCurrency();
    }

    /// <summary>
    /// At time 100 with a delay of 30, no chest comes before 130.
    /// </summary>
    private void StartWaitDelay() => _nextAt = Clock.Now + _remoteCurrencyData.delayBetweenShowRewardOffer;

    private static void CloseCurrency()
    {
        UIEvents.HideWindow(Screens3D.UIPopUpCurrencyReward);
        // Takes back the true that was sent when the window opened, so each way of closing it has
        // to come through here.
        UIEventServices.CallOnShowRewardPopUp(false);
    }
}
