using Engine.Scenes;
using Game.Hero.Styles;
using Game.Menu;
using Game.Menu.Popups;
using Game.Merge.Board;
using Game.Shell.Mediation;
using Game.Shell.Remote;
using Game.Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>Sells the next part onto the board, and keeps the button for it up to date.</summary>
public sealed class MergePurchaseController : Component
{
    private const float NoteTime = 1.8f;

    private IPartsShopService _partsShopService = null!;
    private CurrenciesService _currencies = null!;
    private GameEconomyService _economy = null!;
    private PopupsService _popups = null!;
    private AdPartsOffer? _offer;
    private bool _wasOfferReady;
    private string _style = "";

    public MergeController Board { get; set; } = null!;

    public void Construct(
        IPartsShopService partsShopService,
        CurrenciesService currencies,
        GameEconomyService economy,
        PopupsService popups
    ) => (_partsShopService, _currencies, _economy, _popups) = (partsShopService, currencies, economy, popups);

    public void RefreshView()
    {
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        PurchaseButtonState state = (enoughCurrency, enoughSpace) switch
        {
            (true, true) => PurchaseButtonState.Default,
            (false, true) when _offer is { } offer && offer.IsReady(Clock) => PurchaseButtonState.Reward,
            _ => PurchaseButtonState.Lock,
        };
        UIEvents.SendData(MainMenu.MainMerge, new UpdateCostData(_partsShopService.GetNextPartCost().amount, state));
    }

    protected override void WhenCreated() => Board.StyleShown += FollowStyle;

    protected override void WhenStarted()
    {
        ButtonAdRewardConfig settings = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote)
            ? remote.battleShop.adsButtonSettings
            : default;
        _offer = new AdPartsOffer(settings, _partsShopService, _economy, _currencies, _popups, MenuTexts.Of(Loop));
        _partsShopService.OnSuccessfulPurchase += RefreshAfterPurchase;
        _currencies.OnCurrencyChange += RefreshAfterChange;
        Gloomhold.Services.OnButtonCheckView += RefreshView;
        Gloomhold.Services.OnItemStand += RefreshView;
        RefreshView();
        UIEvents.SendData(MainMenu.MainMerge, new OnSetPurchaseButtonData(Buy));
    }

    protected override void EveryFrame()
    {
        bool isReady = _offer!.IsReady(Clock);
        if (isReady == _wasOfferReady)
            return;
        _wasOfferReady = isReady;
        RefreshView();
    }

    protected override void WhenDestroyed()
    {
        Board.StyleShown -= FollowStyle;
        _partsShopService.OnSuccessfulPurchase -= RefreshAfterPurchase;
        _currencies.OnCurrencyChange -= RefreshAfterChange;
        Gloomhold.Services.OnButtonCheckView -= RefreshView;
        Gloomhold.Services.OnItemStand -= RefreshView;
    }

    private void Buy()
    {
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        if (!enoughSpace)
            return;
        if (!enoughCurrency)
        {
            if (_offer!.IsReady(Clock))
                _offer.Show(this);
        }
        else if (_partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: false)))
        {
            Gloomhold.Services.CallOnPurchaseItem();
            ExplainFullBoard();
        }
    }

    /// <summary>The button greys out with the last free cell, and the player should know why.</summary>
    private void ExplainFullBoard()
    {
        _partsShopService.CanBuyNextPart(out _, out bool enoughSpace);
        if (!enoughSpace)
            PopupsService.ShowAutoNotification($"Free up space on the {_style} grid", NoteTime);
    }

    private void FollowStyle(ItemComplect style, bool isOpen)
    {
        _style = style.visualInfo.name;
        UIEvents.SendData(MainMenu.MainMerge, new PurchaseButtonVisibleInfo(style.visualInfo, isOpen));
        if (_offer is not null)
            RefreshView();
    }

    private void RefreshAfterPurchase(PurchasedPartInfo bought) => RefreshView();

    private void RefreshAfterChange(CurrencyType type, double balance)
    {
        if (type == CurrencyType.GameSoft)
            RefreshView();
    }
}
