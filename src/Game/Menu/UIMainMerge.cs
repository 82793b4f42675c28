using System.Numerics;
using Engine.Interface;
using Game.Hero;
using Game.Menu.Popups;
using Game.Merge;
using Game.Merge.Purchase;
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
    private Action? _onPurchase;

    public Button FightButton { get; set; } = null!;
    public Label FightCaption { get; set; } = null!;
    public Button PurchaseButton { get; set; } = null!;
    public Label CostText { get; set; } = null!;

    public override void OnCreated()
    {
        FightButton.Clicked.Add(GoToFight);
        PurchaseButton.Clicked.Add(() => _onPurchase?.Invoke());
        RegisterDataListener<HeroBattleWaveAmountData>(HandleBattleData);
        RegisterDataListener<UpdateCostData>(ShowCost);
        RegisterDataListener<OnSetPurchaseButtonData>(data => _onPurchase = data.onPurchase);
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
        bool buys = PurchaseButton.Interactable;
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

    private void ShowCost(UpdateCostData cost)
    {
        CostText.AppendShortNum(cost.currentCost).End();
        PurchaseButton.Interactable = cost.state != PurchaseButtonState.Lock;
    }

    private void HandleBattleData(HeroBattleWaveAmountData data)
    {
        _flag_heroIsPlayable = data.IsPlayable;
        FightCaption.Text = data.IsPlayable ? $"BATTLE #{data.nextNrToBattle}" : "is not playable";
    }
}
