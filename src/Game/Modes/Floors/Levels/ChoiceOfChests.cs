/*
 * Lays out a row of chests for the hero to choose from. Spawn creates one chooser entity at the
 * room, gives it a request that describes the chests in parallel arrays, and queues a floating
 * sign for each chest whose drop has one. The signs name the chooser as their owner, so it must
 * exist before they are queued. Last, the camera is led to the middle of the row.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Kinds;
using Game.Looks;

namespace Game.Modes.Floors.Levels;

/// <summary>Chests in a row of which only some may be opened. What each holds floats above it.</summary>
internal sealed class ChoiceOfChests(LevelContext context)
{
    private const float Between = 18;
    private const float SignSize = 5;

    private static readonly Vector3 s_aboveChest = new(0, 6.5f, 0);

    /// <summary>
    /// The group needs at least one chest with at least one local position, for that single
    /// position sets the whole row. The positions of the other chests are not read.
    /// </summary>
    public void Spawn(TRS room, AddtionalEntitiesSettings group)
    {
        World world = context.World;
        int chooser = world.Create();
        world.Pool<TRS>().Add(chooser) = room;
        world.Pool<Static>().Add(chooser);
        EntityInfo[] chests = group.entities;
        Vector3 middle = AwayFromHero(room.pos, chests[0].localPositions[0]);
        Vector3[] places = [.. chests.Select((_, i) => middle + Aside(i, chests.Length))];
        // Entry i of each array belongs to chest i. FirstOrDefault keeps a slot even for a chest
        // without drop or override, so that the arrays stay equally long.
        world.Pool<ChoiceChestToOpenRequest>().Add(chooser) = new ChoiceChestToOpenRequest
        {
            settings = new ChoiceChestToOpen { maxOpenChestsCount = group.choose },
            spawnChests = [.. places.Select(place => new TransformData(place))],
            prefabs = [.. chests.Select(chest => new DropDownChest { Value = chest.GetPrefab(context.Templates) })],
            dropDatas = [.. chests.Select(chest => chest.dropData.FirstOrDefault())],
            overrideProviders = [.. chests.Select(chest => chest.overrideComps.FirstOrDefault())],
        };
        for (int i = 0; i < chests.Length; i++)
            if (FindSign(chests[i].dropData.FirstOrDefault()) is { } sign)
                context.Events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
                {
                    prefab = sign,
                    ownerEntity = world.Pack(chooser),
                    parentTRS = room,
                    position = places[i] + s_aboveChest,
                    // The choice is made: nothing is left to promise.
                    overrideProvider = new EntityComponentsProvider(new ComponentProvider<DestroyIfOwnerDeadTag>(default)),
                };
        Show(room.pos + middle);
    }

    /// <summary>They appear behind his back as often as not, and the way out lies ahead.</summary>
    private static void Show(Vector3 middle)
    {
        if (LookPoint.Instance is not { } view)
            return;
        SceneObject row = view.Object.Scene!.Create("Choice");
        row.Transform.Position = middle;
        BossLevelCamera.Introduce(view, row.Transform, distance: 0.8f);
    }

    /// <summary>Who stood beside one by chance would have chosen before he looked.</summary>
    private Vector3 AwayFromHero(Vector3 room, Vector3 place)
    {
        if (!context.World.TryUnpack(context.Player, out int player))
            return place;
        float hero = context.Objects.TRS.Get(player).pos.Z - room.Z;
        // A positive product means hero and row are on the same side of the room's middle. With
        // the hero at 10, a row at 8 moves to -8; with the hero at -10 it stays at 8. At zero it
        // stays too.
        return hero * place.Z > 0 ? place with { Z = -place.Z } : place;
    }

    /// <summary>
    /// The order of the cases decides: meta items win over currencies, and of the currencies only
    /// the first is shown. A drop with neither gets the sign of GameSoft, and no drop gets no sign.
    /// </summary>
    private static EntityView? FindSign(UnitDropData? drop) =>
        drop switch
        {
            null => null,
            { metaItems: > 0 } => LootViews.Part(new ModelKey("monster-head", 1), SignSize),
            { currencies: [{ type: var type }, ..] } => LootViews.Part(type.Model(), SignSize),
            _ => LootViews.Part(CurrencyType.GameSoft.Model(), SignSize),
        };

    /// <summary>
    /// Centres the row on zero: three chests stand at -18, 0 and 18, two at -9 and 9.
    /// </summary>
    private static Vector3 Aside(int place, int count) => new((place - (count - 1) / 2f) * Between, 0, 0);
}
