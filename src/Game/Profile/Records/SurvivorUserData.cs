using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.PvP;
using Game.Shell.Tutorials;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>
/// The one record of a player's progress. It is replaced whenever progress is read from disk again:
/// ask the save service for it each time and keep no part of it.
/// </summary>
[StoredAs("SurvivorUserData")]
public sealed partial class SurvivorUserData
{
    public const uint CurrentVersion = 4;

    // Files have the parts in this order.
    internal readonly uint Version = CurrentVersion;
    public Dictionary<int, int> _phase_enterCount = [];
    public Dictionary<string, List<QuestRewardData>> QuestRewards = [];
    public LevelData LvlData = new();
    public MetaData MetaData = new();
    public MetaMergeShopService.Data metaMergeShopData = new();

    /// <summary>Only travels with the record: pets and body skins live in a typed save file.</summary>
    public CustomizeService.SaveData customizeData = new();
    public ChoisePassiveSkillService.Data passiveSkillData = new();
    public CurrenciesService.Data currenciesData = new();
    public AIPlayerService.SaveData aIPlayerSave = new();
    public BattleMergeShopService.Data mergeShopData = new();
    public TutorialsService.Data tutorialsData = new();
    public GameEconomyData gameEconomy = new();

    [StoredAs("ActsWinLoseCounter")]
    public WinLoseCounterData ActWinLoseAmount = new();

    [StoredAs("PvPWinLoseCounter")]
    public WinLoseCounterData PvPWinLoseAmount = new();
    public LockedGameFunctions LockedGameFunctions = new();
    public NotificatedMenuTabs MenuTabsNotification = new();
    public WinStreakData WinStreak = new();
    public TimeContainer TimeDataContainer = new();
    public HeroesProgression Heroes = new();

    /// <summary>Money that was earned and waits for the player's tap. What is still here when the game starts is paid then.</summary>
    public Dictionary<CurrencyType, double> Owed = [];

    /// <summary>A floor was begun and has no end yet. Whoever starts the game with it has walked out on it.</summary>
    public bool IsRunOpen;

    public void TrackPhaseStart(int phaseIndex) => _phase_enterCount[phaseIndex] = GetPhaseEnterCount(phaseIndex) + 1;

    public int GetPhaseEnterCount(int phaseIndex) => _phase_enterCount.GetValueOrDefault(phaseIndex);

    /// <summary>Gives a new player the first gun.</summary>
    public void SetInitialMetaBodyParts() => MetaData.PlayerItems.Add(new CellItemSave(PartType.Hands_Handgun, 0, -1));
}

/// <summary>The root of the player's file.</summary>
[Serializable]
[StoredAs("UserCustomData")]
public sealed class UserCustomData
{
    public SurvivorUserData SurvivorData = new();
}
