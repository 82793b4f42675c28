using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Waves;
using Game.Kinds;
using Xunit;

namespace Game.Tests.Battle;

public class SpawnTests
{
    private const string Bat = "creatures/bat";

    private readonly Waves _waves = new();
    private TestField _field = null!;

    private TestBattle Battle => _field.Battle;

    private int Units => Battle.World.Filter<UnitMarker>().Build().Count;

    [Theory]
    // At first after so long, then again and again; at once if it is below 0; at most eight in a step, and so many at once.
    [InlineData(0.09f, 3, 99, "0 0 0 0 3 3 3 3")]
    [InlineData(-0.09f, 3, 99, "3 3 3 3 6 6")]
    [InlineData(-9, 20, 99, "8 16 20 20")]
    [InlineData(-0.02f, 2, 5, "2 4 5 5")]
    public void Enemies_come_in_packs(float rate, int pack, int most, string counts)
    {
        Begin(new SubWave { time = 9, enemies = [Enemy(rate, pack, most)] });
        Assert.Equal(counts, string.Join(' ', counts.Split(' ').Select(_ => CountAfterStep())));
    }

    [Fact]
    public void The_next_part_of_a_wave_drops_whoever_was_still_to_come()
    {
        Begin(new SubWave { time = 9, enemies = [Enemy(-9, 20)] });
        var bank = Battle.Get<ExpWaveService>();
        bank.UseDebtRestore = true;
        bank.CalculateExpIssuance(20, 20);
        Battle.Step();
        _waves.CurrSubWave = null;
        Battle.Step(3);
        Assert.Equal(8, Units);
        bank.CalculateExpIssuance(0, 1);
        Assert.Equal(12, bank.GetUnitExp());
    }

    [Fact]
    public void A_unit_has_all_that_a_unit_has()
    {
        Begin(new SubWave { time = 9, enemies = [Enemy(-9, 1)] });
        Battle
            .Get<WaveModefiersService>()
            .SetCurrWaveConfig(
                new()
                {
                    unit = new() { hpMult = 1, spdMult = -1 },
                }
            );
        Battle.Step();
        Assert.True(Battle.World.Filter<UnitMarker>().Build().TryGetFirst(out int bat));
        StatsCurr stats = Battle.Pool<StatsCurr>().Get(bat);
        Assert.True(Battle.Get<EntityTemplates>().Get(Bat).ComponentsProvider.TryGetComponent(out StatsBase made));
        Assert.Equal((made.hp * 2, made.moveSpeed / 2), (stats.hp, stats.moveSpeed));
        Assert.Equal(Battle.World.Pack(_field.Hero), Battle.Pool<TargetEntity>().Get(bat).value);
        Assert.Equal(PhysicsLayer.Player, Battle.Pool<DefaultAttackLayer>().Get(bat).value);
        Assert.NotNull(Battle.Pool<NavAgent>().Get(bat).agent);
        Assert.True(Battle.Pool<CollectableContainer<Orb>>().Has(bat));
    }

    [Fact]
    public void A_boss_fights_inside_an_arena_that_goes_with_its_wave()
    {
        var part = new SubWave
        {
            time = 9,
            enemies = [Enemy(0.1f, 1) with { spawnPattern = new SpawnPatternArgs { type = SpawnPattern.BossArena } }],
            bossWaveSettings = new BossWaveSettings("arenas/ring", ""),
        };
        Begin(part);
        _field.PlaceOf(_field.Hero) = new Vector3(90, 0, 0);
        int before = Battle.World.AliveCount;
        // The part before it ends in the same step.
        Battle.Events.Single<SubWaveEndEvent>().Raise();
        Battle.Events.Single<SubWaveStartEvent>().Raise().subWave = part;
        Battle.Step(2);
        Assert.True(Battle.World.Filter<BossArenaMarker>().Build().TryGetFirst(out int arena));
        Assert.Equal(4, Battle.World.Filter<SpikyBody>().Build().Count);
        // Pushed back from the edge of the level, by the half size of the arena.
        Vector3 middle = Battle.Pool<TRS>().Get(arena).pos;
        Assert.InRange(middle.X, 50, 85);
        Battle.Step(40);
        Assert.Equal(1, Units);
        Assert.True(Battle.World.Filter<UnitMarker>().With<BossMarker>().Build().TryGetFirst(out int boss));
        Battle.Get<DestroyAspect>().SoftKill(boss);
        Battle.Events.Single<SubWaveEndEvent>().Raise();
        _waves.CurrSubWave = null;
        Battle.Step(5);
        Assert.Equal(before, Battle.World.AliveCount);
    }

    [Fact]
    public void A_mark_on_the_ground_stands_for_a_unit_until_it_comes()
    {
        _field = new TestField();
        int room = Battle.Create(new SpawnEntitiesResult());
        Battle.Events.New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
        {
            writeResultToEntity = Battle.World.Pack(room),
            useDelayedSpawn = true,
            prefab = Battle.Get<EntityTemplates>().Get(Bat),
            amount = 2,
            parentTRS = TRSExtentions.DEFAULT_TRS,
            positions = [new Vector3(20, 0, 0), new Vector3(-20, 0, 0)],
            flags = [UnitFlags.Boss],
        };
        Battle.Step(50);
        Assert.Equal((0, 2), (Units, LivingOf(room)));
        Battle.Step(50);
        // The boss takes its time.
        Assert.Equal((1, 2), (Units, LivingOf(room)));
        Battle.Step(40);
        Assert.Equal((2, 2), (Units, LivingOf(room)));
        Assert.Equal(1, Battle.World.Filter<BossMarker>().Build().Count);
    }

    [Fact]
    public void A_unit_that_is_killed_bursts_into_others_and_one_that_is_swept_away_does_not()
    {
        _field = new TestField();
        foreach (bool isSwept in new[] { true, false })
        {
            int unit = _field.AddEnemy(new Vector3(30, 0, 0), 1);
            Battle.Pool<DivideOnDeathTag>().Add(unit);
            Battle.Pool<DivideEnemy>().Add(unit).enemyDevideData = new DividingEnemyData
            {
                data = [new EnemyDivideData { prefab = Battle.Get<EntityTemplates>().Get(Bat), count = 3 }],
            };
            if (isSwept)
                Battle.Get<DestroyAspect>().ForceKill(unit);
            else
                Battle.Get<DestroyAspect>().SoftKill(unit);
            Battle.Step(3);
            Assert.Equal(isSwept ? 0 : 3, Units);
        }
    }

    private static WaveEnemyData Enemy(float rate, int pack, int most = 99) =>
        new()
        {
            prefab = Bat,
            spawnRate = rate,
            packCount = pack,
            maxOnScene = most,
        };

    private void Begin(SubWave part)
    {
        _waves.CurrSubWave = part;
        _field = new TestField(Gamemode.Survivor, container => container.BindInstance(_waves));
        _field.Bounds.SetReferenceSettings(
            new ArenaSpawnSettings
            {
                bounds = new Bounds(default, new Vector3(100)),
                unitMinMaxRange = new Vector2(20, 40),
                tpMinMaxRange = new Vector2(50, 80),
            }
        );
        _field.Bounds.RefreshBounds();
    }

    private int CountAfterStep()
    {
        Battle.Step();
        return Units;
    }

    private int LivingOf(int room) =>
        Battle.Pool<SpawnEntitiesResult>().Get(room).entities!.Count(entity => Battle.World.IsAlive(entity));

    private sealed class Waves : IWaveLoop
    {
        public ActData ActData { get; } = new() { Waves = [] };
        public SubWave? CurrSubWave { get; set; }
        public float SubWaveTimeLeft => 1;
        public bool IsWaveTimerPaused => false;
    }
}
