/*
 * Names the popups, their looks and the messages inside them, as keys for lookups. A popup lists
 * its models by DesignType, and a model with several views finds the right one by a preset, as the
 * reward popup does with RewardPreset. Each value is written out, so a member can be added or
 * moved without shifting the others; DesignType, for one, goes from 2 to 4.
 */
namespace Game.Shell.Popups;

/// <summary>The popups by what they do.</summary>
public enum PopupsType
{
    Message = 0,
    AutoCloseMessage = 1,
    Warning = 2,
    Error = 3,
    Confirmation = 4,
    CountDownerConfirmation = 5,
    Unlocker = 6,
    BattleInformer = 7,
    Rewards = 8,
}

/// <summary>The looks one popup can have.</summary>
public enum DesignType
{
    Default = 0,
    Info = 1,
    Alert = 2,
    Custom_onGameModeChange = 4,
    Custom_onLockItemCall = 5,
    Custom_resourceHasBeenUsed = 6,
    Custom_forceInterstitial = 7,
    Custom_internetVerifier = 8,
    Custom_inApp_noAdds = 9,
    Custom_interstitialPause = 10,
}

public enum NotificationPreset
{
    MetaPatsTip = 0,
    UnlockFunction = 1,
    HeroChangeGameMode = 2,
    HeroShardsNotEnough = 3,
    HeroPurchased = 4,
    ForcedInterstitial = 5,
    InternetReconnect = 6,
}

public enum AutoNotificationPreset
{
    None = 0,
    Counter = 3,
    AdIsNotReady = 7,
    LockBodyPart = 8,
    LockTab = 9,
    MaxItemLevel = 10,
    ExtraLifeUse = 11,
    LockUniqueBodyPart = 12,
}

public enum ConfirmationPreset
{
    RestoreExitFromBattle = 0,
    ExitFromBattleToMenu = 1,
    RevivalPlayerHero = 2,
    InApp_noAdds = 3,
    InterstitialsPause = 4,
    LeaveDuel = 5,
    LeaveArena = 6,
    LeaveWithoutStreak = 7,
}

/// <summary>
/// QuestionLayouts files one view under each of these in a single DesignManager, so a new member
/// needs a view there too.
/// </summary>
public enum CountDownerConfirmationPreset
{
    Revive = 0,
    ReviveStrike = 1,
}

/// <summary>The banners of a battle.</summary>
public enum BattleNotificationPreset
{
    None = 0,
    WaveStart = 1,
    WaveCompleted = 2,
    Boss = 4,
    Hord = 5,
    Elite = 6,
    WaveIsDestroyed = 7,
    WaveKillPlayer = 8,
    CongratulationsSurvival = 9,
    BattleStartCounter = 10,
    BattleStartFight = 11,
}

public enum UnlockerPreset
{
    NewFunction = 0,
}

public enum UnlockerItems
{
    MetaMerge = 0,
    HeroSelector = 1,
    PvP = 2,
    Customizer = 3,
}

public enum RewardPreset
{
    /// <summary>
    /// No view is registered for it in RewardLayout, so asking for it only logs an error.
    /// </summary>
    None = 0,
    Offline = 1,
    Boosters = 2,
}
