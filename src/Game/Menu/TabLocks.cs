using Game.Kinds;
using Game.Menu.Footer;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Toolkit.Windows;

namespace Game.Menu;

public enum LockStatus
{
    /// <summary>It has been open for a while.</summary>
    LockRemoved = 0,
    Locked = 1,

    /// <summary>It has come open just now; said once only.</summary>
    Unlocked = 2,
}

/// <summary>Which tabs the player has earned, by the battles behind them.</summary>
public sealed class TabLocks(SavesService saves, PopupsService popups, MenuTexts texts)
{
    private SurvivorUserData Player => saves.ActualData.SurvivorData;

    /// <summary>
    /// Takes the locks of the menu over into the record, each tab's when the tab comes into the game.
    /// Later changes of the menu don't reach it.
    /// </summary>
    public void Init(LockedGameFunctions locks, DisabledMenuTags disabled)
    {
        LockedGameFunctions saved = Player.LockedGameFunctions;
        if (!saved.IsInitialised)
            saved.LockRestoreGameSession = locks.LockRestoreGameSession;
        saved.IsInitialised = true;
        if (!disabled.HeroSel)
            TakeOver(MainMenu.HeroSelect);
        if (!disabled.PVP)
            TakeOver(MainMenu.PVP);
        if (!disabled.Customizer)
            TakeOver(MainMenu.Customize);

        void TakeOver(MainMenu tab)
        {
            if (saved.KnownTabs.Add(tab))
                LockOf(saved, tab) = LockOf(locks, tab);
        }
    }

    public bool HasNewTab => Player.LockedGameFunctions.Uncelebrated.Count > 0;

    /// <summary>The player has the tab, and has been told.</summary>
    public bool IsKnown(MainMenu tab) =>
        !LockOf(Player.LockedGameFunctions, tab) && !Player.LockedGameFunctions.Uncelebrated.Contains(tab);

    /// <summary>Tells the footer how things stand. A tab that has come open can be used at once, and celebrated later.</summary>
    public void TabsUnlockCheck(AMainMenuPhase phase)
    {
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(MainMenu.SelectedItemInfo, Lock: false));
        if (!phase.DisabledTags.HeroSel)
            Check(MainMenu.HeroSelect, phase.HeroesSelectorUnlock);
        if (!phase.DisabledTags.PVP)
            Check(MainMenu.PVP, phase.PVPUnlock);
        if (!phase.DisabledTags.Customizer)
            Check(MainMenu.Customize, phase.CustomizerUnlock);
    }

    /// <summary>Nobody needs to be told of a tab that he has used.</summary>
    public void Visit(MainMenu tab) => Player.LockedGameFunctions.Uncelebrated.Remove(tab);

    /// <summary>The first of the new tabs gets its icon with some ceremony.</summary>
    public void Celebrate(AMainMenuPhase phase)
    {
        HashSet<MainMenu> waiting = Player.LockedGameFunctions.Uncelebrated;
        if (waiting.Count == 0)
            return;
        MainMenu tab = waiting.MinBy(tab => ConditionOf(tab, phase).WinAmount);
        waiting.Remove(tab);
        UnlockerItems item = tab switch
        {
            MainMenu.HeroSelect => UnlockerItems.HeroSelector,
            MainMenu.PVP => UnlockerItems.PvP,
            _ => UnlockerItems.Customizer,
        };
        TabUnlock celebration = (icon, size, target, start, done) =>
            popups.ShowUnlocker(UnlockerPreset.NewFunction, item, icon, size, target, start, done);
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(tab, Lock: false, celebration));
    }

    public LockStatus GetLockStatus(MainMenu tab, WinLoseCounterData condition)
    {
        LockedGameFunctions saved = Player.LockedGameFunctions;
        if (tab is not (MainMenu.HeroSelect or MainMenu.PVP or MainMenu.Customize))
            return LockStatus.Locked;
        if (!LockOf(saved, tab))
            return LockStatus.LockRemoved;
        bool isEarned = Reaches(Player.ActWinLoseAmount, condition);
        if (condition is WinLoseCommonCounterData { PvpBattle: var duels })
            isEarned &= Reaches(Player.PvPWinLoseAmount, duels);
        if (!isEarned)
            return LockStatus.Locked;
        LockOf(saved, tab) = false;
        return LockStatus.Unlocked;
    }

    /// <summary>Answers a tap on a locked tab with what is missing.</summary>
    public void OnTabLockPress(MainMenu tab, MainMenuOneHeroGridsData phase)
    {
        WinLoseCounterData condition = ConditionOf(tab, phase);
        string caption = tab switch
        {
            MainMenu.HeroSelect => phase.tabName_heroSel,
            MainMenu.PVP => phase.tabName_pvp,
            MainMenu.Customize => phase.tabName_customizer,
            _ => "",
        };
        WinLoseCounterData duels = (condition as WinLoseCommonCounterData)?.PvpBattle ?? new WinLoseCounterData();
        int wins =
            Missing(condition.WinAmount, Player.ActWinLoseAmount.WinAmount)
            + Missing(duels.WinAmount, Player.PvPWinLoseAmount.WinAmount);
        // Where no win is missing, it is battles that are, however they end.
        int battles =
            Missing(condition.LoseAmount, Player.ActWinLoseAmount.LoseAmount)
            + Missing(condition.ActCloseAmount, Player.ActWinLoseAmount.ActCloseAmount)
            + Missing(duels.LoseAmount, Player.PvPWinLoseAmount.LoseAmount)
            + Missing(duels.ActCloseAmount, Player.PvPWinLoseAmount.ActCloseAmount);
        (int count, string one, string many) = wins > 0 ? (wins, texts.Win, texts.Wins) : (battles, texts.Battle, texts.Battles);
        popups.ShowAutoHideNotification(AutoNotificationPreset.LockTab, $"{count}", caption, count == 1 ? one : many);
    }

    private void Check(MainMenu tab, WinLoseCounterData condition)
    {
        LockStatus status = GetLockStatus(tab, condition);
        if (status == LockStatus.Unlocked)
            Player.LockedGameFunctions.Uncelebrated.Add(tab);
        if (status == LockStatus.Unlocked && tab == MainMenu.HeroSelect)
            Player.LockedGameFunctions.IsFirstLookDue = true;
        UIEvents.SendData(MainMenu.DefaultOverlay, new FooterLocker(tab, status == LockStatus.Locked));
    }

    private static WinLoseCounterData ConditionOf(MainMenu tab, AMainMenuPhase phase) =>
        tab switch
        {
            MainMenu.HeroSelect => phase.HeroesSelectorUnlock,
            MainMenu.PVP => phase.PVPUnlock,
            MainMenu.Customize => phase.CustomizerUnlock,
            _ => new WinLoseCounterData(),
        };

    private static ref bool LockOf(LockedGameFunctions locks, MainMenu tab)
    {
        if (tab == MainMenu.HeroSelect)
            return ref locks.LockHeroesSelector;
        if (tab == MainMenu.PVP)
            return ref locks.LockPVP;
        return ref locks.LockCustomizer;
    }

    private static bool Reaches(WinLoseCounterData reached, WinLoseCounterData condition) =>
        reached.WinAmount >= condition.WinAmount
        && reached.LoseAmount >= condition.LoseAmount
        && reached.ActCloseAmount >= condition.ActCloseAmount;

    private static int Missing(int needed, int reached) => Math.Max(needed - reached, 0);
}
