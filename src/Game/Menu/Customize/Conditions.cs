using Engine.Composition;
using Game.Kinds;
using Game.Merge;
using Game.Shell.Mediation;

namespace Game.Menu.Customize;

/// <summary>One step on the way to an item.</summary>
public interface ICondition
{
    bool IsMet(IItemData item, Container container);
}

/// <summary>One that is met without the player's doing anything for it in the wardrobe.</summary>
public interface IConditionAuto;

/// <summary>One that costs something.</summary>
public interface IConsumable
{
    /// <summary>False, and nothing is taken, as long as it isn't met.</summary>
    bool Consume(IItemData item, Container container);
}

/// <summary>One that the player can do something about at once.</summary>
public interface IConditionSolver
{
    Task<bool> Solve(ICustomizeDataAsset asset, IItemData item, Container container);
}

internal static class ConditionalsUtils
{
    public static bool TryGetData(
        IItemData? item,
        Container? container,
        out CustomizeService service,
        out CustomizeService.ItemSaveData state
    )
    {
        (service, state) = (container?.TryResolve<CustomizeService>()!, default);
        return item is not null && service is not null && service.TryGetItemSaveData(item.RuntimeID, out state);
    }
}

/// <summary>So many presents, taken one by one.</summary>
public sealed record AdsWatchCountCondition(int Amount) : ICondition, IConditionSolver
{
    public bool IsMet(IItemData item, Container container) =>
        ConditionalsUtils.TryGetData(item, container, out _, out var state) && state.adsWatchCount >= Amount;

    public async Task<bool> Solve(ICustomizeDataAsset asset, IItemData item, Container container)
    {
        if (!ConditionalsUtils.TryGetData(item, container, out CustomizeService service, out _))
            return false;
        var isEarned = new TaskCompletionSource<bool>();
        NetworkMediator.ShowRewarded(asset.AdsUnlockRewardId, earned => isEarned.TrySetResult(earned));
        if (!await isEarned.Task)
            return false;
        // Read anew: much may have happened in the meantime.
        service.TryGetItemSaveData(item.RuntimeID, out var state);
        service.SetItemSaveData(item.RuntimeID, state with { adsWatchCount = state.adsWatchCount + 1 });
        return true;
    }
}

/// <summary>A price.</summary>
/// <param name="Amount">The least it can be.</param>
/// <param name="Parts">It grows with the price of a part, as incomes do: so many times as much.</param>
public sealed record CurrencyCondition(CurrencyPack Amount, double Parts = 0) : ICondition, IConsumable
{
    public CurrencyPack PriceNow(Container? container)
    {
        double part = container?.TryResolve<GameEconomyService>()?.GetNextPartCost(isMeta: true).amount ?? 0;
        return Amount with { amount = Math.Max(Amount.amount, part * Parts) };
    }

    public bool IsMet(IItemData item, Container container) =>
        container.TryResolve<CurrenciesService>()?.HasBalance(PriceNow(container)) == true;

    public bool Consume(IItemData item, Container container)
    {
        if (!IsMet(item, container))
            return false;
        container.Resolve<CurrenciesService>().Withdraw(PriceNow(container));
        return true;
    }
}
