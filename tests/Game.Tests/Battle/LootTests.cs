/*
 * Checks loot from its fall to its entry in the run's record, together with the experience bank
 * and the bonuses that appear around the hero. Tests queue spawn events or kill units that carry
 * containers, step the battle so that things come to lie on the ground, then let the hero collect
 * by reach or by a sweep. Results are read from the run's drops or by counting entities. Nothing
 * queued shows before a step, so the steps between the calls matter.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Worlds;
using Game.Battle.Bonuses;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Units;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Xunit;

namespace Game.Tests.Battle;

public class LootTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no field or run record is
    /// carried over.
    /// </summary>
    private readonly TestField _field = new(Gamemode.Survivor);

    private TestBattle Battle => _field.Battle;

    private LevelData Run => Battle.Get<RunRecord>().LvlData;

    /// <summary>
    /// Reach ends at 6 + 2.5 = 8.5 with the magnet and at 2 + 2.5 = 4.5 by body alone; the
    /// distances lie 0.1 to either side.
    /// </summary>
    [Theory]
    // The hero's magnet doubles its reach of 3, and its body is 2 wide: the coin's own body of 2.5 counts, too.
    [InlineData(8.4f, false, true)]
    [InlineData(8.6f, false, false)]
    [InlineData(4.4f, true, true)]
    [InlineData(4.6f, true, false)]
    public void Things_are_picked_up_within_reach(float distance, bool onlyByBody, bool isTaken)
    {
        Battle.Pool<CollectablesCollector>().Add(_field.Hero).range = 6;
        Drop(Coins(5), new Vector3(distance, 0, 0), onlyByBody);
        Battle.Step(60);
        Assert.Equal(isTaken ? 5 : 0, Run.CurrencyDrop.GetValueOrDefault(CurrencyType.GameSoft));
    }

    [Fact]
    public void A_thing_in_the_air_is_taken_by_a_sweep_only_and_once()
    {
        Battle.Pool<CollectablesCollector>().Add(_field.Hero).range = 100;
        // With animFlyToPos set the coin flies to its place, and for these five steps even a range
        // of 100 does not take it.
        Battle.Events.New<SpawnCollectableEvent<Orb>>() = new SpawnCollectableEvent<Orb>
        {
            prefab = Battle.Get<CollectableData>().CurrencyViews[CurrencyType.GameSoft],
            animFlyToPos = new Vector3(20, 0, 0),
            data = Coins(5),
        };
        Battle.Step(5);
        Assert.Empty(Run.CurrencyDrop);
        Battle.Events.CollectAll<Orb>(Battle.World.Pack(_field.Hero));
        // The second sweep comes before the first has been carried out; the coin must still count
        // as 5 and not as 10.
        Battle.Events.CollectAll<Orb>(Battle.World.Pack(_field.Hero));
        Battle.Step(60);
        Assert.Equal(5, Run.CurrencyDrop[CurrencyType.GameSoft]);
    }

    [Fact]
    public void Loot_lies_dark_until_somebody_may_collect()
    {
        // No entity has a collector yet, which is what keeps the coin dark.
        Drop(Coins(5), new Vector3(20, 0, 0));
        Battle.Step(3);
        Assert.Equal(1, CountOf<DarkTag>());
        // A range of 3 does not reach the coin at 20: it lights up because a collector exists, and
        // it stays where it is.
        Battle.Pool<CollectablesCollector>().Add(_field.Hero).range = 3;
        Battle.Step(3);
        Assert.Equal((1, 0), (CountOf<Orb>(), CountOf<DarkTag>()));
    }

    [Fact]
    public void Nobody_gets_what_flew_to_the_dead()
    {
        int other = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Drop(Coins(5), new Vector3(4, 0, 0));
        Battle.Step(2);
        // Counted while both the coin and its future collector are alive.
        int before = Battle.World.AliveCount;
        Battle.Events.CollectAll<Orb>(Battle.World.Pack(other));
        Battle.Step(3);
        // The collector goes while the coin is on its way to it.
        Battle.Pool<DestroyRequest>().Add(other);
        Battle.Step(60);
        Assert.Empty(Run.CurrencyDrop);
        // The two that are missing are the collector and the coin: the coin must neither be
        // credited nor stay behind without a goal.
        Assert.Equal(before - 2, Battle.World.AliveCount);
    }

    [Theory]
    [InlineData("killed", 1)]
    [InlineData("forced", 0)]
    public void A_container_lets_its_loot_out_once_unless_forced_to_go(string how, int drops)
    {
        int box = _field.AddEnemy(new Vector3(30, 0, 0), 1);
        var loot = Battle.Get<CollectableAspect>();
        // The container alone is not the whole setup: the unit also carries the tag that asks for
        // a drop on death.
        loot.DropOnDeadTag.Add(box);
        loot.AddContainerTo(box, new SpecialDrop { value = new UnitDropData { currencies = [new(CurrencyType.Hard, 3)] } });
        if (how == "killed")
            Battle.Get<DestroyAspect>().SoftKill(box);
        else
            Battle.Get<DestroyAspect>().ForceKill(box);
        Battle.Step(5);
        // The container is gone in both cases, so the loot cannot come out a second time; only the
        // orb count tells the two ends apart.
        Assert.False(Battle.Pool<CollectableContainer<SpecialDrop>>().Has(box));
        Assert.Equal(drops, CountOf<Orb>());
    }

    [Fact]
    public void A_units_own_loot_goes_to_the_run_and_not_to_the_purse()
    {
        int unit = _field.AddEnemy(new Vector3(30, 0, 0), 1);
        var loot = Battle.Get<CollectableAspect>();
        loot.DropOnDeadTag.Add(unit);
        loot.AddContainerTo(
            unit,
            new SpecialDrop
            {
                value = new UnitDropData
                {
                    currencies = [new(CurrencyType.GunsToken, 2), new(CurrencyType.GameSoft, 0)],
                    heroShards = [new((HeroesType)1, 4)],
                },
            }
        );
        Battle.Get<DestroyAspect>().SoftKill(unit);
        // The loot has to exist before the sweeps, which are raised per kind: one for orbs, one
        // for hero shards.
        Battle.Step(2);
        Battle.Events.CollectAll<Orb>(Battle.World.Pack(_field.Hero));
        Battle.Events.CollectAll<HeroShard>(Battle.World.Pack(_field.Hero));
        Battle.Step(60);
        Assert.Equal([new(CurrencyType.GunsToken, 2)], Run.CurrencyDrop);
        Assert.Equal([new((HeroesType)1, 4)], Run.HeroShardDrop);
    }

    /// <summary>Toads leap higher than any hero reaches.</summary>
    [Fact]
    public void Who_falls_in_mid_jump_leaves_his_loot_on_the_ground()
    {
        // Killed at a height of 19; the shard must come down to 0 and not stay where its owner
        // died.
        int toad = _field.AddEnemy(new Vector3(30, 19, 0), 1);
        var loot = Battle.Get<CollectableAspect>();
        loot.DropOnDeadTag.Add(toad);
        loot.AddContainerTo(toad, new SpecialDrop { value = new UnitDropData { heroShards = [new((HeroesType)1, 4)] } });
        Battle.Get<DestroyAspect>().SoftKill(toad);
        Battle.Step(100);
        Assert.True(Battle.World.Filter<HeroShard>().With<TRS>().Build().TryGetFirst(out int shard));
        Assert.Equal(0, Battle.Pool<TRS>().Get(shard).pos.Y, 0.1f);
    }

    [Fact]
    public void Who_reaches_the_exit_has_what_he_left_lying()
    {
        // The coin lies 50 away and the hero has no collector, so only reaching the exit can bring
        // it in.
        Battle.Events.New<SpawnCollectableEvent<Orb>>() = new SpawnCollectableEvent<Orb>
        {
            prefab = Battle.Get<CollectableData>().CurrencyViews[CurrencyType.GameSoft],
            animFlyToPos = new Vector3(50, 0, 0),
            data = Coins(5),
        };
        Battle.Step(60);
        int platform = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<PlatformWinCondition>().Add(platform).triggerRadius = 5;
        // Stops at the step that raises the exit event, so the coins must be in the record by then
        // and not some steps later.
        for (int i = 0; i < 10 && !Battle.Events.Single<ExitReachedEvent>().IsRaised; i++)
            Battle.Step();
        Assert.Equal(5, Run.CurrencyDrop[CurrencyType.GameSoft]);
    }

    /// <summary>Whatever happens to units and orbs, the wave's experience is with the hero, on the ground or in the bank.</summary>
    [Fact]
    public void The_experience_of_a_wave_is_conserved()
    {
        // 1000 does not divide evenly by 90 (11.1 each), so shares that were merely rounded down
        // would lose experience along the way.
        const int Units = 90;
        const int Total = 1000;
        var bank = Battle.Get<ExpWaveService>();
        // Has the bank take part in making good what is lost, which the sweep of orbs below puts
        // to the test.
        bank.UseDebtRestore = true;
        bank.CalculateExpIssuance(Total, Units);
        var loot = Battle.Get<CollectableAspect>();
        for (int i = 0; i < Units; i++)
        {
            int unit = _field.AddEnemy(new Vector3(i % 30, 0, 40), 1);
            loot.DropOnDeadTag.Add(unit);
            loot.AddContainerTo(unit, new Orb());
            Battle.Get<DestroyAspect>().SoftKill(unit);
            // Stepping at every ninth unit lets deaths pile up, so that several are handled
            // together.
            if (i % 9 == 0)
                Battle.Step();
            // Raised between the steps at 45 and 54, so orbs on the ground and units waiting to
            // die meet the sweep in the same step.
            if (i == 50)
                Battle.Events.KillAllCollectables();
        }
        Battle.Step(3);
        int lying = 0;
        foreach (int orb in Battle.World.Filter<Orb>().Build())
            lying += (int)Battle.Pool<Orb>().Get(orb).exp;
        // Issuing 0 anew for a single unit makes GetUnitExp give all that the bank still holds.
        bank.CalculateExpIssuance(0, 1);
        // Neither end is allowed: some experience must lie on the ground and some be back in the
        // bank, or the sum would prove little.
        Assert.InRange(lying, 1, Total - 1);
        // Rounding may cost one point at most over all units.
        Assert.InRange(lying + bank.GetUnitExp(), Total - 1, Total);
    }

    [Fact]
    public void Who_leaves_bonuses_behind_finds_new_ones()
    {
        _field.Bounds.LevelType = LevelType.Infinity;
        // The arena reaches 100 to each side of its centre and, being of the Infinity type, moves
        // along with the hero.
        _field.Bounds.SetReferenceSettings(new(1, new Bounds(default, new Vector3(100)), default, new Vector2(50, 90)));
        BonusData[] kinds = [new(BonusType.Heal), new(BonusType.Magnet, IsBoxed: true)];
        Battle.Events.Single<SetBonusRosterEvent>().Raise().Roster = new BonusesRoster(0, 1, 2, kinds);
        Battle.Step(250);
        Assert.Equal(2, Lying().Count);

        // Both the scene object and the entity's place are moved, so that neither still holds the
        // old position.
        _field.HeroObject.Transform.Position = _field.PlaceOf(_field.Hero) = new Vector3(400, 0, 0);
        Battle.Step(250);
        // Still two, and both within 100 of the hero at 400: the old pair has made room and does
        // not add to the count.
        Assert.Equal(2, Lying().Count);
        Assert.All(Lying(), place => Assert.InRange(place, 300, 500));

        // A boxed bonus lies there as a container and not as a collectable, so both kinds have to
        // be gathered.
        List<float> Lying()
        {
            List<float> places = [];
            foreach (int bonus in Battle.World.Filter<MarkerBonus>().With<CollectableItem>().Build())
                places.Add(_field.PlaceOf(bonus).X);
            foreach (int box in Battle.World.Filter<CollectableContainer<BoxContainer>>().Build())
                places.Add(_field.PlaceOf(box).X);
            return places;
        }
    }

    [Fact]
    public void Who_is_shut_in_with_a_boss_can_reach_the_bonuses_that_come()
    {
        var ring = new Bounds(default, new Vector3(30));
        // The arena is announced by an entity that carries its bounds, and it must be there before
        // the roster is set.
        Battle.Create(new BossArenaMarker { bounds = ring });
        Battle.Events.Single<SetBonusRosterEvent>().Raise().Roster = new BonusesRoster(0, 1, 9, [new(BonusType.Heal)]);
        Battle.Step(240);
        Assert.Equal(5, CountOf<MarkerBonus>());
        foreach (int bonus in Battle.World.Filter<MarkerBonus>().Build())
            Assert.True(ring.Contains(_field.PlaceOf(bonus)));
    }

    [Fact]
    public void What_lies_outside_keeps_no_bonus_from_who_is_shut_in_with_a_boss()
    {
        _field.Bounds.SetReferenceSettings(new(1, new Bounds(default, new Vector3(100)), default, new Vector2(50, 90)));
        // Puts a bonus at 60, inside the level's 100 but outside the ring of 30, before the hero
        // is shut in.
        Battle.Events.New<SpawnBonusEvent>() = new SpawnBonusEvent { CreatorPos = new Vector3(60, 0, 0) };
        Battle.Create(new BossArenaMarker { bounds = new Bounds(default, new Vector3(30)) });
        Battle.Events.Single<SetBonusRosterEvent>().Raise().Roster = new BonusesRoster(0, 1, 1, [new(BonusType.Heal)]);
        Battle.Step(120);
        Assert.True(Battle.World.Filter<MarkerBonus>().Build().TryGetFirst(out int bonus));
        // The roster allows a single bonus, so the one outside would block a new one if it
        // counted; the one found must lie within the ring.
        Assert.InRange(_field.PlaceOf(bonus).X, -30, 30);
    }

    [Fact]
    public void Who_leaves_sparks_behind_finds_new_ones()
    {
        Battle.Get<ExpWaveService>().CalculateExpIssuance(100, 100);
        // Fifty sparks far out of sight, all on one spot.
        for (int i = 0; i < 50; i++)
            Drop(new Orb { exp = 1 }, new Vector3(400, 0, 0));
        Battle.Step(2);
        var loot = Battle.Get<CollectableAspect>();
        for (int i = 0; i < 5; i++)
        {
            int unit = _field.AddEnemy(new Vector3(30, 0, 0), 1);
            loot.DropOnDeadTag.Add(unit);
            loot.AddContainerTo(unit, new Orb());
            Battle.Get<DestroyAspect>().SoftKill(unit);
            Battle.Step(2);
        }
        // Four orbs in all, after fifty drops and five deaths: at least 46 of the far ones must
        // have given way, and the new deaths still left sparks.
        Assert.Equal(4, CountOf<Orb>());
    }

    /// <summary>
    /// The amount goes into the orb's first currency pack; its experience stays 0.
    /// </summary>
    private static Orb Coins(double amount) => new() { cPack1 = new CurrencyPack(CurrencyType.GameSoft, amount) };

    private int CountOf<T>()
        where T : struct => Battle.World.Filter<T>().Build().Count;

    /// <summary>
    /// Only queues the event, so the orb exists after a later step. New returns a reference, and
    /// the assignment fills the queued event in place. The coin's view serves for any orb, also one
    /// that carries experience alone.
    /// </summary>
    private void Drop(Orb orb, Vector3 at, bool onlyByBody = false) =>
        Battle.Events.New<SpawnCollectableEvent<Orb>>() = new SpawnCollectableEvent<Orb>
        {
            prefab = Battle.Get<CollectableData>().CurrencyViews[CurrencyType.GameSoft],
            spawnPos = at,
            data = orb,
            pickUpAnimation = true,
            pickUpOnlyByBody = onlyByBody,
        };
}
