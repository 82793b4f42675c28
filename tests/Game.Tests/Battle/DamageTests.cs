/*
 * Checks how attack and heal events change health, and what disappears with a unit when it ends.
 * The tests put enemies into a TestField, add components that alter the outcome, raise events
 * through Strike and StrikeArea or directly, and let Battle.Step carry them out. Nothing is lost
 * or healed until that step, so several events raised before it are settled together. Expected
 * numbers follow from the rule that an attack with no modifiers takes twice its named damage.
 */
using System.Numerics;
using Engine.Crowds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Tests.Battle;

public class DamageTests
{
    /// <summary>
    /// The test framework makes a new instance for every test case, so each one starts with its own
    /// battle.
    /// </summary>
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    [Theory]
    // An attack takes twice what it names, plus and minus what both sides bring.
    [InlineData(10, 0, 0, 0, 20)]
    [InlineData(10, 0, 0.5f, 0, 25)]
    [InlineData(10, 0, 0, 0.5f, 15)]
    [InlineData(10, 0, 0, 1, 10)]
    [InlineData(10, 0, 0, 3, 10 / 3f)]
    [InlineData(10, 0, 0.5f, 0.5f, 20)]
    [InlineData(0, 0.1f, 0, 0, 40)]
    [InlineData(5, 0.1f, 0, 0, 50)]
    [InlineData(0, 0, 1, 0, 0)]
    public void Damage_follows_one_rule(float flat, float share, float increase, float resistance, float lost)
    {
        // The share is taken from the target's 200 health: 5 + 0.1 × 200 = 25, doubled 50.
        // Increase and resistance are set off against each other in the factor: 2 + 0.5 - 0.5 = 2.
        // With resistance 3 that sum would be -1, but the expected factor is 1/3, so resistance
        // shrinks damage and never turns it into healing.
        int target = AddEnemy(default, 200);
        // The increase belongs to the striker and the resistance to the one struck.
        Battle.Pool<DamageIncrease>().Add(_field.Hero).value.physical = increase;
        Battle.Pool<DamageResistance>().Add(target).value.physical = resistance;
        Strike(target, flat, share);
        Battle.Step();
        Assert.Equal(200 - lost, HealthOf(target), 1e-3f);
    }

    [Fact]
    public void Some_hits_cost_nothing()
    {
        int immortal = AddEnemy(default, 50);
        Battle.Pool<ImmortalTag>().Add(immortal);
        int careful = AddEnemy(default, 50);
        Battle.Pool<NoSelfDamage>().Add(careful);
        Strike(immortal, 10);
        Strike(careful, 10, from: careful);
        Battle.Step();
        Assert.Equal((50, 50), (HealthOf(immortal), HealthOf(careful)));
        // The same unit loses 2 × 10 = 20 to the hero, so its component holds off only blows that
        // it deals itself.
        Strike(careful, 10);
        Battle.Step();
        Assert.Equal(30, HealthOf(careful));
    }

    [Fact]
    public void A_shield_takes_its_hits_and_bursts_with_the_last()
    {
        int target = AddEnemy(new Vector3(5, 0, 0), 50);
        // Sets whom this enemy's own attacks look for. The burst can then reach the hero, who
        // stands 5 away, within its radius of 6.
        Battle.Pool<DefaultAttackLayer>().Add(target).SetForEnemyEntity();
        Battle.Pool<ShieldExplosive>().Add(target) = new()
        {
            hitsAbsorbCount = 2,
            explosionRadius = 6,
            explosionDamage = 2,
        };
        // An area attack finds its targets by place, so a step passes between adding the enemy and
        // striking the area. Strike names its target and needs no such step.
        Battle.Step();
        // The second hit is itself an area attack: the burst must outlive the pass that it is raised in.
        for (int hit = 0; hit < 2; hit++)
            StrikeArea(new Vector3(5, 0, 0), 1, 5);
        Battle.Step(2);
        // Both hits are absorbed in full, whatever their damage. The burst costs the hero 2 × 2 =
        // 4, which fits a hero of 10 left with 6.
        Assert.Equal(50, HealthOf(target));
        Assert.Equal(6, HealthOf(_field.Hero));
        // With both absorptions used up, the third hit costs the full 2 × 5 = 10.
        Strike(target, 5);
        Battle.Step();
        Assert.Equal(40, HealthOf(target));
    }

    [Fact]
    public void An_area_hits_everyone_in_it_once()
    {
        int[] inside = [AddEnemy(new Vector3(20, 0, 0), 50), AddEnemy(new Vector3(22, 0, 0), 50)];
        int outside = AddEnemy(new Vector3(30, 0, 0), 50);
        Battle.Step();
        // The circle covers x from 18 to 24 and takes 2 × 5 = 10 from both units inside.
        StrikeArea(new Vector3(21, 0, 0), 3, 5);
        // The box lies around x = 22 and reaches the second unit alone, which loses another 2 × 1
        // = 2: 50 - 10 - 2 = 38.
        Battle.Events.New<AttackBoxEvent>() = new AttackBoxEvent
        {
            atkData = new AttackData { damage = 1 },
            layer = PhysicsLayer.Enemy,
            bounds = FlatBox.Around(new Vector2(22, 0), new Vector2(0.5f)),
        };
        Battle.Step();
        Assert.Equal([40, 38, 50], [HealthOf(inside[0]), HealthOf(inside[1]), HealthOf(outside)]);
    }

    [Fact]
    public void The_last_fatal_hit_of_a_step_throws_the_body()
    {
        int target = AddEnemy(new Vector3(5, 0, 3), 1);
        var seen = new List<FatalDamaged>();
        // The component is caught as it is removed, because it may be gone when the step returns.
        // Catching exactly one also shows that two fatal hits do not mark the unit twice.
        Battle.Pool<FatalDamaged>().Removed = (int _, ref FatalDamaged fatal) => seen.Add(fatal);
        Strike(target, 10, from: AddEnemy(new Vector3(5, 0, 9), 5));
        Strike(target, 10);
        Battle.Step();
        FatalDamaged last = Assert.Single(seen);
        // The hero stands at the origin, so his blow points along (5, 0, 3). The earlier one, from
        // z = 9, would have pointed along -Z.
        Assert.Equal((Battle.World.Pack(_field.Hero), new Vector3(5, 0, 3)), (last.fromEntity, last.fromDirMagnitude));
    }

    [Theory]
    [InlineData(50, 10, 0.25f, 85)]
    [InlineData(95, 10, 0.25f, 100)]
    [InlineData(130, 1, 0, 100)]
    public void Healing_ends_at_full_health(float health, float amount, float share, float healed)
    {
        int target = AddEnemy(default, 100);
        Battle.Step();
        // Written straight into the current health, past the maximum of 100 if need be. The rows
        // give 50 + 10 + 0.25 × 100 = 85; 95 + 35, cut to 100; and 130, which a heal of 1 brings
        // down to 100.
        Battle.Pool<StatsCurr>().Get(target).hp = health;
        Battle.Events.New<HealEvent>() = new HealEvent
        {
            target = Battle.World.Pack(target),
            amount = amount,
            percentOfMax = share,
        };
        Battle.Step();
        Assert.Equal(healed, HealthOf(target));
    }

    /// <summary>However a unit ends, its view, its agent and its place in the queries go with it, and only hits are kills.</summary>
    [Theory]
    [InlineData("hit", 1)]
    [InlineData("hit twice", 1)]
    [InlineData("swept away", 0)]
    [InlineData("too far away", 0)]
    [InlineData("lifetime", 0)]
    [InlineData("explodes", 0)]
    public void Every_death_lets_go_of_everything_once(string how, int kills)
    {
        int before = Battle.World.AliveCount;
        int agents = Battle.Get<Game.Battle.Navigation.AgentsAPI>().Simulation.Agents.Count;
        int unit = AddEnemy(new Vector3(50, 0, 0), 10);
        Battle.Step();
        Assert.Equal(agents + 1, Battle.Get<Game.Battle.Navigation.AgentsAPI>().Simulation.Agents.Count);
        switch (how)
        {
            // Both blows are fatal and fall into the same step, yet one kill is expected.
            case "hit twice":
                Strike(unit, 10);
                goto case "hit";
            case "hit":
                Strike(unit, 10);
                break;
            case "swept away":
                Battle.Events.KillAllUnits();
                break;
            case "too far away":
                // This end gets 32 steps in all, where the others have the two below.
                Battle.Pool<DestroyIfOutOfArenaTag>().Add(unit);
                Battle.Step(30);
                break;
            case "lifetime":
                // No duration is set, so the time is expected to be over within the two steps
                // below.
                Battle.Pool<Lifetime>().Add(unit);
                break;
            case "explodes":
                Battle.Pool<DestroyOnExplosionTag>().Add(unit);
                Battle.Pool<ExplosionRequest>().Add(unit).radius = 1;
                break;
        }
        Battle.Step(2);
        Assert.Equal(before, Battle.World.AliveCount);
        Assert.Equal(agents, Battle.Get<Game.Battle.Navigation.AgentsAPI>().Simulation.Agents.Count);
        Assert.Equal(kills, Battle.Get<BattleStatisticsService>().Player_TotalKills);
    }

    [Fact]
    public void Units_swept_away_give_their_experience_back()
    {
        var bank = Battle.Get<ExpWaveService>();
        // Switched on before the sweep, so that the experience of the units swept away is kept as
        // a debt.
        bank.UseDebtRestore = true;
        Battle.Pool<CollectableContainer<Orb>>().Add(AddEnemy(default, 10)).value.exp = 12.7f;
        Battle.Step();
        Battle.Events.KillAllUnits();
        Battle.Step();
        // The issue has to be calculated before the amount is read. Of 12.7 the whole part comes
        // back: 12, not a rounded 13.
        bank.CalculateExpIssuance(0, 1);
        Assert.Equal(12, bank.GetUnitExp());
    }

    [Fact]
    public void A_bar_shows_for_a_second_after_the_last_hit()
    {
        int unit = AddEnemy(default, 100);
        Battle.Pool<HealthBarLink>().Add(unit);
        // One more than now, for the bar, which is an entity of its own.
        int bars = Battle.World.AliveCount + 1;
        // The hits come 40 steps (0.8 s) apart and cover 2.4 s, so the bar lasts only because each
        // hit starts its second anew. Fifteen steps later 55 have passed since the last hit (1.1
        // s), and it is gone.
        for (int hit = 0; hit < 3; hit++)
        {
            Strike(unit, 5);
            Battle.Step(40);
            Assert.Equal(bars, Battle.World.AliveCount);
        }
        Battle.Step(15);
        Assert.Equal(bars - 1, Battle.World.AliveCount);
        Strike(unit, 5);
        Battle.Step();
        Assert.Equal(bars, Battle.World.AliveCount);
        Strike(unit, 500);
        Battle.Step(2);
        // The unit and its bar are both gone, hence two fewer.
        Assert.Equal(bars - 2, Battle.World.AliveCount);
    }

    private float HealthOf(int entity) => Battle.Pool<StatsCurr>().Get(entity).hp;

    private int AddEnemy(Vector3 at, float health) => _field.AddEnemy(at, health);

    /// <summary>
    /// Raises a blow that the next step carries out; without a striker named it comes from the
    /// hero. Floating text is switched off because texts are entities too and would upset the tests
    /// that count the living.
    /// </summary>
    private void Strike(int target, float damage, float share = 0, int? from = null) =>
        Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = Battle.World.Pack(target),
            atkData = new AttackData
            {
                from = Battle.World.Pack(from ?? _field.Hero),
                damage = damage,
                damageInPercents = share,
                disableFloatingText = true,
            },
        };

    /// <summary>
    /// Names no striker, so nothing the hero carries changes the damage, and it looks for targets
    /// in the enemy layer.
    /// </summary>
    private void StrikeArea(Vector3 at, float radius, float damage) =>
        Battle.Events.New<AttackCircleEvent>() = new AttackCircleEvent
        {
            atkData = new AttackData { damage = damage, deadAnimType = UnitDeadAnimPreset.Type.Directional },
            layer = PhysicsLayer.Enemy,
            pos = at,
            radius = radius,
        };
}
