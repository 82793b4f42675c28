using System.Numerics;
using Game.Battle.Loot;
using Game.Battle.Views;
using Game.Shell.Mediation;

namespace Game.Menu.Customize;

public sealed record PetItemData : AItemData<PetType>
{
    /// <summary>As large as it is in a battle. Nobody needs one to have no pet.</summary>
    public EntityView? prefab { get; init; }
}

/// <summary>The pets there are. With this feature on, enemies may also drop skins.</summary>
public sealed class PetsFeatureDataAsset
    : ACustomizeDataAsset<PetType, PetItemData, PetsService, PetsFeatureDataAsset>,
        ISkinDrops
{
    public Battle battle { get; init; }

    public override string AdsUnlockRewardId => AdConstants.CUSTOMIZE_PET_UNLOCK;

    /// <param name="spawnOffset">From the player.</param>
    public readonly record struct Battle(Vector3 spawnOffset);
}
