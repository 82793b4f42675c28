using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Toolkit.Utils;

namespace Game.Shell.WorldWindows;

/// <summary>
/// Shows the content of windows in the round over the picture of the world. They share this one camera: the newest has it,
/// and when that one goes, the one below is seen again.
/// </summary>
public sealed class WorldUICamera : Component
{
    /// <summary>Content stands where no other camera looks, each window's on a place of its own.</summary>
    private const float Depth = -2000;

    private const float Spacing = 200;

    /// <summary>In a wide window the thing stands below the middle, as its title is beside it.</summary>
    private const float Lower = 70;

    /// <summary>With no words above and below it, the thing may be larger.</summary>
    private const float WideFieldOfView = 16;
    private const float FieldOfView = 25;

    private readonly List<WorldUIWindowBase> _shown = [];
    private int _places;

    /// <summary>Windows that are open and not closing yet: while there are any, the flat ones are faded out.</summary>
    internal HashSet<WorldUIWindowBase> Open { get; } = [];

    public static WorldUICamera Of(GameLoop loop) =>
        loop.TryGet<WorldUICamera>() ?? loop.Install(loop.Lasting.Create("Window camera").Add<WorldUICamera>());

    public WorldUIWindowBase? Current => _shown.Count > 0 ? _shown[^1] : null;

    private Camera Camera => Object.Require<Camera>();

    /// <summary>Lends the camera to a window, or takes it back.</summary>
    public void SetActive(bool active, WorldUIWindowBase window)
    {
        _shown.Remove(window);
        if (active)
            _shown.Add(window);
        Follow();
    }

    internal Vector3 TakePlace() => new(_places++ * Spacing, Depth, 0);

    protected override void WhenCreated() =>
        Object.Add<Camera>(camera =>
        {
            (camera.Order, camera.Ground, camera.Enabled) = (10, Ground.ViewsBelow, false);
            (camera.Far, camera.FocusDistance) = (100, 13);
            camera.Atmosphere = Atmosphere.Stage;
        });

    protected override void EveryFrameLate() => Follow();

    private void Follow()
    {
        Camera.Enabled = Current is not null;
        if (Current?.WorldContainer is not { } stage)
            return;
        Stage window = Stage.Of(Loop);
        Camera.Shift = window.IsWide ? new Vector2(-Standings.Aside, -Lower) * 2 / window.Reach : Vector2.Zero;
        // A window taller than the stage shows more above and below it.
        Camera.FieldOfView = CameraConstantWidth.CalcVerticalFov(
            window.IsWide ? WideFieldOfView : FieldOfView,
            window.Size.Y / window.Reach.Y
        );
        (Transform.Position, Transform.Rotation) = (stage.VirtualCamera.Position, stage.VirtualCamera.Rotation);
    }
}
