/*
 * Answers from the style data which style a token opens, and from BackpackTabs where its tab is.
 * The service publishes itself through a DataProvider as soon as it is made, and withdraws on
 * Dispose. Both lookups report a miss by returning false.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Interface;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Bar;
using Toolkit.Utils;

namespace Game.Merge;

/// <summary>Finds the style that a kind of token opens, and its tab while the menu shows one.</summary>
public sealed class ItemComplectsService : IDisposable
{
    private readonly ItemComplectsDataAsset _itemComplectAsset;
    private readonly BackpackTabs _tabs;
    private readonly DataProvider<ItemComplectsService> _dataProvider;

    public ItemComplectsService(
        ItemComplectsDataAsset itemComplectAsset,
        BackpackTabs tabs,
        DataProvider<ItemComplectsService> dataProvider
    )
    {
        (_itemComplectAsset, _tabs, _dataProvider) = (itemComplectAsset, tabs, dataProvider);
        _dataProvider.SetValue(this);
    }

    public bool TryGetItemComplectTypeByCurrency(CurrencyType currency, out ItemComplectType style) =>
        _itemComplectAsset.TryGetComplectType(currency, out style);

    public bool TryGetTab(CurrencyType currency, [NotNullWhen(true)] out Rect? tab)
    {
        tab = _tabs.Find(currency)?.Place;
        return tab is not null;
    }

    public void Dispose()
    {
        // A newer service may have published itself by now, and clearing the provider would then
        // take that one away.
        if (_dataProvider.Value == this)
            _dataProvider.SetValue(null);
    }
}
