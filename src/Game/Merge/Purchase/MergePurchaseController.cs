using Engine.Scenes;
using Game.Menu;
using Game.Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>Sells the next part onto the board, and keeps the button for it up to date.</summary>
public sealed class MergePurchaseController : Component
{
    private IPartsShopService _partsShopService = null!;
    private CurrenciesService _currencies = null!;

    public void Construct(IPartsShopService partsShopService, CurrenciesService currencies) =>
        (_partsShopService, _currencies) = (partsShopService, currencies);

    public void RefreshView()
    {
        bool canBuy = _partsShopService.CanBuyNextPart(out _, out _);
        UIEvents.SendData(
            MainMenu.MainMerge,
            new UpdateCostData(
                _partsShopService.GetNextPartCost().amount,
                canBuy ? PurchaseButtonState.Default : PurchaseButtonState.Lock
            )
        );
    }

    protected override void WhenStarted()
    {
        _partsShopService.OnSuccessfulPurchase += RefreshAfterPurchase;
        _currencies.OnCurrencyChange += RefreshAfterChange;
        Gloomhold.Services.OnButtonCheckView += RefreshView;
        Gloomhold.Services.OnItemStand += RefreshView;
        RefreshView();
        UIEvents.SendData(MainMenu.MainMerge, new OnSetPurchaseButtonData(Buy));
    }

    protected override void WhenDestroyed()
    {
        _partsShopService.OnSuccessfulPurchase -= RefreshAfterPurchase;
        _currencies.OnCurrencyChange -= RefreshAfterChange;
        Gloomhold.Services.OnButtonCheckView -= RefreshView;
        Gloomhold.Services.OnItemStand -= RefreshView;
    }

    private void Buy()
    {
        if (_partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: false)))
            Gloomhold.Services.CallOnPurchaseItem();
    }

    private void RefreshAfterPurchase(PurchasedPartInfo bought) => RefreshView();

    private void RefreshAfterChange(CurrencyType type, double balance)
    {
        if (type == CurrencyType.GameSoft)
            RefreshView();
    }
}
