/*
 * Opens and shuts the inner bars by a clock of its own. Tick counts down, and at zero Set flips
 * the state, starts the next span and sends one event that reaches the doors by their key. A full
 * round takes 12 seconds, 7 open and 5 shut, and the shutting is announced once beforehand.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Views;
using Toolkit.LocalEvents;

namespace Game.Modes.Floors.Levels;

/// <summary>Bars across a room that rise and sink while it is fought in: now the hero has half of it, now all.</summary>
internal sealed class InnerGates(World world, EventBus events, TimeService time)
{
    /// <summary>What they listen to.</summary>
    public const string Key = "inner";

    private const float SecondsOpen = 7;
    private const float SecondsShut = 5;

    /// <summary>Enough to run to the better half.</summary>
    private const float Warning = 1.2f;

    private readonly Pool<DoorMarker> _doors = world.Pool<DoorMarker>();
    private readonly Pool<DoLESEventsRequest> _told = world.Pool<DoLESEventsRequest>();
    private readonly Filter _standing = world.Filter<DoorMarker>().Without<DestroyTag>().Build();
    private float _timeLeft = SecondsOpen;
    private bool _areShut;
    private bool _areAnnounced;

    /// <summary>
    /// With 7 seconds open and a warning of 1.2, the announcement comes about 5.8 seconds after the
    /// opening.
    /// </summary>
    public void Tick()
    {
        _timeLeft -= time.deltaTime;
        if (_timeLeft <= 0)
            Set(!_areShut);
        else if (!_areShut && !_areAnnounced && _timeLeft <= Warning)
            Announce();
    }

    /// <summary>
    /// Also restarts the clock, so the next shutting is a full 7 seconds away, even if the bars
    /// were open already.
    /// </summary>
    public void Open() => Set(areShut: false);

    private void Announce()
    {
        _areAnnounced = true;
        foreach (int door in _standing)
            if (_doors.Get(door).doorIndificator == Key)
                _told.GetOrAdd(door).doEvents = [new LESDoEventSelector(DoorFeedback.Announce)];
    }

    /// <summary>
    /// Clearing the announcement here lets the next open span give its own warning.
    /// </summary>
    private void Set(bool areShut)
    {
        (_areShut, _areAnnounced, _timeLeft) = (areShut, false, areShut ? SecondsShut : SecondsOpen);
        events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent
        {
            key = Key,
            isActive = areShut,
            useAnim = true,
        };
    }
}
