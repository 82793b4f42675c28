using Engine.Drawing;
using Engine.Scenes;

namespace Game.Battle.Cameras;

/// <summary>Turns a flat thing the way the camera is turned: for good, or only once.</summary>
public sealed class CameraLook : RotateAsMainCamera
{
    public bool Loocking { get; set; } = true;

    protected override void WhenEnabled() => base.EveryFrameLate();

    protected override void EveryFrameLate()
    {
        if (Loocking)
            base.EveryFrameLate();
    }
}

/// <summary>Sees what another camera sees, for things that lie over its picture.</summary>
public sealed class HintCamera : Component
{
    public required Camera BaseCamera { get; init; }
    public required Camera OverlayCamera { get; init; }

    protected override void EveryFrameLate()
    {
        OverlayCamera.Transform.Rotation = BaseCamera.Transform.Rotation;
        OverlayCamera.FieldOfView = BaseCamera.FieldOfView;
    }
}
