/*
 * Decides which steps of the ladder are open, pays their rewards and keeps the numbers that the
 * menu shows. Initialize comes first: it checks the ladder, settles the saved claims, sends the
 * window its delegates and listens for currency changes. Such a change only marks the state as
 * dirty; RefreshState recounts when the window opens or closes, and after a claim. All claims go
 * through Claim, which pays by ApplyRewards and records the step in SaveData.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Merge.Taps;
using Game.Profile.Saves;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Pass;

/// <summary>
/// A ladder of rewards, each open for good once the target currency has come so far. It lives with the menu; a game without
/// a ladder has a service that isn't alive.
/// </summary>
public sealed partial class BattlePassService : IInitializable, IDisposable
{
    private const MainMenu TARGET_WINDOW = MainMenu.BattlePass;

    private readonly BattlePassRewardsAsset? _asset;
    private readonly CurrenciesService _currencies;
    private readonly SavesService _saves;
    private readonly SavesServiceV2 _typedSaves;
    private readonly MergeClickerService? _clicker;
    private readonly GameEconomyService _economy;
    private readonly CustomizeService? _wardrobe;
    /// <summary>
    /// Set when the target currency changes and cleared by RefreshState, so many changes in a row
    /// cost one recount.
    /// </summary>
    private bool _isDirty;
    private Action? _onWindowClosed;

    public BattlePassService(
        CurrenciesService currencies,
        SavesService saves,
        SavesServiceV2 typedSaves,
        GameEconomyService economy,
        DataProvider<BattlePassService> dataProvider,
        MergeClickerService? clicker = null,
        CustomizeService? wardrobe = null,
        BattlePassRewardsAsset? asset = null
    )
    {
        (_asset, _currencies, _saves, _typedSaves) = (asset, currencies, saves, typedSaves);
        (_clicker, _economy, _wardrobe) = (clicker, economy, wardrobe);
        // Handed out before Initialize has run, so whoever gets the service this way has to ask
        // IsServiceAlive.
        dataProvider.SetValue(this);
    }

    public bool IsServiceAlive { get; private set; }
    public bool IsBattlePassDone { get; private set; }

    /// <summary>How many rewards wait to be taken.</summary>
    public int AvailableRewardItems { get; private set; }

    /// <summary>From the last step that is open to the next one.</summary>
    public float ProgressToNextReward01 { get; private set; }

    /// <summary>The player looks at what he has taken.</summary>
    public bool IsOpenedCollectableRewardWindow { get; private set; }

    private SaveData Claims => _typedSaves.GetDataOrDefault<SaveData>();

    public void Initialize()
    {
        // Without a valid ladder the service stays not alive: steps read as Locked, costs as zero,
        // and claims and OpenWindow return false.
        if (_asset is not { IsValid: true })
        {
            Log.Error("BattlePassRewardsAsset is not valid");
            return;
        }
        // Must be set before the claims are checked, because GetItemCost answers zero until then
        // and would say nothing about a step. With m_reached at 500 and a balance of 120, the
        // claims on steps that cost more than 120 are dropped.
        IsServiceAlive = true;
        // After a damaged save the player begins anew, and has yet to come so far. A ladder that has grown takes nothing back.
        if (!_currencies.HasBalance(_asset.TargetCurrency, Claims.m_reached))
            Claims.Forget(id => !_currencies.HasBalance(GetItemCost(id)));
        // The window gets delegates and not values, so it reads the state at the moment it asks,
        // and the recount below is seen as well.
        UIEvents.SendData(
            TARGET_WINDOW,
            new ViewData(
                _asset,
                refreshOnlyAsset: false,
                () => IsServiceAlive,
                OnWindowClosed,
                GetRewardCPack,
                GetItemCost,
                GetItemState,
                GetAvailableItems,
                ClaimItemWithFeedback,
                ClaimAllItems
            )
        );
        _currencies.OnCurrencyChange += OnCurrencyChange;
        // Forced, since _isDirty may still be false and the numbers have never been counted.
        RefreshState(force: true);
    }

    public void Dispose()
    {
        // Harmless if Initialize stopped early: removing a handler that was never added does
        // nothing.
        _currencies.OnCurrencyChange -= OnCurrencyChange;
        IsServiceAlive = false;
        // The window outlives the menu by a moment, and the button that asked has nothing more to show.
        _onWindowClosed = null;
    }

    public int GetAvailableItems() => AvailableRewardItems;

    /// <summary>
    /// Claimed comes from the save and is asked first, so it doesn't depend on the balance. The
    /// other two states compare the present balance with the cost.
    /// </summary>
    public ItemState GetItemState(int id)
    {
        if (!IsServiceAlive || !_asset!.TryGetItem(id, out BattlePassItem? item))
            return ItemState.Locked;
        if (Claims.IsClaimed(id))
            return ItemState.Claimed;
        return _currencies.HasBalance(_asset.GetCPack(item)) ? ItemState.ReadyToClaim : ItemState.Locked;
    }

    public CurrencyPack GetItemCost(int id) => IsServiceAlive ? _asset!.GetCPack(id) : new(CurrencyType.GameSoft, 0);

    public CurrencyPack GetItemCost(BattlePassItem item) =>
        IsServiceAlive ? _asset!.GetCPack(item) : new(CurrencyType.GameSoft, 0);

    /// <summary>The coins that a reward brings now, if it brings any.</summary>
    public CurrencyPack GetRewardCPack(BattlePassReward reward) =>
        reward.type switch
        {
            _ when !IsServiceAlive => new(CurrencyType.GameSoft, 0),
            BattlePassRewardType.SoftCurrency => new(CurrencyType.GameSoft, reward.value),
            BattlePassRewardType.CurrencyOfPartCostWithMult => _economy.GetNextPartCost(isMeta: true) * reward.value,
            _ => new(CurrencyType.GameSoft, 0),
        };

    /// <summary>
    /// Claims without telling the window; ClaimItemWithFeedback also sends it the prizes to show.
    /// </summary>
    public bool ClaimItem(int id) => Claim([id]).Count > 0;

    public bool ClaimItemWithFeedback(int id) => ClaimAndShow([id]);

    /// <summary>
    /// Offers every id of the ladder, and Claim passes over those that aren't ready.
    /// </summary>
    public bool ClaimAllItems() => IsServiceAlive && ClaimAndShow(Enumerable.Range(0, _asset!.RewardItems.Count));

    /// <param name="onWindowClosed">Called once.</param>
    public bool OpenWindow(Action? onWindowClosed)
    {
        // Refused while the window is open, so that the callback of whoever opened it isn't
        // overwritten.
        if (!IsServiceAlive || UIEvents.IsWindowOpen(TARGET_WINDOW))
            return false;
        RefreshState(force: false);
        _onWindowClosed = onWindowClosed;
        UIEvents.ShowWindow(TARGET_WINDOW);
        return true;
    }

    private void OnWindowClosed()
    {
        RefreshState(force: false);
        Action? told = _onWindowClosed;
        // Cleared before the call, so a callback that opens the window again can leave a new one
        // without losing it.
        _onWindowClosed = null;
        told?.Invoke();
    }

    /// <summary>
    /// The asset can't be null here: Initialize subscribes only after it has checked the ladder.
    /// </summary>
    private void OnCurrencyChange(CurrencyType type, double balance) => _isDirty |= type == _asset!.TargetCurrency;

    /// <summary>
    /// Sends the window what was taken and paid, unless nothing was. Through the delegate sent
    /// along, the window reports whether it is showing the prizes.
    /// </summary>
    private bool ClaimAndShow(IEnumerable<int> ids)
    {
        var taken = new List<int>();
        List<Grant> grants = Claim(ids, taken);
        if (taken.Count > 0)
            UIEvents.SendData(
                TARGET_WINDOW,
                new ItemRewardViewData(taken, grants, isOpened => IsOpenedCollectableRewardWindow = isOpened)
            );
        return taken.Count > 0;
    }

    /// <summary>What is paid and that it was paid go into the same save: however the program ends, it is had once.</summary>
    private List<Grant> Claim(IEnumerable<int> ids, List<int>? taken = null)
    {
        var grants = new List<Grant>();
        foreach (int id in ids)
        {
            // Checked for each id right before it is taken, so an id given twice pays once: the
            // second time it is already Claimed.
            if (GetItemState(id) != ItemState.ReadyToClaim)
                continue;
            Claims.Claim(id);
            // Noted for Initialize, which reviews the claims when it finds a balance lower than
            // this.
            Claims.m_reached = _currencies.GetBalance(_asset!.TargetCurrency);
            grants.AddRange(ApplyRewards(id));
            taken?.Add(id);
        }
        // A step that was taken leaves at least one grant, as a valid ladder has no step without
        // rewards. No grants thus means that there is nothing to recount or save.
        if (grants.Count == 0)
            return grants;
        // Forced, because a claim changes the states even if the target currency stays as it was.
        // One recount and one save serve all ids together.
        RefreshState(force: true);
        _saves.SaveCachedData();
        return grants;
    }

    private Grant[] ApplyRewards(int id) => [.. _asset!.RewardItems[id].rewards.Select(Apply)];

    /// <summary>
    /// Carries out one reward and returns what was paid. Skins and upgrades are handled in the
    /// switch; coin rewards match no case and are paid below it, where the pack of the others comes
    /// to zero.
    /// </summary>
    private Grant Apply(BattlePassReward reward)
    {
        switch (reward.type)
        {
            // The comparison with false also covers a missing wardrobe: null isn't false, so the
            // next case pays coins, just as for a skin the player already has.
            case BattlePassRewardType.BodySkin when _wardrobe?.IsUnlocked(reward.bodySkinType) == false:
                _wardrobe.SetUnlockState(reward.bodySkinType, isUnlocked: true);
                break;
            case BattlePassRewardType.BodySkin:
                // Won elsewhere meanwhile: never nothing.
                return Apply(new BattlePassReward(BattlePassRewardType.CurrencyOfPartCostWithMult) { value = 1 });
            case BattlePassRewardType.Income_FreeLvlUp:
                _economy.TryBuyIncUpgrade(isFree: true);
                break;
            case BattlePassRewardType.AutoClicksDuration_FreeLvlUp:
                _clicker?.UpgradesModule.IncreaseLevel(UpgradesModule.UpgradeType.AutoClicksDuration);
                break;
            case BattlePassRewardType.X2ClicksIncDuration_FreeLvlUp:
                _clicker?.UpgradesModule.IncreaseLevel(UpgradesModule.UpgradeType.X2ClicksIncDuration);
                break;
        }
        CurrencyPack pack = GetRewardCPack(reward);
        if (pack.amount > 0)
            _currencies.Transfer(pack);
        return new Grant(reward, pack);
    }

    /// <summary>
    /// Recounts everything in one pass over the ladder; without force it does so only if the target
    /// currency has changed.
    /// </summary>
    private void RefreshState(bool force)
    {
        if (_asset is null || (!_isDirty && !force))
            return;
        (_isDirty, IsBattlePassDone, AvailableRewardItems, ProgressToNextReward01) = (false, true, 0, 0);
        // Ends as the highest id that isn't Locked; -1 means that no step is open.
        int last = -1;
        for (int id = 0; id < _asset.RewardItems.Count; id++)
        {
            ItemState state = GetItemState(id);
            IsBattlePassDone &= state == ItemState.Claimed;
            if (state == ItemState.ReadyToClaim)
                AvailableRewardItems++;
            if (state != ItemState.Locked)
                last = id;
        }
        // Before the first open step and after the last there is no stretch to measure, and the
        // progress stays 0.
        if (last < 0 || last == _asset.RewardItems.Count - 1)
            return;
        // Steps at 10 and 30 with a balance of 15 give from 10, way 20 and gone 5, so the progress
        // is 0.25.
        double from = GetItemCost(last).amount;
        double way = GetItemCost(last + 1).amount - from;
        double gone = _currencies.GetBalance(_asset.TargetCurrency) - from;
        // A next step that costs no more than the last gives 0 and is never divided by. The clamp
        // holds the progress at 0 if the balance has fallen below the cost of a claimed step.
        ProgressToNextReward01 = way > 0 ? (float)Math.Clamp(gone / way, 0, 1) : 0;
    }
}
