using System.Collections;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Game.Shell.Popups;
using Gloomhold;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Run;

/// <summary>The end of a run. What it has earned is saved with it, and paid when the player takes it or closes the game.</summary>
internal abstract class RunEnd : ArenaState
{
    protected void End(RunEnding ending, Effect? sound, float after)
    {
        Context.Pace.GameplayState = GameplayState.Ended;
        Context.State.isWaveTimerPaused = true;
        Context.Growth.Drop();
        UIEventServices.CallOnHideJoystick();
        UIEvents.HideAllWindowsByType<GameScreen>();
        // Whoever goes on with a run may leave it before his first step.
        UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
        // What a choice had kept waiting was about the fight.
        UIEvents.HideWindow(PopupsType.BattleInformer);
        Context.HotBtns?.HidePinnedButtons();
        if (sound is { } heard)
            RunEnumerator(Fanfare.Play(Context.Loop, heard));
        else
            Context.Loop.TryGet<AudioManager>()?.PlayMusic(play: true);
        OnLevelEndEvent end = new RunBooks(Context).Close(ending);
        RunEnumerator(Show(end, after));
    }

    /// <summary>Leaves the player a moment to see what has happened.</summary>
    private static IEnumerator Show(OnLevelEndEvent end, float after)
    {
        if (after > 0)
            yield return new WaitSeconds(after);
        EventAggregator.Invoke(end);
    }
}

internal sealed class GameWin : RunEnd
{
    public override void Enter()
    {
        Context.Heroes.BattleProgressor = true;
        UIEventServices.CallOnLevelWin(Context.Player!);
        Context.Currencies.Transfer(CurrencyType.GameKills, Context.Wave.OnWinKillsAmount);
        End(RunEnding.Won, Effect.Win, after: 0.4f);
    }
}

internal sealed class GameLose : RunEnd
{
    private const float FallTime = 1.2f;

    public override void Enter()
    {
        Context.Analytics.TrackLevelEnd(isCompleted: false, score: 0);
        UIEventServices.CallOnLevelLose();
        End(RunEnding.Lost, Effect.Lose, FallTime);
    }
}

/// <summary>The player has had enough. The waves he began count all the same.</summary>
internal sealed class LeaveToMenu : RunEnd
{
    public override void Enter() => End(RunEnding.Left, sound: null, after: 0);
}
