/*
 * Checks that roofs, boss doors, chest rings and roofed corridors answer to the hero as they
 * should. Most tests build their pieces in the loop's lasting scene, put the hero somewhere, let a
 * second of frames pass and then read the state the piece has settled in. No battle is stepped
 * here: the game loop alone moves time on. The hero starts at x = 20, clear of the pieces that are
 * placed by hand near the origin, so those answer only once a test moves him.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Bonuses;
using Game.Battle.Rooms.Maps;
using Game.Battle.Rooms.Pieces;
using Game.Hero;
using Game.Hero.Events;
using Game.Modes.Floors.Levels;
using Toolkit.Animations;

namespace Game.Tests.Battle;

/// <summary>Things of a level that answer to a hero who walks by.</summary>
public sealed class RoomPiecesTests
{
    private const float Delta = 0.02f;

    private readonly GameLoop _loop = new();
    private readonly Transform _hero;

    public RoomPiecesTests()
    {
        // Tweens are tied to this loop before any piece is made, since Play moves time on through
        // it and nothing else does.
        Tweens.Install(_loop);
        _hero = Ball("Hero", new Vector3(20, 0, 0)).Add<PlayerHero>().Transform;
    }

    private Scene Scene => _loop.Lasting;

    [Fact]
    public void A_roof_gives_the_view_free_from_the_way_in_to_the_way_out()
    {
        // The first ball keeps the default trigger type and the second is the exit. The stop at
        // 2.5 lies between the two and must leave the roof as the way in has made it.
        TriggerAlphaRoof[] ways =
        [
            Ball("In", Vector3.Zero).Add<TriggerAlphaRoof>(),
            Ball("Out", new Vector3(5, 0, 0)).Add<TriggerAlphaRoof>(way => way.TriggerType = TriggerType.Exit),
        ];
        SceneObject top = Scene.Create("Roof");
        AlphaRoof roof = top.Add<AlphaRoof>(made => (made.MeshRenderer, made.TriggersAlpha) = (top.Add<ModelView>(), ways));

        WalkTo(0);
        Assert.Equal((0, 1), (roof.Alpha, roof.MeshRenderer.Look.Dissolve));
        WalkTo(2.5f);
        Assert.Equal(0, roof.Alpha);
        WalkTo(5);
        Assert.Equal(1, roof.Alpha);
    }

    [Fact]
    public void A_boss_door_shuts_behind_the_hero_and_lets_him_out_when_he_falls()
    {
        // The bars are both the model that moves and the obstacle, so one object shows the height
        // reached and whether the way is barred.
        SceneObject bars = Scene.Create("Bars");
        BossDoor door = Ball("Door", Vector3.Zero)
            .Add<BossDoor>(made => (made.DoorModel, made.Obstacle) = (bars.Transform, bars));
        DoorChecker checker = door.Object.Add<DoorChecker>();
        Assert.Equal((false, false), (door.IsClosed, checker.PlayerCatch));

        WalkTo(0);
        Assert.Equal((true, true, true), (door.IsClosed, bars.ActiveSelf, checker.PlayerCatch));
        Assert.Equal(door.LocalYEnd, bars.Transform.LocalPosition.Y, 3);

        // The death is announced by a static call that does not name the door, so the door itself
        // has to be listening.
        UIEventServices.CallOnPlayerDead();
        Play();
        Assert.Equal((false, false), (door.IsClosed, bars.ActiveSelf));
    }

    /// <summary>
    /// Waiting 1 of 4 gives 0.25, 9 of 4 stops at a full ring, and a target of 0 gives 0 where a
    /// plain division would not.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 0.25f)]
    [InlineData(4, 9, 1)]
    [InlineData(0, 1, 0)]
    public void The_ring_over_a_chest_fills_as_far_as_one_has_waited(float needed, float waited, float share)
    {
        SceneObject ring = Scene.Create("Ring");
        TimerChest chest = ring.Add<TimerChest>(made =>
            (made.TimerImage, made.Timer) = (ring.Add<Image>(), ring.Add<CanvasGroup>())
        );
        chest.SetTargetValue(needed);
        chest.UpdateValue(waited);
        Assert.Equal(share, chest.TimerImage.Fill);
    }

    [Fact]
    public void The_ring_over_a_chest_stays_for_who_steps_out_and_back_at_once()
    {
        SceneObject ring = Scene.Create("Ring");
        CanvasGroup timer = ring.AddChild("Timer").Add<CanvasGroup>();
        TimerChest chest = ring.Add<TimerChest>(made => (made.TimerImage, made.Timer) = (timer.Object.Add<Image>(), timer));
        chest.Show();
        Play();
        // Only one frame passes before Show is called again. Whatever hiding Reset has begun must
        // not run on to its end afterwards, or the ring would finish faded or switched off.
        chest.Reset();
        _loop.RunFrame(Delta);
        chest.Show();
        Play();
        Assert.Equal((true, 1), (timer.Object.ActiveSelf, timer.Alpha));
    }

    [Fact]
    public void Below_an_awning_lies_one_present_and_the_way_must_fit()
    {
        // Two columns of + join the block of 0 to the block of 1, while a single + touches the
        // block of 2. That is why no gates are found for 2 and a corridor can be added for 1.
        var map = new FloorMap(["0000 222", "0000+222", " ++  222", " ++     ", "1111    ", "1111    "]);
        Assert.Null(RoofedCorridor.FindGates(map, 2));
        SceneObject floor = Scene.Create("Floor");
        RoofedCorridor.Add(floor, map, 1);
        var events = new EventBus();
        RoofedCorridor.Lead(_hero.Object.Require<PlayerHero>(), events);
        SceneObject way = Assert.Single(floor.Children);
        AlphaRoof roof = way.Require<AlphaRoof>();

        int found = 0;
        // The hero comes from z = 30, goes under the roof, out at -30 and back under. The roof
        // stays open from the first entry on, and the count runs over all four stops, so a second
        // present on the way back would fail the test.
        foreach ((float z, float seen) in ((float, float)[])[(30, 1), (0, 0), (-30, 0), (0, 0)])
        {
            _hero.Position = way.Transform.Position + new Vector3(0, 0, z);
            Play();
            Assert.Equal(seen, roof.Alpha);
            foreach (ref SpawnBonusEvent _ in events.Take<SpawnBonusEvent>())
                found++;
        }
        Assert.Equal(1, found);
    }

    private SceneObject Ball(string name, Vector3 place)
    {
        SceneObject thing = Scene.Create(name);
        thing.Transform.Position = place;
        thing.Add<TriggerBall>();
        return thing;
    }

    private void WalkTo(float x)
    {
        _hero.Position = new Vector3(x, 0, 0);
        Play();
    }

    /// <summary>
    /// Runs one second in frames of Delta, about fifty of them, so that changes which take time
    /// have settled before a test reads them.
    /// </summary>
    private void Play()
    {
        for (float passed = 0; passed < 1; passed += Delta)
            _loop.RunFrame(Delta);
    }
}
