using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Game.Shell.Composition;
using Toolkit.Utils;

namespace Game.Tests.Shell;

public sealed class SceneInstallerTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_scene_shares_the_camera_that_shows_the_world_and_who_moves_it()
    {
        Container game = _loop.Install(new Container(_loop.Lasting));
        game.BindInstance(new DataProvider<Camera>());
        game.BindInstance(new DataProvider<MenuCameraController>());
        Camera world = _loop.Lasting.Create("World").Add<Camera>();
        _loop.Lasting.Create("Above").Add<Camera>(above => above.Order = 1);
        VirtualCamera far = _loop.Lasting.Create("Far").Add<VirtualCamera>();
        VirtualCamera near = _loop.Lasting.Create("Near").Add<VirtualCamera>();
        MenuCameraController mover = _loop
            .Lasting.Create("Mover")
            .Add<MenuCameraController>(made =>
                made.CameraSetups = [new(CameraSetupType.Default, far), new(CameraSetupType.BodyCustom, near)]
            );

        Compose(new MainCameraInstaller(menuCameraController: mover));
        Assert.Same(world, game.Resolve<DataProvider<Camera>>().Value);
        Assert.Equal((true, false), (far.Object.ActiveSelf, near.Object.ActiveSelf));
        game.Resolve<DataProvider<MenuCameraController>>().Value!.SetCamera(CameraSetupType.BodyCustom);
        Assert.Equal((false, true), (far.Object.ActiveSelf, near.Object.ActiveSelf));

        Compose(new MainCameraInstaller(world));
        Assert.False(game.Resolve<DataProvider<MenuCameraController>>().HasValue);
    }

    private void Compose(SerializedSceneInstaller installer)
    {
        string name = $"scene {_loop.Scenes.Recipes.Count}";
        _loop.Scenes.Register(name, scene => scene.Compose(installer));
        _loop.Scenes.Load(name);
        _loop.RunFrame(0.1f);
    }
}
