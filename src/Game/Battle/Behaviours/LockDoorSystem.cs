/*
 * Compares each signal that a locked door hears with the next of its keys and moves
 * nextExpectedkeyIndex on or back. When no key is left to read, the lock and its listener are
 * removed and an event asks for the door to open.
 */
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Signals;
using Game.Battle.Views;

namespace Game.Battle.Behaviours;

/// <summary>Opens a locked door once it has heard all its keys in their order.</summary>
public sealed class LockDoorSystem(World world, EventBus events, LESFeedbacksAspect feedbacks)
    : BaseWEventsReciever<DoorLock>(world, events)
{
    protected override FilterBuilder OnInit(FilterBuilder listeners) => listeners.With<DoorMarker>();

    protected override void OnEvent(int entity, in WEvent heard)
    {
        ref DoorLock door = ref Components.Get(entity);
        // False if there are no keys, in which case the first signal heard opens the door.
        if (CanReadNextkey(door))
        {
            // A wrong signal isn't tried as a first key: with keys 5, 7, 9 and resetting on,
            // hearing 5, 7, 5 leaves the index at 0.
            if (heard.id == door.keys![door.nextExpectedkeyIndex].value)
                door.nextExpectedkeyIndex++;
            else if (door.resetIfWrongKey)
                door.nextExpectedkeyIndex = 0;
            feedbacks.InvokeCodeEvent(entity, new KeyHeard(door.nextExpectedkeyIndex));
            if (CanReadNextkey(door))
                return;
        }
        UnlockDoor(entity);
    }

    private static bool CanReadNextkey(in DoorLock door) =>
        door.nextExpectedkeyIndex >= 0 && door.nextExpectedkeyIndex < door.keys?.Length;

    private void UnlockDoor(int entity)
    {
        Components.Remove(entity);
        RemoveListener(entity);
        Events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { entity = World.Pack(entity), useAnim = true };
    }
}
