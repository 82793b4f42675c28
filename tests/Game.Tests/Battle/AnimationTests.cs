/*
 * Checks the animations that move, turn and scale a thing through components. A test adds them to
 * the one thing in its battle, steps the battle and reads the thing's TRS. The test runner makes a
 * new instance for each test, so the battle and its clock are not shared.
 */
using System.Numerics;
using Engine.Motion;
using Game.Battle.Animations;
using Game.Battle.Places;
using Game.Battle.Running;

namespace Game.Tests.Battle;

public class AnimationTests
{
    private const float Delta = TestBattle.Delta;

    private readonly TestBattle _battle = new();
    private readonly int _thing;

    public AnimationTests() => _thing = _battle.Create(TRSExtentions.DEFAULT_TRS);

    private TRS Place => _battle.Pool<TRS>().Get(_thing);

    [Fact]
    public void Timed_animations_arrive_exactly_and_end()
    {
        // Two and a half steps long, so the end falls between two steps and the third would
        // overshoot if the progress were not held at one.
        _battle.Pool<AnimScale>().Add(_thing) = new AnimScale { duration = Delta * 2.5f, to = new Vector3(2) };
        _battle.Pool<AnimFlyFromToPos>().Add(_thing) = new AnimFlyFromToPos { duration = Delta * 2.5f, endPos = new Vector3(5) };
        _battle.Pool<AnimLocalPosY>().Add(_thing) = new AnimLocalPosY
        {
            duration = Delta * 2.5f,
            startY = 1,
            curve = Curve.Flat(3),
        };
        _battle.Step();
        // One step is 1 / 2.5 = 0.4 of the way: the scale reaches 0.4 * 2 = 0.8 and X reaches 0.4
        // * 5 = 2.
        Assert.Equal(0.8f, Place.scale.X, 0.001);
        Assert.Equal(new Vector2(2, 4), new Vector2(MathF.Round(Place.pos.X, 3), Place.pos.Y)); // the height is the lift's own
        _battle.Step(3);
        Assert.Equal((new Vector3(2), new Vector3(5, 4, 5)), (Place.scale, Place.pos));
        Assert.False(_battle.Pool<AnimScale>().Has(_thing) || _battle.Pool<AnimFlyFromToPos>().Has(_thing));
    }

    [Fact]
    public void While_the_clock_stands_still_nothing_becomes_nonsense()
    {
        // With no time passing and durations left at zero, progress could become 0 / 0, and one
        // such number would spoil the whole place.
        _battle.Get<TimeService>().timeScale = 0;
        int target = _battle.Create(TRSExtentions.DEFAULT_TRS);
        _battle.Pool<AnimScale>().Add(_thing).to = Vector3.One;
        _battle.Pool<AnimFlyToEntity>().Add(_thing).target = _battle.World.Pack(target);
        _battle.Pool<RotateToEntity>().Add(_thing).target = _battle.World.Pack(target);
        _battle.Pool<RotateAnim>().Add(_thing).turnPerSecond = 1;
        _battle.Step(3);
        // The scale is zero because that is where the animation starts.
        Assert.Equal((Vector3.Zero, Quaternion.Identity, Vector3.Zero), (Place.pos, Place.rot, Place.scale));
    }

    [Fact]
    public void A_flight_to_someone_who_goes_ends_where_it_is()
    {
        int target = _battle.Create(new TRS(new Vector3(10, 0, 0), Quaternion.Identity, Vector3.One));
        _battle.Pool<AnimFlyToEntity>().Add(_thing) = new AnimFlyToEntity
        {
            duration = Delta * 4,
            target = _battle.World.Pack(target),
        };
        _battle.Step(2);
        _battle.World.Destroy(target);
        _battle.Step(3);
        // Two of four steps had brought it half way to 10 when the target went. It stays at 5, and
        // the flight is over.
        Assert.Equal(5, Place.pos.X, 0.001);
        Assert.False(_battle.Pool<AnimFlyToEntity>().Has(_thing));
    }
}
