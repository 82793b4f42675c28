using Engine.Drawing;
using Engine.Scenes;

namespace Game.Shell.Composition;

public enum CameraSetupType
{
    Default = 0,

    /// <summary>Close to the hero, to dress him.</summary>
    BodyCustom = 1,
    PetsCustom = 2,

    /// <summary>The hero alone, without the board.</summary>
    Duel = 3,

    /// <summary>The hero runs: a little nearer.</summary>
    Tapping = 4,

    /// <summary>Skins are chosen before the board, whose styles would cover the belly of a hero any nearer.</summary>
    Hanger = 5,
}

public readonly record struct CameraSetup(CameraSetupType Type, VirtualCamera VirtualCamera);

/// <summary>Shows the menu from where the open window wants it. The camera's rig glides from one view to the next.</summary>
public sealed class MenuCameraController : Component
{
    public IReadOnlyList<CameraSetup> CameraSetups { get; set; } = [];

    public CameraSetupType Current { get; private set; }

    public void SetCamera(CameraSetupType type)
    {
        Current = type;
        foreach (CameraSetup setup in CameraSetups)
            setup.VirtualCamera.Object.ActiveSelf = setup.Type == type;
    }

    protected override void WhenEnabled() => SetCamera(CameraSetupType.Default);
}
