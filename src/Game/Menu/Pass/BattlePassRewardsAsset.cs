/*
 * Holds the ladder and answers for the cost, the contents and the icon of its steps. Steps are
 * found by their index in items. Initialize has to run before GetIcon can find anything, since it
 * copies typeToIcons into the map.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Drawing;
using Game.Kinds;

namespace Game.Menu.Pass;

/// <summary>A ladder of rewards, from the lowest step up, and the currency that leads up it. A step's id is its place.</summary>
public sealed class BattlePassRewardsAsset(
    CurrencyType targetCurrency,
    IReadOnlyList<BattlePassItem> items,
    IReadOnlyList<BattlePassRewardsAsset.TypeToIcon> typeToIcons
)
{
    private readonly Dictionary<BattlePassRewardType, Surface> _typeToIconsMap = [];
    private bool _isInitialized;

    public readonly record struct TypeToIcon(BattlePassRewardType type, Surface icon);

    public CurrencyType TargetCurrency => targetCurrency;
    public IReadOnlyList<BattlePassItem> RewardItems => items;
    /// <summary>
    /// BattlePassService doesn't come alive on an asset that fails this: one with no steps, a
    /// negative cost, or a step without rewards.
    /// </summary>
    public bool IsValid => items.Count > 0 && items.All(item => item.IsValid);

    public void Initialize()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        // Should a type be listed twice, the later icon wins.
        foreach (TypeToIcon known in typeToIcons)
            _typeToIconsMap[known.type] = known.icon;
    }

    /// <summary>
    /// The cast to uint tests both bounds at once: -1 becomes 4294967295 and is refused like an id
    /// past the end.
    /// </summary>
    public bool TryGetItem(int id, [NotNullWhen(true)] out BattlePassItem? item) =>
        (item = (uint)id < (uint)items.Count ? items[id] : null) is not null;

    /// <summary>Nothing for a step that doesn't exist.</summary>
    public CurrencyPack GetCPack(int id) => GetCPack(TryGetItem(id, out BattlePassItem? item) ? item : null);

    public CurrencyPack GetCPack(BattlePassItem? item) => new(targetCurrency, item?.RequiredCurrencyToOpen ?? 0);

    public Surface? GetIcon(BattlePassRewardType type) => _typeToIconsMap.GetValueOrDefault(type);
}
