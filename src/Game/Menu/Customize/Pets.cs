using System.Numerics;
using Game.Battle.Views;
using Toolkit.Features;

namespace Game.Menu.Customize;

public sealed record PetItemData : AItemData<PetType>
{
    /// <summary>Nobody needs one to have no pet.</summary>
    public EntityView? prefab { get; init; }
}

/// <summary>The pets there are. With this feature on, enemies may also drop skins.</summary>
public sealed class PetsFeatureDataAsset : AScriptableObjectFeature<PetsService>, ICustomizeFeatureSettings, ICustomizeDataAsset
{
    public PetItemData[] items { get; init; } = [];
    public Battle battle { get; init; }

    public ICustomizeDataAsset DataAsset => this;
    public Type ServiceType => typeof(PetsService);
    public Type ItemEnumType => typeof(PetType);
    public IReadOnlyList<IItemData> Items => items;

    /// <param name="spawnOffset">From the player.</param>
    public readonly record struct Battle(Vector3 spawnOffset);
}
