/*
 * Marks the run as being played, turns on the game UI and listens for requests to end it early.
 * The win and lose buttons and both reward events lead to EndLevel, which raises SetLevelEndEvent
 * and leaves the rest to its handlers.
 */
using Game.Battle.Rooms;
using Game.Battle.Running;
using Toolkit.Events;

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
        EventAggregator.AddListener<BodySkinData>(this, WinWith);
        EventAggregator.AddListener<PetData>(this, WinWith);
    }

    public override void Exit()
    {
        EventAggregator.RemoveListener<BodySkinData>(this);
        EventAggregator.RemoveListener<PetData>(this);
    }

    private void WinWith(BodySkinData reward)
    {
        // Takes the place of the skin that Setup found, and is stored before the end is raised.
        Context.BodySkinReward = reward.BodySkin;
        EndLevel(isWin: true);
    }

    private void WinWith(PetData reward)
    {
        (Context.PetReward, Context.PetLoadFrom, Context.PetLoadTo) = (reward.Pet, reward.LoadFrom, reward.LoadTo);
        EndLevel(isWin: true);
    }

    private void EndLevel(bool isWin) => Context.Events.Single<SetLevelEndEvent>().Raise().isWin = isWin;
}
