using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;

namespace Game.Modes.Floors.Levels;

/// <summary>Bars across a room that rise and sink while it is fought in: now the hero has half of it, now all.</summary>
internal sealed class InnerGates(EventBus events, TimeService time)
{
    /// <summary>What they listen to.</summary>
    public const string Key = "inner";

    private const float SecondsOpen = 7;
    private const float SecondsShut = 5;

    private float _timeLeft = SecondsOpen;
    private bool _areShut;

    public void Tick()
    {
        _timeLeft -= time.deltaTime;
        if (_timeLeft <= 0)
            Set(!_areShut);
    }

    public void Open() => Set(areShut: false);

    private void Set(bool areShut)
    {
        (_areShut, _timeLeft) = (areShut, areShut ? SecondsShut : SecondsOpen);
        events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent
        {
            key = Key,
            isActive = areShut,
            useAnim = true,
        };
    }
}
