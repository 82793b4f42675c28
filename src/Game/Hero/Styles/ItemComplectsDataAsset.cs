using Engine.Composition;
using Engine.Drawing;
using Game.Kinds;

namespace Game.Hero.Styles;

/// <summary>All styles, and which one a part or a token belongs to.</summary>
public sealed class ItemComplectsDataAsset(IReadOnlyList<ItemComplect> complects) : IPartStyles, IInitializable
{
    private readonly ItemComplect[] _complects = [.. complects];
    private readonly OrderedDictionary<ItemComplectType, ItemComplect> _complectsDict = [];
    private readonly Dictionary<CurrencyType, ItemComplectType> _currencyComplectsDict = [];
    private readonly Dictionary<PartType, ItemComplectType> _partToComplectType = [];
    private readonly Dictionary<PartType, int> _partToSlotPosIndex = [];
    private readonly List<ItemComplectType> _allTypes = [];

    /// <summary>For a hero that only models a style which is still closed: a ghost of what the player could have.</summary>
    public ModelLook PreviewMat { get; } = new() { Flash = new Colour(0.62f, 0.52f, 0.95f, 0.5f) };

    public void Initialize()
    {
        _complectsDict.Clear();
        _currencyComplectsDict.Clear();
        _partToComplectType.Clear();
        foreach (ItemComplect complect in _complects)
        {
            _complectsDict[complect.type] = complect;
            _currencyComplectsDict[complect.openCost.type] = complect.type;
            foreach (PartData part in complect.parts)
            {
                _partToComplectType[part.type] = complect.type;
                SetPartTypeToSlotIndex(part.type, (int)part.positionType);
            }
        }
        PartTypeToComplectExtensions.ItemComplectsDataAsset = this;
    }

    public bool TryGetComplect(ItemComplectType type, out ItemComplect complect) =>
        _complectsDict.TryGetValue(type, out complect);

    /// <summary>The style that a token opens.</summary>
    public bool TryGetComplectType(CurrencyType currency, out ItemComplectType type) =>
        _currencyComplectsDict.TryGetValue(currency, out type);

    public ItemComplectType GetComplectType(PartType part) => _partToComplectType.GetValueOrDefault(part);

    public int GetSlotPosIndex(PartType part) => _partToSlotPosIndex.GetValueOrDefault(part, -1);

    public void SetPartTypeToSlotIndex(PartType part, int slotPosIndex) => _partToSlotPosIndex[part] = slotPosIndex;

    /// <summary>Always the same list.</summary>
    public IReadOnlyList<ItemComplectType> GetAllTypes()
    {
        if (_allTypes.Count == 0)
            _allTypes.AddRange(_complectsDict.Keys);
        return _allTypes;
    }

    /// <summary>Opens everything, for trying things out: no style costs tokens, no part has to be reached.</summary>
    public void UnlockComplects()
    {
        foreach (ItemComplect complect in _complectsDict.Values.ToArray())
            _complectsDict[complect.type] = complect with
            {
                openCost = complect.openCost with { amount = 0 },
                parts = Array.ConvertAll(complect.parts, part => part with { unlockCondition = 0 }),
            };
    }
}
