/*
 * Builds the rows of the ladder, keeps them in step with the service and sends claims back to it.
 * Two listeners take what the service sends: ViewData holds the steps and the functions to ask and
 * to claim with, ItemRewardViewData what was just granted. On opening, PrepareRewardItemsList
 * makes the rows and RefreshItems fills them; a claim that succeeds runs RefreshItems again.
 * Construct has to come before opening, since rows and balance need its currencies. The index in
 * _rows is the id of the step throughout.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Merge.Infos;
using Orix.Pool;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu.Pass;

/// <summary>The ladder of the battle pass, its first step at the bottom. It knows nothing but what the service has sent.</summary>
public sealed class UIBattlePassWindow : UIWindowBase
{
    private readonly List<UIBattlePassItem> _rows = [];
    private CurrenciesService _currencies = null!;
    private CurrencyInfoSO _currencyInfo = null!;
    private CustomizeService? _wardrobe;
    private BattlePassService.ViewData? _data;

    public UIBattlePassCurrProgress Progress { get; set; } = null!;
    public ScrollView Scroll { get; set; } = null!;
    public LineLayout RowsContainer { get; set; } = null!;
    public Template RowTemplate { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;
    public Button ClaimAllButton { get; set; } = null!;
    public Label CountText { get; set; } = null!;
    public UIBattlePassRewardWindow Collected { get; set; } = null!;

    /// <summary>The service begins anew with each menu, the window doesn't.</summary>
    public bool IsBackendIsAlive => _data?.isServiceAlive() == true;

    private IReadOnlyList<BattlePassItem> Items => _data?.rewardsAsset.RewardItems ?? [];

    public void Construct(CurrenciesService currencies, CurrencyInfoSO currencyInfo, CustomizeService? wardrobe = null) =>
        (_currencies, _currencyInfo, _wardrobe) = (currencies, currencyInfo, wardrobe);

    public override void OnCreated()
    {
        // A message for the asset alone keeps the functions already known; if none are known yet,
        // it is taken whole.
        RegisterDataListener<BattlePassService.ViewData>(data =>
            _data = data.refreshOnlyAsset && _data is { } known ? known with { rewardsAsset = data.rewardsAsset } : data
        );
        RegisterDataListener<BattlePassService.ItemRewardViewData>(taken =>
        {
            // The pictures come from the asset in _data, so grants that arrive before it are not
            // shown.
            if (_data is not null)
                Collected.SetData(GetRewardIcon, taken);
        });
        CloseButton.Clicked.Add(CloseWindow);
        ClaimAllButton.Clicked.Add(ClaimAll_OnClick);
    }

    public override void OnOpening()
    {
        PrepareRewardItemsList();
        RefreshItems(isRefreshByUser: false);
    }

    public override void OnClosing()
    {
        Collected.Hide();
        _data?.onWindowClosed();
    }

    private void ClaimItem_OnClick(int id)
    {
        if (IsBackendIsAlive && _data!.claimItem(id))
            RefreshItems(isRefreshByUser: true);
    }

    private void ClaimAll_OnClick()
    {
        if (!IsBackendIsAlive || !_data!.claimAllItems())
            return;
        RefreshItems(isRefreshByUser: true);
        // Nothing is left to do here but to look at what comes next.
        ScrollToNext();
    }

    private Surface? GetRewardIcon(BattlePassReward reward) =>
        reward.type == BattlePassRewardType.BodySkin
        && _wardrobe?.TryGetItemData(reward.bodySkinType, out IItemData? skin) == true
            ? skin.Icon
            : _data?.rewardsAsset.GetIcon(reward.type);

    private void PrepareRewardItemsList()
    {
        if (_data is null)
            Log.Error("Rewards asset is null");
        // Pools take back what they have lent when a scene ends.
        if (_rows.Count == Items.Count && !_rows.Exists(row => row.IsInPool))
            return;
        // The mark hangs on a row and would go back to the pool with it, so it is taken off first;
        // RefreshItems hangs it up again.
        Progress.Object.SetParent(Object, keepWorld: false);
        foreach (UIBattlePassItem row in _rows)
            row.ReturnToPool();
        _rows.Clear();
        // The layout goes from top to bottom, the player upwards.
        for (int id = Items.Count - 1; id >= 0; id--)
        {
            UIBattlePassItem row = ItemsPool.GetItem(RowTemplate.Prototype.Get<UIBattlePassItem>(), RowsContainer.Object, false)!;
            row.Init(ClaimItem_OnClick, GetRewardIcon);
            row.CostSign.CType = _data!.rewardsAsset.TargetCurrency;
            row.CostSign.Init(_currencyInfo);
            // Rows are made from the last step down, so inserting at the front restores the order:
            // ids 2, 1, 0 end up as 0, 1, 2.
            _rows.Insert(0, row);
        }
    }

    private void RefreshItems(bool isRefreshByUser)
    {
        if (!IsBackendIsAlive || _rows.Count == 0)
            return;
        // Stays -1 while every step is locked, which hides the mark and makes step 0 the next
        // goal.
        int lastOpened = -1;
        for (int id = 0; id < _rows.Count; id++)
        {
            BattlePassService.ItemState state = _data!.getItemState(id);
            _rows[id].Refresh(id, Items[id], state, isRefreshByUser);
            if (state != BattlePassService.ItemState.Locked)
                lastOpened = id;
        }
        CurrencyType counted = _data!.rewardsAsset.TargetCurrency;
        double count = _currencies.GetBalance(counted);
        CountText.Append(count).End();
        // With five steps and the second open, lastOpened is 1 and the goal is the cost of
        // Items[2]; with the fifth open there is no goal and the count stands alone.
        Progress.SetProgressValue(count, lastOpened + 1 < _rows.Count ? Items[lastOpened + 1].RequiredCurrencyToOpen : null);
        Progress.SetTargetAnchor(lastOpened < 0 ? null : _rows[lastOpened].CurrentProgressAnchor);
        ClaimAllButton.Interactable = _data.getAvailableItems() > 0;
        ClaimAllButton.Object.GetInChildren<Label>()!.Text = _rows.TrueForAll(row => row.IsClaimed) ? "All taken!" : "Take all";
        if (!isRefreshByUser)
            ScrollToNext();
    }

    /// <summary>What comes after the last step that was taken is what the player wants to see.</summary>
    private void ScrollToNext()
    {
        int lastClaimed = _rows.FindLastIndex(row => row.IsClaimed);
        RowsContainer.Rebuild();
        // The half aims at the middle of the next row: with ten rows and the fourth taken, 4.5 /
        // 10 gives 0.55 after the flip, needed because the first step lies at the bottom. With
        // none taken lastClaimed is -1 and the result 0.95.
        Scroll.Place = new(0, 1 - Math.Clamp((lastClaimed + 1.5f) / _rows.Count, 0, 1));
        // Once all are taken there is no next row, so the last one is shown.
        Scroll.Reveal(_rows[Math.Min(lastClaimed + 1, _rows.Count - 1)].Object.Require<Rect>());
    }
}
