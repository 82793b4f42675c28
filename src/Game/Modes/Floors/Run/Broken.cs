using System.Collections;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Shell.Popups;

namespace Game.Modes.Floors.Run;

/// <summary>There is nothing to play here: says so, and leads back to the menu. It counts as nothing.</summary>
internal sealed class Broken : FloorsState
{
    private const float ReadingTime = 4;

    public override void Enter()
    {
        Context.GameplayState = GameplayState.Ended;
        RunEnumerator(TellAndLeave());
    }

    private static IEnumerator TellAndLeave()
    {
        PopupsService.ShowAutoNotification("This floor is damaged.<br>Please install the game again to play it.", ReadingTime);
        yield return new WaitRealSeconds(ReadingTime);
        Module.Leave();
    }
}
