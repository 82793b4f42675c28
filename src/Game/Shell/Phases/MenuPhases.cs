using Game.Kinds;
using Game.Looks.Backdrop;
using Game.Profile.Records;
using Orix.Addressed;

namespace Game.Shell.Phases;

/// <summary>Battles needed, those against other players counted apart.</summary>
public sealed class WinLoseCommonCounterData : WinLoseCounterData
{
    public WinLoseCounterData PvpBattle { get; init; } = new();
}

/// <summary>Tabs of the menu that are switched off altogether.</summary>
public sealed class DisabledMenuTags
{
    public bool PVP { get; set; }
    public bool HeroSel { get; set; }
    public bool Merge { get; set; }
    public bool Customizer { get; set; }

    /// <summary>The switches were taken over from the menu's settings.</summary>
    public bool IsInitialised { get; set; }

    public int AmountEnabled => new[] { PVP, HeroSel, Merge, Customizer }.Count(isDisabled => !isDisabled);
    public bool IsAllDisabled => AmountEnabled == 0;
}

/// <summary>A main menu, with what the player has to earn there first.</summary>
public abstract class AMainMenuPhase : ABasePhaseData
{
    public override string __GameScene => "MainMenu";
    public override bool __Addressable => true;

    public LockedGameFunctions LockedFunctions { get; } = new();
    public DisabledMenuTags DisabledTags { get; } = new();
    public WinLoseCommonCounterData HeroesSelectorUnlock { get; } = new();
    public WinLoseCounterData PVPUnlock { get; } = new();
    public WinLoseCounterData CustomizerUnlock { get; } = new();
}

/// <summary>The menu with one hero on its stage and a merge grid for each style of parts.</summary>
public sealed class MainMenuOneHeroGridsData : AMainMenuPhase
{
    public HeroesType hero { get; init; }
    public Heroes[] heroes { get; init; } = [];

    /// <summary>How a hero is won: {$} stands for the hero before it, {n} for the number of its floors.</summary>
    public string unlockMessage { get; init; } = "";
    public string tabName_merge { get; init; } = "";

    /// <summary>What scrolls by behind the hero. None: the plain stage.</summary>
    public ObjectReference<ParallaxPreset>? MenuParallaxBG { get; init; }
    public string tabName_heroSel { get; init; } = "";
    public string tabName_pvp { get; init; } = "";
    public string tabName_customizer { get; init; } = "";
    public string pvp_title { get; init; } = "";
    public string pvp_description { get; init; } = "";
    public string pvp_ratingTitle { get; init; } = "";
    public string pvp_ratingContent { get; init; } = "";
    public string pvp_btnTitle { get; init; } = "";

    public bool heroesSelIsLocked => DisabledTags.HeroSel;
    public bool pvpIsLocked => DisabledTags.PVP;

    public readonly record struct Heroes(HeroesType Type, int CostShards);
}

/// <summary>The plain menu, for games that give the player all heroes or begin with a given one.</summary>
public sealed class MainMenuData : AMainMenuPhase
{
    public bool UnlockAllHeroes { get; init; }
    public HeroesType StartHero { get; init; }
    public bool StartHeroIsPlayable { get; init; }
    public string StartHeroStatus { get; init; } = "";
    public string UnlockMessage_endGame { get; init; } = "";
    public string UnlockMessage_floors { get; init; } = "";
}
