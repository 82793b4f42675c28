using System.Text.Json.Serialization;
using Game.Profile.Records;

namespace Game.Shell.Phases;

/// <summary>The phases of the game in the order in which they are played.</summary>
public class Phases
{
    /// <summary>Each new version of the game starts everybody anew.</summary>
    public bool ClearPrevBuildSaves { get; init; }

    /// <summary>Every launch begins at a fixed phase, whatever was played last.</summary>
    public bool UseStartPhaseIndex { get; init; } = true;
    public int AppFirstLaunchIndex { get; init; }
    public int AppNextLaunchIndex { get; init; }

    /// <summary>Past the end of the list, phases return in another order each round. Only without a fixed start.</summary>
    public bool RandomizeOnEnd { get; init; }
    public ABasePhaseData[] Levels { get; init; } = [];
}

/// <summary>What the player gets for having been away so long.</summary>
[method: JsonConstructor]
public readonly record struct OfflineData(double Hours, float Multiplicator, float FinalMultiplyByAd);

/// <summary>This game's phases, with the settings that all menus share.</summary>
public sealed class CustomPhases : Phases
{
    /// <summary>Seconds of calm after each wave of a survivor act.</summary>
    public float StateWaveChill { get; init; }
    public float RewardGamePlayPause { get; init; }
    public OfflineData[] OfflineRewardsData { get; init; } = [];

    // Parts of the menu that are locked, and what unlocks them.
    public bool LockPVP { get; init; }
    public WinLoseCounterData UnlockPvpConditions { get; init; } = new();
    public bool LockHeroSelector { get; init; }
    public WinLoseCommonCounterData UnlockHeroSelectorConditions { get; init; } = new();
    public bool LockCusomizer { get; init; }
    public WinLoseCounterData UnlockCustomizerConditions { get; init; } = new();
    public bool LockRestoreGameSession { get; init; } = true;
    public bool LockGamePlayRewards { get; init; } = true;
    public bool DisableMerge { get; init; }
    public bool DisableHeroSelector { get; init; }
    public bool DisablePVP { get; init; }

    /// <summary>Gives every survivor act among the phases the shared settings.</summary>
    public CustomPhases AssignDataToSurvivor()
    {
        foreach (SurvivorGameData act in Levels.OfType<SurvivorGameData>())
        {
            act.LockRewards = LockGamePlayRewards;
            act.RewardGPlayPause = RewardGamePlayPause;
            act.StateWaveChill = StateWaveChill;
        }
        return this;
    }

    /// <summary>Gives every menu among the phases the shared settings.</summary>
    public CustomPhases AssignDataToMainMenu()
    {
        foreach (AMainMenuPhase menu in Levels.OfType<AMainMenuPhase>())
        {
            Copy(LockPVP, UnlockPvpConditions, menu.PVPUnlock);
            Copy(LockHeroSelector, UnlockHeroSelectorConditions, menu.HeroesSelectorUnlock);
            Copy(LockHeroSelector, UnlockHeroSelectorConditions.PvpBattle, menu.HeroesSelectorUnlock.PvpBattle);
            Copy(LockCusomizer, UnlockCustomizerConditions, menu.CustomizerUnlock);
            menu.LockedFunctions.LockRestoreGameSession = LockRestoreGameSession;
            menu.LockedFunctions.LockHeroesSelector = LockHeroSelector;
            menu.LockedFunctions.LockPVP = LockPVP;
            menu.LockedFunctions.LockCustomizer = LockCusomizer;
            menu.DisabledTags.PVP = DisablePVP;
            menu.DisabledTags.HeroSel = DisableHeroSelector;
            menu.DisabledTags.Merge = DisableMerge;
        }
        return this;
    }

    private static void Copy(bool isLocked, WinLoseCounterData from, WinLoseCounterData to)
    {
        if (isLocked)
            to.SetData(from.WinAmount, from.LoseAmount, from.ActCloseAmount);
        else
            to.Reset();
    }
}
