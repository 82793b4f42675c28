/*
 * Checks how a camera maps between world and screen, and how its rig follows, blends and shakes
 * virtual cameras. All tests share one loop with a 1000 by 500 screen, a camera with a rig, and a
 * hero to look at. Follow adds views of the hero, and the rig moves the camera only as frames are
 * run, so assertions come after RunFrame.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Tests.Drawing;

public class CameraTests
{
    private readonly GameLoop _loop = new();
    private readonly Camera _camera;
    private readonly SceneObject _hero;

    public CameraTests()
    {
        Visuals.Of(_loop).ScreenSize = new Vector2(1000, 500);
        _camera = _loop.Lasting.Create("Camera").Add<Camera>();
        // A linear blend over 1 s moves a tenth of the way in each frame of 0.1 s, which gives the
        // blend test its numbers.
        _camera.Object.Add<CameraRig>(rig => (rig.BlendTime, rig.BlendEase) = (1, Ease.Linear));
        _hero = _loop.Lasting.Create("Hero");
        // Away from the origin, so a camera that ignores its target can't pass by chance.
        _hero.Transform.Position = new Vector3(3, 0, -7);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_place_on_the_screen_leads_back_to_its_place_on_the_floor(bool isOrthographic)
    {
        _camera.IsOrthographic = isOrthographic;
        _camera.Transform.Position = new Vector3(5, 30, 40);
        _camera.LookAt(Vector3.Zero);
        var place = new Vector3(-4, 0, 2);

        Vector3 seen = _camera.ToScreen(place);
        // X and Y are the place on the screen, Z is the depth. A ray that misses the floor gives
        // null and fails the test here.
        Vector3 found = _camera.RayThrough(new Vector2(seen.X, seen.Y)).MeetFloor()!.Value;

        Assert.InRange(seen.Z, 0, 1);
        Assert.True(Vector3.Distance(place, found) < 0.02f, $"{found}");
        Assert.True(
            _camera.ToScreen(new Vector3(1, 0, 0)).X > _camera.ToScreen(Vector3.Zero).X,
            "the world's right is the screen's"
        );
        Assert.True(_camera.ToScreen(Vector3.UnitY).Y < _camera.ToScreen(Vector3.Zero).Y, "screens count downwards");
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 0)]
    [InlineData(0.25f, 0.8f, 0)]
    [InlineData(0.7f, 0.3f, 130)]
    public void A_framed_target_stands_where_the_framing_says(float x, float y, float yaw)
    {
        Follow(new Framing { Place = new Vector2(x, y), Yaw = yaw });
        // A single frame has to be enough: the first view is taken at once, without a blend from
        // where the camera stood.
        _loop.RunFrame(0.1f);

        Vector3 seen = _camera.ToScreen(_hero.Transform.Position);

        Assert.Equal(x * 1000, seen.X, 0.5f);
        Assert.Equal(y * 500, seen.Y, 0.5f);
    }

    [Fact]
    public void The_rig_blends_to_a_more_important_camera_and_back_without_a_leap()
    {
        Follow(new Framing { Distance = 40 });
        VirtualCamera close = Follow(new Framing { Distance = 20 }, priority: 1);
        // Switched off before the first frame, so the rig starts settled on the far view.
        close.Enabled = false;
        _loop.RunFrame(0.1f);
        Assert.Equal(40, _camera.FocusDistance, 0.01f);

        close.Enabled = true;
        // Five frames are half the blend, and halfway from 40 to 20 is 30.
        RunFrames(5);
        Assert.Equal(30, _camera.FocusDistance, 0.01f);
        Assert.Equal(_hero.Transform.Position.X, _camera.Lens.Focus.X, 0.01f);

        close.Enabled = false;
        // The way back starts from the 30 on show: a tenth of the way to 40 is 31. Starting from
        // the close view's 20 would leap to 22.
        RunFrames(1);
        Assert.Equal(31, _camera.FocusDistance, 0.01f);
        // Two seconds outlast the blend, which must stop at 40 and not run past it.
        RunFrames(20);
        Assert.Equal(40, _camera.FocusDistance, 0.01f);
    }

    [Fact]
    public void Shaking_moves_the_camera_and_stops_with_its_amplitude()
    {
        VirtualCamera view = Follow(new Framing());
        _loop.RunFrame(0.1f);
        Vector3 still = _camera.Transform.Position;

        view.ShakeAmplitude = 2;
        _loop.RunFrame(0.13f);
        float shaken = Vector3.Distance(still, _camera.Transform.Position);
        view.ShakeAmplitude = 0;
        _loop.RunFrame(0.1f);

        Assert.InRange(shaken, 0.01f, 4);
        // The places must be equal without tolerance, so shaking may leave no remainder in the
        // followed position.
        Assert.Equal(still, _camera.Transform.Position);
    }

    private VirtualCamera Follow(Framing framing, int priority = 0) =>
        _loop
            .Lasting.Create("View")
            .Add<VirtualCamera>(view => (view.Target, view.Framing, view.Priority) = (_hero.Transform, framing, priority));

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
            _loop.RunFrame(0.1f);
    }
}
