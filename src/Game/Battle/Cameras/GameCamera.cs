/*
 * Keeps a camera above the player and switches it between preset places. Each frame this object
 * moves to the player, while the camera below it keeps the local place, turn and field of view
 * that SetCameraTransform gave it. The chosen index goes into the preferences and is applied again
 * on enabling, which has an effect only if Camera and CameraData are set by then.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Storage;
using Toolkit.Utils;

namespace Game.Battle.Cameras;

/// <summary>Stays above the player and looks down from one of several places; the last one chosen is remembered.</summary>
public sealed class GameCamera : SingletonBehavior<GameCamera>
{
    private const string Preference = "CameraPreset";

    /// <param name="Rotation">In degrees.</param>
    public readonly record struct CameraTransformData(Vector3 Position, Vector3 Rotation, float FOV);

    public Transform? PlayerTransform { get; set; }

    /// <summary>It stands below this object.</summary>
    public Camera? Camera { get; set; }
    public CameraTransformData[] CameraData { get; set; } = [];
    public int CurrentIndex { get; private set; }

    protected override bool KeepsAcrossScenes => false;

    public int GetCurrentIndex() => CurrentIndex;

    public Vector3 GetRotate() => CameraData[CurrentIndex].Rotation;

    /// <summary>A place that doesn't exist changes nothing.</summary>
    public void SetCameraTransform(int index)
    {
        // The casts fold both bounds into one test: -1 becomes 4294967295 and fails like an index
        // past the end. A remembered index that the list no longer reaches is ignored likewise.
        if (Camera is null || (uint)index >= (uint)CameraData.Length)
            return;
        CameraTransformData place = CameraData[index];
        Camera.Transform.LocalPosition = place.Position;
        Camera.Transform.LocalRotation = Angles.ToRotation(place.Rotation);
        Camera.FieldOfView = place.FOV;
        CurrentIndex = index;
        Loop.Get<Preferences>().SetInt(Preference, index);
        Gloomhold.Services.CallOnChangeCameraAngle(place.Rotation);
    }

    protected override void WhenEnabled() => SetCameraTransform(Loop.Get<Preferences>().GetInt(Preference));

    protected override void EveryFrame()
    {
        if (PlayerTransform is { } player)
            Transform.Position = player.Position;
    }
}
