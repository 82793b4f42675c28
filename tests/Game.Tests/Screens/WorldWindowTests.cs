using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Screens;
using Game.Screens.World;
using Game.Toolkit.Windows;

namespace Game.Tests.Screens;

public class WorldWindowTests
{
    private readonly GameLoop _loop = new();
    private readonly FlatWindows _flat;

    private sealed class FlatWindows : UIManagerBase<GameScreen>;

    private sealed class Window : WorldUIWindowBase;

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
        Window below = Open();
        Window above = Open();
        Assert.Same(above, Overlay.Current);
        Assert.Equal(0, Flat());

        above.CloseWindow();
        Assert.Same(below, Overlay.Current);
        Assert.Equal((true, 0), (IsSeen, Flat()));

        below.CloseWindow();
        Assert.Equal((false, 1), (IsSeen, Flat()));
    }

    [Fact]
    public void One_that_goes_unclosed_leaves_nothing_behind()
    {
        Window window = Open();
        SceneObject content = _loop.Lasting.Create("Chest");
        window.SetContent(content);
        window.Object.Destroy();
        Assert.Equal(1, Flat());
        Assert.False(IsSeen);
        Assert.True(content.IsDestroyed);
    }

    private Window Open()
    {
        Window window = _loop.Lasting.Create("Window").Add<Window>();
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
