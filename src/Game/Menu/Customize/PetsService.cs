using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>Lets the chosen pet go along with the hero.</summary>
public sealed class PetsService(
    PetsFeatureDataAsset dataAsset,
    CustomizeService rootService,
    DataProvider<EcsStartupService> battle
) : IService
{
    public PetsFeatureDataAsset DataAsset => dataAsset;
    public CustomizeService RootService => rootService;

    /// <summary>A new player has no pet, and may always go back to that.</summary>
    public void Initialize()
    {
        long none = CustomizeService.GetRuntimeID(PetType.None);
        if (rootService.TryGetItemSaveData(none, out var state) && !state.isUnlocked)
            rootService.SetItemSaveData(none, state with { isUnlocked = true, isEnabled = true });
    }

    public bool TryGetFirstActivePet([NotNullWhen(true)] out PetItemData? pet)
    {
        pet = dataAsset.items.FirstOrDefault(item =>
            rootService.TryGetItemSaveData(CustomizeService.GetRuntimeID(item.type), out var state)
            && state is { isUnlocked: true, isEnabled: true }
        );
        return pet is not null;
    }

    /// <param name="data">None for the chosen one.</param>
    public void SpawnPetInBattle(PetItemData? data)
    {
        if (battle.Value is not { } ecs || (data is null && !TryGetFirstActivePet(out data)) || data.prefab is null)
            return;
        World world = ecs.World;
        if (!world.Filter<PlayerMarker>().With<TRS>().Without<DestroyTag>().Build().TryGetFirst(out int player))
            return;
        Entity owner = world.Pack(player);
        ecs.Events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
        {
            writeResultToEntity = owner,
            ownerEntity = owner,
            prefab = data.prefab,
            position = world.Pool<TRS>().Get(player).pos + dataAsset.battle.spawnOffset,
            rotation = Quaternion.Identity,
        };
    }
}
