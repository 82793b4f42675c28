/*
 * Opens world windows over a flat window manager and checks who has the overlay camera, whether
 * the flat windows are shown, and where content ends up. Open builds a window in the order create,
 * stage, Init, Open; the tests then read the overlay, which belongs to the loop and not to a
 * window. The flat windows need frames to fade, so Flat runs the loop before it reads their alpha.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Screens;

public class WorldWindowTests
{
    private readonly GameLoop _loop = new();
    private readonly FlatWindows _flat;

    private sealed class FlatWindows : UIManagerBase<GameScreen>;

    private sealed class TestWorldUI : WorldUIWindowBase;

    public WorldWindowTests()
    {
        Tweens.Install(_loop);
        SceneObject root = _loop.Lasting.Create("Flat windows");
        root.Add<Canvas>();
        root.Add<CanvasGroup>();
        _flat = root.Add<FlatWindows>();
    }

    private WorldUICamera Overlay => WorldUICamera.Of(_loop);
    private bool IsSeen => Overlay.Object.Require<Camera>().Enabled;

    [Fact]
    public void The_newest_has_the_camera_and_gives_it_back()
    {
        TestWorldUI below = Open();
        TestWorldUI above = Open();
        Assert.Same(above, Overlay.Current);
        Assert.Equal(0, Flat());

        above.CloseWindow();
        Assert.Same(below, Overlay.Current);
        // A tuple is evaluated from left to right, so IsSeen is read before Flat runs its three
        // frames: the camera has to be right at the moment of closing, not some frames later.
        Assert.Equal((true, 0), (IsSeen, Flat()));

        below.CloseWindow();
        Assert.Equal((false, 1), (IsSeen, Flat()));
    }

    [Fact]
    public void One_that_goes_unclosed_leaves_nothing_behind()
    {
        TestWorldUI window = Open();
        SceneObject content = _loop.Lasting.Create("Chest");
        window.SetContent(content);
        // Destroyed without CloseWindow, which must still bring back the flat windows, switch the
        // camera off and take the content along.
        window.Object.Destroy();
        Assert.Equal(1, Flat());
        Assert.False(IsSeen);
        Assert.True(content.IsDestroyed);
    }

    [Fact]
    public void Content_stands_where_it_was_asked_to_and_templates_are_copied()
    {
        var stage = new Template(
            "Two places",
            root =>
                root.Add<WorldUIComponentsContainer>(container =>
                {
                    container.CustomContentAnchors.Add(root.AddChild("Side").Transform);
                    container.BGCanvas = root.AddChild("Picture").Add<Canvas>();
                })
        );
        TestWorldUI window = Open(stage);
        WorldUIComponentsContainer places = window.WorldContainer!;
        Marker model = new Template("Model", root => root.Add<Marker>()).Prototype.Require<Marker>();

        Marker aside = window.SetContent(model, new PrefabInfo(isPrefab: true) { customAnchorIndex = 0, localScale = new(2) });
        Assert.Same(places.CustomContentAnchors[0].Object, aside.Object.Parent);
        Assert.Equal(2, aside.Transform.LocalScale.X);
        // The stage has one custom anchor, so index 7 is out of range and the content falls back
        // to ContentAnchor.
        Marker middle = window.SetContent(model, new PrefabInfo(isPrefab: true) { customAnchorIndex = 7 });
        Assert.Same(places.ContentAnchor.Object, middle.Object.Parent);
        // Not marked as a prefab, so the same object comes back uncopied, and its scale stays 1 in
        // spite of the 3 asked for.
        Assert.Same(middle, window.SetContent(middle, new PrefabInfo { localScale = new(3) }));
        Assert.Equal(1, middle.Transform.LocalScale.X);
        Assert.Same(window.Object, places.BGCanvas!.Object.Parent);

        // Moved away so that the reset shows: closing deactivates the stage, and opening again has
        // to put the camera back at its origin.
        places.VirtualCamera.LocalPosition = new(5);
        window.CloseWindow();
        Assert.False(places.Object.ActiveSelf);
        window.Open();
        Assert.Equal(default, places.VirtualCamera.LocalPosition);
        window.DestroyAllContentItems();
        _loop.RunFrame(0.1f);
        Assert.True(aside.IsDestroyed && middle.IsDestroyed);
    }

    [Fact]
    public void Content_keeps_its_place_beside_the_words_in_a_window_taller_than_the_stage()
    {
        WorldUIComponentsContainer stage = Open().WorldContainer!;
        Assert.Equal(PlaceIn(1920), PlaceIn(2340), (one, other) => Vector2.Distance(one, other) < 1);

        Vector2 PlaceIn(int height)
        {
            Visuals.Of(_loop).ScreenSize = new(1080, height);
            _loop.RunFrame(0.1f);
            // A point beside the anchor, so that a change of scale between the two heights shows
            // as well as a shift.
            Vector3 content = stage.ContentAnchor.Position + new Vector3(1, 1, 0);
            return Stage.Of(_loop).WindowToStage(Overlay.Object.Require<Camera>().ToScreen(content).AsVector2());
        }
    }

    private sealed class Marker : Component;

    /// <summary>
    /// Without a stage the window keeps the prefab it came with, which still gives it a
    /// WorldContainer.
    /// </summary>
    private TestWorldUI Open(Template? stage = null)
    {
        TestWorldUI window = _loop.Lasting.Create("TestWorldUI").Add<TestWorldUI>();
        window.WorldContainerPrefab = stage ?? window.WorldContainerPrefab;
        window.Init();
        window.Open();
        return window;
    }

    private float Flat()
    {
        for (int i = 0; i < 3; i++)
            _loop.RunFrame(0.1f);
        return _flat.CurrAlpha;
    }
}
