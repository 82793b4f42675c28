using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;
using Toolkit.LocalEvents;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>
/// The stage of a window in the round: where its things stand, and where they are seen from. What a template leaves out is
/// made for it.
/// </summary>
public sealed class WorldUIComponentsContainer : Component, IWindowOpeningHandler, IWindowClosingHandler
{
    /// <summary>One place for content, and an eye that looks at it from the front.</summary>
    public static readonly Template Plain = new("Window stage", root => root.Add<WorldUIComponentsContainer>());

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) _cameraTRS;

    public LESAggregator LesAggregator { get; private set; } = null!;

    /// <summary>Where the camera is put.</summary>
    public Transform CameraAnchor { get; set; } = null!;

    /// <summary>The camera itself. It may be moved while the window is open; the next time it begins at its anchor again.</summary>
    public Transform VirtualCamera { get; set; } = null!;

    public Transform ContentAnchor { get; set; } = null!;

    /// <summary>Further places, for content that asks for one by its number.</summary>
    public List<Transform> CustomContentAnchors { get; } = [];

    /// <summary>Where the stage stands. No other camera must look there.</summary>
    public Vector3 ContainerWorldPos { get; set; }

    /// <summary>A picture behind all that the window shows. The window takes it in, for flat things lie on the screen.</summary>
    public Canvas? BGCanvas { get; set; }

    /// <summary>Of several pictures, those further away lie below.</summary>
    public int BgCanvasPlaneDistance { get; set; } = 100;

    /// <summary>Played as the window opens and closes, if there is a <see cref="BGCanvas"/>.</summary>
    public List<CoroutineAnimation> OnOpenAnimations { get; } = [];
    public List<CoroutineAnimation> OnCloseAnimations { get; } = [];

    public void OnOpening()
    {
        VirtualCamera.SetLocal(_cameraTRS.Position, _cameraTRS.Rotation, _cameraTRS.Scale);
        if (BGCanvas is not null)
            Play(OnOpenAnimations, insteadOf: OnCloseAnimations);
    }

    public void OnClosing()
    {
        if (BGCanvas is not null)
            Play(OnCloseAnimations, insteadOf: OnOpenAnimations);
    }

    protected override void WhenCreated()
    {
        LesAggregator = Object.Get<LESAggregator>() ?? Object.Add<LESAggregator>();
        ContentAnchor ??= Object.AddChild("Content").Transform;
        CameraAnchor ??= AddEye();
        VirtualCamera ??= CameraAnchor.Object.AddChild("Camera").Transform;
        _cameraTRS = (VirtualCamera.LocalPosition, VirtualCamera.LocalRotation, VirtualCamera.LocalScale);
    }

    private Transform AddEye()
    {
        Transform eye = Object.AddChild("Eye").Transform;
        eye.LocalPosition = new Vector3(0, 1.9f, 13);
        eye.LocalRotation = Facing.Towards(new Vector3(0, -0.07f, -1));
        return eye;
    }

    private static void Play(List<CoroutineAnimation> animations, List<CoroutineAnimation> insteadOf)
    {
        foreach (CoroutineAnimation animation in insteadOf)
            animation.Stop();
        foreach (CoroutineAnimation animation in animations)
            animation.Play();
    }
}
