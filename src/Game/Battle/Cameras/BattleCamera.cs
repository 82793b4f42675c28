using Engine.Drawing;
using Engine.Scenes;

namespace Game.Battle.Cameras;

/// <summary>What every battle is seen through: from above and from its near side.</summary>
public static class BattleCamera
{
    public static Camera AddTo(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        Camera camera = eye.Add<Camera>();
        eye.Add<CameraRig>();
        SceneObject view = scene.Create("View");
        view.Add<VirtualCamera>(made =>
        {
            made.Lag = 0.25f;
            made.Framing = new Framing { Pitch = 46, FieldOfView = 32 };
        });
        view.Add<LookPoint>();
        return camera;
    }
}
