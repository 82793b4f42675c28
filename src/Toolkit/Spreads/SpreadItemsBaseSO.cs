using Toolkit.Utils;

namespace Orix.ItemsSpread;

/// <summary>Which items stand for which resource.</summary>
public abstract class SpreadItemsBaseSO<T>
    where T : unmanaged, Enum
{
    private readonly Dictionary<T, SpreadItem[]> _resTypeToItemModel = [];
    private bool _isInited;

    public readonly record struct CurrencyToPrefabs(T ResourceType, SpreadItem[] SpreadItems);

    public CurrencyToPrefabs[] CTypeToPrefabs { get; init; } = [];

    /// <summary>Of two entries for one resource the first counts.</summary>
    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        foreach ((T resourceType, SpreadItem[] spreadItems) in CTypeToPrefabs)
            _resTypeToItemModel.TryAdd(resourceType, spreadItems);
    }

    /// <summary>Any of the resource's items.</summary>
    public SpreadItem? GetItemPrefab(T resourceType) => _resTypeToItemModel.GetValueOrDefault(resourceType).GetOneRandom();
}
