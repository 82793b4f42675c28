/*
 * Builds the systems that the schedule lists for the current mode and drives them from the
 * container's ticks. Initialize sorts them into a step group and a frame group, and adds a third
 * group that clears the sub-wave events. Each fixed tick runs the step group and then the
 * clearing; a normal tick runs the frame group alone. Dispose ends the systems, then the bus and
 * the World they work on.
 */
using Engine.Composition;
using Engine.Worlds;
using Game.Battle.Signals;
using Game.Kinds;
using Toolkit.Utils;

namespace Game.Battle.Running;

/// <summary>Runs the battle: every system of the schedule once a step, in order.</summary>
public sealed class EcsStartupService : IInitializable, ITickable, IFixedTickable, IDisposable
{
    private readonly SystemGroup _fixedUpdateSystems = new("Battle step");
    private readonly SystemGroup _updateSystems = new("Battle frame");
    private readonly SystemGroup _eventSystems = new("Battle events");
    private readonly Container _diContainer;
    private readonly CurrentGamemode _currentGamemode;
    private readonly DataProvider<EcsStartupService>? _myDataProvider;

    public EcsStartupService(
        Container diContainer,
        CurrentGamemode currentGamemode,
        World world,
        EventBus events,
        DataProvider<EcsStartupService>? myDataProvider = null
    )
    {
        (_diContainer, _currentGamemode, _myDataProvider) = (diContainer, currentGamemode, myDataProvider);
        (World, Events) = (world, events);
        // Both slots are filled in the constructor, before Initialize creates any system, so a
        // system may already use them while it is being built.
        EcsEvents.SetInternal(events);
        _myDataProvider?.SetValue(this);
    }

    public World World { get; }
    public EventBus Events { get; }

    /// <summary>While false nothing runs; what is raised meanwhile waits.</summary>
    public bool IsActive { get; set; } = true;

    public void Initialize()
    {
        // Schedule order holds within each group, not between the two.
        foreach (ScheduleEntry entry in BattleSchedule.In(_currentGamemode.Type))
            (entry.IsOnceAFrame ? _updateSystems : _fixedUpdateSystems).Add(entry.Create(_diContainer));
        // Cleared after the whole step group: an event raised in a step is gone before the next
        // frame systems run, while one raised in a frame lasts through the next step.
        _eventSystems.Add(new DelSingleEventSystem<SubWaveStartEvent>(Events));
        _eventSystems.Add(new DelSingleEventSystem<SubWaveEndEvent>(Events));
        _fixedUpdateSystems.Init();
        _updateSystems.Init();
        _eventSystems.Init();
    }

    public void Tick() => DoTick(isFixedUpdate: false);

    public void FixedTick() => DoTick(isFixedUpdate: true);

    public void DoTick(bool isFixedUpdate)
    {
        if (!IsActive)
            return;
        if (isFixedUpdate)
        {
            _fixedUpdateSystems.Run();
            _eventSystems.Run();
        }
        else
        {
            _updateSystems.Run();
        }
    }

    public void Dispose()
    {
        // The next battle may have begun.
        if (_myDataProvider?.Value == this)
            _myDataProvider.SetValue(null);
        if (EcsEvents.Game == Events)
            EcsEvents.Game = null;
        // Systems go first, because they hold pools, filters and events of the World and bus
        // released below.
        _updateSystems.Destroy();
        _fixedUpdateSystems.Destroy();
        _eventSystems.Destroy();
        Events.ClearAll();
        World.Dispose();
    }
}
