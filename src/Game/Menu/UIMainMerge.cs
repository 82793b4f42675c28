using Engine.Interface;
using Game.Hero;
using Game.Menu.Popups;
using Game.Merge.Purchase;
using Game.Toolkit.Events;
using Game.Toolkit.Texts;
using Game.Toolkit.Windows;

namespace Game.Menu;

/// <summary>What lies over the merge board: above all the way into the next fight.</summary>
public sealed class UIMainMerge : UIWindowBase
{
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
