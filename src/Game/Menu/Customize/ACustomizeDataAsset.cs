/*
 * Holds the items and the tab of one kind and offers them through the interfaces that
 * CustomizeService reads. ServiceType and ItemEnumType come from the type arguments, so a subclass
 * fixes its service and enumeration in its declaration, and CustomizeService matches both by exact
 * type.
 */
using Game.Shell.Mediation;
using Toolkit.Features;

namespace Game.Menu.Customize;

/// <summary>A kind of items as a feature: its settings, and the service that comes with them.</summary>
public abstract class ACustomizeDataAsset<T, TItem, TService, TSelf>
    : AScriptableObjectFeature<TService>,
        ICustomizeFeatureSettings,
        ICustomizeDataAsset
    where T : struct, Enum
    where TItem : AItemData<T>
    where TService : ACustomizeService<TSelf>
    where TSelf : ACustomizeDataAsset<T, TItem, TService, TSelf>
{
    public TabInfo? tabInfo { get; init; }
    public TItem[] items { get; init; } = [];

    public virtual string AdsUnlockRewardId => AdConstants.CUSTOMIZE_UNDEFINED_UNLOCK;
    public TabInfo? TabInfo => tabInfo;
    public ICustomizeDataAsset DataAsset => this;
    public Type ServiceType => typeof(TService);
    public Type ItemEnumType => typeof(T);
    public IReadOnlyList<IItemData> Items => items;
}
