using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Menu.Popups;
using Game.Merge;
using Game.Merge.Controls;
using Game.Merge.Effects;
using Game.Merge.Purchase;
using Game.Modes.Floors;
using Game.Screens.Stats;
using Game.Screens.World;
using Game.Toolkit.Events;
using Game.Toolkit.Texts;
using Game.Toolkit.Windows;

namespace Game.Menu;

/// <summary>What lies over the merge board: above all the way into the next fight.</summary>
public sealed class UIMainMerge : UIWindowBase
{
    private const float BreathDepth = 0.025f;
    private const float BreathTime = 1.4f;

    private bool _flag_heroIsPlayable;

    public Button FightButton { get; set; } = null!;
    public Label FightCaption { get; set; } = null!;

    /// <summary>Only there while there is a streak to keep, or one that has just gone.</summary>
    public UIWinStreakIndicator WinStreakIndicator { get; set; } = null!;
    public TentaclesPurchaseButton PurchaseButton { get; set; } = null!;
    public UIPlayerStats PlayerStats { get; set; } = null!;

    /// <summary>Only its holes let the pointer through.</summary>
    public PointerBlocker RaycastBlocker { get; set; } = null!;
    public Dictionary<SetMenuUIState.State, SceneObject[]> StateToObjs { get; } = [];

    public override void OnCreated()
    {
        RaycastBlocker.Enabled = false;
        RegisterDataListener<SetRaycastBlock>(data => RaycastBlocker.Enabled = data.blockRaycast);
        RegisterDataListener<SetMenuUIState>(OnSetMenuUIState);
        FightButton.Clicked.Add(GoToFight);
        PurchaseButton.ResetListeners();
        RegisterDataListener<HeroBattleWaveAmountData>(HandleBattleData);
        RegisterDataListener<UpdateCostData>(data => PurchaseButton.SetCost(data.currentCost, data.state));
        RegisterDataListener<OnSetPurchaseButtonData>(data => PurchaseButton.OnSetPurchaseCallback(data.onPurchase));
        RegisterDataListener<OnPurchaseDoneData>(data => PurchaseButton.OnPurchaseDone(data.isFree));
        RegisterDataListener<PurchaseButtonVisibleInfo>(data =>
        {
            PurchaseButton.SetVisualInfo(data.visualInfo);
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
    }

    protected override void WhenEnabled()
    {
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
        float breath = 1 + BreathDepth * MathF.Sin((float)Clock.RealNow * MathF.Tau / BreathTime);
        bool buys = PurchaseButton.Button.Interactable;
        PurchaseButton.Transform.LocalScale = new Vector3(buys ? breath : 1);
        FightButton.Transform.LocalScale = new Vector3(buys ? 1 : breath);
    }

    private void MakeRoomForSale(BodyItem item) => PurchaseButton.Object.ActiveSelf = false;

    private void BringPurchaseBack() => PurchaseButton.Object.ActiveSelf = true;

    // The menu closes this window once the fight is sure to come.
    private void GoToFight()
    {
        if (_flag_heroIsPlayable)
            EventAggregator.Invoke(new NextWaveRun());
        else
            PopupsService.ShowNotification("WARNING!", "Please, add a battle phase");
    }

    private void OnSetMenuUIState(SetMenuUIState wanted)
    {
        foreach ((SetMenuUIState.State group, SceneObject[] things) in StateToObjs)
        {
            bool isWanted = wanted.state.HasFlag(group);
            if (isWanted || !wanted.onlyActivate)
                foreach (SceneObject thing in things)
                    thing.ActiveSelf = isWanted;
        }
    }

    private void OnShowTapEffect(ShowEffect shown)
    {
        if (!IsActive || Orix.Pool.ItemsPool.GetItem(shown.effect, Object, false) is not { } effect)
            return;
        effect.RectTransform.AnchoredPosition = PlaceOf(shown.screenPosNormalized);
        if (shown.attactorType is { } type)
            ParticleAttractor.SetPaticlesToAttractor(type, effect, shown.onDone);
    }

    private void OnShowFloatingNumber(ShowFloatingNumber shown)
    {
        if (!IsActive || Orix.Pool.ItemsPool.GetItem(shown.number, Object, false) is not { } number)
            return;
        number.RectTransform.AnchoredPosition = PlaceOf(shown.screenPosNormalized);
        number.Text.Append(shown.showPlusBeforeText ? "+" : "").AppendShortNum(shown.value).Append(" <sprite=0>").End();
    }

    private Vector2 PlaceOf(Vector2 share) => (share - new Vector2(0.5f)) * Object.Require<Rect>().Size;

    private void HandleBattleData(HeroBattleWaveAmountData data)
    {
        _flag_heroIsPlayable = data.IsPlayable;
        (int before, int now) = (Math.Max(data.OldWinStreakLevel, 0), Math.Max(data.WinStreakLevel, 0));
        WinStreakIndicator.Object.ActiveSelf = before + now > 0;
        if (before + now > 0)
            WinStreakIndicator.UpdateViewer(before, now);
        FightCaption.Text = data.IsPlayable ? $"BATTLE #{data.nextNrToBattle}" : "is not playable";
    }
}
