using Engine.Motion;
using Game.Battle.Lifecycle;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Remote;

namespace Game.Tests.Battle;

public class StatsTests
{
    private readonly TestBattle _battle = new();
    private readonly int _unit;

    public StatsTests()
    {
        _unit = _battle.Create(new Lifetime { value = 100 });
        var stats = new StatsBase
        {
            hp = 100,
            moveSpeed = 10,
            damage = 5,
        };
        _battle.Get<StatsAspect>().ApplyTo(_unit, ref stats);
    }

    private float Health => _battle.Pool<StatsCurr>().Get(_unit).hp;
    private float Speed => _battle.Pool<StatsCurr>().Get(_unit).moveSpeed;

    [Fact]
    public void Stats_count_from_the_moment_they_are_given()
    {
        Assert.Equal((100, 10), (Health, Speed));
        Assert.Equal(0.5f, _battle.Pool<StatsBase>().Get(_unit).bodyRadius);
    }

    [Fact]
    public void Effects_add_up_and_health_is_gained_but_never_lost_by_them()
    {
        var more = new AddToBaseMult
        {
            statsMask = StatType.hp,
            stats = new StatsBase { hp = 0.2f, moveSpeed = 9 },
        };
        _battle.Get<StatsEffectAspect>().AddEffect<StaggerEffect>(_unit).value = more;
        _battle.Get<StatsEffectAspect>().AddEffect<StatMultChangeByCurve>(_unit).value = more;
        _battle.Step();
        _battle.Pool<StatsCurr>().Get(_unit).hp = 90;
        Assert.Equal(140, _battle.Pool<MaxHealth>().Get(_unit).value, 0.001);
        Assert.Equal(10, Speed);

        _battle.Pool<StaggerEffect>().Remove(_unit);
        _battle.Get<StatsAspect>().AddStatsRecalcReq(_unit, reInitHp: false);
        _battle.Step();
        Assert.Equal(120, _battle.Pool<MaxHealth>().Get(_unit).value, 0.001);
        Assert.Equal(90, Health);

        _battle.Get<StatsAspect>().AddStatsRecalcReq(_unit, reInitHp: true);
        _battle.Get<StatsAspect>().AddStatsRecalcReq(_unit, reInitHp: false);
        _battle.Step();
        Assert.Equal(120, Health, 0.001);
    }

    [Fact]
    public void A_timed_effect_follows_its_curve_starts_anew_and_ends()
    {
        for (int i = 0; i < 2; i++)
        {
            _battle.Get<EffectsAspect>().AddEffect_SpeedChange(_unit, 1, TestBattle.Delta * 4, Curve.Presets["fall"]);
            _battle.Step(2);
            Assert.Equal(15, Speed, 0.01);
        }
        _battle.Step(3);
        Assert.Equal(10, Speed);
        Assert.False(_battle.Pool<StatMultChangeByCurve>().Has(_unit));
    }

    [Fact]
    public void A_heros_sheet_and_abilities_reach_its_battle_stats()
    {
        PlayerHero hero = _battle.Scene.Create("Hero").Add<PlayerHero>();
        _battle.Pool<PlayerMarker>().Add(_unit).playerHero = hero;
        _battle.Pool<PlayerPassiveMults>().Add(_unit);
        _battle.Pool<DamageIncrease>().Add(_unit);
        _battle.Pool<DamageResistance>().Add(_unit);
        _battle.Pool<DamageChangeByHealthRatio>().Add(_unit).maxDamageMultiplier = 0.5f;
        _battle.Pool<HealthChangePassive>().Add(_unit).value = 50;
        _battle.Get<WaveModefiersService>().SetCurrWaveConfig(new WaveConfig { unit = new EntityConfig(9, 0.3f, 9) });
        var parts = new StatsLayer();
        hero.PlayerSharedData.stats.AddLayer(parts);
        parts[StatLayerType.Initial, SurvStatType.Hp] = 150;
        parts[StatLayerType.Percent, SurvStatType.Hp] = 0.2f;
        parts[StatLayerType.Percent, SurvStatType.PhysicalDmgResist] = 0.1f;
        _battle.Step();
        Assert.Equal(240, Health, 0.001);

        _battle.Pool<StatsCurr>().Get(_unit).hp = 120;
        _battle.Get<StatsAspect>().AddStatsRecalcReq(_unit, reInitHp: false);
        _battle.Step();
        Assert.Equal(0.5f, _battle.Pool<DamageIncrease>().Get(_unit).value.physical, 0.001);
        // The sheet keeps off a twentieth of all that the wave would do.
        Assert.Equal(-0.185f, _battle.Pool<DamageResistance>().Get(_unit).value.physical, 0.001);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.2f, 0.3f)]
    public void An_ability_makes_blows_and_wounds_so_much_harder_or_softer_as_it_says(float bonus, float wave)
    {
        PlayerHero hero = _battle.Scene.Create("Hero").Add<PlayerHero>();
        _battle.Pool<PlayerMarker>().Add(_unit).playerHero = hero;
        _battle.Pool<PlayerPassiveMults>().Add(_unit);
        _battle.Pool<DamageIncrease>().Add(_unit);
        _battle.Pool<DamageResistance>().Add(_unit);
        _battle.Get<WaveModefiersService>().SetCurrWaveConfig(new WaveConfig { unit = new EntityConfig(0, wave, 0) });
        var parts = new StatsLayer();
        hero.PlayerSharedData.stats.AddLayer(parts);
        parts[StatLayerType.Initial, SurvStatType.Hp] = 150;
        parts[StatLayerType.Percent, SurvStatType.PhysicalDmg] = bonus;
        (float blow, float wound) = Measure();

        _battle.Pool<DamageChangePassive>().Add(_unit).mults.physical = 0.25f;
        _battle.Pool<DamageResistanceChangePassive>().Add(_unit).mults.physical = 0.2f;
        (float harder, float softer) = Measure();
        Assert.Equal((1.25f, 0.8f), (MathF.Round(harder / blow, 3), MathF.Round(softer / wound, 3)));

        (float, float) Measure()
        {
            _battle.Get<StatsAspect>().AddStatsRecalcReq(_unit, reInitHp: false);
            _battle.Step();
            int other = _battle.Create(new Lifetime { value = 100 });
            var stats = new StatsBase { hp = 100 };
            _battle.Get<StatsAspect>().ApplyTo(other, ref stats);
            return (Lose(other, _unit), Lose(_unit, other));
        }

        float Lose(int target, int from)
        {
            _battle.Step();
            float before = _battle.Pool<StatsCurr>().Get(target).hp;
            _battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                target = _battle.World.Pack(target),
                atkData = new AttackData { damage = 4, from = _battle.World.Pack(from) },
            };
            _battle.Step();
            return before - _battle.Pool<StatsCurr>().Get(target).hp;
        }
    }

    [Theory]
    [InlineData(-0.3, 0.2, -0.24)]
    [InlineData(-0.3, -0.4, 0)]
    [InlineData(-3, 2, -1)]
    [InlineData(-0.5, -0.2, -0.5)]
    [InlineData(0, 0.25, 0.25)]
    [InlineData(0.2, 1, 0.4)]
    public void A_global_modifier_changes_each_value(float value, float global, float result) =>
        Assert.Equal(
            result,
            MathUtils.ApplyGlobalMult(new DmgMults { physical = value }, new DmgMults { physical = global }).physical,
            0.0001
        );

    [Theory]
    [InlineData(0, 120)]
    [InlineData(1.5, 180)]
    public void The_stat_sheet_multiplies_what_was_added(float percent, float total)
    {
        var sheet = new CharacterStats();
        sheet.AddLayer(new InspectorInitialStatsLayer(new StatData(SurvStatType.Hp, 100)));
        var skill = new StatsLayer();
        sheet.AddLayer(skill);
        skill[StatLayerType.Flat, SurvStatType.Hp] = 20;
        skill[StatLayerType.Percent, SurvStatType.Hp] = percent;
        Assert.Equal(total, sheet[SurvStatType.Hp]);
    }
}
