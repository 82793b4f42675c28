using System.Numerics;
using Engine.Scenes;

namespace Game.Merge.Board;

/// <summary>Pays for every item dropped here, whatever it is, a share of what the next part costs.</summary>
public sealed class SalesArea : Component
{
    private IPartsShopService? _partsShopService;
    private CurrenciesService _currencies = null!;
    private BodyItem? _bodyItem;
    private TouchBox? _touchBox;

    /// <summary>What the looks follow.</summary>
    public event Action? LookChanged;

    /// <summary>The money is the player's already; this is for showing where it came from.</summary>
    public event Action<CurrencyPack>? Sold;

    /// <summary>An item that comes so close makes the area grow.</summary>
    public float TriggerDistance { get; set; } = 1.5f;
    public float CostMult { get; set; } = 0.5f;
    public bool IsActive { get; private set; } = true;
    public bool IsExpanded { get; private set; }

    /// <summary>The player carries something that could be sold.</summary>
    public bool IsWaiting => _bodyItem is not null;

    /// <summary>What it pays now.</summary>
    public CurrencyPack Offer { get; private set; }

    public void Construct(IPartsShopService? shop, CurrenciesService currencies) =>
        (_partsShopService, _currencies) = (shop, currencies);

    public void SetActivate(bool activate)
    {
        IsActive = activate;
        _touchBox ??= Object.Get<TouchBox>();
        _touchBox?.Enabled = activate;
        if (!activate)
            Forget();
        LookChanged?.Invoke();
    }

    public void UpdateCost()
    {
        Offer = new CurrencyPack(CurrencyType.GameSoft, (_partsShopService?.GetNextPartCost().amount ?? 0) * CostMult);
        LookChanged?.Invoke();
    }

    public void SaleItem()
    {
        UpdateCost();
        _currencies.Transfer(Offer);
        Sold?.Invoke(Offer);
        Gloomhold.Services.CallOnUpdateEconomyBalance();
    }

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnTakeItem += Watch;
        Gloomhold.Services.OnItemStand += Forget;
        Gloomhold.Services.OnSetSellAreaActivate += SetActivate;
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= Watch;
        Gloomhold.Services.OnItemStand -= Forget;
        Gloomhold.Services.OnSetSellAreaActivate -= SetActivate;
    }

    protected override void EveryFrame()
    {
        if (_bodyItem is { } item)
            Expand(Vector3.Distance(item.Transform.Position, Transform.Position) <= TriggerDistance || IsExpanded);
    }

    private void Watch(BodyItem item)
    {
        if (!IsActive)
            return;
        _bodyItem = item;
        UpdateCost();
    }

    private void Forget()
    {
        _bodyItem = null;
        IsExpanded = false;
        LookChanged?.Invoke();
    }

    private void Expand(bool isExpanded)
    {
        if (IsExpanded == isExpanded)
            return;
        IsExpanded = isExpanded;
        LookChanged?.Invoke();
    }
}
