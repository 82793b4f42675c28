using System.Collections;
using Engine.Scenes;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Display;
using Game.Modes.Floors.Rewards;
using Game.Profile.Records;
using Game.Shell.Phases;
using Gloomhold;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Floors.Run;

/// <summary>
/// The end of a run. What it changes is saved together with the reward, when the player takes that or closes the game.
/// </summary>
internal abstract class AWinLoseBaseState : FloorsState
{
    private const float FanfareTime = 2.4f;

    protected SurvivorUserData Record => Context.SavesService.ActualData.SurvivorData;

    protected void EndRun(Effect? sound = null)
    {
        if (sound is { } heard)
        {
            Context.Loop.TryGet<GameSounds>()?.Play(heard);
            if (Context.Loop.TryGet<AudioManager>() is { } audio)
                RunEnumerator(ChangeMusic(audio));
        }
        Context.GameplayState = GameplayState.Ended;
        UIEventServices.CallOnHideJoystick();
        UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
        UIEvents.HideWindow(GameScreen.Pause);
        UIEvents.HideWindow(GameScreen.Default);
        ShowInfo(new FloorsUIData(-1, -1));
        Context.HotBtnsService?.HidePinnedButtons();
    }

    /// <summary>The fanfare stands alone; then the menu's tune begins under the result and goes on into the menu.</summary>
    private static IEnumerator ChangeMusic(AudioManager audio)
    {
        audio.PlayMusic(play: false);
        yield return new WaitSeconds(FanfareTime);
        audio.PlayMusic(play: true);
    }

    protected void Count(bool isWin)
    {
        Context.LvlAnalytics?.TrackLevelEnd(isWin, score: 0);
        if (isWin)
            Record.ActWinLoseAmount.WinAmount++;
        else
            Record.ActWinLoseAmount.LoseAmount++;
    }

    /// <summary>A lost floor brings no pet and no skin nearer.</summary>
    protected FloorDoneData Collect(bool isWin) =>
        Context.RewardsDistributor.CollectEndData(isWin, Context.LevelCtrl.RoomProgression) with
        {
            PetReward = isWin ? Context.PetReward : PetType.None,
            PetLoadFrom = Context.PetLoadFrom,
            PetLoadTo = Context.PetLoadTo,
            BodySkinReward = isWin ? Context.BodySkinReward : BodySkinType.None,
            CasinoChestReward = Context.CasinoChestRewardService?.NextChestProgressionStep() ?? default,
        };

    /// <summary>The battle is long gone when some of the packs are taken.</summary>
    protected void Owe(IEnumerable<CurrencyPack> packs)
    {
        CurrenciesService currencies = Context.Currencies;
        Context.SavesService.AwaitClaim(() =>
        {
            foreach (CurrencyPack pack in packs)
                currencies.Transfer(pack);
        });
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

internal sealed class Win : AWinLoseBaseState
{
    public override void Enter()
    {
        EndRun(Effect.Win);
        Count(isWin: true);
        FloorDoneData done = Collect(isWin: true);
        Context.WinStreakService?.OnWin();
        Context.HeroService.BattleProgressor = true;
        Context.HeroService.OnFloorOneHeroGridsComplete(simulated: false);
        Record.ApplyBattleRewards(applySoftCurrency: false);
        Owe(done.RewardCurrencyPack.Where(pack => pack.type == CurrencyType.GameSoft));
        EventAggregator.Invoke(new OnFloorExit());
        ShowResult(EndModuleType.WinShowModal, done, after: 0);
    }
}

internal sealed class Lose : AWinLoseBaseState
{
    private const float FallTime = 1.2f;

    public override void Enter()
    {
        EndRun(Effect.Lose);
        Count(isWin: false);
        Context.WinStreakService?.OnLose();
        FloorDoneData done = Collect(isWin: false);
        Record.LvlData.ForgetDrops();
        Owe(done.RewardCurrencyPack);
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
        Record.LvlData.ForgetDrops();
        Context.SavesService.SaveCachedData();
        Module.Leave();
    }
}
