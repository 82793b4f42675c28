using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Station;
using Game.Shell.Composition;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>
/// Where the pet stands: at the hero's feet while the table and the slots need the room, and out in the open while
/// it is being chosen. On a podium it keeps to the edge, and comes down from there to be chosen.
/// </summary>
internal sealed class PetSpot : ShapeFollower
{
    private const float Haste = 6;
    private static readonly (Vector3 At, float Size) s_atFeet = (new(0.8f, 0, 0.5f), 0.7f);
    private static readonly (Vector3 At, float Size) s_inTheOpen = (new(1.9f, 0, 0.4f), 0.9f);
    private static readonly (Vector3 At, float Size) s_onPodium = (new(1.22f, 0, 0.2f), 0.9f);

    /// <summary>In front of the podium, where no gun of the hero's reaches.</summary>
    private static readonly (Vector3 At, float Size) s_besidePodium = (new(1.32f, -WidePodium.Height, 1.4f), 0.85f);

    private bool _isWide;
    private DataProvider<MenuCameraController>? _views;

    private (Vector3 At, float Size) Wanted =>
        _views?.Value?.Current == CameraSetupType.PetsCustom ? (_isWide ? s_besidePodium : s_inTheOpen)
        : _isWide ? s_onPodium
        : s_atFeet;

    public void Construct(DataProvider<MenuCameraController> views) => _views = views;

    protected override void Fit(Stage stage)
    {
        _isWide = stage.IsWide;
        (Transform.LocalPosition, Transform.LocalScale) = (Wanted.At, new Vector3(Wanted.Size));
    }

    protected override void EveryFrame()
    {
        float step = MathF.Min(Clock.Delta * Haste, 1);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, Wanted.At, step);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, new Vector3(Wanted.Size), step);
    }
}
