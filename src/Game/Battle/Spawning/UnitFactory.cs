/*
 * Makes units at once or after a mark, with one shared setup. TryCreate creates the view and runs
 * SetupEntity; CreateDelayed creates only a mark that carries the prefab, the settings and the
 * time left. SetupEntity also serves entities that exist already. Its order matters: the
 * overriding components come first, as they may bring what later steps look for, and the stats
 * come before the body and the boss's health bar, which read them.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Remote;

namespace Game.Battle.Spawning;

/// <summary>Makes units. However one comes into the battle, it gets all that a unit has here.</summary>
public sealed class UnitFactory(
    World world,
    EventBus events,
    Chance chance,
    WorldObjectAspect objects,
    StatsAspect stats,
    UnitPhysicsAspect physics,
    CollectableAspect collectables,
    LevelBoundsService levelBounds,
    HeroBuilderService heroBuilder,
    WaveModefiersService waves,
    SpawnMarkersDB markers,
    IWaveLoop? loop = null,
    IOrbSource? orbs = null,
    IBossesHealth? bossHealth = null
)
{
    private const float DelayOfMark = 1.5f;
    private const float DelaySpread = 0.2f;

    /// <summary>A boss takes its time, so that everyone looks.</summary>
    private const float DelayOfBoss = 2.4f;

    /// <summary>Half of the time in which a toad does all that it does: one of two jumps while the other spits.</summary>
    private const float DelayOfTwin = 2.85f;

    /// <summary>A body of this radius fills the mark as it is.</summary>
    private const float RadiusOfMark = 2;

    private readonly Pool<DefaultAttackLayer> _layers = world.Pool<DefaultAttackLayer>();
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();
    private readonly Pool<SpawnEnemyWithDelay> _delayed = world.Pool<SpawnEnemyWithDelay>();
    private readonly Pool<AnimScale> _growths = world.Pool<AnimScale>();
    private readonly Pool<UnitMarker> _units = world.Pool<UnitMarker>();
    private readonly Pool<BossMarker> _bosses = world.Pool<BossMarker>();
    private readonly Pool<NotPenetratableTag> _solid = world.Pool<NotPenetratableTag>();
    private readonly Pool<HealthBarLink> _bars = world.Pool<HealthBarLink>();
    private readonly Pool<TeleportIfOutOfArenaTag> _fetchedBack = world.Pool<TeleportIfOutOfArenaTag>();
    private readonly Pool<DestroyIfOutOfArenaTag> _givenUp = world.Pool<DestroyIfOutOfArenaTag>();

    /// <summary>
    /// False means that no view could be made; then nobody is told of the entity and no setup
    /// follows.
    /// </summary>
    public bool TryCreate(IEntityView? prefab, Vector3 pos, Quaternion rot, in UnitSetupSettings settings, float speedMult = 1)
    {
        int entity = world.Create();
        if (objects.CreateView(entity, prefab, pos, rot) is null)
            return false;
        Tell(settings.writeResultToEntity, entity);
        SetupEntity(entity, settings, speedMult);
        return true;
    }

    /// <summary>Shows where the unit will appear, and lets the mark stand for it until then.</summary>
    /// <param name="before">So many come with it and were there first.</param>
    public void CreateDelayed(IEntityView prefab, Vector3 pos, Quaternion rot, in UnitSetupSettings settings, int before = 0)
    {
        int mark = world.Create();
        if (objects.CreateView(mark, markers.SpawnMarker, pos, rot) is null)
            return;
        // Whoever asked is told of the mark, as the unit doesn't exist yet. The settings are kept
        // whole below, so the one who asked is still known when the unit is made.
        Tell(settings.writeResultToEntity, mark);
        // The radius is read from the prefab, for lack of an entity. Only the size the mark grows
        // to changes: a radius of 3 makes it 1.5 times as large, while 2 or less leaves it alone.
        if (prefab.ComponentsProvider?.TryGetComponent(out StatsBase body) == true && _growths.Has(mark))
            _growths.Get(mark).to *= MathF.Max(body.bodyRadius / RadiusOfMark, 1);
        // Bosses that come together are spread out: the first waits about 2.4, the second 2.4 +
        // 2.85 = 5.25. For other units before has no effect.
        float delay = settings.flags.Has(UnitFlags.Boss) ? DelayOfBoss + before * DelayOfTwin : DelayOfMark;
        // The random number is stretched from 0..1 to -1..1, so an ordinary mark stands for 1.3 to
        // 1.7.
        _delayed.Set(
            mark,
            new SpawnEnemyWithDelay
            {
                prefab = prefab,
                timeLeft = delay + DelaySpread * (2 * chance.NextSingle() - 1),
                settings = settings,
            }
        );
    }

    public void SetupEntity(int entity, in UnitSetupSettings settings, float speedMult = 1)
    {
        bool isBoss = settings.flags.Has(UnitFlags.Boss);
        _layers.SetForEnemyEntityIfNotExists(entity);
        settings.overrideComps?.AddCompsAndEvents(world, events, entity);
        SetupStats(entity, isBoss, speedMult);
        SetupBody(entity, isBoss);
        // GetOrAdd here and below, because an entity from the level, or the overriding components,
        // may have brought the same component already.
        _units.GetOrAdd(entity);
        // The target is the hero active at this moment; without one, a target the entity already
        // has is left as it is.
        if (heroBuilder.ActiveHero is { } hero)
            objects.TargetEntity.GetOrAdd(entity).value = hero.Value.Entity;
        SetupLoot(entity, settings.dropData);
        if (isBoss)
            SetupBoss(entity);
        else
            _bars.GetOrAdd(entity);
        // Fetching back and destroying exclude each other, so a unit that has
        // DestroyIfOutOfArenaTag is left out. That tag has to be there by now, for instance from
        // the overriding components.
        if (loop is not null && levelBounds.LevelType != LevelType.WithBounds && !_givenUp.Has(entity))
            _fetchedBack.GetOrAdd(entity);
    }

    /// <summary>The wave makes it tougher and faster. How hard it hits, the hero's resistance takes into account.</summary>
    private void SetupStats(int entity, bool isBoss, float speedMult)
    {
        // A unit without stats is reported but still made, with 1 hp and a radius of 1, since the
        // code below and SetupBody read the stats without asking.
        if (!stats.Base.Has(entity))
        {
            Log.Error($"StatsBase component not found on entity: {entity}, name: {NameOf(entity)}");
            stats.Base.Add(entity) = new StatsBase { hp = 1, bodyRadius = 1 };
        }
        // Read at setup, so a unit that waited behind a mark gets the strength of the wave running
        // when it is made, not when the mark appeared.
        WaveConfig wave = waves.GetCurrWaveConfig();
        EntityConfig strength = isBoss ? wave.boss : wave.unit;
        StatsBase made = stats.Base.Get(entity);
        // speedMult comes on top of the wave's modifier: 2 doubles the speed that the wave has
        // already changed. Health gets the wave's modifier alone.
        made.moveSpeed = MathUtils.ApplyPosOrNegModifier(made.moveSpeed, strength.spdMult) * speedMult;
        made.hp = MathUtils.ApplyPosOrNegModifier(made.hp, strength.hpMult);
        stats.ApplyTo(entity, ref made);
    }

    private void SetupBody(int entity, bool isBoss)
    {
        // One that stood in the level may walk already.
        physics.RemoveAgent(entity);
        // Bosses and others differ only in the layer they occupy; both ignore the Unit layer in
        // navigation and are found as Enemy.
        physics.ApplyTo(
            entity,
            new Vector2(stats.Base.Get(entity).bodyRadius),
            isBoss ? NavOccupationLayer.Boss : NavOccupationLayer.Unit,
            NavIgnoreLayer.Unit,
            PhysicsLayer.Enemy
        );
    }

    private void SetupLoot(int entity, UnitDropData? drop)
    {
        collectables.DropOnDeadTag.GetOrAdd(entity);
        // A wave loop takes precedence: with one, orbs isn't asked at all. Without one, the unit
        // gets an orb only if the source yields it. A special drop comes in addition to the orb,
        // not in its place.
        if (loop is not null)
            collectables.AddContainerTo(entity, new Orb { cPack1 = loop.ActData.EachOrbCReward });
        else if (orbs is not null && orbs.TryGetOrb(out Orb orb))
            collectables.AddContainerTo(entity, orb);
        if (drop is not null)
            collectables.AddContainerTo(entity, new SpecialDrop { value = drop });
    }

    private void SetupBoss(int entity)
    {
        _solid.GetOrAdd(entity);
        _bosses.GetOrAdd(entity);
        // The bar takes its health from the stats, so SetupStats must have run.
        if (bossHealth is not null)
            HealthUtils.NewHpBarEntity(
                world,
                bossHealth.AddBoss(TitleOf(entity)),
                entity,
                stats.Base.Get(entity).hp,
                isPlayer: false
            );
    }

    /// <summary>
    /// Does nothing if nobody asked or the one who asked is gone. Results are added up, so several
    /// spawns can answer the same entity, and they are packed, so that a dead one can be recognised
    /// later.
    /// </summary>
    private void Tell(Entity? asking, int spawned)
    {
        if (asking is { } packed && world.TryUnpack(packed, out int entity))
            _results.GetOrAdd(entity).Add(world.Pack(spawned));
    }

    /// <summary>
    /// Empty if the transform, the view or the title is missing, so a nameless boss still gets its
    /// bar.
    /// </summary>
    private string TitleOf(int entity) =>
        objects.TransformRef.Has(entity) ? objects.TransformRef.Get(entity).value?.Object.Get<EntityView>()?.Title ?? "" : "";

    private string NameOf(int entity) =>
        objects.TransformRef.Has(entity) ? objects.TransformRef.Get(entity).value?.Object.Name ?? "null" : "null";
}
