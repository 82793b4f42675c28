using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>Battles won, lost and given up; as a condition, how many are needed.</summary>
[Serializable]
[StoredAs("WinLoseCounterData")]
public class WinLoseCounterData
{
    public int WinAmount;
    public int LoseAmount;
    public int ActCloseAmount;

    public void SetData(int win, int lose, int actClose) => (WinAmount, LoseAmount, ActCloseAmount) = (win, lose, actClose);

    public void Reset() => SetData(0, 0, 0);
}

/// <summary>Parts of the menu the player has yet to earn.</summary>
[Serializable]
[StoredAs("LockedGameFunctions")]
public sealed class LockedGameFunctions
{
    public bool LockRestoreGameSession;
    public bool LockHeroesSelector;
    public bool LockPVP;
    public bool LockCustomizer;

    /// <summary>The locks were taken over from the menu's settings.</summary>
    public bool IsInitialised;

    /// <summary>Tabs that the record has a lock for. One that the game has grown since then is locked when it comes.</summary>
    public HashSet<MainMenu> KnownTabs = [];

    /// <summary>Tabs that have come open and still wait for their celebration.</summary>
    public HashSet<MainMenu> Uncelebrated = [];

    /// <summary>The tab of heroes has come open, and its first look at them all is still to come.</summary>
    public bool IsFirstLookDue;
}

/// <summary>Which tabs of the menu show that there is something new.</summary>
[Serializable]
[StoredAs("NotificatedMenuTabs")]
public sealed class NotificatedMenuTabs
{
    public bool PVP;
    public bool HeroSel;
    public bool Merge;
    public bool Customizer;
}

[Serializable]
[StoredAs("TimeContainer")]
public sealed class TimeContainer
{
    /// <summary>When the player was last seen, in milliseconds since 1900; 0 for never.</summary>
    public double OnClose;
}
