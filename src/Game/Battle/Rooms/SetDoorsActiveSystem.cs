/*
 * Closes and opens doors on request, where active means closed: the obstacle is switched on and a
 * closing feedback plays. The single event for all doors is handled first and the queued ones for
 * particular doors after it, so in one step a particular request has the last word. Both end in
 * SetDoor, which switches the obstacle and picks the feedback.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Views;

namespace Game.Battle.Rooms;

public sealed class SetDoorsActiveSystem(World world, EventBus events, LESFeedbacksAspect feedbacks) : ISystem
{
    private readonly SingleEvent<SetDoorsActiveEvent> _all = events.Single<SetDoorsActiveEvent>();
    private readonly Pool<DoorMarker> _doors = world.Pool<DoorMarker>();
    private readonly Pool<NavObstacle> _obstacles = world.Pool<NavObstacle>();
    private readonly Filter _standing = world.Filter<DoorMarker>().With<NavObstacle>().Without<DestroyTag>().Build();

    public void Run()
    {
        if (_all.IsRaised)
        {
            SetDoorsActiveEvent asked = _all.Value;
            // Each direction has its own exemption: a door with ignoreGlobalClose stays as it is
            // when all are closed, yet still opens with the others. Requests by key or entity
            // don't look at these flags.
            foreach (int door in _standing)
                if (!(asked.isActive ? _doors.Get(door).ignoreGlobalClose : _doors.Get(door).ignoreGlobalOpen))
                    SetDoor(door, asked.isActive, asked.useAnim);
            _all.Clear();
        }
        foreach (ref SetDoorActiveEvent asked in events.Take<SetDoorActiveEvent>())
        {
            // Several doors may share a key, and all of them answer. Key and entity are looked at
            // separately, so one event can use both.
            if (asked.key is { Length: > 0 } key)
                foreach (int door in _standing)
                    if (_doors.Get(door).doorIndificator == key)
                        SetDoor(door, asked.isActive, asked.useAnim);
            // A named entity doesn't pass through the filter, so a door without an obstacle is
            // reached this way too and gets just its feedback.
            if (world.TryUnpack(asked.entity, out int named))
                SetDoor(named, asked.isActive, asked.useAnim);
        }
    }

    private void SetDoor(int door, bool isActive, bool useAnim)
    {
        // Whoever is named may be no door at all, and keeps standing in the way then.
        if (!_doors.Has(door))
            return;
        if (_obstacles.Has(door))
            _obstacles.Get(door).SetActive(isActive);
        DoorMarker marker = _doors.Get(door);
        feedbacks.InvokeFrom(
            door,
            (isActive, useAnim) switch
            {
                (true, true) => marker._doClose,
                (true, false) => marker._setClosedEvent,
                (false, true) => marker._doOpen,
                (false, false) => marker._setOpenEvent,
            }
        );
    }
}
