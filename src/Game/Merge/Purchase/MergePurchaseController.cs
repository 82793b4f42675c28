/*
 * Decides how the merge screen's purchase button stands and carries out its taps. Changes of
 * balance, board, economy and offer all lead to RefreshView, which works out the state afresh and
 * sends it to the window as data. A tap comes back through the callback to Buy_OnClick, which
 * explains what is missing or calls TryBuyPart; that buys from the shop or opens an offer of
 * AdPartsOffer, and OnPurchaseDone follows. The offer exists only from WhenStarted on, and
 * EveryFrame keeps its timer going.
 */
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Remote;
using Game.Shell.Audio;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>Sells the next part onto the board, and keeps the button for it up to date.</summary>
public sealed class MergePurchaseController : Component
{
    /// <summary>Seconds between two purchases that belong together.</summary>
    private const float MostBetween = 0.5f;

    /// <summary>That the sound of a purchase climbs by.</summary>
    private const int MostHalfTones = 12;

    private IPartsShopService _partsShopService = null!;
    private CurrenciesService _currencies = null!;
    private GameEconomyService _gameEconomy = null!;
    private PopupsService _popupsService = null!;
    private TutorialsService _tutorialsService = null!;
    private MergeGridProvider _grid = null!;
    /// <summary>
    /// Null until WhenStarted. Before that, CanOffer is false and FollowStyle doesn't refresh the
    /// button.
    /// </summary>
    private AdPartsOffer? _offer;
    /// <summary>
    /// RefreshView doesn't produce None, so the first refresh always counts as a change and sends
    /// the callback.
    /// </summary>
    private PurchaseButtonState _perviusState = PurchaseButtonState.None;
    private ItemComplect _style;
    private int _inARow;
    /// <summary>
    /// Makes the gap before the first purchase infinite, so the first sound starts at the lowest
    /// step.
    /// </summary>
    private double _lastPurchase = double.NegativeInfinity;

    /// <summary>An advertisement has paid so much. The money is the player's already.</summary>
    public event Action<CurrencyPack>? Paid;

    public MergeController Board { get; set; } = null!;

    /// <summary>Says why nothing more can be bought.</summary>
    public ClearGridMessage? ClearGridMessage { get; set; }

    public void Construct(
        IPartsShopService partsShopService,
        CurrenciesService currencies,
        GameEconomyService gameEconomy,
        PopupsService popupsService,
        TutorialsService tutorialsService,
        MergeGridProvider grid
    )
    {
        (_partsShopService, _currencies, _gameEconomy) = (partsShopService, currencies, gameEconomy);
        (_popupsService, _tutorialsService, _grid) = (popupsService, tutorialsService, grid);
    }

    public void RefreshView()
    {
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        // Lock stays for two cases: money without room, or no money and no offer. When money is
        // short and an offer is ready, the state is Reward even on a full board; Buy_OnClick then
        // explains the lack of room.
        PurchaseButtonState state = PurchaseButtonState.Lock;
        if (enoughCurrency && enoughSpace)
            state = PurchaseButtonState.Default;
        else if (!enoughCurrency && CanOffer)
            state = PurchaseButtonState.Reward;
        double cost = _partsShopService.GetNextPartPayment().amount;
        // Sent on every refresh, since the price can change while the state stays the same. Only
        // the callback below waits for a new state.
        UIEvents.SendData(MainMenu.MainMerge, new UpdateCostData(cost, state, isBoardFull: enoughCurrency && !enoughSpace));
        if (state == _perviusState)
            return;
        _perviusState = state;
        SendCallback();
    }

    /// <summary>The window has come back, and may have forgotten what its button does.</summary>
    public void OnUpdateView(bool isVisible)
    {
        RefreshView();
        // RefreshView sends the callback only when the state has changed, so it is sent here
        // regardless.
        SendCallback();
    }

    public void Buy_OnClick()
    {
        // Asks the shop again rather than relying on the last state shown. Missing money without
        // an offer is reported first, even if the board is full too; with money or an offer, a
        // full board is what gets explained. Whatever passes both is bought, or offered for an
        // advertisement if money is short.
        _partsShopService.CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        if (!enoughCurrency && !CanOffer)
            PopupsService.ShowAutoNotification("Not enough coins yet.", 1.5f);
        else if (!enoughSpace)
            ExplainFullBoard();
        else
            TryBuyPart(isFree: !enoughCurrency);
    }

    /// <summary>For scenes that ask: the button's state follows from money and room alone.</summary>
    public void DisableButton(bool isDisabled) { }

    /// <param name="isFree">Offers an advertisement in place of the price.</param>
    public bool TryBuyPart(bool isFree)
    {
        // For an offer, the result true means only that it was put to the player. The reward comes
        // later through AdPartsOffer, if it is earned.
        if (isFree)
            _offer?.CreateRewardOffer();
        else if (!_partsShopService.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree: false)))
            return false;
        OnPurchaseDone(isFree);
        return true;
    }

    /// <summary>
    /// Subscribed earlier than the rest, so a style can arrive before _offer exists; FollowStyle
    /// allows for that.
    /// </summary>
    protected override void WhenCreated() => Board.StyleShown += FollowStyle;

    protected override void WhenStarted()
    {
        // Without remote settings the default forbids the offer, and the button moves between
        // Default and Lock only.
        ButtonAdRewardConfig settings = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote)
            ? remote.battleShop.adsButtonSettings
            : default;
        _offer = new AdPartsOffer(settings, _partsShopService, _gameEconomy, _currencies, _popupsService);
        _offer.Ready += RefreshView;
        _offer.Paid += pack => Paid?.Invoke(pack);
        _partsShopService.OnSuccessfulPurchase += PartsShopService_OnItemPurchased;
        _currencies.OnCurrencyChange += OnCurrencyChange;
        Gloomhold.Services.OnButtonCheckView += RefreshView;
        Gloomhold.Services.OnUpdateEconomyBalance += RefreshView;
        Gloomhold.Services.OnItemStand += RefreshView;
        Gloomhold.Services.OnSetVisiblePlayerStats += OnUpdateView;
        // Comes last, because the state depends on _offer, and gives the button its first state
        // without waiting for an event.
        RefreshView();
    }

    protected override void EveryFrame() => _offer!.Update(Clock.Delta);

    /// <summary>
    /// Releases each event of other objects that WhenCreated and WhenStarted subscribed to; a new
    /// subscription there needs its counterpart here. Those of _offer are left out, as this
    /// component owns it.
    /// </summary>
    protected override void WhenDestroyed()
    {
        Board.StyleShown -= FollowStyle;
        _partsShopService.OnSuccessfulPurchase -= PartsShopService_OnItemPurchased;
        _currencies.OnCurrencyChange -= OnCurrencyChange;
        Gloomhold.Services.OnButtonCheckView -= RefreshView;
        Gloomhold.Services.OnUpdateEconomyBalance -= RefreshView;
        Gloomhold.Services.OnItemStand -= RefreshView;
        Gloomhold.Services.OnSetVisiblePlayerStats -= OnUpdateView;
    }

    /// <summary>A tutorial wants the player to itself.</summary>
    private bool CanOffer =>
        _offer is { IsReady: true } && !_tutorialsService.IsAnyTutorialActive(TutorialPriority.High | TutorialPriority.Critical);

    private void SendCallback() => UIEvents.SendData(MainMenu.MainMerge, new OnSetPurchaseButtonData(Buy_OnClick));

    private void OnPurchaseDone(bool isFree)
    {
        RefreshView();
        if (!isFree)
        {
            // Purchases at 10.0, 10.3 and 10.6 seconds give 0, 1 and 2; a gap of 0.5 or more
            // starts again at 0, and the count stops at 12. The gap must be taken before
            // _lastPurchase is overwritten.
            _inARow = Clock.RealNow - _lastPurchase < MostBetween ? Math.Min(_inARow + 1, MostHalfTones) : 0;
            _lastPurchase = Clock.RealNow;
            AudioManager.Instance.PlaySong(SongType.ItemBuy, _inARow);
            Gloomhold.Services.CallOnPurchaseItem();
            // The part just bought may have filled the last free cell.
            ExplainFullBoard();
        }
        UIEvents.SendData(MainMenu.MainMerge, new OnPurchaseDoneData(isFree));
    }

    /// <summary>The button greys out with the last free cell, and the player should know why.</summary>
    private void ExplainFullBoard()
    {
        // Checks the room itself, so it can be called after any purchase and stays silent while a
        // cell is free.
        _partsShopService.CanBuyNextPart(out _, out bool enoughSpace);
        if (!enoughSpace)
            ClearGridMessage?.Show(_style, canOnlySell: _grid.TryFindPartToSell(out _));
    }

    private void FollowStyle(ItemComplect style, bool isOpen)
    {
        // Kept for ExplainFullBoard, which needs the style on show long after this event.
        _style = style;
        (int damage, ItemComplect best) = (Board.DamageOfNew(style), Board.StrongestStyle);
        // Null on a closed board or when this style is already the strongest. Otherwise the factor
        // compares new parts: 50 damage against 20 gives 2.5, and the cast keeps the fraction.
        StrongerStyle? better =
            isOpen && best.type != style.type
                ? new(best.visualInfo.name, (float)Board.DamageOfNew(best) / damage, () => Board.OnSelectStyle(best.type))
                : null;
        UIEvents.SendData(MainMenu.MainMerge, new PurchaseButtonVisibleInfo(style.visualInfo, isOpen, damage, better));
        if (_offer is not null)
            RefreshView();
    }

    private void PartsShopService_OnItemPurchased(PurchasedPartInfo bought) => RefreshView();

    private void OnCurrencyChange(CurrencyType type, double balance)
    {
        // Parts are paid in GameSoft, so other currencies can't change the button.
        if (type == CurrencyType.GameSoft)
            RefreshView();
    }
}
