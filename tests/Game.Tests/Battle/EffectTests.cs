/*
 * Checks the visible side of a battle: warning lines and circles, thrown bodies and the arrow that
 * points at an enemy. Effects are asked for by events or components, and after some steps their
 * entities are looked up through filters and pools. Several tests depend on the moment chosen,
 * because an effect must be seen halfway or must go before its own time is up.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Effects;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Stats;
using Game.Battle.Views;
using Toolkit.LocalEvents;
using Xunit;

namespace Game.Tests.Battle;

public class EffectTests
{
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;
    private World World => _field.Battle.World;

    [Theory]
    [InlineData(1, 60, new float[] { -30 })]
    [InlineData(2, 90, new float[] { -45, 45 })]
    [InlineData(3, 60, new float[] { -30, 0, 30 })]
    [InlineData(0, 60, new float[0])]
    public void A_fan_of_lines_points_evenly_to_both_sides(float count, float range, float[] angles)
    {
        // The range is the whole spread from the first line to the last: three lines over 60
        // degrees lie 30 apart, from -30 to 30. A single line lies on the first edge, not in the
        // middle, and a count of zero makes none.
        Entity owner = World.Pack(_field.AddEnemy(new Vector3(10, 0, 0), 50));
        Battle.Events.New<SpawnMultLineAreaEffectEvent>() = new SpawnMultLineAreaEffectEvent
        {
            spawnSettings = new LineEffectSpawnSettings
            {
                prefab = Dangers.Line(),
                targetType = TargetType.Self,
                lifeTime = 1,
            },
            settings = new LineEffectSettings { width = 1, height = 10 },
            range = range,
            count = count,
            CreatorEntity = owner,
            TargetEntity = owner,
        };
        Battle.Step();
        var found = new List<float>();
        foreach (int line in World.Filter<RefreshLineRendererState>().Build())
        {
            LineEffectSettings settings = Battle.Pool<RefreshLineRendererState>().Get(line).settings;
            Vector3 end = settings.GetToPos(default, Quaternion.Identity, 1);
            Assert.Equal(10, end.Length(), 1e-3f);
            // Zero degrees points along +Z and positive angles turn towards +X. Rounding to whole
            // degrees removes float noise.
            found.Add(MathF.Round(MathF.Atan2(end.X, end.Z) * 180 / MathF.PI));
        }
        // The order is compared too, so the filter has to list the lines from the first edge to
        // the last.
        Assert.Equal(angles, found);
    }

    [Fact]
    public void A_circle_grows_with_its_owner_and_goes_with_it()
    {
        int owner = _field.AddEnemy(new Vector3(10, 0, 0), 50);
        Battle.Events.New<SpawnCircleAreaEffectEvent>() = new SpawnCircleAreaEffectEvent
        {
            prefab = Dangers.Circle(),
            animType = AnimType.Scale | AnimType.Alpha,
            radius = 8,
            lifeTime = 1,
            TargetType = TargetType.Self,
            TargetEntity = World.Pack(owner),
        };
        Battle.Step(25);
        Assert.True(World.Filter<AnimScale>().Build().TryGetFirst(out int circle));
        // Twenty-five steps are 0.5 s, half of its lifetime, so the scale has reached half the
        // radius: 4 of 8.
        Assert.Equal(4, Battle.Pool<TRS>().Get(circle).scale.X, 0.1f);
        Assert.Equal(10, _field.PlaceOf(circle).X, 0.1f);
        Battle.Get<DestroyAspect>().SoftKill(owner);
        // Only 28 of the circle's 50 steps have passed, so it goes because of its owner and not by
        // its own age.
        Battle.Step(3);
        Assert.False(World.IsAlive(circle));
    }

    [Fact]
    public void A_thrown_body_flies_the_way_of_the_blow_and_speaks_once_when_it_is_over()
    {
        int unit = _field.AddEnemy(new Vector3(10, 0, 0), 5);
        // The view is put together by hand and needs its aggregator: the unit's feedbacks are
        // bound to the same one that the test listens to below.
        var view = new Template("Unit", root => root.Add<EntityView>().LESAggregator = root.Add<LESAggregator>());
        var body = view.Create(Battle.Scene).Require<EntityView>();
        Battle.Pool<Ref<IEntityView>>().Add(unit).value = body;
        Battle.Pool<LESFeedbacks>().Add(unit).Init(body.LESAggregator);
        Battle.Pool<DeadAnimPresets>().Add(unit).animations = [Falls.ByName["tumble"]];
        int deaths = 0;
        // Other feedbacks may be raised as well; only OnDead is counted, so that raising it twice
        // would show.
        body.LESAggregator!.AddCodeEventListener<SurvUnitFeedback>(
            this,
            raised => deaths += raised == SurvUnitFeedback.OnDead ? 1 : 0
        );

        Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = World.Pack(unit),
            atkData = new AttackData
            {
                from = World.Pack(_field.Hero),
                damage = 100,
                deadAnimType = UnitDeadAnimPreset.Type.Directional,
            },
        };
        // After 0.3 s the body is still in flight. It has been thrown from x = 10 past 11, away
        // from the hero at the origin, and its agent is already released, but its death is not
        // announced yet.
        Battle.Step(15);
        Assert.Equal(0, deaths);
        Assert.False(Battle.Pool<NavAgent>().Has(unit) && Battle.Pool<NavAgent>().Get(unit).agent is not null);
        Assert.True(_field.PlaceOf(unit).X > 11);
        Battle.Step(30);
        Assert.Equal(1, deaths);
        Assert.False(World.IsAlive(unit));
    }

    [Fact]
    public void The_arrow_keeps_to_one_enemy_until_that_one_is_gone()
    {
        Battle.Pool<ShowOutOfCameraUnit>().GetOrAdd(_field.Hero);
        int near = _field.AddEnemy(new Vector3(30, 0, 0), 50);
        int far = _field.AddEnemy(new Vector3(0, 0, 40), 50);
        Battle.Step(2);
        Assert.Equal(World.Pack(near), Target());
        // The far enemy is now closer, at 10 against 30, and still the arrow must not change.
        _field.PlaceOf(far) = new Vector3(0, 0, 10);
        Battle.Step(2);
        Assert.Equal(World.Pack(near), Target());
        Battle.Get<DestroyAspect>().SoftKill(near);
        Battle.Step(3);
        Assert.Equal(World.Pack(far), Target());
        Battle.Get<DestroyAspect>().SoftKill(far);
        Battle.Step(3);
        // The hero keeps the component when no enemy is left; only the arrow entity it names is
        // gone.
        Assert.False(World.IsAlive(Battle.Pool<ShowOutOfCameraUnit>().Get(_field.Hero).arrowEntity));

        // Looks the arrow up anew at every call and fails if it no longer lives, so a stale arrow
        // cannot pass for a right one.
        Entity Target()
        {
            Entity arrow = Battle.Pool<ShowOutOfCameraUnit>().Get(_field.Hero).arrowEntity;
            Assert.True(World.TryUnpack(arrow, out int entity));
            return Battle.Pool<RotateToEntity>().Get(entity).target;
        }
    }
}
