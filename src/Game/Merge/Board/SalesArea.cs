using System.Numerics;
using Engine.Scenes;
using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>Pays for every item dropped here, whatever it is, a share of what the next part costs.</summary>
public sealed class SalesArea : Component
{
    private IPartsShopService? _partsShopService;
    private CurrenciesService _currencies = null!;
    private BodyItem? _bodyItem;
    private TouchBox? _touchBox;
    private bool _useStartSize = true;

    /// <summary>The money is the player's already; this is for showing where it came from.</summary>
    public event Action<CurrencyPack>? Sold;

    /// <summary>Set by the layout. A board without one sells all the same.</summary>
    public ViewSalesArea? View { get; set; }

    /// <summary>An item that comes so close makes the area grow.</summary>
    public float TriggerDistance { get; set; } = 1.5f;
    public Vector2 StartAreaSizeValue { get; set; }
    public Vector2 EndAreaSizeValue { get; set; }
    public float CostMult { get; set; } = 0.5f;
    public bool IsActive { get; private set; } = true;

    /// <summary>What it makes an offer for.</summary>
    public Func<BodyItem, bool> Takes { get; set; } = static _ => true;

    /// <summary>What it pays now.</summary>
    public CurrencyPack Offer { get; private set; }

    public void Construct(IPartsShopService? shop, CurrenciesService currencies)
    {
        (_partsShopService, _currencies) = (shop, currencies);
        shop?.OnSuccessfulPurchase += FollowPurchase;
    }

    public void SetActivate(bool activate)
    {
        IsActive = activate;
        _touchBox ??= Object.Get<TouchBox>();
        _touchBox?.Enabled = activate;
        if (!activate)
            Forget();
    }

    public void UpdateCost()
    {
        double price = (_partsShopService?.GetNextPartCost().amount ?? 0) * CostMult;
        Offer = new CurrencyPack(CurrencyType.GameSoft, Math.Ceiling(price));
        View?.SetOfferValue(Offer.amount);
    }

    public void SaleItem()
    {
        UpdateCost();
        AddSoftCurrency();
        TrySetStartAreaSize();
    }

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnTakeItem += Watch;
        Gloomhold.Services.OnItemStand += Forget;
        Gloomhold.Services.OnSetSellAreaActivate += SetActivate;
    }

    protected override void WhenStarted() => Forget();

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= Watch;
        Gloomhold.Services.OnItemStand -= Forget;
        Gloomhold.Services.OnSetSellAreaActivate -= SetActivate;
    }

    protected override void WhenDestroyed() => _partsShopService?.OnSuccessfulPurchase -= FollowPurchase;

    protected override void EveryFrame()
    {
        if (_bodyItem is { } item && (Transform.ToLocal(item.Transform.Position) with { Y = 0 }).Length() <= Reach)
            TrySetEndAreaSize();
    }

    /// <summary>A wide area makes its offer at its ends, too.</summary>
    private float Reach => MathF.Max(TriggerDistance, (_touchBox ??= Object.Get<TouchBox>())?.Size.Length() / 2 ?? 0);

    private void FollowPurchase(PurchasedPartInfo bought) => UpdateCost();

    // Paid before anything is shown: what flies to the balance is only a picture of it.
    private void AddSoftCurrency()
    {
        _currencies.Transfer(Offer);
        Sold?.Invoke(Offer);
        Gloomhold.Services.CallOnUpdateEconomyBalance();
    }

    private void Watch(BodyItem item)
    {
        if (!IsActive)
            return;
        _bodyItem = item;
        UpdateCost();
        // It lies where the next part is bought, and shows itself only while there is something to sell.
        View?.ShowArea(true);
        if (!Takes(item))
            View?.Refuse();
    }

    private void Forget()
    {
        _bodyItem = null;
        TrySetStartAreaSize();
        View?.ShowArea(false);
    }

    private void TrySetStartAreaSize()
    {
        if (_useStartSize)
            return;
        _useStartSize = true;
        View?.ChangeAreaSize(StartAreaSizeValue);
        View?.HideText(0.15f);
    }

    private void TrySetEndAreaSize()
    {
        if (!_useStartSize)
            return;
        _useStartSize = false;
        View?.ChangeAreaSize(EndAreaSizeValue);
        View?.ShowText();
    }
}
