using Engine.Input;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Rooms;

namespace Game.Modes.Floors.Run;

/// <summary>For tests, like the keys that end phases: F8 wins the run, F9 loses it.</summary>
internal sealed class RunEndKeys : Component
{
    private EventBus _events = null!;

    public void Construct(EventBus events) => _events = events;

    protected override void EveryFrame()
    {
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened is { Kind: InputKind.KeyDown, Code: "F8" or "F9" })
                _events.Single<SetLevelEndEvent>().Raise().isWin = happened.Code == "F8";
    }
}
