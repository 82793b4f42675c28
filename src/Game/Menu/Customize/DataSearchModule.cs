using Filter = Game.Menu.Customize.CustomizeService.Filter;
using ItemSaveData = Game.Menu.Customize.CustomizeService.ItemSaveData;

namespace Game.Menu.Customize;

/// <summary>Finds items by what the player has made of them.</summary>
public sealed class DataSearchModule(CustomizeService customizeService)
{
    /// <summary>The first item that passes the filter and has what is asked for.</summary>
    public bool TryGetData<TValue>(
        Func<IItemData, ItemSaveData, (bool IsFound, TValue Value)>? predicate,
        Filter filter,
        out TValue? result
    )
    {
        result = default;
        if (predicate is null)
            return false;
        foreach (ICustomizeFeatureSettings feature in customizeService.GetAllFeatures())
        foreach (IItemData item in feature.DataAsset?.Items ?? [])
        {
            customizeService.TryGetItemSaveData(item.RuntimeID, out ItemSaveData state);
            if (!filter.Passes(item, state) || predicate(item, state) is not (true, var value))
                continue;
            result = value;
            return true;
        }
        return false;
    }

    public bool TryGetDataByUnlockCondition<T>(
        out (IItemData Item, T Condition) result,
        Filter filter,
        Func<T, bool>? predicate = null
    )
        where T : class, ICondition =>
        TryGetData(
            (item, _) => (item.TryGetCondition(out T? condition) && predicate?.Invoke(condition) != false, (item, condition!)),
            filter,
            out result
        );

    /// <summary>
    /// The locked item that a floor brings nearer, and by how much, in shares of the whole way.
    /// One that takes more than floors isn't unlocked by them, so none is promised.
    /// </summary>
    /// <param name="levelIndex">Counted from 0.</param>
    public bool TryGetProgression<T>(int levelIndex, out (float From, float To) percentsRange, out T value)
        where T : struct, Enum
    {
        int floor = levelIndex + 1;
        (percentsRange, value) = (default, default);
        if (
            !TryGetDataByUnlockCondition<LevelProgressCondition>(
                out var next,
                new Filter(isUnlocked: false, EnumType: typeof(T)),
                floors => floors.HasValue(floor)
            )
            || next.Item.Conditions.Count > 1
        )
            return false;
        percentsRange = next.Condition.GetFillRangePercents(floor);
        return next.Item.TryGetEnumType(out value);
    }
}

public static class IItemDataExtentions
{
    /// <summary>The step that comes next; none if the item is the player's, or takes no more steps.</summary>
    public static ICondition? GetCurrentCondition(this IItemData? item, in ItemSaveData state) =>
        item is null || state.isUnlocked || state.isEnabled ? null : item.Conditions.ElementAtOrDefault(state.currUnlockStep);

    public static bool TryGetCondition<T>(
        this IItemData item,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? condition
    )
        where T : class, ICondition => (condition = item.Conditions.OfType<T>().FirstOrDefault()) is not null;

    public static bool TryGetEnumType<T>(this IItemData item, out T value)
        where T : struct, Enum
    {
        value = item is IItemData<T> known ? known.EnumID : default;
        return item is IItemData<T>;
    }
}
