using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Saves;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Merge;

/// <summary>The shop of the main menu: always one part on offer, each dearer than the last.</summary>
public sealed partial class MetaMergeShopService(
    MergeGridProvider mergeGridProvider,
    GameEconomyService gameEconomy,
    CurrenciesService currencies,
    SavesService savesService,
    IBodyPartsDB itemsDB,
    IPartsRoster itemsRoster
) : IPartsShopService
{
    public event Action<PurchasedPartInfo>? OnSuccessfulPurchase;

    /// <summary>The next part is a present; who couldn't pay its price gives what there is.</summary>
    public bool IsNextOnTheHouse
    {
        get;
        set
        {
            field = value;
            Gloomhold.Services.CallOnButtonCheckView();
        }
    }

    public bool CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace) =>
        IPartsShopService.CanBuy(mergeGridProvider, currencies, GetNextPartPayment(), out enoughCurrency, out enoughSpace);

    public CurrencyPack GetNextPartCost() => gameEconomy.GetNextPartCost(isMeta: true);

    public CurrencyPack GetNextPartPayment()
    {
        CurrencyPack price = GetNextPartCost();
        if (!IsNextOnTheHouse)
            return price;
        return price with { amount = currencies.HasBalance(price) ? 0 : currencies.GetBalance(price.type) };
    }

    public ItemData GetNextPartData()
    {
        if (itemsRoster.GetNext(increment: false) is not { } part)
            Log.Error("No part type found");
        else if (itemsDB.TryGetItemByQueue(part, GetNextItemLvlndex(part), out ItemData data))
            return data;
        else
            Log.Error($"Item {part} not found");
        return default;
    }

    /// <summary>The level that the menu sells of a part.</summary>
    public int GetNextItemLvlndex(PartType part) => savesService.ActualData.SurvivorData.MetaData.GetPartLvlndex(part);

    public bool TryBuyPart(PartPurchaseArgs args) => TryBuyPart(args, out _);

    /// <summary>The part lies on the board before it is paid for.</summary>
    public bool TryBuyPart(PartPurchaseArgs args, [NotNullWhen(true)] out Cell? cell)
    {
        cell = null;
        CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);
        if (!enoughSpace || !(enoughCurrency || args.isFree))
            return false;
        ItemData part = GetNextPartData();
        // Whoever has one from a box or as a prize knows it.
        if (part.Item?.Value is { Type: var type } && mergeGridProvider.HasPart(type))
            savesService.ActualData.SurvivorData.MetaData.TryUnlockPart(type);
        if (!part.IsValid() || !mergeGridProvider.AddPartToGrid(part, out cell, args.playFx))
            return false;
        if (!args.isFree)
            currencies.Withdraw(GetNextPartPayment());
        gameEconomy.IncreaseBodyItemPuchaseCount(isMeta: true);
        itemsRoster.Increment();
        TryShowUnlockWindow(part);
        Faults.CallEach(OnSuccessfulPurchase, new PurchasedPartInfo(cell, args.isFree));
        return true;
    }

    /// <summary>A part introduces itself when it is bought for the first time.</summary>
    public void TryShowUnlockWindow(in ItemData item)
    {
        if (item.Item?.Value is { Type: var part } && savesService.ActualData.SurvivorData.MetaData.TryUnlockPart(part))
            UIEvents.ShowWindow(Screens3D.UnlockBodyPart, new BodyPartUnlockData(part, 0));
    }
}
