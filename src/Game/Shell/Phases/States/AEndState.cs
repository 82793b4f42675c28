using Game.Shell.Covers;
using Toolkit.Observer;

namespace Game.Shell.Phases.States;

/// <summary>Shows the result of a phase until the player leaves it.</summary>
internal abstract class AEndState(PhaserObj owner, AGameScreen? gameScreen) : Abase_phaser(owner)
{
    protected override void Enabled(Pack pack)
    {
        if (gameScreen is null)
        {
            Leave();
            return;
        }
        gameScreen.Object.ActiveSelf = true;
        gameScreen.AddEventListener(HearScreen);
        gameScreen.Activate(pack.Parameters);
    }

    private void HearScreen(object sender, ERespond e)
    {
        if (e.EnumType is not DispatchedType.Process_End_Finish)
            return;
        gameScreen!.RemoveEventListener(HearScreen);
        Leave();
    }

    private void Leave()
    {
        // Whatever became of the screen, its reward isn't lost.
        StateOwner.PayOwed();
        StateOwner.Cover.Show(
            FadeSeconds,
            StateOwner.LevelIndex,
            () =>
            {
                if (gameScreen is not null)
                    gameScreen.Object.ActiveSelf = false;
                GotoState<Phase_unload>();
            }
        );
    }
}

/// <summary>What the lost phase changed since the last save is dropped.</summary>
internal sealed class OnLose(PhaserObj owner, AGameScreen? gameScreen) : AEndState(owner, gameScreen)
{
    protected override void Disabled() => StateOwner.ReloadUserProgress();
}

internal sealed class OnWin(PhaserObj owner, AGameScreen? gameScreen) : AEndState(owner, gameScreen)
{
    protected override void Disabled() => StateOwner.SaveUserProgress(isFrameworkRequest: true);
}
