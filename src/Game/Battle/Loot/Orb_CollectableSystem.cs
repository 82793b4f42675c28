/*
 * Turns a unit's share of the wave's experience into orbs on the ground, and collected orbs into
 * experience and coins for the run. A container that drops asks ExpWaveService for its share, has
 * it split into orb sizes and passes the list to the filler, which spawns them. From 50 orbs on
 * nothing more is dropped and the share is offered to the bank instead. KillAllOrbsSystem does the
 * same with the experience of orbs that are cleared away while still lying.
 */
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Saves;

namespace Game.Battle.Loot;

public sealed class Orb_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    CollectableData data,
    ObjectPools pools,
    Chance chance,
    ExpWaveService expWaveService,
    DestroyAspect destroy,
    CurrentGamemode gamemode,
    RunRecord record,
    HeroBuilderService heroBuilder,
    ExpService? expService = null
) : Base_CollectableSystem<Orb, OrbMarker>(world, events, factory, collectables, feedbacks)
{
    private const int MAX_ORBS_COUNT = 50;

    /// <summary>
    /// Counts whatever has an Orb component, in any state, while the filter below holds only orbs
    /// that can still be given up.
    /// </summary>
    private readonly Filter _all = world.Filter<Orb>().Build();
    private readonly Filter _lying = world
        .Filter<Orb>()
        .With<CollectableItem>()
        .With<TRS>()
        .Without<PickedUpByEntity>()
        .Without<DestroyRequest>()
        .Without<DestroyTag>()
        .Build();
    private readonly Pool<Orb> _values = world.Pool<Orb>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly PointsGenerator _pointsGenerator = new(chance);
    private readonly OrbSpawnDataFiller _filler = new(data);
    private readonly List<Orb> _orbs = new(8);

    /// <summary>The part of a point that the hero's skill has brought so far.</summary>
    private float _uncounted;

    public override void Init()
    {
        // Each size is prewarmed for the full limit, as any one of them may make up the whole
        // count.
        foreach (OrbToExp tier in data.OrbData.orbTiers)
            pools.Of(tier.prefab.Object.Template!).Prewarm(MAX_ORBS_COUNT);
    }

    protected override void OnCollected(int entity, in Orb item)
    {
        record.LvlData.AddCurrencyDrop(item.cPack1);
        // With an income of 0.25 an orb of 5 is worth 6.25: 6 are transferred and 0.25 waits, so
        // the fourth such orb brings 7.
        _uncounted += item.exp * (1 + (heroBuilder.ActiveHero?.Value.ExpIncome ?? 0));
        int whole = (int)_uncounted;
        _uncounted -= whole;
        if (whole > 0)
            expService?.Transfer(whole);
        heroBuilder.ActiveHero?.Value.PassiveSkills?.OnSpark();
    }

    protected override void OnDropFromContainer(int entity, ref Orb container, in PointsGenerator.SpawnArgs args)
    {
        if (_all.Count >= MAX_ORBS_COUNT)
        {
            // Room made here serves later containers, as this one gives up its drop in any case.
            // Without UseDebtRestore the call to the bank does nothing, and the share is not even
            // drawn.
            if (gamemode.Type == Gamemode.Survivor)
                GiveUpFarOnes(args.bounds);
            expWaveService.ReturnUnitToBank(1);
            return;
        }
        _orbs.Clear();
        if (gamemode.Type == Gamemode.Survivor)
            ProcessingSurvivor(ref container);
        else if (gamemode.Type == Gamemode.Floors)
            ProcessingFloors();
        _filler.Spawn(_orbs, Events, _pointsGenerator, args, useDropAnimation: false);
    }

    /// <summary>
    /// Nobody can pick up what lies beyond the arena's box: left behind by a hero on the run, it would fill the field for ever.
    /// </summary>
    private void GiveUpFarOnes(in Bounds arena)
    {
        foreach (int orb in _lying)
        {
            if (arena.Contains(_places.Get(orb).pos))
                continue;
            // The coins of the orb go with it; only its experience is offered to the bank.
            destroy.ForceKill(orb);
            expWaveService.ReturnExpToBank((int)_values.Get(orb).exp);
        }
    }

    /// <summary>The unit's share of the wave, and its coins with every orb.</summary>
    private void ProcessingSurvivor(ref Orb container)
    {
        int exp = expWaveService.GetUnitExp();
        // Written back to the container, which then shows the share it was given.
        container.exp = exp;
        expWaveService.GetOrbsFromExp(_orbs, exp, remainderToBank: true);
        // With sizes 10, 5 and 1 a share of 17 becomes 10, 5, 1 and 1, and each of the four
        // carries the full pack. A share of 0 makes no orb and so drops no coins.
        for (int i = 0; i < _orbs.Count; i++)
            _orbs[i] = _orbs[i] with { cPack1 = container.cPack1 };
    }

    /// <summary>
    /// One point for each container, whatever the wave holds; if no size is as small as 1, it goes
    /// to the bank.
    /// </summary>
    private void ProcessingFloors() => expWaveService.GetOrbsFromExp(_orbs, 1, remainderToBank: true);
}

public sealed class KillAllOrbsSystem(World world, EventBus events, DestroyAspect destroy, ExpWaveService expWaveService)
    : Base_KillAllSystem<OrbMarker>(
        events,
        destroy,
        world.Filter<Orb>().With<CollectableItem>().With<OrbMarker>().Without<DestroyTag>().Without<PickedUpByEntity>().Build()
    )
{
    private readonly Pool<Orb> _orbs = world.Pool<Orb>();

    /// <summary>
    /// Orbs already picked up are left out by the filter, since their experience still arrives
    /// through OnCollected and would otherwise count twice.
    /// </summary>
    protected override void OnKill(int entity) => expWaveService.ReturnExpToBank((int)_orbs.Get(entity).exp);
}
