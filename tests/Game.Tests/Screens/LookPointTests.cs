/*
 * Checks how the view follows the hero, changes its distance, shakes on damage and keeps him in
 * sight near a puzzle. The constructor sets up hero, camera and LookPoint and plays a moment, so
 * the view has settled on him before a test takes its first reading. Time passes only through
 * Play.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Cameras;
using Game.Battle.Puzzles;
using Game.Battle.Waves;
using Xunit;

namespace Game.Tests.Screens;

public class LookPointTests
{
    private const float Delta = 0.02f;

    private readonly GameLoop _loop = new();
    private readonly Transform _hero;
    private readonly Transform _eye;
    private readonly LookPoint _look;

    public LookPointTests()
    {
        Scene scene = _loop.Lasting;
        _hero = scene.Create("Hero").Transform;
        SceneObject eye = scene.Create("Camera");
        eye.Add<Camera>();
        eye.Add<CameraRig>();
        _eye = eye.Transform;
        SceneObject view = scene.Create("View");
        view.Add<VirtualCamera>().Framing = new Framing { Distance = 100 };
        _look = view.Add<LookPoint>();
        _look.SetTarget(_hero, null);
        Play(0.1f);
    }

    [Fact]
    public void The_view_rests_while_the_hero_is_carried_away_and_finds_it_again()
    {
        Vector3 before = _eye.Position;
        _look.StopFollow();
        _hero.Position = new Vector3(50, 0, 0);
        Play(0.2f);
        Assert.Equal(0, Vector3.Distance(before, _eye.Position), 3);
        _look.StartFollow();
        Play(0.2f);
        // The eye makes up the whole 50 that the hero was moved while nobody followed him.
        Assert.Equal(50, _eye.Position.X - before.X, 3);
    }

    [Fact]
    public void The_last_framing_asked_for_is_the_one_that_comes()
    {
        // How near a framing brings the view depends on the window.
        float whole = Vector3.Distance(_eye.Position, _hero.Position) / 100;
        // Replaced by the next call before a frame has run, so the view must never head for 200.
        _look.SetData(new CameraData(200, new Vector2(0.5f)), 1);
        _look.SetData(new CameraData(60, new Vector2(0.5f)), 1);
        float last = 100;
        for (int i = 0; i < 60; i++)
        {
            Play(Delta);
            float distance = Vector3.Distance(_eye.Position, _hero.Position) / whole;
            // The upper bound is the last distance, so the view may only come nearer, from 100 to
            // 60, without overshooting. The 60 frames make 1.2 seconds, a little more than the one
            // second asked for.
            Assert.InRange(distance, 59.9f, last + 0.01f);
            last = distance;
        }
        Assert.Equal(60, last, 2);
    }

    [Fact]
    public void Pain_shakes_the_view_and_leaves_it_where_it_was()
    {
        Vector3 before = _eye.Position;
        Gloomhold.Services.CallOnTakeDamage();
        // Half the duration lands in the middle of the shake; the full one after it reaches well
        // past the end.
        Play(_look.ShakeDuration / 2);
        Assert.NotEqual(before, _eye.Position);
        Play(_look.ShakeDuration);
        Assert.Equal(0, Vector3.Distance(before, _eye.Position), 3);
    }

    [Fact]
    public void Who_walks_away_from_a_puzzle_towards_the_viewer_stays_in_sight()
    {
        SceneObject place = _loop.Lasting.Create("Puzzle");
        VirtualCamera view = place.AddChild("Its view").Add<VirtualCamera>();
        var puzzle = new PuzzleCamera { Camera = view, Subject = place.Transform };
        place.Add(puzzle);
        Play(Delta);
        puzzle.OnPlayerEnter();
        _hero.Position = new Vector3(0, 0, 15);
        Play(3);
        // Read after three seconds with the hero at 15, so that the arrival at the puzzle is not
        // part of the measured way.
        float before = _eye.Position.Z;
        _hero.Position = new Vector3(0, 0, 45);
        Play(3);
        // The hero walks 30 further and the view moves 25 with him: it follows, but not step for
        // step.
        Assert.Equal(25, _eye.Position.Z - before, 1);
    }

    private void Play(float seconds)
    {
        // Time is rounded up to whole frames: 0.05 seconds take three of them, 0.06 in all.
        for (float passed = 0; passed < seconds; passed += Delta)
            _loop.RunFrame(Delta);
    }
}
