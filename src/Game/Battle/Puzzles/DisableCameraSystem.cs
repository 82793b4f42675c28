using Engine.Worlds;
using Game.Battle.Signals;

namespace Game.Battle.Puzzles;

public enum CameraAction
{
    Disable = 0,
    Enable = 1,
}

/// <param name="useCollision">From then on the camera minds again who comes and goes.</param>
public readonly record struct EventCameraAction(TextIDProperty targetEvent, CameraAction action, bool useCollision);

/// <summary>Switches a puzzle's camera when it hears something: always alike, or by what it hears.</summary>
public struct ControlLevelCamera
{
    public bool useMultAction;
    public CameraAction action;
    public EventCameraAction[]? eventCameraActions;

    [System.Text.Json.Serialization.JsonIgnore]
    public PuzzleCamera? puzzleCamera;
}

public sealed class DisableCameraSystem(World world, EventBus events) : BaseWEventsReciever<ControlLevelCamera>(world, events)
{
    protected override void OnEvent(int entity, in WEvent heard)
    {
        ControlLevelCamera control = Components.Get(entity);
        if (!control.useMultAction)
        {
            control.puzzleCamera?.OnCompleted(control.action == CameraAction.Disable, enableCollision: false);
            return;
        }
        foreach (EventCameraAction known in control.eventCameraActions ?? [])
            if (known.targetEvent.value == heard.id)
                control.puzzleCamera?.OnCompleted(known.action == CameraAction.Disable, known.useCollision);
    }
}
