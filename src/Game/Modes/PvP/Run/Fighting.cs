/*
 * Carries a duel from the heroes' entrance through the fight itself. WaitForGameActivation opens
 * the windows, readies the player once, and goes to Running when the level says that the fight is
 * on. Running sets the gameplay state that the controller's win and lose checks wait for, and
 * sends both heroes' health to the duel window on each update. Neither decides the outcome: the
 * controller does that.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Players;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Modes.PvP.Run;

/// <summary>Both heroes drop in, and somebody counts to three.</summary>
internal sealed class WaitForGameActivation : PvPGameCtrl.BaseState
{
    private bool _isPlayerReady;
    /// <summary>
    /// Keeps the error below from being logged again on each update.
    /// </summary>
    private bool _isPlayerMissed;

    public override void Enter()
    {
        Context.LevelsAnalytics?.TrackLevelStart(score: 0);
        // Clears whatever battle windows are still open, then shows the duel's own. The default
        // window has to follow, or this clearing would hide it too.
        Owner.SetGameUIActive(false);
        Owner.SetGameUIActive(true);
        UIEvents.ShowWindow(GameScreen.Default);
    }

    public override void Execute()
    {
        if (!Owner.IsPlayerAlive)
        {
            if (!_isPlayerMissed)
                Log.Error("Player is dead or not inited");
            _isPlayerMissed = true;
            return;
        }
        // The flag lets GetReady run once only. If the level is fighting already, the state can
        // move on in this same update.
        if (!_isPlayerReady && Context.Pace.IsPlayerReady)
            GetReady();
        if (_isPlayerReady && Context.levelCtrl.IsFighting)
            GotoState<Running>();
    }

    public override void Exit() => Context.HotBtnsService?.ShowPinnedButtons();

    private void GetReady()
    {
        _isPlayerReady = true;
        UIEventServices.CallOnShowJoystick();
        if (Context.Book.IsFirst)
            UIEvents.ShowWindow(TutorialScreen.Game_JoystickMove);
        Context.Ecs.World.TryUnpack(Context.Player!.Entity, out int player);
        Context.Ecs.World.Pool<PlayerFirstMove>().GetOrAdd(player);
    }
}

/// <summary>Stands still until somebody lets it go on.</summary>
internal sealed class Pause : PvPGameCtrl.BaseState
{
    /// <summary>
    /// The clock keeps its normal scale; the hold goes out as an event alone.
    /// </summary>
    public override void Enter() => Owner.SetPause(isPaused: true, affectToTimescale: false);

    public override void Exit() => Owner.SetPause(isPaused: false, affectToTimescale: false);
}

internal sealed class Running : PvPGameCtrl.BaseState
{
    public override void Enter()
    {
        Context.Book.Open();
        // Nobody reads now.
        UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
        // Opens the controller's win and lose checks, and answers true to the heroes that Setup
        // gave a callback on this state.
        Context.Pace.GameplayState = GameplayState.Running;
        Context.Loop.TryGet<AudioManager>()?.PlayMusic(play: true, Tune.Boss);
        if (Context.HotBtnsService is not { } buttons)
            return;
        // The buttons only raise an event. The controller picks it up in its own check, so a
        // forced end takes the same way as a real one.
        buttons.OnWinCall = () => EndLevel(isWin: true);
        buttons.OnLoseCall = () => EndLevel(isWin: false);
    }

    public override void Execute() =>
        UIEvents.SendData(GameScreen.PvPDefault, new DuelHealth(LeftOf(Context.Player), LeftOf(Context.Opponent)));

    private float LeftOf(PlayerHero? hero)
    {
        World world = Context.Ecs.World;
        // A hero who is missing, whose entity is gone or who has no current stats shows an empty
        // bar rather than failing.
        if (hero is null || !world.TryUnpack(hero.Entity, out int entity) || !world.Pool<StatsCurr>().Has(entity))
            return 0;
        // 30 of 120 gives 0.25. Health below zero gives 0, and more than the maximum gives 1.
        return Math.Clamp(world.Pool<StatsCurr>().Get(entity).hp / world.Pool<MaxHealth>().Get(entity).value, 0, 1);
    }

    private void EndLevel(bool isWin) => Context.Ecs.Events.Single<SetLevelEndEvent>().Raise().isWin = isWin;
}
