using Engine.Scenes;

namespace Game.Battle.Cameras;

/// <summary>Lets one of several cameras see, and none if there is no such one.</summary>
public sealed class CameraSwitcher : Component
{
    public SceneObject[] CameraPresets { get; set; } = [];

    public void SetActiveCamera(int index)
    {
        for (int i = 0; i < CameraPresets.Length; i++)
            CameraPresets[i].ActiveSelf = i == index;
    }
}
