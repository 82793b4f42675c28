/*
 * Checks strikes, dashes and jumps of an enemy against the hero on a test field. AddAttacker makes
 * an enemy that has the hero for its target; a test then adds a request to it, steps the battle
 * and reads the hero's health or the enemy's place. Requests take effect during a step, so nothing
 * can be seen before the next one. The hero starts with 10 health and one blast of s_explode
 * leaves him 8, which is how the tests tell one blow from two.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;

namespace Game.Tests.Battle;

public class AttackTests
{
    private static readonly EntityComponentsProvider s_explode = new(
        new ComponentProvider<ExplosionRequest>(new() { damage = 1, radius = 3 })
    );

    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    [Fact]
    public void A_strike_lands_after_its_wind_up_and_begins_only_once()
    {
        int enemy = AddAttacker(new Vector3(3, 0, 0));
        // The second request comes five steps after the first, while the strike is still being
        // prepared, and must not start another.
        for (int request = 0; request < 2; request++)
        {
            Battle.Pool<RunDefaultAttackRequest>().Add(enemy).defaultAttack = new()
            {
                prepareTime = 0.2f,
                onAttackComponents = s_explode,
            };
            Battle.Step(5);
        }
        Assert.Equal(10, HealthOf(_field.Hero));
        // As long as the tag is on, twenty steps bring no blow. Once it is off the strike lands,
        // and 8 shows that it landed once.
        Battle.Pool<DisableAttackTag>().Add(enemy);
        Battle.Step(20);
        Assert.Equal(10, HealthOf(_field.Hero));
        Battle.Pool<DisableAttackTag>().Remove(enemy);
        Battle.Step(20);
        Assert.Equal(8, HealthOf(_field.Hero));
    }

    /// <summary>
    /// The body takes 1: a way of 20 ends at 19. A wall at 12 begins at 11.5, which leaves 10.5.
    /// One at 1 begins at 0.5, nearer than the body allows, so the enemy stays at 0, as it does
    /// without speed. A way of 500 must end at 99, far short of its length.
    /// </summary>
    [Theory]
    // The way is as long as told, less the body, and ends before whatever is in it.
    [InlineData(20, 40, null, 19)]
    [InlineData(20, 40, 12f, 10.5f)]
    [InlineData(500, 40, null, 99)]
    [InlineData(20, 40, 1f, 0)]
    [InlineData(20, 0, null, 0)]
    public void A_dash_stops_in_time(float length, float speed, float? wall, float reached)
    {
        int enemy = AddAttacker(default);
        // The hero stands on the x axis, so the dash runs along it and X alone tells how far it
        // went.
        _field.PlaceOf(_field.Hero) = new Vector3(30, 0, 0);
        _field.Bounds.RefreshBounds();
        if (wall is { } at)
            Battle
                .Pool<CreateRaycastColliderRequest>()
                .Add(Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(at, 0, 0) })) = new()
            {
                layer = PhysicsLayer.ObstacleSimpleRectNoRotate,
                halfSize = new Vector2(0.5f, 5),
            };
        // Turns the request into a collider before a dash has to look out for it.
        Battle.Step();
        // The second request has the other direction type and comes while the first dash is young.
        // The end must be the same as for one dash.
        for (int request = 0; request < 2; request++)
        {
            Battle.Pool<DashToPointRequest>().Add(enemy).settings = new()
            {
                lenth = length,
                moveSpeed = speed,
                prepair = 0.1f,
                directionType = (DirectionType)request,
            };
            Battle.Step(3);
        }
        Battle.Step(150);
        Assert.Equal(reached, _field.PlaceOf(enemy).X, 0.01f);
        Assert.False(Battle.Pool<DashToPoint>().Has(enemy));
    }

    /// <summary>
    /// At a speed of 40 a way of 20 takes 20 / 40 = 0.5 seconds. A target at no distance must not
    /// upset the division.
    /// </summary>
    [Theory]
    [InlineData(20, 0.5f)]
    [InlineData(0, 0)]
    public void A_jump_comes_down_where_the_target_was(float distance, float seconds)
    {
        int enemy = AddAttacker(default);
        _field.PlaceOf(_field.Hero) = new Vector3(0, 0, distance);
        Battle.Pool<JumpToTargetRequest>().Add(enemy).settings = new() { flySpeed = 40, addCompsOnLand = s_explode };
        float highest = 0;
        int steps = 0;
        // Starts as true because the jump does not exist until a step has handled the request;
        // afterwards the component tells whether the flight goes on.
        for (bool isUp = true; isUp; isUp = Battle.Pool<JumpToTarget>().Has(enemy))
        {
            Battle.Step();
            steps++;
            highest = MathF.Max(highest, _field.PlaceOf(enemy).Y);
        }
        // Even a jump over no distance takes the one step that ends it, so the time expected is
        // never below a step.
        Assert.Equal(MathF.Max(seconds, TestBattle.Delta), steps * TestBattle.Delta, 0.021f);
        // The height is seen just once a step and may miss the very top, hence the wide tolerance.
        Assert.Equal(distance > 0 ? 20 : 0, highest, 1f);
        Assert.Equal(distance, _field.PlaceOf(enemy).Z, 0.01f);
        // Landing adds the explosion, and one more step lets it do its harm.
        Battle.Step();
        Assert.Equal(8, HealthOf(_field.Hero));
    }

    [Fact]
    public void Who_takes_off_while_he_is_pushed_flies_without_a_leap_in_his_way()
    {
        int enemy = AddAttacker(default);
        _field.PlaceOf(_field.Hero) = new Vector3(0, 0, 20);
        // The push leads to -15 while the jump leads to 20, so two movements want the same place.
        // If they took turns at setting it, the enemy would spring to and fro by far more than the
        // 2 units allowed in a step.
        Battle.Pool<DashToPoint>().Add(enemy) = new DashToPoint { duration = 0.3f, endPos = new Vector3(0, 0, -15) };
        Battle.Pool<JumpToTargetRequest>().Add(enemy).settings = new() { flyTime = 1 };
        for (int step = 0; step < 50; step++)
        {
            Vector3 before = _field.PlaceOf(enemy);
            Battle.Step();
            Assert.True(Vector3.Distance(before, _field.PlaceOf(enemy)) < 2);
        }
    }

    /// <summary>Before the player's first move everything runs, but no time passes.</summary>
    [Fact]
    public void Nothing_happens_while_the_clock_stands()
    {
        Battle.Get<TimeService>().timeScale = 0;
        int enemy = AddAttacker(new Vector3(3, 0, 0));
        // Both the harm and the dash, which leads away from where the enemy stands, are already
        // under way, so just the standing clock holds them back.
        Battle.Pool<DamageArea>().Add(enemy) = new DamageArea { radius = 9, damage = 1 };
        Battle.Pool<DashToPoint>().Add(enemy) = new DashToPoint { duration = 1, startPos = new Vector3(3, 0, 0) };
        Battle.Step(10);
        Assert.Equal((10, new Vector3(3, 0, 0)), (HealthOf(_field.Hero), _field.PlaceOf(enemy)));
    }

    private float HealthOf(int entity) => Battle.Pool<StatsCurr>().Get(entity).hp;

    private int AddAttacker(Vector3 at)
    {
        int enemy = _field.AddEnemy(at, 50);
        // Blows go to the player's layer, and the target is kept as a packed reference, not as a
        // bare entity number.
        Battle.Pool<Game.Battle.Units.DefaultAttackLayer>().Add(enemy).value = PhysicsLayer.Player;
        Battle.Pool<TargetEntity>().Add(enemy).value = Battle.World.Pack(_field.Hero);
        return enemy;
    }
}
