/*
 * Draws one step of the ladder and passes clicks on it to its owner. A row is first given its two
 * callbacks by Init and then fed by Refresh, which compares the step and state with what it showed
 * last and redraws only what differs. Init has to come first, since Describe fetches the pictures
 * through its callback. Deactivation wipes both callbacks and what was shown, so a row that is
 * lent again must go through Init and Refresh once more.
 */
using Engine.Drawing;
using Engine.Interface;
using Game.Menu.Visuals;
using Orix.Pool;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Menu.Pass;

/// <summary>One step of the ladder.</summary>
public sealed class UIBattlePassItem : PoolableComponent<UIBattlePassItem>
{
    private Action<int>? _onClickCallback;
    private Func<BattlePassReward, Surface?>? _getRewardIcon;
    private BattlePassService.ItemState? _shownState;
    private BattlePassItem? _shownItem;
    private int _itemId = -1;

    public Button ClaimButton { get; set; } = null!;

    /// <summary>Where the mark of the player's progress hangs while this is the last step that is open.</summary>
    public Rect CurrentProgressAnchor { get; set; } = null!;
    public Label CostText { get; set; } = null!;
    public UIAlignToText_TempSolution CostSign { get; set; } = null!;
    public Label NameText { get; set; } = null!;
    public UIBattlePassRewardIco[] Icons { get; set; } = [];
    public CoroutineAnimation Breath { get; set; } = null!;
    public LESAggregator Aggregator { get; set; } = null!;
    public LESDoEventSelector? _itemLockedEvent { get; set; }
    public LESDoEventSelector? _itemReadyToClaimEvent { get; set; }
    public LESDoEventSelector? _itemClaimedItemEvent { get; set; }
    public LESDoEventSelector? _itemOnClaimByUserEvent { get; set; }

    public bool IsClaimed => _shownState == BattlePassService.ItemState.Claimed;

    public void Init(Action<int> onClickCallback, Func<BattlePassReward, Surface?> getRewardIcon) =>
        (_onClickCallback, _getRewardIcon) = (onClickCallback, getRewardIcon);

    public void Refresh(int itemId, BattlePassItem item, BattlePassService.ItemState state, bool isRefreshByUser)
    {
        bool isSame = item == _shownItem && state == _shownState;
        // Texts and pictures depend on the step alone, so a mere change of state leaves them as
        // they are.
        if (item != _shownItem)
            Describe(item);
        (_itemId, _shownItem, _shownState) = (itemId, item, state);
        // The id is stored even then, so a click reports the current one.
        if (isSame)
            return;
        bool isReady = state == BattlePassService.ItemState.ReadyToClaim;
        ClaimButton.Interactable = isReady;
        if (isReady)
            Breath.Play();
        else
            Breath.Stop();
        // A refresh after a claim outranks the state: a step going from ReadyToClaim to Claimed
        // plays the user's event, while the same change found on opening plays the claimed one.
        // Rows that did not change have already returned and play nothing.
        LESDoEventSelector? told = state switch
        {
            _ when isRefreshByUser => _itemOnClaimByUserEvent,
            BattlePassService.ItemState.Claimed => _itemClaimedItemEvent,
            BattlePassService.ItemState.ReadyToClaim => _itemReadyToClaimEvent,
            _ => _itemLockedEvent,
        };
        told?.DoEvent(Aggregator, oneCallPerFrame: false);
    }

    /// <summary>
    /// Both fields are read at the click, so the handler needs no renewal when Init or Refresh
    /// changes them.
    /// </summary>
    protected internal override void OnCreated() => ClaimButton.Clicked.Add(() => _onClickCallback?.Invoke(_itemId));

    protected internal override void OnDeactivated() =>
        (_onClickCallback, _getRewardIcon, _itemId, _shownItem, _shownState) = (null, null, -1, null, null);

    private void Describe(BattlePassItem item)
    {
        CostText.AppendShortNum(item.RequiredCurrencyToOpen).End();
        CostSign.OnUpdate();
        NameText.Text = string.Join(", ", item.rewards.Select(reward => reward.Describe()));
        for (int i = 0; i < Icons.Length; i++)
        {
            Icons[i].Object.ActiveSelf = i < item.rewards.Count;
            if (i < item.rewards.Count)
                Icons[i].Setup(_getRewardIcon?.Invoke(item.rewards[i]), value: null);
        }
    }
}
