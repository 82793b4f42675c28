using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Events;

namespace Game.Merge.Purchase;

/// <summary>For purchase panels: shows this price in place of the true one, or the true one again.</summary>
public readonly record struct UpdateItemPurchaseCostVisual(CurrencyPack? currencyPack)
{
    public bool IsValid => currencyPack.HasValue;
}

/// <summary>Sells the next part out of a vending machine.</summary>
public sealed class ItemPurchasePanel : ActivatedMergeComponent
{
    private const float FadeTime = 0.15f;

    private IPartsShopService _partsShopService = null!;
    private bool _isTap;

    public Button PurchaseButton { get; set; } = null!;
    public BodyItemVending Vending { get; set; } = null!;
    public PurchaseSubCanvas ActiveSubCanvas { get; set; } = null!;
    public PurchaseSubCanvas DisableSubCanvas { get; set; } = null!;

    public void Construct(IPartsShopService partsShopService) => _partsShopService = partsShopService;

    /// <summary>The board can be used from now on.</summary>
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
        if (!_isTap)
            TryBuyPart(isFree: false);
    }

    public bool TryBuyPart(bool isFree)
    {
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        if (
            !enoughSpace
            || !(isFree || enoughCurrency)
            || !_partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: false, isFree), out Cell? cell)
        )
            return false;
        _isTap = true;
        Loop.Get<Tweens>().Wait(Vending.BarelRotateDuration, () => _isTap = false).For(this);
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
