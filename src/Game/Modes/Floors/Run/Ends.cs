using System.Collections;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Menu.BossChests;
using Game.Menu.Customize;
using Game.Modes.EndGame;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Display;
using Game.Modes.Floors.Rewards;
using Game.Profile.Records;
using Game.Shell.Phases;
using Gloomhold;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Floors.Run;

/// <summary>
/// The end of a run. What it changes is saved in one step with the reward, which the player then takes with a tap.
/// </summary>
internal abstract class AWinLoseBaseState : FloorsState
{
    protected SurvivorUserData Record => Context.SavesService.ActualData.SurvivorData;

    protected void EndRun(Effect? sound = null)
    {
        if (sound is { } heard)
            RunEnumerator(Fanfare.Play(Context.Loop, heard));
        Context.GameplayState = GameplayState.Ended;
        UIEventServices.CallOnHideJoystick();
        UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
        UIEvents.HideWindow(GameScreen.Pause);
        UIEvents.HideWindow(GameScreen.Default);
        ShowInfo(new FloorsUIData(-1, -1));
        Context.HotBtnsService?.HidePinnedButtons();
    }

    /// <summary>Every monster counts for the battle pass, whether its floor is won or not.</summary>
    protected void Count(bool isWin)
    {
        Context.Currencies.Transfer(CurrencyType.GameKills, Context.Statistics.Player_TotalKills);
        Context.LvlAnalytics?.TrackLevelEnd(isWin, score: 0);
        Record.CloseRun(isWin);
    }

    /// <summary>A lost floor brings no pet and no skin nearer, and opens no chest: nobody would see what was in it.</summary>
    protected FloorDoneData Collect(bool isWin) =>
        Context.RewardsDistributor.CollectEndData(isWin, Context.LevelCtrl.RoomProgression) with
        {
            PetReward = isWin ? Context.PetReward : PetType.None,
            PetLoadFrom = Context.PetLoadFrom,
            PetLoadTo = Context.PetLoadTo,
            BodySkinReward = isWin ? Context.BodySkinReward : BodySkinType.None,
            CasinoChestReward = isWin ? Context.CasinoChestRewardService?.NextChestProgressionStep() ?? default : default,
        };

    /// <summary>Books the victory: from here on it is the player's, whatever happens to the program.</summary>
    protected FloorDoneData BookVictory()
    {
        Count(isWin: true);
        FloorDoneData done = Collect(isWin: true);
        Context.WinStreakService?.OnWin();
        if (Context.LevelCtrl.HasBoss)
            Context.Records.GetDataOrDefault<BossChestData>().Keys = BossChestData.KeysForBoss;
        Context.HeroService.BattleProgressor = true;
        Context.HeroService.OnFloorOneHeroGridsComplete(simulated: false);
        Record.ApplyBattleRewards(applySoftCurrency: false);
        IEnumerable<CurrencyPack> owed = done.RewardCurrencyPack.Where(pack => pack.type == CurrencyType.GameSoft);
        if (done.CasinoChestReward.Reward is GoldReward chest)
            owed = owed.Append(chest.RewardCurrencyPack);
        Context.Currencies.Owe(owed);
        return done;
    }

    /// <summary>Leaves the player a moment to see what has happened.</summary>
    protected void ShowResult(EndModuleType type, FloorDoneData done, float after)
    {
        RunEnumerator(Show());

        IEnumerator Show()
        {
            if (after > 0)
                yield return new WaitSeconds(after);
            Module.EndModuleAndLoadMainMenu(type, [done]);
        }
    }
}

/// <summary>The hero rides up and away, with the reward already safe.</summary>
internal sealed class ExitReached : AWinLoseBaseState
{
    public override void Enter()
    {
        Context.Won = BookVictory();
        // The question there would threaten him with a defeat.
        UIEvents.HideWindow(GameScreen.Default);
    }
}

internal sealed class Win : AWinLoseBaseState
{
    public override void Enter()
    {
        EndRun(Effect.Win);
        FloorDoneData done = Context.Won is { } booked ? AddLateCoins(booked) : BookVictory();
        EventAggregator.Invoke(new OnFloorExit());
        ShowResult(EndModuleType.WinShowModal, done, after: 0);
    }

    /// <summary>What lay about was his at the exit; some may still come to him on his way up.</summary>
    private FloorDoneData AddLateCoins(FloorDoneData done)
    {
        double late = Math.Ceiling(Record.LvlData.CurrencyDrop.GetValueOrDefault(CurrencyType.GameSoft));
        Record.ApplyBattleRewards(applySoftCurrency: false);
        Context.Currencies.Owe([new CurrencyPack(CurrencyType.GameSoft, late)]);
        return done with
        {
            RewardCurrencyPack =
            [
                .. done.RewardCurrencyPack.Select(pack =>
                    pack.type == CurrencyType.GameSoft ? new CurrencyPack(pack.type, pack.amount + late) : pack
                ),
            ],
        };
    }
}

internal sealed class Lose : AWinLoseBaseState
{
    private const float FallTime = 1.2f;

    public override void Enter()
    {
        EndRun(Effect.Lose);
        Context.WinStreakService?.OnLose();
        FloorDoneData done = Collect(isWin: false);
        Count(isWin: false);
        Context.Currencies.Owe(done.RewardCurrencyPack);
        ShowResult(EndModuleType.LoseShowModal, done, FallTime);
    }
}

/// <summary>The player has had enough: a lost run that pays nothing.</summary>
internal sealed class Left : AWinLoseBaseState
{
    public override void Enter()
    {
        EndRun();
        Count(isWin: false);
        Context.WinStreakService?.OnLose();
        Context.SavesService.SaveCachedData();
        Module.Leave();
    }
}
