/*
 * Runs the window over the merge board: it shows what other code sends and starts the next fight.
 * OnCreated wires the buttons, registers one listener per kind of data and sets which groups of
 * objects are visible at first; after that the window changes mostly through those listeners.
 * HandleBattleData remembers whether the hero has a floor to play, and the fight button consults
 * that and then the board before it raises NextWaveRun. While enabled, the window also hides the
 * purchase button whenever an item is taken up and shows it again when the item stands.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Stats;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Controls;
using Game.Merge.Purchase;
using Game.Shell.Effects;
using Game.Shell.Indicators;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>What lies over the merge board: above all the way into the next fight.</summary>
public sealed class UIMainMerge : UIWindowBase
{
    private const float BreathDepth = 0.025f;
    private const float BreathTime = 1.4f;

    private MergeGridProvider _board = null!;
    /// <summary>
    /// False until the first HeroBattleWaveAmountData arrives, so a press on the fight button
    /// before then only brings the notice about missing floors.
    /// </summary>
    private bool _flag_heroIsPlayable;

    public Button FightButton { get; set; } = null!;
    public Label FightCaption { get; set; } = null!;

    /// <summary>Only there while there is a streak to keep, or one that has just gone.</summary>
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;
    public TentaclesPurchaseButton PurchaseButton { get; set; } = null!;
    public UIPlayerStats PlayerStats { get; set; } = null!;

    /// <summary>Only its holes let the pointer through.</summary>
    public RaycastsBlockerMask RaycastBlocker { get; set; } = null!;
    public IntsPauseTimer IntsPauseTimer { get; set; } = null!;
    public SceneObject AutoMergeButton { get; set; } = null!;
    public SceneObject EquipBestButton { get; set; } = null!;
    public bool HideAutoMergeAndEquipButtons { get; set; } = true;

    /// <summary>What flies about lies in there.</summary>
    public Rect FloatingTextContainer { get; set; } = null!;

    /// <summary>What the places of taps are shares of.</summary>
    public Rect UserTapsContainer { get; set; } = null!;
    /// <summary>
    /// Objects to switch for each state group. It must be filled before OnCreated for the first
    /// pass there to reach them, and an object listed under several groups ends up as the last one
    /// handled leaves it.
    /// </summary>
    public Dictionary<SetMenuUIState.State, SceneObject[]> StateToObjs { get; } = [];

    public void Construct(MergeGridProvider board) => _board = board;

    public override void OnCreated()
    {
        PurchaseButton.ResetListeners();
        FightButton.Clicked.Add(GoToFigth);
        // The holes are gathered once, from what lies under this window now; the mask itself stays
        // off until a SetRaycastBlock asks for it.
        RaycastBlocker.CollectHoles(Object);
        RaycastBlocker.Enabled = false;
        RegisterDataListener<SetRaycastBlock>(data => RaycastBlocker.Enabled = data.blockRaycast);
        // Requests that come as data skip the access rule, so this is the way by which reward
        // buttons can appear.
        RegisterDataListener<SetMenuUIState>(wanted => OnSetMenuUIState(wanted, useAccessRule: false));
        RegisterDataListener<IntsPauseTime>(pause => IntsPauseTimer.UpdateData(pause.RemainSecondsAmount));
        RegisterDataListener<HeroBattleWaveAmountData>(HandleBattleData);
        RegisterDataListener<UpdateCostData>(data => PurchaseButton.SetCost(data.currentCost, data.state, data.isBoardFull));
        RegisterDataListener<OnSetPurchaseButtonData>(data => PurchaseButton.OnSetPurchaseCallback(data.onPurchase));
        RegisterDataListener<OnPurchaseDoneData>(data => PurchaseButton.OnPurchaseDone(data.isFree));
        RegisterDataListener<PurchaseButtonVisibleInfo>(data =>
        {
            PurchaseButton.SetVisualInfo(data.visualInfo);
            PurchaseButton.SetWorth(data);
            PurchaseButton.SetPermanentLock(data.gridIsOpen);
        });
        RegisterDataListener<ShowEffect>(OnShowTapEffect);
        RegisterDataListener<OnSetVisibleStats>(data => PlayerStats.SetVisible(data.statsIsVisible));
        RegisterDataListener<ShowFloatingNumber>(OnShowFloatingNumber);
        RegisterDataListener<UpdatePlayerStatsData>(stats =>
        {
            PlayerStats.UpdateHealthValue(stats.healthValue);
            PlayerStats.UpdateDamageValue(stats.damageValue);
        });
        if (HideAutoMergeAndEquipButtons)
            (AutoMergeButton.ActiveSelf, EquipBestButton.ActiveSelf) = (false, false);
        // The opening state covers the groups in All but holds the reward buttons back. As
        // onlyActivate is false, groups that are not wanted are switched off too.
        OnSetMenuUIState(new SetMenuUIState(SetMenuUIState.State.All, onlyActivate: false), useAccessRule: true);
    }

    /// <summary>Whoever has nothing to wear may go all the same: only a battle helps him on.</summary>
    public bool IsHeroReady()
    {
        // The board decides: only a hero who could be dressed and is not gets stopped, and he is
        // told why. A caller needs to show nothing more on false.
        if (!_board.IsDressingForgottenAnywhere)
            return true;
        PopupsService.ShowNotification("Not yet", "Wear something first.<br>Bare hands won't do.");
        return false;
    }

    /// <summary>For a button of the window.</summary>
    public void ShowTorsoMenu() => Gloomhold.Services.CallOnShowTorsoMenu();

    protected override void WhenEnabled()
    {
        // Subscribed only while enabled and taken off again in WhenDisabled, so the static events
        // hold no disabled window and no handler is added twice.
        Gloomhold.Services.OnTakeItem += MakeRoomForSale;
        Gloomhold.Services.OnItemStand += BringPurchaseBack;
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= MakeRoomForSale;
        Gloomhold.Services.OnItemStand -= BringPurchaseBack;
    }

    /// <summary>What makes sense next breathes a little: parts while there is money for them, then the fight.</summary>
    public override void OnUpdate()
    {
        // A sine of real time, one full swing in 1.4 seconds, gives a scale between 0.975 and
        // 1.025. At 0.35 seconds, a quarter of the way, it stands at 1.025.
        float breath = 1 + BreathDepth * MathF.Sin((float)Clock.RealNow * MathF.Tau / BreathTime);
        // The purchase button being interactable decides which of the two breathes; the other is
        // set to exactly 1, so it does not stay at a half-finished size when the turn changes.
        bool buys = PurchaseButton.Button.Interactable;
        PurchaseButton.Transform.LocalScale = new Vector3(buys ? breath : 1);
        FightButton.Transform.LocalScale = new Vector3(buys ? 1 : breath);
    }

    private void MakeRoomForSale(BodyItem item) => PurchaseButton.Object.ActiveSelf = false;

    private void BringPurchaseBack() => PurchaseButton.Object.ActiveSelf = true;

    // The menu closes this window once the fight is sure to come.
    private void GoToFigth()
    {
        // A missing floor is checked first, so a hero who has none is not told to get dressed for
        // it.
        if (!_flag_heroIsPlayable)
            PopupsService.ShowNotification("Not yet", "This hero has no floors to play.");
        else if (IsHeroReady())
            EventAggregator.Invoke(new NextWaveRun());
    }

    /// <param name="useAccessRule">Rewards only come with whoever offers them.</param>
    private void OnSetMenuUIState(SetMenuUIState wanted, bool useAccessRule)
    {
        foreach ((SetMenuUIState.State group, SceneObject[] things) in StateToObjs)
        {
            // A wanted group is switched on. One that is not wanted is switched off only when
            // onlyActivate is false; otherwise it keeps whatever state it had. Under the access
            // rule the reward group counts as wanted here but its objects are still set inactive.
            bool isWanted = wanted.state.HasFlag(group);
            if (isWanted || !wanted.onlyActivate)
                foreach (SceneObject thing in things)
                    thing.ActiveSelf = isWanted && !(useAccessRule && group == SetMenuUIState.State.RewardButtons);
        }
    }

    private void OnShowTapEffect(ShowEffect shown)
    {
        // Activity is tested before the pool is asked, so a closed window takes nothing out of it.
        // An effect the pool cannot give is left out silently.
        if (!IsActive || Orix.Pool.ItemsPool.GetItem(shown.effect, FloatingTextContainer.Object, false) is not { } effect)
            return;
        // The effect hangs in the floating container but is placed by the size of the taps
        // container, because the share was measured there.
        effect.RectTransform.AnchoredPosition = PlaceIn(UserTapsContainer, shown.screenPosNormalized);
        // Without an attractor type the effect just plays where it was put.
        if (shown.attactorType is { } type)
            ParticleAttractor.SetPaticlesToAttractor(type, effect, shown.onDone);
    }

    private void OnShowFloatingNumber(ShowFloatingNumber shown)
    {
        if (!IsActive || Orix.Pool.ItemsPool.GetItem(shown.number, FloatingTextContainer.Object, false) is not { } number)
            return;
        // Unlike a tap effect, a number is placed by the size of the very container it hangs in.
        number.RectTransform.AnchoredPosition = PlaceIn(FloatingTextContainer, shown.screenPosNormalized);
        number.Text.Append(shown.showPlusBeforeText ? "+" : "").AppendAmount(shown.value).Append(" <sprite=0>").End();
    }

    /// <summary>
    /// Turns a share from 0 to 1 into an offset from the middle of the area. In one of 800 by 600,
    /// a share of (0.75, 0.5) gives (200, 0), and (0.5, 0.5) gives the middle itself.
    /// </summary>
    private static Vector2 PlaceIn(Rect area, Vector2 share) => (share - new Vector2(0.5f)) * area.Size;

    private void HandleBattleData(HeroBattleWaveAmountData data)
    {
        _flag_heroIsPlayable = data.IsPlayable;
        (int before, int now) = (Math.Max(data.OldWinStreakLevel, 0), Math.Max(data.WinStreakLevel, 0));
        // Negative levels were raised to 0 above, so the sum is 0 only when there is no streak
        // before or now. From 3 to 0 it is 3, and the indicator stays to show the loss; from -1 to
        // 0 it is hidden and not updated.
        WinStreakIndicator.Object.ActiveSelf = before + now > 0;
        if (before + now > 0)
            WinStreakIndicator.UpdateViewer(before, now);
        FightCaption.Text = data.IsPlayable ? $"FLOOR {data.nextNrToBattle}" : "CLOSED";
    }
}
