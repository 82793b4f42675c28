using Game.Kinds;
using Toolkit.Features;

namespace Game.Menu.Customize;

public sealed record BodySkinItemData : AItemData<BodySkinType>;

/// <summary>The skins there are.</summary>
public sealed class BodySkinsFeatureDataAsset
    : AScriptableObjectFeature<BodySkinsService>,
        ICustomizeFeatureSettings,
        ICustomizeDataAsset
{
    public BodySkinItemData[] items { get; init; } = [];

    public ICustomizeDataAsset DataAsset => this;
    public Type ServiceType => typeof(BodySkinsService);
    public Type ItemEnumType => typeof(BodySkinType);
    public IReadOnlyList<IItemData> Items => items;
}

/// <summary>Knows which skins the player owns and has chosen.</summary>
public sealed class BodySkinsService(CustomizeService rootService) : IService
{
    public CustomizeService RootService => rootService;

    /// <summary>A new player wears none, and may always take the others off.</summary>
    public void Initialize()
    {
        long none = CustomizeService.GetRuntimeID(BodySkinType.None);
        if (rootService.TryGetItemSaveData(none, out var state) && !state.isUnlocked)
            rootService.SetItemSaveData(none, state with { isUnlocked = true, isEnabled = true });
    }
}
