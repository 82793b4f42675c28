using Engine.Scenes;

namespace Game.Battle.Cameras;

/// <summary>Always turned the way the camera is; upright where nothing leads one.</summary>
public class RotateAsMainCamera : Component
{
    protected override void EveryFrameLate() => Transform.Rotation = LookPoint.MainCameraRotation;
}
