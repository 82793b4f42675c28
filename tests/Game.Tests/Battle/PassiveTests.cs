/*
 * Exercises the passive abilities that the hero can receive, and what they do to health, speed,
 * lives and kills, by running a small battle. A test queues an ability with Give, or writes
 * components and events directly, then advances the battle with Step and reads the state back from
 * the pools. What was queued is handled during a Step, so the order of giving, stepping and
 * reading matters. Several tests set the hero's health by hand after the first steps, so that the
 * expected number counts from a known start. The test of offers differs: it asks a
 * PassiveAbilitiesService directly and makes no step.
 */
using System.Numerics;
using Game.Battle.Bonuses;
using Game.Battle.Fighting;
using Game.Battle.Loot;
using Game.Battle.Passives;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Kinds;
using Game.Profile.Remote;
using Xunit;

namespace Game.Tests.Battle;

public class PassiveTests
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so every case starts with a
    /// field and battle of its own and nothing carries over.
    /// </summary>
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    [Fact]
    public void Enemies_are_slowed_once_however_often_it_is_picked_up()
    {
        int old = AddEnemy(10);
        Battle.Step(2);
        for (int i = 0; i < 2; i++)
        {
            // The Step inside the loop is needed: Give overwrites a request that is still pending,
            // so two gifts without a step between them would count as one and prove nothing.
            Give(new EnemiesSpeedChange { multiplier = -0.2f });
            Battle.Step();
        }
        int young = AddEnemy(10);
        Battle.Step();
        // One application gives 10 * (1 - 0.2) = 8. A second one on top would give 6.4 or 6, and
        // an enemy who came later and was missed would still run at 10.
        Assert.Equal((8, 8), (Stats(old).moveSpeed, Stats(young).moveSpeed));
    }

    [Fact]
    public void Weakened_enemies_die_of_it_like_of_any_blow()
    {
        // The two enemies take both branches: 100 loses 10% and then 5 and survives, while 4
        // cannot bear the flat 5 and dies.
        int strong = AddEnemy(10, health: 100);
        AddEnemy(10, health: 4);
        Battle.Step(2);
        Give(new EnemiesHealthDecrease { percentOfMaxHp = 0.1f, flatAmount = 5 });
        Battle.Step();
        // This unit is spawned from a template after the ability was given, to show that the
        // weakening also reaches those who come later.
        Battle.Events.New<SpawnUnitPackEvent>() = new SpawnUnitPackEvent
        {
            prefab = Battle.Get<EntityTemplates>().Get("creatures/bat"),
            spawnArgs = new PointsGenerator.SpawnArgs { count = 1, bounds = _field.Bounds.SpawnBounds },
        };
        Battle.Step(2);
        // HealthBarLink narrows the search to the spawned unit, since the enemies made by AddEnemy
        // are given no such link here.
        Assert.True(Battle.World.Filter<UnitMarker>().With<HealthBarLink>().Build().TryGetFirst(out int newcomer));
        Assert.Equal(Battle.Pool<MaxHealth>().Get(newcomer).value * 0.9f - 5, Stats(newcomer).hp, 0.001f);
        // 100 - 100 * 0.1 - 5 = 85.
        Assert.Equal(85, Stats(strong).hp);
        // The weak enemy's death has to be counted as the player's kill, as if he had struck the
        // blow himself.
        Assert.Equal(1, Battle.Get<BattleStatisticsService>().Player_TotalKills);
    }

    [Fact]
    public void The_bar_of_whoever_is_weakened_tells_at_once()
    {
        int boss = AddEnemy(10, health: 100);
        var bar = new Bar();
        // The bar is tied to the boss before the ability is given, so it starts at 100 and has to
        // be told of the loss: 100 - 25% = 75.
        HealthUtils.NewHpBarEntity(Battle.World, bar, boss, 100, isPlayer: false);
        Battle.Step(2);
        Give(new EnemiesHealthDecrease { percentOfMaxHp = 0.25f });
        Battle.Step(2);
        Assert.Equal(75, bar.Shown);
    }

    /// <summary>However weak they were as he got it, or as his run went on with it.</summary>
    [Fact]
    public void A_shield_bursts_the_harder_the_tougher_monsters_are()
    {
        // The monster stands 5 away, inside the explosion radius of 14, and has health enough to
        // survive, so the damage can be read from what is left.
        int monster = _field.AddEnemy(new Vector3(5, 0, 0), health: 1000);
        Battle.Pool<DefaultAttackLayer>().Add(_field.Hero).SetForPlayerEntity(Gamemode.Floors);
        Give(new ShieldExplosive { explosionRadius = 14, explosionDamage = 20 });
        Battle.Step();
        // The wave's config is set after the shield was given and set up, so the test fails if the
        // damage is worked out once at pickup and then kept.
        Battle.Get<WaveModefiersService>().SetCurrWaveConfig(new WaveConfig { unit = new EntityConfig(4, 0, 0) });
        // The blow carries no attack data and serves only to hit the shield. hitsAbsorbCount was
        // left at zero, so this one hit is enough to burst it.
        Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent { target = Battle.World.Pack(_field.Hero) };
        Battle.Step(2);
        // The expected 100 is 20 * (1 + 4), with 4 taken from the wave's config, and it still goes
        // through DamageRule like other damage.
        Assert.Equal(1000 - DamageRule.Take(100, 0), Stats(monster).hp);
    }

    [Fact]
    public void Whoever_stays_by_an_ability_on_offer_gets_it()
    {
        var view = Battle.Get<EntityTemplates>().Get("things/crystal");
        int offer = Battle.World.Create();
        Battle.Get<WorldObjectAspect>().CreateView(offer, view, new Vector3(3, 0, 0), Quaternion.Identity);
        Battle.Pool<PassiveAbilityCollectable>().Add(offer).ability = new PassiveAbilityComponentProvider<ExtraLife>(
            new PassiveAbilityData<ExtraLife> { value = new ExtraLife { freeCount = 2 } }
        );
        // The offer lies 3 away, well within the radius of 7, so the hero need not move and time
        // alone decides.
        Battle.Pool<InteractWithTimers>().Add(_field.Hero) = new() { layers = PhysicsLayer.Collectable, detectRadius = 7 };
        Battle.Step(30);
        // Checking halfway shows that the ability is earned by waiting: after 30 steps there is
        // nothing yet, after 60 he has it and the offer is gone.
        Assert.False(Battle.Pool<ExtraLife>().Has(_field.Hero));
        Battle.Step(30);
        Assert.Equal(2, Battle.Pool<ExtraLife>().Get(_field.Hero).freeCount);
        Assert.False(Battle.World.IsAlive(offer));
    }

    [Fact]
    public void Healing_comes_at_its_pace()
    {
        Give(
            new HealthRegeneration
            {
                hpAmount = 1,
                hpPercentOfMax = 0.1f,
                healRate = 0.2f,
            }
        );
        Battle.Step(2);
        // Health is lowered after the ability was set up, so there is room to heal and the count
        // starts from 1.
        Battle.Pool<StatsCurr>().Get(_field.Hero).hp = 1;
        Battle.Step(22);
        // The expected 5 is 1 plus two heals of 2, each being the flat 1 and 10% of a maximum of
        // 10.
        Assert.Equal(5, Stats(_field.Hero).hp);
        // With time stopped, 50 more steps must add nothing: healing follows the battle's scaled
        // time and not the number of steps.
        Battle.Get<TimeService>().timeScale = 0;
        Battle.Step(50);
        Assert.Equal(5, Stats(_field.Hero).hp);
    }

    /// <summary>In a horde nobody would ever fall if each of them did.</summary>
    [Fact]
    public void Kills_heal_the_killer_once_in_a_while()
    {
        Give(new HealthVampireFromKilledEntities { percentOfKillerMaxHp = 0.2f, rest = 1 });
        Battle.Step();
        // The elements are evaluated from left to right, so the three kills happen in this order.
        // The first heals 20% of 10, from 1 to 3; the second falls within the rest and leaves 1;
        // the third comes after the wait and heals again.
        Assert.Equal([3, 1, 3], [Kill(), Kill(), KillLater()]);

        float KillLater()
        {
            Battle.Step(50);
            return Kill();
        }

        // Health goes back to 1 just before the blow, so each result shows the healing of that one
        // kill and not a sum. The damage of 100 is far above the victim's 10 health, which makes
        // the kill certain.
        float Kill()
        {
            int victim = AddEnemy(0);
            Battle.Step(2);
            Battle.Pool<StatsCurr>().Get(_field.Hero).hp = 1;
            Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                target = Battle.World.Pack(victim),
                atkData = new AttackData
                {
                    from = Battle.World.Pack(_field.Hero),
                    damage = 100,
                    deadAnimType = UnitDeadAnimPreset.Type.Directional,
                },
            };
            Battle.Step(2);
            return Stats(_field.Hero).hp;
        }
    }

    /// <summary>A part that he tried on made him smaller, and he kept the health that he had.</summary>
    [Theory]
    [InlineData("heart")]
    [InlineData("second wind")]
    [InlineData("snack time")]
    public void Nothing_that_heals_takes_health_from_who_has_more_than_he_can(string gift)
    {
        // Regeneration is present in each case, but a healRate of 100 keeps it from firing within
        // the 20 steps unless it is the gift being tested.
        Give(new HealthRegeneration { hpPercentOfMax = 0.1f, healRate = gift == "second wind" ? 0.1f : 100 });
        Give(new HealthVampireFromKilledEntities { percentOfKillerMaxHp = 0.2f });
        Battle.Pool<CollectablesCollector>().Add(_field.Hero).range = 5;
        Battle.Step(2);
        // 13 lies above the hero's maximum, so a heal that simply cuts the result to the maximum
        // would lower it and fail the test.
        Battle.Pool<StatsCurr>().Get(_field.Hero).hp = 13;
        if (gift == "heart")
            Battle.Events.New<SpawnBonusEvent>() = new SpawnBonusEvent { bonusType = BonusType.Heal };
        if (gift == "snack time")
            Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                target = Battle.World.Pack(AddEnemy(0)),
                atkData = new AttackData { from = Battle.World.Pack(_field.Hero), damage = 100 },
            };
        Battle.Step(20);
        // Matters for the heart: none may be left lying about, so the unchanged health below is
        // not explained by a heart still waiting to be collected.
        Assert.Equal(0, Battle.World.Filter<BonusHeal>().Build().Count);
        Assert.Equal(13, Stats(_field.Hero).hp);
    }

    /// <summary>Only his strength makes it enough.</summary>
    [Fact]
    public void A_rocket_hits_and_kills_in_the_name_of_whoever_fired_it()
    {
        Give(new HealthVampireFromKilledEntities { percentOfKillerMaxHp = 0.2f });
        // Without this the rocket's 10 would leave the enemy's 15 health unspent. Doubled to 20 it
        // kills, so the heal at the end proves that the owner's bonus was applied.
        Battle.Pool<DamageIncrease>().GetOrAdd(_field.Hero).value.physical = 1;
        var place = new Vector3(20, 0, 0);
        _field.AddEnemy(place, health: 15);
        Battle.Step(2);
        Battle.Pool<StatsCurr>().Get(_field.Hero).hp = 1;
        int rocket = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = place });
        // The rocket knows its shooter only through Owner. Both the damage bonus and the credit
        // for the kill have to be found by way of it.
        Battle.Pool<Owner>().Add(rocket).value = Battle.World.Pack(_field.Hero);
        Battle.Pool<DefaultAttackLayer>().Add(rocket).value = PhysicsLayer.Enemy;
        Battle.Pool<ExplosionRequest>().Add(rocket) = new ExplosionRequest { damage = 10, radius = 5 };
        Battle.Pool<DestroyOnExplosionTag>().Add(rocket);
        Battle.Step(2);
        // The hero gets 20% of 10 for the kill, from 1 to 3. He stands outside the blast radius of
        // 5.
        Assert.Equal(3, Stats(_field.Hero).hp);
    }

    [Fact]
    public void Lives_add_up_and_shields_are_renewed()
    {
        for (int i = 0; i < 2; i++)
        {
            Give(new ExtraLife { freeCount = 1, adCount = 2 });
            Give(new ShieldExplosive { hitsAbsorbCount = 3 });
            Battle.Step();
        }
        ExtraLife lives = Battle.Pool<ExtraLife>().Get(_field.Hero);
        // Both counts of ExtraLife are summed over two gifts, 1 + 1 and 2 + 2, while the shield's
        // hits are set back to 3 and do not grow to 6.
        Assert.Equal((2, 4), (lives.freeCount, lives.adCount));
        Assert.Equal(3, Battle.Pool<ShieldExplosive>().Get(_field.Hero).hitsAbsorbCount);
    }

    /// <summary>
    /// In the second case three free ones are asked for but two exist, so a rewarded one fills the
    /// gap. In the third no free one suits Boss and one rewarded offer does, so twelve wanted still
    /// yield one.
    /// </summary>
    [Theory]
    [InlineData(1, 2, UsefulFor.Any, 1, 2)]
    [InlineData(3, 0, UsefulFor.Any, 2, 1)]
    [InlineData(3, 9, UsefulFor.Boss, 0, 1)]
    public void Missing_free_abilities_are_made_up_for(int free, int rewarded, UsefulFor wanted, int gotFree, int gotRewarded)
    {
        var asset = new PassiveAbilitiesAsset
        {
            presets =
            [
                Offer(RedeemType.Free, UsefulFor.Waves),
                Offer(RedeemType.Free, UsefulFor.Waves),
                Offer(RedeemType.Rewarded, UsefulFor.Waves),
                Offer(RedeemType.Rewarded, UsefulFor.Any),
                Offer(RedeemType.Rewarded, UsefulFor.Undefined),
            ],
        };
        var service = new PassiveAbilitiesService(asset, Battle.World, Battle.Events, new()) { Wanted = wanted };
        var found = new List<IPassiveAbilityComponentProvider>();
        int count = service.GetRandomAbilities(found, free, rewarded);
        // Comparing the returned count with the distinct entries catches both a repeated offer and
        // a count that disagrees with the list.
        Assert.Equal(count, found.Distinct().Count());
        Assert.Equal(
            (gotFree, gotRewarded),
            (
                found.Count(ability => ability.Metadata.redeemType == RedeemType.Free),
                found.Count(ability => ability.Metadata.redeemType == RedeemType.Rewarded)
            )
        );
    }

    private static PassiveAbilityComponentProvider<ExtraLife> Offer(RedeemType redeemType, UsefulFor usefulFor) =>
        new(new PassiveAbilityData<ExtraLife> { metadata = new Metadata(redeemType, usefulFor) });

    /// <summary>
    /// For reading only, as of the last Step; tests that change health write through the pool
    /// instead.
    /// </summary>
    private StatsCurr Stats(int entity) => Battle.Pool<StatsCurr>().Get(entity);

    /// <summary>
    /// Units are placed 50 away along X, and UnitMarker is added here by hand. Tests step the
    /// battle afterwards before they rely on the unit.
    /// </summary>
    private int AddEnemy(float speed, float health = 10)
    {
        int enemy = _field.AddUnit(
            new Vector3(50, 0, 0),
            new StatsBase
            {
                hp = health,
                moveSpeed = speed,
                bodyRadius = 1,
            }
        );
        Battle.Pool<UnitMarker>().Add(enemy);
        return enemy;
    }

    /// <summary>
    /// Leaves a request on the hero that a later Step carries out. GetOrAdd keeps one request per
    /// ability type, so a second gift of the same type before that step replaces the first;
    /// different types can wait side by side.
    /// </summary>
    private void Give<T>(T ability)
        where T : struct => Battle.Pool<SetupPassiveAbility<T>>().GetOrAdd(_field.Hero).value = ability;

    /// <summary>
    /// Stands in for the drawn health bar and remembers the last value it was told, the starting
    /// value included, so a test can compare it with the real health.
    /// </summary>
    private sealed class Bar : IViewHealthRefreshable
    {
        public float Shown { get; private set; }

        public void Initialize(bool resetScale, float startValue) => Shown = startValue;

        public void UpdateView(float previousValue, float currentValue, float startValue) => Shown = currentValue;

        public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer) { }
    }
}
