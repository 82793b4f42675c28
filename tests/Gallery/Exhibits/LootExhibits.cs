/*
 * Plays the whole way of loot in an opened battle. The scene first sets the level bounds, makes a
 * collector entity, asks by event for a row of bats with their drops, and lays down one loose body
 * part. Course then keeps time in fixed steps: at 2 seconds it kills every unit, and at 4 it has
 * everything that lies about collected by the collector.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero.Catalogue;
using Game.Kinds;

namespace Gallery.Exhibits;

/// <summary>Creatures come up out of their marks, are broken open, and what falls out flies to a collector.</summary>
internal static class LootExhibits
{
    /// <summary>
    /// With five creatures the row is centred on zero: x runs -24, -12, 0, 12, 24.
    /// </summary>
    private const float Spacing = 12;
    private const int Creatures = 5;

    public static readonly Exhibit[] All = [new("battle/loot", Show, 1.2f, 2.2f, 3, 4.1f, 4.5f) { Width = 1400 }];

    private static void Show(Room room)
    {
        Container battle = BattleExhibits.OpenBattle(room, Gamemode.Floors);
        room.AddFloor(70);
        room.Look(new Vector3(0, 46, 50), Vector3.Zero, 30);
        var bounds = battle.Resolve<LevelBoundsService>();
        // The settings come first, as the refresh after them is what brings the bounds up to date.
        bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = new Bounds(default, new Vector3(35)) });
        bounds.RefreshBounds();
        var world = battle.Resolve<World>();
        // The collector is a bare entity that gets only a view, a mushroom near the front, so that
        // the loot has a visible place to fly to.
        int collector = world.Create();
        var templates = battle.Resolve<EntityTemplates>();
        battle
            .Resolve<WorldObjectAspect>()
            .CreateView(collector, templates.Get("creatures/mushroom"), new Vector3(0, 0, 18), Quaternion.Identity);
        // The positions and drops are matched by index, so both are made from the same range and
        // have as many entries as the amount says.
        battle.Resolve<EventBus>().New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
        {
            useDelayedSpawn = true,
            prefab = templates.Get("creatures/bat"),
            amount = Creatures,
            parentTRS = TRSExtentions.DEFAULT_TRS,
            positions = [.. Enumerable.Range(0, Creatures).Select(i => new Vector3((i - (Creatures - 1) / 2f) * Spacing, 0, -6))],
            dropData = [.. Enumerable.Range(0, Creatures).Select(LootOf)],
        };
        DropPart(battle, PartsContent.Of(room.Scene.Loop));
        // Course gets the collector in packed form, since it holds on to the entity for seconds
        // before using it.
        room.Scene.Create("Course").Add<Course>(course => (course.Battle, course.Collector) = (battle, world.Pack(collector)));
    }

    /// <summary>
    /// Units 0 to 2 each show another kind of loot: experience with coins, two sorts of tokens, and
    /// shards of three heroes. Units 3 and 4 fall through to the last case, one experience and one
    /// coin, as would further ones if Creatures grew.
    /// </summary>
    private static UnitDropData LootOf(int unit) =>
        unit switch
        {
            0 => new UnitDropData { exp = 5, currencies = [new(CurrencyType.GameSoft, 1), new(CurrencyType.GameSoft, 1)] },
            1 => new UnitDropData { currencies = [new(CurrencyType.MonsterToken, 1), new(CurrencyType.GunsToken, 1)] },
            2 => new UnitDropData { heroShards = [new(HeroesType.EmoNemo, 5), new(HeroesType.Lago, 5), new(HeroesType.Gray, 5)] },
            _ => new UnitDropData { exp = 1, currencies = [new(CurrencyType.GameSoft, 1)] },
        };

    /// <summary>
    /// This part comes from no creature. It is spawned straight away around (0, 0, 6), so it
    /// already lies there when the bats are broken open.
    /// </summary>
    private static void DropPart(Container battle, IBodyPartsDB parts) =>
        new BodyItemSpawnDataFiller(battle.Resolve<CollectableData>(), parts).Spawn(
            [new BodyItemDrop { type = PartType.Head_Wazowski, level = 3 }],
            battle.Resolve<EventBus>(),
            new PointsGenerator(battle.Resolve<Chance>()),
            new PointsGenerator.SpawnArgs { center = new Vector3(0, 0, 6), bounds = new Bounds(default, new Vector3(35)) },
            useDropAnimation: true
        );

    private sealed class Course : Component
    {
        private float _time;

        public Container Battle { get; set; } = null!;
        public Entity Collector { get; set; }

        /// <summary>
        /// Each deed is done in the one step that crosses its time. If a step leads from 1.99 to
        /// 2.01, the kill runs there and not again, because from then on the time before the step
        /// is past 2.
        /// </summary>
        protected override void EveryStep()
        {
            float before = _time;
            _time += Clock.FixedDelta;
            if (before < 2 && _time >= 2)
                foreach (int unit in Battle.Resolve<World>().Filter<UnitMarker>().Build())
                    Battle.Resolve<DestroyAspect>().SoftKill(unit);
            if (before >= 4 || _time < 4)
                return;
            // Each kind of collectable needs a call of its own; a new kind among the drops would
            // stay on the floor until it is added here.
            var events = Battle.Resolve<EventBus>();
            events.CollectAll<Orb>(Collector);
            events.CollectAll<HeroShard>(Collector);
            events.CollectAll<BodyItemDrop>(Collector);
        }
    }
}
