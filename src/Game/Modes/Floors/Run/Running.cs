using Game.Battle.Rooms;
using Game.Battle.Running;

namespace Game.Modes.Floors.Run;

/// <summary>The rooms have the word.</summary>
internal sealed class Running : FloorsState
{
    public override void Enter()
    {
        Context.GameplayState = GameplayState.Running;
        Owner.SetGameUIActive(true);
        if (Context.HotBtnsService is not { } buttons)
            return;
        buttons.OnWinCall = () => EndLevel(isWin: true);
        buttons.OnLoseCall = () => EndLevel(isWin: false);
    }

    private void EndLevel(bool isWin) => Context.Events.Single<SetLevelEndEvent>().Raise().isWin = isWin;
}
