/*
 * Checks steering, walls, crowds and the link between entities and their scene objects, by letting
 * a battle run and looking at where things end up. TestField supplies the hero, units and key
 * presses; walls are asked for with requests that take effect in a step. The hero is moved by
 * keys, chasers by movement components such as MoveToTarget or MoveAroundTarget. Positions are
 * mostly held to ranges, since the exact path is not the point; exact equality is kept for
 * standing still, repeated runs and followed transforms.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero.Events;
using Xunit;

namespace Game.Tests.Battle;

public class MovementTests
{
    /// <summary>
    /// xUnit creates the class anew for each case, so walls and pressed keys do not carry over.
    /// </summary>
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    [Fact]
    public void The_hero_goes_where_the_player_steers_and_stops_with_him()
    {
        _field.Press("D");
        Battle.Step(51);
        Vector3 reached = _field.PlaceOf(_field.Hero);
        // About 20 units in 51 steps; the tests with 80 steps build on this pace, which gives some
        // 31 units on open ground.
        Assert.InRange(reached.X, 18f, 20.5f);
        Assert.Equal(0, reached.Z, 3);
        Assert.Equal(reached.X, _field.HeroObject.Position.X, 3);
        Assert.Equal(1, _field.HeroObject.Transform.Forward.X, 3);

        _field.Press("D", isDown: false);
        Battle.Step(20);
        // Half a unit is allowed for coming to a halt after the key is let go.
        Assert.InRange(_field.PlaceOf(_field.Hero).X, reached.X, reached.X + 0.5f);
    }

    /// <summary>Straight at its middle and aslant: a pack at his heels would catch him standing.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1.5f)]
    [InlineData(-2.5f)]
    public void The_hero_runs_round_what_stands_in_his_way(float aside)
    {
        Vector3 middle = new(12, 0, aside);
        // The block spans x from 9.4 to 14.6 and reaches 2.6 to either side of its middle, so it
        // covers the hero's line z = 0 in all three cases.
        Battle.Pool<RegisterNavObstacleRequest>().Add(Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = middle })) =
            new RegisterNavObstacleRequest { bounds = new Bounds(middle, new Vector3(2.6f, 5, 2.6f)) };
        _field.Press("D");
        Battle.Step(80);
        // At least 19 means he is well past the block and lost little time; 32 is about what a
        // clear run would give.
        Assert.InRange(_field.PlaceOf(_field.Hero).X, 19, 32);
    }

    [Theory]
    [InlineData(5.5f, false, true)]
    [InlineData(5.5f, true, false)]
    [InlineData(18, false, false)]
    public void The_hero_finds_the_door_that_he_missed_by_a_step(float aside, bool isShut, bool isThrough)
    {
        // Two walls leave a door 10 wide around aside, and two more make a passage behind it. With
        // 5.5 the door runs from z = 0.5 to 10.5, so the hero at z = 0 just misses it; with 18 it
        // starts at 13 and is too far to look for.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            AddWall(new Vector3(12, 0, aside + side * 25), new Vector3(1, 5, 20));
            AddWall(new Vector3(22, 0, aside + side * 5), new Vector3(10, 5, 1));
        }
        if (isShut)
            AddWall(new Vector3(12, 0, aside), new Vector3(1, 5, 4));
        _field.Press("D");
        Battle.Step(80);
        // The wall ends at x = 13, so beyond 14 he is through.
        Assert.Equal(isThrough, _field.PlaceOf(_field.Hero).X > 14);
    }

    /// <summary>With a crowd at his heels, a corner is the last place to be led into.</summary>
    [Theory]
    [InlineData(40, false)]
    [InlineData(10, true)]
    public void Beside_a_corner_the_hero_stands_unless_the_wall_s_other_end_is_a_door(float length, bool isThrough)
    {
        const float Corner = 4.5f;
        // The wall runs from z = 4.5 - length to 4.5: down to -35.5 for 40, but only to -5.5 for
        // 10, which leaves an open end close to the hero.
        AddWall(new Vector3(12, 0, Corner - length / 2), new Vector3(1, 5, length / 2));
        // Closes the side of positive z, so that the nearer end of the first wall is a corner and
        // no way out.
        AddWall(new Vector3(-8, 0, Corner), new Vector3(20, 5, 1));
        _field.Press("D");
        Battle.Step(80);
        Vector3 place = _field.PlaceOf(_field.Hero);
        Assert.Equal(isThrough, place.X > 14);
        // He must also not slide along the wall towards the corner while the key is held.
        if (!isThrough)
            Assert.Equal(0, place.Z, 1);
    }

    [Fact]
    public void The_hero_stands_while_something_else_fills_the_screen()
    {
        Battle.Scene.Create("Stick").Add<UIProvider>(stick => stick.Joystick = Battle.Get<Joystick>());
        // The key stays down to the end, so he has to start again by himself once the joystick is
        // shown.
        _field.Press("D");
        UIEventServices.CallOnHideJoystick();
        Battle.Step(10);
        Assert.Equal(Vector3.Zero, _field.PlaceOf(_field.Hero));
        UIEventServices.CallOnShowJoystick();
        Battle.Step(10);
        Assert.InRange(_field.PlaceOf(_field.Hero).X, 1, 5);
    }

    [Fact]
    public void Chasers_wait_at_a_closed_door_and_surround_the_hero_once_it_opens()
    {
        // Three rows of four behind the wall: x from -4.5 to 4.5 and z at -30, -33 and -36.
        int[] chasers = [.. Enumerable.Range(0, 12).Select(i => new Vector3(i % 4 * 3 - 4.5f, 0, -30 - i / 4 * 3)).Select(Chase)];
        AddWall(new Vector3(-54, 0, -15), new Vector3(50, 5, 1));
        AddWall(new Vector3(54, 0, -15), new Vector3(50, 5, 1));
        // Fills the gap from x = -4 to 4 that the two long walls leave.
        int door = AddWall(new Vector3(0, 0, -15), new Vector3(4, 5, 1));
        for (int step = 0; step < 400; step++)
        {
            Battle.Step();
            // Checked at each step, so one that slips through for a moment is caught. The wall's
            // near face is at z = -16, and centres must keep 0.9 from it.
            Assert.All(chasers, chaser => Assert.InRange(_field.PlaceOf(chaser).Z, -60f, -16.9f));
        }

        // Switches the obstacle off without destroying its entity.
        Battle.Pool<NavObstacle>().Get(door).SetActive(false);
        Battle.Step(600);
        Assert.All(chasers, chaser => Assert.InRange(_field.PlaceOf(chaser).Length(), 0f, 9f));
        // Compares each pair once; 1.85 keeps the chasers from standing inside one another around
        // the hero.
        for (int i = 0; i < chasers.Length; i++)
        for (int j = 0; j < i; j++)
            Assert.InRange(Vector3.Distance(_field.PlaceOf(chasers[i]), _field.PlaceOf(chasers[j])), 1.85f, 100f);

        int Chase(Vector3 at) => _field.AddChaser(at, new MoveToTarget { arriveDist = 4 });
    }

    [Fact]
    public void However_a_unit_ends_it_leaves_the_crowd()
    {
        var crowd = Battle.Get<AgentsAPI>().Simulation;
        int one = _field.AddChaser(new Vector3(20), new MoveForward());
        int other = _field.AddChaser(new Vector3(-20), new MoveForward());
        int wall = AddWall(new Vector3(40), Vector3.One);
        Battle.Step(2);
        // The hero is an agent too, which makes three with the two chasers; the wall is the one
        // outline.
        Assert.Equal((3, 1), (crowd.Agents.Count, crowd.Outlines.Count));
        // Three different ends: destroyed outright, tagged as destroyed, and asked to go. All of
        // them must clear the simulation within two steps.
        Battle.World.Destroy(one);
        Battle.Pool<DestroyTag>().Add(other);
        Battle.Pool<DestroyRequest>().Add(wall);
        Battle.Step(2);
        Assert.Equal((1, 0), (crowd.Agents.Count, crowd.Outlines.Count));
    }

    [Fact]
    public void A_unit_moved_by_something_else_stays_there()
    {
        int unit = _field.AddUnit(new Vector3(20, 0, 0), new StatsBase { moveSpeed = 5, bodyRadius = 1 });
        Battle.Pool<RegisterNavAgentRequest>().Add(unit);
        Battle.Step(3);
        // Written straight to the place, past the navigation. The agent has to take over the new
        // position, or it would pull the unit back on its next move.
        _field.PlaceOf(unit) = new Vector3(-30, 2, 4);
        Battle.Step(3);
        Assert.Equal(new Vector3(-30, 2, 4), _field.PlaceOf(unit));
        Assert.Equal(new Vector3(-30, 2, 4), Battle.Pool<NavAgent>().Get(unit).agent!.Position);
    }

    [Fact]
    public void A_battle_that_stands_still_moves_and_breaks_nothing()
    {
        // With a time scale of 0 the step has no length, so anything divided by it would become
        // infinite or NaN.
        Battle.Get<TimeService>().timeScale = 0;
        int[] units =
        [
            _field.AddChaser(new Vector3(20, 0, 5), new MoveToTarget { arriveDist = 1, rotateDegreesPerSecond = 90 }),
            _field.AddChaser(new Vector3(9, 0, 5), new MoveAroundTarget { changeDirChance = 1 }),
            _field.AddChaser(new Vector3(-20, 0, 5), new MoveToPointIfNoTarget()),
        ];
        Vector3[] places = [.. units.Select(unit => _field.PlaceOf(unit))];
        _field.Press("W");
        Battle.Step(5);
        Assert.Equal(places, units.Select(unit => _field.PlaceOf(unit)));
        Assert.Equal(Vector3.Zero, _field.PlaceOf(_field.Hero));

        Battle.Get<TimeService>().timeScale = 1;
        // A NaN kept in some speed or timer would show only once time runs again, hence the
        // further steps.
        Battle.Step(100);
        Assert.All(units, unit => Assert.True(float.IsFinite(_field.PlaceOf(unit).Length())));
    }

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(30, 20, 10)]
    public void One_that_circles_its_target_keeps_the_distance_it_likes(float near, float medium, float far)
    {
        int unit = _field.AddChaser(
            new Vector3(0, 0, 20),
            new MoveAroundTarget
            {
                preferredDistanceToTarget_Near = near,
                preferredDistanceToTarget_Medium = medium,
                preferredDistanceToTarget_Far = far,
                timeDeviationMod = 0.1f,
                changeDirDelayMinMax = new Vector2(100),
                changeDirTimeLeft = 100,
                currentMoveType = MoveType.MoveAroundRight,
            }
        );
        float turned = 0;
        for (int step = 0; step < 1000; step++)
        {
            Vector3 before = _field.PlaceOf(unit);
            Battle.Step();
            Vector3 after = _field.PlaceOf(unit);
            // The target stands at the origin, so the cross product over both lengths is the sine
            // of the angle gone round. From (0, 20) to (1, 20) in x and z that is about 0.05
            // radians; the other direction would count as negative.
            turned += MathF.Asin((before.Z * after.X - before.X * after.Z) / (before.Length() * after.Length()));
            Assert.InRange(after.Length(), 8f, 33f);
        }
        // In radians: between about 0.8 and 4 full turns, all to the expected side.
        Assert.InRange(turned, 5, 25);
    }

    [Fact]
    public void A_walker_to_a_point_gives_up_when_it_finds_a_target_or_arrives()
    {
        var movement = new MoveToPointIfNoTarget
        {
            point = new Vector3(20, 0, 0),
            arriveDist = 1,
            removeSelfIfTargetExists = true,
            removeSelfIfArriveToPoint = true,
            ignoreDisableMovementTag = true,
        };
        int hunter = _field.AddChaser(new Vector3(40, 0, 0), movement);
        int walker = _field.AddChaser(new Vector3(40, 0, 10), movement);
        // AddChaser gives its unit a target; without one the walker goes on to the point, while
        // the hunter drops the movement.
        Battle.Pool<TargetEntity>().Remove(walker);
        // Would hold the walker still if its movement were not set to ignore the tag.
        Battle.Pool<DisableMovementTag>().Add(walker);
        Pool<MoveToPointIfNoTarget> movements = Battle.Pool<MoveToPointIfNoTarget>();
        Battle.Step(5);
        Assert.False(movements.Has(hunter));
        Assert.True(movements.Has(walker));
        Battle.Step(200);
        Assert.False(movements.Has(walker));
        Assert.InRange(Vector3.Distance(_field.PlaceOf(walker), movement.point), 0f, 1.1f);
    }

    [Fact]
    public void The_same_seed_makes_the_same_run()
    {
        // Compares exact floats, so the order of the calculations has to repeat as well as the
        // random numbers.
        Assert.Equal(Run(), Run());

        static Vector3[] Run()
        {
            var field = new TestField();
            int[] units =
            [
                .. Enumerable
                    .Range(0, 15)
                    .Select(i =>
                        field.AddChaser(
                            new Vector3(i * 3 - 20, 0, 15),
                            new MoveAroundTarget
                            {
                                preferredDistanceToTarget_Near = 8,
                                preferredDistanceToTarget_Far = 14,
                                changeDirChance = 0.7f,
                                changeDirDelayMinMax = new Vector2(0.2f, 0.6f),
                            }
                        )
                    ),
            ];
            field.Battle.Step(200);
            return [.. units.Select(unit => field.PlaceOf(unit))];
        }
    }

    [Fact]
    public void Views_follow_their_entities_in_their_own_or_the_worlds_measure()
    {
        SceneObject parent = Battle.Scene.Create("Parent");
        parent.Transform.SetLocal(new Vector3(10, 0, 0), Quaternion.Identity, new Vector3(2));
        Transform local = parent.AddChild("local").Transform;
        Transform inWorld = parent.AddChild("in world").Transform;
        var place = new TRS(new Vector3(1, 2, 3), Quaternion.Identity, Vector3.One);
        int first = Battle.Create(place);
        int second = Battle.Create(place);
        Battle.Pool<Ref<Transform>>().Add(first).value = local;
        Battle.Pool<Ref<Transform>>().Add(second).value = inWorld;
        Battle.Pool<UseWorldCoordsTag>().Add(second);
        Battle.Step();
        // The parent doubles and shifts by 10, so (1, 2, 3) as a local place becomes (12, 4, 6) in
        // the world. The tagged one ignores the parent, in scale as well.
        Assert.Equal(new Vector3(12, 4, 6), local.Position);
        Assert.Equal((place.pos, Vector3.One), (inWorld.Position, inWorld.WorldScale));
    }

    /// <summary>
    /// Extents reach from the centre to either side, so 50 makes a wall 100 long. The obstacle
    /// exists only after the next step has met the request; the returned entity lets a test open or
    /// destroy the wall.
    /// </summary>
    private int AddWall(Vector3 center, Vector3 extents)
    {
        int wall = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = center });
        Battle.Pool<RegisterNavObstacleRequest>().Add(wall) = new() { bounds = new Bounds(center, extents) };
        return wall;
    }
}
