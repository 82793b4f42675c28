using Engine.Scenes;
using Engine.Storage;
using Game.Hero.Roster;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Merge;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Orix.Addressed;

namespace Game.Menu.Arena;

/// <summary>A run in the arena that the program's end broke off: the player goes on with it, or is paid for what he did.</summary>
internal sealed class BrokenOffRun(
    SavesService saves,
    HeroesService heroes,
    CurrenciesService currencies,
    GameEconomyService economy,
    PopupsService popups,
    Master master
)
{
    private LevelData Run => saves.ActualData.SurvivorData.LvlData;

    /// <summary>Other battles can't be gone on with.</summary>
    public bool IsThere =>
        Run.LaunchedPhaseData.PhaseIndexUncompleted is >= 0 and var phase
        && phase == heroes.GetEndGamePhaseIndexHero(heroes.ActiveHeroType);

    /// <param name="goOn">Takes the phase that was broken off.</param>
    public void Ask(Action<int> goOn, Action gaveUp)
    {
        int phase = Run.LaunchedPhaseData.PhaseIndexUncompleted;
        if (!master.GetPhaseData(phase, out SurvivorGameData? act))
            return;
        // All waves are beaten: there is nothing left but to be celebrated.
        if (Run.LaunchedPhaseData.WaveIndexStarted >= act.TotalWaves)
        {
            goOn(phase);
            return;
        }
        popups.ShowConfirmation(
            ConfirmationPreset.RestoreExitFromBattle,
            () => goOn(phase),
            () =>
            {
                GiveUp(act);
                gaveUp();
            }
        );
    }

    /// <summary>As if he had left in that wave.</summary>
    private void GiveUp(SurvivorGameData phase)
    {
        int finished = Run.LaunchedPhaseData.WaveIndexStarted;
        int parts = AssetsDB.Manager.Load(phase.ActWaves)?.PartsFor(finished + 1, isWon: false) ?? 0;
        AssetsDB.Manager.Unload(phase.ActWaves);
        CurrencyPack reward = economy.GetCharacterPartsCost(parts * WinLoseConfig.Of(master.Loop).multiplyLose, isMeta: true);
        reward.amount = Math.Ceiling(reward.amount * (1 + GoldIncome()));
        Run.ResetTempData(-1, master.Loop.Get<Preferences>());
        saves.ActualData.SurvivorData.CloseRun(isWin: false);
        saves.ActualData.SurvivorData.ActWinLoseAmount.ActCloseAmount++;
        if (reward.amount <= 0)
        {
            saves.SaveCachedData();
            return;
        }
        currencies.Owe([reward]);
        currencies.Claim();
        PopupsService.ShowAutoNotification(finished == 1 ? "Paid for 1 wave" : $"Paid for {finished} waves", 2);
    }

    /// <summary>What the hero had learnt and was given in that run, who can't be asked any more.</summary>
    private float GoldIncome()
    {
        GameLoop loop = master.Loop;
        var skill = PassiveSkillsData.Of(loop).GetInfo(PassiveSkillType.AdditionalIncome);
        return Run.UsingPassiveSkills.Where(static own => own.SkillType == PassiveSkillType.AdditionalIncome)
                .Sum(own => skill.GetSkillValueByLevel(own.Level) / 100)
            + Run.LaunchedPhaseData.PlayerAbillitiesIndex.Select(DatabaseAbillities.Of(loop).GetAbilityByIndex)
                .OfType<RLPlayerIncome>()
                .Sum(static gift => gift.Share);
    }
}
