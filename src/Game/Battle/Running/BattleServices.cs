/*
 * Fills the container with what a battle runs on and puts the clock ahead of the systems. Declare
 * registers the content entries, and Bind later reads those same entries back, so Declare has to
 * come first. Bind is not a plain list: some steps resolve things while the container is still
 * being filled, so GameLoop must be resolvable before the call and EntityTemplates must be bound
 * before the abilities are read. The private Bind methods only group the registrations by theme,
 * and they share the container and the content folder.
 */
using System.Text.Json;
using Engine.Composition;
using Engine.Scenes;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Passives;
using Game.Battle.Players;
using Game.Battle.Providers;
using Game.Battle.Rooms;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell;
using Toolkit.Utils;

namespace Game.Battle.Running;

/// <summary>What every battle needs, whatever is played. A mode adds its own before the container is built.</summary>
public static class BattleServices
{
    /// <summary>
    /// These keys are used twice, to declare an entry with its type and to read it back with that
    /// type. Change the type in both places, or the read no longer matches the declaration.
    /// </summary>
    private const string CrowdTuning = "battle/crowd";
    private const string Guards = "battle/guards";
    private const string Abilities = "battle/passives";

    public static void Declare(ContentFolder content)
    {
        EntityTemplates.Declare(content);
        content.Declare<NavMovementSettings>(CrowdTuning);
        content.Declare<GuardBehaviorSettings>(Guards);
        content.Declare<PassiveAbilitiesData>(Abilities);
    }

    public static void Bind(Container container, Scene scene, Gamemode mode)
    {
        ContentFolder content = GameContent.Of(scene.Loop);
        // The provider is optional here, hence TryResolve; GameLoop and EntityTemplates further
        // down are demanded with Resolve.
        container.BindInstance(new CurrentGamemode(mode, container.TryResolve<DataProvider<CurrentGamemode>>()), Contracts.Self);
        // World and EventBus are made anew on each call and shared by whatever this container
        // builds. EcsStartupService disposes the one and clears the other when the battle ends, so
        // a second battle needs its own Bind.
        container.BindInstance(new World(), Contracts.Self);
        container.BindInstance(new EventBus(), Contracts.Self);
        container.BindInstance(new ObjectPools(scene), Contracts.Self);
        // Has to stand before BindAbilities, which resolves it to turn the passive list into
        // components.
        container.BindInstance(new EntityTemplates(content), Contracts.Self);
        // The loop's own Chance, not a new one: battle draws and other draws from the loop use the
        // same object.
        container.BindInstance(scene.Loop.Chance, Contracts.Self);
        container.BindInstance(content.Read<NavMovementSettings>(CrowdTuning), Contracts.Self);
        BindSpace(container, content);
        BindAspects(container);

        container.Bind<TimeService>();
        container.Bind<BattleHold>();
        container.Bind<HeldMusic>();
        container.Bind<WaveModefiersService>();
        container.Bind<WEventsService>();
        container.Bind<BattleStatisticsService>();
        container.Bind<PreparePoolsService>();
        container.Bind<FloatingTextPool>();
        BindLoot(container);
        BindSpawning(container);
        BindAbilities(container, content);
        container.BindInstance(FloatingTexts.Damage(), Contracts.Self);
        container.Bind<EnemyHealthBarDB>(Contracts.Self);
        // Its Initialize creates the scheduled systems out of this container, so whatever those
        // systems ask for, including what a mode adds, must be bound by then.
        container.Bind<EcsStartupService>();

        // The clock first, then whoever leads the battle, then the battle.
        container.Order<TimeService>(initialize: -80, tick: -103, fixedTick: -103);
        // TimeService writes deltaTime in its own Tick and FixedTick, and the systems read it when
        // they run. With the clock at -103 and the systems at 10, they see the value of the
        // current frame or step; the other way round they would work with the previous one.
        // Something ordered at 0 falls between the two.
        container.Order<EcsStartupService>(initialize: -70, tick: 10, fixedTick: 10);
    }

    /// <summary>Where everyone is, and how they get on.</summary>
    private static void BindSpace(Container container, ContentFolder content)
    {
        new HeroBuilderInstaller().InstallInto(container);
        container.Bind<Joystick>(Contracts.Self);
        container.Bind<EcsPhysics>(Contracts.Self);
        container.Bind<LevelBoundsService>(Contracts.Self);
        container.Bind<AgentsAPI>();
        container.Bind<WaysToPlayer>(Contracts.Self);
        container.Bind<Passengers>(Contracts.Self);
        container.BindInstance(content.Read<GuardBehaviorSettings>(Guards), Contracts.Self);
    }

    /// <summary>What falls out of the fallen, and who counts it.</summary>
    private static void BindLoot(Container container)
    {
        // Built right here, not when first asked for, so GameLoop must already be resolvable when
        // Bind is called.
        CollectableData data = LootViews.Collectables(HeroesCollectionData.Of(container.Resolve<GameLoop>()));
        container.BindInstance(data, Contracts.Self);
        // Passes the exp of each orb tier in the order of orbTiers. Select is deferred, so the
        // tiers are read when ExpWaveService goes through the sequence.
        container.BindInstance(new ExpWaveService(data.OrbData.orbTiers.Select(tier => tier.exp)), Contracts.Self);
        container.Bind<CollectableFactory>(Contracts.Self);
        container.Bind<CollectableAspect>(Contracts.Self);
        container.Bind<RunRecord>(Contracts.Self);
        container.Bind<PartDrops>(Contracts.Self);
        container.Bind<WaveBodyPartsDropService>(Contracts.Self);
    }

    /// <summary>Who comes, and where.</summary>
    private static void BindSpawning(Container container)
    {
        container.BindInstance(
            new SpawnMarkersDB(LootViews.SpawnMarker(), LootViews.ArrowToUnit())
            {
                ArrowToTarget = RoomSigns.ArrowToTarget(),
                OpenItemProgressBar = RoomSigns.OpenItemProgressBar(),
            },
            Contracts.Self
        );
        // Bound by its interfaces where its neighbours use Contracts.Self, so consumers should ask
        // for an interface it implements, not for the class.
        container.BindInstance(new BossesHealth(), Contracts.Interfaces);
        container.Bind<UnitFactory>(Contracts.Self);
        container.Bind<SpawnBuffer>(Contracts.Self);
        container.Bind<WaveSpawners>(Contracts.Self);
    }

    /// <summary>What the player may be given on the way.</summary>
    private static void BindAbilities(Container container, ContentFolder content)
    {
        // Gives "battle/passives.json". It goes to the reader and into the error below, so that a
        // bad entry can be traced to its file.
        const string file = Abilities + ".json";
        JsonElement list = content.Read<PassiveAbilitiesData>(Abilities).Abilities;
        // The settings keep the list as raw JSON; only EntityTemplates can turn it into
        // components, which is why this happens at binding and not when the settings are read.
        EntityComponentsProvider read = container.Resolve<EntityTemplates>().ReadList(list, file, "$.abilities");
        // The array is filled at once, so a component of the wrong kind stops Bind with a
        // ContentException instead of surfacing in mid-battle. The index counts from 0: if the
        // third component is no passive ability, the error points to $.abilities[2].
        IPassiveAbilityComponentProvider[] abilities =
        [
            .. read.Components.Select(
                (component, i) =>
                    component as IPassiveAbilityComponentProvider
                    ?? throw new ContentException(
                        file,
                        $"$.abilities[{i}]",
                        "Only what begins with \"passive:\" can lie in a crystal."
                    )
            ),
        ];
        container.BindInstance(new PassiveAbilitiesAsset { presets = abilities }, Contracts.Self);
        container.Bind<PassiveAbilitiesService>(Contracts.Self);
    }

    /// <summary>Bundles of pools, shared by the systems that need them.</summary>
    private static void BindAspects(Container container)
    {
        container.Bind<WorldObjectAspect>(Contracts.Self);
        container.Bind<UnitPhysicsAspect>(Contracts.Self);
        container.Bind<NavObstacleAspect>(Contracts.Self);
        container.Bind<StatsEffectAspect>(Contracts.Self);
        container.Bind<UnitBehaviorAspect>(Contracts.Self);
        container.Bind<LESFeedbacksAspect>(Contracts.Self);
        container.Bind<AnimatorAspect>(Contracts.Self);
        container.Bind<DestroyAspect>(Contracts.Self);
        container.Bind<BulletAspect>(Contracts.Self);
        container.Bind<EffectsAspect>(Contracts.Self);
        container.Bind<StatsAspect>(Contracts.Self);
        container.Bind<SMBAspect>(Contracts.Self);
    }
}
