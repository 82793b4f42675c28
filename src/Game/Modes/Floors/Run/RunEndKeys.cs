using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Shell.DebugTools;

namespace Game.Modes.Floors.Run;

/// <summary>For tests, like the keys that end phases: F8 wins the run, F9 loses it.</summary>
internal sealed class RunEndKeys : TestKeys
{
    public void Construct(EventBus events)
    {
        On("F8", () => events.Single<SetLevelEndEvent>().Raise().isWin = true);
        On("F9", () => events.Single<SetLevelEndEvent>().Raise().isWin = false);
    }
}
