/*
 * Checks several unrelated pieces, each built by hand from bare scene objects: a unit's number,
 * merged pictures, a camera that remembers its place, a path finder, a pedestal and an end screen.
 * Most tests fill in the references while the component is added, call its methods and read the
 * outcome from the objects around it. They share only the way the loop is set up, and each test
 * gets a new one.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Storage;
using Engine.Tests.Storage;
using Game.Battle.Cameras;
using Game.Battle.Display;
using Game.Shell.Covers;
using Game.Shell.Indicators;
using Game.Shell.Phases;
using Roguelike.MergingConsrtuction;
using Toolkit.Observer;

namespace Game.Tests.Screens;

/// <summary>Small pieces that no scene has a place for yet.</summary>
public sealed class SparePiecesTests
{
    private const float Delta = 0.02f;

    private readonly GameLoop _loop = new();

    public SparePiecesTests() => Tweens.Install(_loop);

    private Scene Scene => _loop.Lasting;

    [Fact]
    public void A_units_number_follows_what_the_unit_tells_and_once_safe_stays_safe()
    {
        SceneObject root = Scene.Create("Number");
        UnitIndex index = root.Add(
            new UnitIndex { IndexText = root.Add<WorldText>(), MeshRenderer = root.AddChild("Badge").Add<ModelView>() }
        );
        Unit unit = Scene.Create("Unit").Add<Unit>();
        index.Init(3, unit);
        // The 4 is added to the 3 given to Init, which makes 7. The Pack(1) further down brings
        // the number to 0.
        unit.DispatchEvent(new ERespond(DispatchedType.PostData, new Pack(0, 4)));
        Assert.Equal("7", index.IndexText.Text);
        unit.DispatchEvent(new ERespond(DispatchedType.PostData, new Pack(1)));
        Assert.Equal("0", index.IndexText.Text);

        index.UpdateState(safe: true);
        // The second call must not take the safe colour back.
        index.UpdateState(safe: false);
        Assert.Equal(index.EnemySafetyColor, index.MeshRenderer.Look.Tint);
    }

    [Fact]
    public void Of_two_pictures_the_upper_one_covers_the_lower_where_it_is_not_clear()
    {
        SceneObject root = Scene.Create("Merger");
        SpriteMerger merger = root.Add<SpriteMerger>(made =>
        {
            made.FinalImage = root.Add<Image>();
            // The order counts: the later, smaller picture lies on top of the earlier one.
            made.Images = [Picture(2, 10), Picture(1, 20)];
        });
        merger.Merge();
        var merged = (PixelSurface)merger.FinalImage.Surface!;
        // Counts y from the last row of the array upwards and reads the first of the four bytes of
        // a pixel. In a picture 3 high, y = 0 is row 2.
        byte At(int x, int y) => merged.Pixels[((merged.Height - 1 - y) * merged.Width + x) * 4];
        // Both pictures cover the first point and the upper wins with 20; only the larger reaches
        // the second, with 10; neither reaches the third, which reads 255.
        Assert.Equal((20, 10, 255), (At(0, 0), At(1, 1), At(2, 2)));

        Image Picture(int size, byte shade)
        {
            var pixels = new PixelSurface(size, size);
            // Each fourth byte is the opacity and is set to full; the other three get the shade,
            // so any of them would do for the check.
            for (int i = 0; i < pixels.Pixels.Length; i++)
                pixels.Pixels[i] = i % 4 == 3 ? byte.MaxValue : shade;
            Image image = root.AddChild("Picture").Add<Image>();
            image.Surface = pixels;
            return image;
        }
    }

    [Fact]
    public void The_chosen_place_of_a_camera_is_remembered_and_one_that_is_not_there_changes_nothing()
    {
        var preferences = new Preferences(new DataFolder("/data", new BreakingDisk()));
        // Both cameras belong to this loop, so the second can find the choice that the first one
        // stored.
        _loop.Install(preferences);
        GameCamera.CameraTransformData[] places = [new(Vector3.One, default, 40), new(Vector3.Zero, default, 60)];
        GameCamera Make() =>
            Scene
                .Create("Eye")
                .Add<GameCamera>(made => (made.Camera, made.CameraData) = (made.Object.AddChild("Camera").Add<Camera>(), places));
        GameCamera first = Make();
        first.SetCameraTransform(1);
        // There are only places 0 and 1, so this call has to leave index 1 and its field of view
        // of 60 as they are.
        first.SetCameraTransform(2);
        Assert.Equal((1, 60), (first.GetCurrentIndex(), first.Camera!.FieldOfView));
        // The first camera is gone before the second is made, so the 1 can only come from the
        // preferences.
        first.Object.DestroyNow();
        Assert.Equal(1, Make().GetCurrentIndex());
    }

    [Fact]
    public void Who_seeks_a_way_arrives_and_does_not_run_past()
    {
        var crowd = new Crowd();
        Agent agent = crowd.AddAgent(default, 0.5f);
        agent.MaxSpeed = 5;
        PathFinder walker = Scene.Create("Walker").Add(new PathFinder { Agent = agent });
        walker.SetTarget(new Vector3(3, 0, 0));
        for (int i = 0; i < 100; i++)
        {
            // The loop runs first, so that the walker can act before the crowd moves its agents.
            // The 100 frames make 2 seconds, enough for 10 units at full speed, so a walker found
            // at 3 has really stopped there.
            _loop.RunFrame(Delta);
            crowd.Schedule(Delta);
            crowd.Collect();
        }
        Assert.Equal(3, walker.Transform.Position.X, 1);
    }

    [Fact]
    public void A_pedestal_hides_the_screen_of_the_battle_as_long_as_somebody_stands_on_it()
    {
        SceneObject root = Scene.Create("Pedestal");
        Canvas screen = Scene.Create("Screen").Add<Canvas>();
        SimplePlayerPedestal pedestal = root.Add<SimplePlayerPedestal>(made =>
            (made.PlayerContainer, made.Camera, made.GameItems) = (root, root.AddChild("Eye").Add<Camera>(), [screen])
        );
        Game.Hero.PlayerHero hero = Scene.Create("Hero").Add<Game.Hero.PlayerHero>();
        pedestal.Activate(hero);
        // Only the canvas component is switched off, and the hero becomes a child of the
        // pedestal's container.
        Assert.Equal((false, root), (screen.Enabled, hero.Object.Parent));
        pedestal.Deactivate();
        // Leaving brings the screen back and hides the container, which here is the pedestal's own
        // object.
        Assert.Equal((true, false), (screen.Enabled, root.ActiveSelf));
    }

    /// <summary>
    /// Trying again is told as 0 and going on as 1.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_screen_says_by_which_button_it_was_left(bool goesOn, int expected)
    {
        SceneObject root = Scene.Create("Screen");
        (Button again, Button on) = (root.AddChild("Again").Add<Button>(), root.AddChild("On").Add<Button>());
        End screen = root.Add<End>(made => (made.TryAgainButton, made.ContinueButton) = (again, on));
        var told = new List<object?>();
        screen.AddEventListener((_, e) => told.Add(e.Data));
        screen.Activate([]);
        (goesOn ? on : again).Click();
        // The whole list is compared, so a click that was told twice would fail as well.
        Assert.Equal([expected], told);
        Assert.False(root.ActiveSelf);
    }

    /// <summary>
    /// Adds nothing of its own; it only gives the test a type that can be put on an object, and End
    /// does the same for AScreen.
    /// </summary>
    private sealed class Unit : AUnit;

    private sealed class End : AScreen;
}
