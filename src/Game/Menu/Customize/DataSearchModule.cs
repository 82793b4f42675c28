namespace Game.Menu.Customize;

/// <summary>Finds items by what the player has made of them.</summary>
public sealed class DataSearchModule(CustomizeService customizeService)
{
    /// <summary>The locked item that a floor brings nearer, and by how much, in shares of the whole way.</summary>
    /// <param name="levelIndex">Counted from 0.</param>
    public bool TryGetProgression<T>(int levelIndex, out (float From, float To) percentsRange, out T value)
        where T : struct, Enum
    {
        int floor = levelIndex + 1;
        foreach (ICustomizeFeatureSettings feature in customizeService.GetAllFeatures())
        foreach (IItemData item in feature.DataAsset?.Items ?? [])
        {
            if (item is not AItemData<T> wanted || customizeService.IsUnlocked(wanted.type))
                continue;
            if (wanted.condition is not { } condition || !condition.HasValue(floor))
                continue;
            (percentsRange, value) = (condition.GetFillRangePercents(floor), wanted.type);
            return true;
        }
        (percentsRange, value) = (default, default);
        return false;
    }
}
