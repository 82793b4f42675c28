/*
 * Gives the states of a run what they share: the scene's module, the info window and the camera. A
 * preset is applied only if its type isn't the one already in use.
 */
using Engine.Diagnostics;
using Game.Battle.Cameras;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Modes.Floors.Display;
using Game.Profile.Saves;
using Toolkit.States;
using Toolkit.Windows;

namespace Game.Modes.Floors.Run;

/// <summary>What all states of a run can do.</summary>
public abstract class FloorsState : StateBase<FloorsGameCtrl, FloorsContext>
{
    protected static FloorsSceneCtrl Module =>
        DataPhaseMediator.Instance.Module as FloorsSceneCtrl
        ?? throw new InvalidOperationException("A run needs its scene's module.");

    protected static void ShowInfo(FloorsUIData data) => UIEvents.ShowWindow(GameScreen.FloorsUIDefault, data);

    protected void SetCameraPreset(CameraPresetType type, float lerpTime)
    {
        if (Context.UsedCamPresetType == type)
            return;
        if (!Context.CameraPresets.TryGetPreset(type, out CameraData data))
        {
            Log.Error($"camera preset not found for {type}");
            return;
        }
        // Noted only once the preset was found, so one that is missing is looked up and logged
        // again at the next request.
        Context.UsedCamPresetType = type;
        LookPoint.Instance?.SetData(data, lerpTime);
    }
}
