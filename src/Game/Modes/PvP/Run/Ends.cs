/*
 * Settles a finished duel as a win, a defeat or a departure. Win, Lose and Left all go through
 * End, which stops the duel, works out the result, changes rating and loot, and saves. With a
 * sound, it then starts the fanfare and, after a delay, takes the result to the main menu. Win has
 * to gather the loot that lies about before it calls End, because End reports and pays out what
 * has been counted by then.
 */
using System.Collections;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Running;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Modes.EndGame;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Gloomhold;
using Toolkit.Windows;

namespace Game.Modes.PvP.Run;

/// <summary>The end of a duel. All that it changes is saved at once, before anybody is told.</summary>
internal abstract class AWinLoseBaseState : PvPGameCtrl.BaseState
{
    private const float FallTime = 1.2f;

    protected void End(bool isWin, Effect? sound)
    {
        Context.AiPlayerService.IncreaseAIPresetIndex();
        Context.HotBtnsService?.HidePinnedButtons();
        // From here on the controller skips its win and lose checks, ignores a wish to leave and
        // no longer ticks the level, so the duel can't end a second time.
        Context.Pace.GameplayState = GameplayState.Ended;
        UIEventServices.CallOnHideJoystick();
        UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
        UIEvents.HideWindow(GameScreen.Pause);
        UIEvents.HideWindow(GameScreen.Default);
        // Must come before the rating and the drops are changed below: it reads the old rating,
        // and the currency drop before that is applied or forgotten.
        PvpDoneData_2D done = CollectEndData(isWin);
        TrackWinLose(isWin);
        Context.HeroesService.ActiveHeroPvpRate = done.Player_newRate;
        if (isWin)
            Context.SavesService.ActualData.SurvivorData.ApplyBattleRewards(applySoftCurrency: true);
        else
            Context.SavesService.ActualData.SurvivorData.LvlData.ForgetDrops();
        // Comes before the fanfare and the delayed result, so what was won or lost doesn't depend
        // on the player waiting for them.
        DataPhaseMediator.Instance.ForceSave();
        // Left passes no sound and leaves the scene by itself, so neither the fanfare nor the
        // result may start for it.
        if (sound is not { } heard)
            return;
        RunEnumerator(Fanfare.Play(Context.Loop, heard));
        RunEnumerator(ShowResult(done));
    }

    private PvpDoneData_2D CollectEndData(bool isWin)
    {
        PvPGameData rules = Context.phaseData;
        int old = Context.HeroesService.ActiveHeroPvpRate;
        return new PvpDoneData_2D(
            old,
            rules.Rate(old, isWin),
            isWin,
            DataPhaseMediator.Instance.pvp_LastFakeUser ?? default,
            isWin ? rules.LoseReward : rules.WinReward,
            isWin ? Context.SavesService.ActualData.SurvivorData.LvlData.CurrencyDrop.GetValueOrDefault(CurrencyType.GameSoft) : 0
        );
    }

    private void TrackWinLose(bool isWin)
    {
        Context.Book.Count(isWin);
        Context.LevelsAnalytics?.TrackLevelEnd(isWin, score: 0);
    }

    /// <summary>The loser's parts fly about first.</summary>
    private static IEnumerator ShowResult(PvpDoneData_2D done)
    {
        yield return new WaitSeconds(FallTime);
        UIEvents.HideAllWindows();
        Module.EndModuleAndLoadMainMenu(done.Win ? EndModuleType.WinShowModal : EndModuleType.LoseShowModal, [done]);
    }
}

internal sealed class Win : AWinLoseBaseState
{
    public override void Enter()
    {
        TakeLoot();
        End(isWin: true, Effect.Win);
    }

    /// <summary>What the chest has thrown out is the winner's, lying about or still on its way to him.</summary>
    private void TakeLoot()
    {
        // Orbs that already carry the DestroyTag are left out, so they add nothing to the drop
        // here.
        World world = Context.Ecs.World;
        foreach (int orb in world.Filter<Orb>().With<CollectableItem>().Without<DestroyTag>().Build())
            Context.SavesService.ActualData.SurvivorData.LvlData.AddCurrencyDrop(world.Pool<Orb>().Get(orb).cPack1);
    }
}

internal sealed class Lose : AWinLoseBaseState
{
    public override void Enter() => End(isWin: false, Effect.Lose);
}

/// <summary>The player has had enough, and that is a defeat.</summary>
internal sealed class Left : AWinLoseBaseState
{
    public override void Enter()
    {
        End(isWin: false, sound: null);
        Module.Leave();
    }
}
