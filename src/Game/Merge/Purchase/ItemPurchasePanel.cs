using Engine.Interface;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Events;

namespace Game.Merge.Purchase;

/// <summary>For purchase panels: shows this price in place of the true one, or the true one again.</summary>
public readonly record struct UpdateItemPurchaseCostVisual(CurrencyPack? currencyPack)
{
    public bool IsValid => currencyPack.HasValue;
}

/// <summary>
/// Sells the next part out of a vending machine, one at a time. For a board without the menu's window, whose button does
/// the same there.
/// </summary>
public sealed class ItemPurchasePanel : ActivatedMergeComponent
{
    internal const float FadeTime = 0.15f;

    private IPartsShopService _partsShopService = null!;
    private double _busyUntil;

    public Button PurchaseButton { get; set; } = null!;
    public BodyItemVending Vending { get; set; } = null!;

    /// <summary>Lies over the other while the part can be paid.</summary>
    public PurchaseSubCanvas ActiveSubCanvas { get; set; } = null!;
    public PurchaseSubCanvas DisableSubCanvas { get; set; } = null!;

    public void Construct(IPartsShopService partsShopService) => _partsShopService = partsShopService;

    public override void Activate()
    {
        EventAggregator.AddListener<UpdateItemPurchaseCostVisual>(this, SetCustomCost);
        PurchaseButton.Clicked.Add(Buy_OnClick);
        UpdateVisualState(0);
    }

    public override void Diactivate()
    {
        EventAggregator.RemoveListener<UpdateItemPurchaseCostVisual>(this);
        PurchaseButton.Clicked.Remove(Buy_OnClick);
    }

    public void Buy_OnClick()
    {
        if (Clock.Now >= _busyUntil)
            TryBuyPart(isFree: false);
    }

    public bool TryBuyPart(bool isFree)
    {
        if (!_partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: false, isFree), out Cell? cell))
            return false;
        _busyUntil = Clock.Now + Vending.BarelRotateDuration;
        Vending.PlayItemAnimtion(cell);
        UpdateVisualState(FadeTime);
        return true;
    }

    public void UpdateVisualState(float duration)
    {
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out _);
        UpdateVisualState(_partsShopService.GetNextPartCost(), enoughCurrency, duration);
    }

    public void UpdateVisualState(CurrencyPack pack, bool isEnoughCurrency, float duration)
    {
        if (isEnoughCurrency)
            ActiveSubCanvas.Activate();
        else
            ActiveSubCanvas.Diactivate(duration);
        ActiveSubCanvas.UpdateCost(pack.amount);
        DisableSubCanvas.UpdateCost(pack.amount);
    }

    public void SetCustomCost(UpdateItemPurchaseCostVisual shown)
    {
        if (shown.currencyPack is { } pack)
            UpdateVisualState(pack, isEnoughCurrency: true, 0);
        else
            UpdateVisualState(FadeTime);
    }
}
