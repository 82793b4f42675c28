using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Merge.Board;

namespace Game.Merge;

/// <summary>Sells body parts onto the merge board.</summary>
public interface IPartsShopService
{
    event Action<PurchasedPartInfo> OnSuccessfulPurchase;

    bool TryBuyPart(PartPurchaseArgs args);

    bool TryBuyPart(PartPurchaseArgs args, [NotNullWhen(true)] out Cell? cell);

    bool CanBuyNextPart(out bool enoughCurrency, out bool enoughSpace);

    /// <summary>An empty record when nothing is on offer.</summary>
    ItemData GetNextPartData();

    CurrencyPack GetNextPartCost();

    /// <summary>What the player really pays for it, which now and then is less than it costs.</summary>
    CurrencyPack GetNextPartPayment() => GetNextPartCost();

    /// <summary>A part takes money and a free cell on the board on show.</summary>
    protected static bool CanBuy(
        MergeGridProvider grids,
        CurrenciesService currencies,
        CurrencyPack price,
        out bool enoughCurrency,
        out bool enoughSpace
    )
    {
        (enoughCurrency, enoughSpace) = (false, false);
        if (grids.GetCurrentGrid() is not { } grid)
        {
            Log.Error("Grid is null");
            return false;
        }
        enoughCurrency = currencies.HasBalance(price);
        enoughSpace = grid.GetEmptyCell() is not null;
        return enoughCurrency && enoughSpace;
    }
}

public readonly record struct PartPurchaseArgs(bool playFx, bool isFree);

public readonly record struct PurchasedPartInfo(Cell cell, bool isFree);

/// <summary>The shop of the scene that is being played.</summary>
public sealed class PartsShopProvider
{
    public IPartsShopService? CurrentShop { get; private set; }

    public void Reconstruct(IPartsShopService? shop) => CurrentShop = shop;
}
