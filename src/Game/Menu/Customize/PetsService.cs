/*
 * Keeps at most one pet standing in the menu and asks the battle world to spawn one beside the
 * player. Choosing a pet replaces the one in the menu and gives it a voice; a change to the menu
 * mode brings the chosen one back a frame later, without a greeting. The data and the view of the
 * pet in the menu are held together and cleared together by RemoveFromMenu, which has to run
 * before another pet is spawned, since SpawnPetInMenu only overwrites the two fields.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Views;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Shell.Tutorials;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>Lets the chosen pet stand beside the hero in the menu, and go along into battle.</summary>
public sealed class PetsService(
    PetsFeatureDataAsset dataAsset,
    CustomizeService rootService,
    DataProvider<EcsStartupService> battle,
    DataProvider<CurrentGamemode>? gamemode = null,
    GameLoop? loop = null
) : ACustomizeService<PetsFeatureDataAsset>(dataAsset, rootService, gamemode)
{
    public const string MenuAnchor = "InMenuPetSpawnAnchor";

    /// <summary>The hero stands to its right. Its face stays in sight.</summary>
    private const float ToHero = -0.7f;

    /// <summary>
    /// Set even when the anchor turns out to be missing, so it can be filled while the view is
    /// still null.
    /// </summary>
    private IItemData? _currentPetDataInMenu;
    private EntityView? _currentPetInMenu;

    public bool TryGetFirstActivePet([NotNullWhen(true)] out PetItemData? pet) => (pet = FindChosen<PetItemData>()) is not null;

    public override void OnItemActivated(IItemData item)
    {
        if (item is not PetItemData pet)
            return;
        RemoveFromMenu();
        SpawnPetInMenu(pet);
        // The voice is set only here, so a pet that merely returns with the menu stays silent.
        // Number 1 gives 4 % 15 - 7 = -3 and number 2 gives 1; as 4 and 15 share no factor, the
        // numbers 1 to 15 give each value from -7 to 7 once.
        _currentPetInMenu?.Object.Get<PetMood>()?.Voice = VoiceOf(pet.type);
    }

    public override void OnItemDeactivated(IItemData item)
    {
        // Both sides are typed as the interface, so this compares references. Putting away an item
        // that is not the one on show leaves the menu as it is.
        if (item == _currentPetDataInMenu)
            RemoveFromMenu();
    }

    /// <param name="data">None for the chosen one.</param>
    public void SpawnPetInMenu(PetItemData? data)
    {
        if (data is null && !TryGetFirstActivePet(out data))
            return;
        if (data.prefab is not { Object.Template: { } template })
        {
            // Having no pet is a valid choice without a prefab, so only other types are reported.
            if (data.type != PetType.None)
                Log.Error("Pet prefab is null");
            return;
        }
        _currentPetDataInMenu = data;
        if (!TutorialWorldObject.TryGetWObject(MenuAnchor, out Transform? anchor, out _))
        {
            Log.Error($"Pet spawn anchor not exists. Expect TutorialWorldObject script with ID: {MenuAnchor}");
            return;
        }
        // The anchor becomes the parent, so the pet follows its place and size.
        _currentPetInMenu = template.Create(anchor.Object.Scene!, anchor.Object).Require<EntityView>();
        if (_currentPetInMenu.Animator is { } body)
            _currentPetInMenu.Object.Add<PetMood>(mood => (mood.Body, mood.ToHero) = (body, ToHero));
        _currentPetInMenu.LESAggregator?.Invoke(SurvUnitFeedback.OnSpawn);
    }

    /// <param name="data">None for the chosen one.</param>
    public void SpawnPetInBattle(PetItemData? data)
    {
        // The chosen pet is looked up only when no data is given. A pet without a prefab, None
        // among them, ends here without a message.
        if (battle.Value is not { } ecs || (data is null && !TryGetFirstActivePet(out data)) || data.prefab is null)
            return;
        World world = ecs.World;
        if (!world.Filter<PlayerMarker>().With<TRS>().Without<DestroyTag>().Build().TryGetFirst(out int player))
            return;
        Entity owner = world.Pack(player);
        // The player is both the owner and the entity that the result is written to. The offset is
        // added to the position the player has at this moment.
        ecs.Events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
        {
            writeResultToEntity = owner,
            ownerEntity = owner,
            prefab = data.prefab,
            position = world.Pool<TRS>().Get(player).pos + DataAsset.battle.spawnOffset,
            rotation = Quaternion.Identity,
        };
    }

    protected override void OnInitialize() => OfferNone(PetType.None);

    protected override void OnGamemodeChanged(Gamemode mode)
    {
        RemoveFromMenu();
        if (mode == Gamemode.Menu && loop is not null)
            FrameTasks.Forget(ComeToMenu(loop));
    }

    /// <summary>The stage has to be there first.</summary>
    private async Task ComeToMenu(GameLoop game)
    {
        // A pet may be activated during this frame; the check below then leaves it standing
        // instead of adding a second.
        await game.Tasks.NextFrame();
        if (_currentPetInMenu is null)
            SpawnPetInMenu(null);
    }

    /// <summary>Fifteen half tones for fifteen pets, and neighbours sound quite unlike each other.</summary>
    private static float VoiceOf(PetType pet) => GameSounds.Higher((int)pet * 4 % 15 - 7);

    private void RemoveFromMenu()
    {
        // The view can be destroyed already while the field still holds it, so it is destroyed
        // only if it lives, but the fields are cleared either way.
        if (_currentPetInMenu is { IsDestroyed: false } pet)
            pet.Object.Destroy();
        (_currentPetInMenu, _currentPetDataInMenu) = (null, null);
    }
}
