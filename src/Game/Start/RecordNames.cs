/*
 * Ties each record type to the fixed text that stands for it in saved files. The keys are typeof
 * expressions, so they follow a class when it is renamed or moved, while the strings are plain
 * text and stay. Changing a string, even to mend its spelling or to match a new namespace, breaks
 * the link to files that already hold the old one. A new record type that files must name needs an
 * entry of its own here.
 */
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.PvP;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Tutorials;

namespace Game.Start;

/// <summary>
/// The names that players' files know the record types by. They stand whatever a type is called today, so a class may move
/// or be renamed; and a file can name no type beyond these.
/// </summary>
internal static class RecordNames
{
    /// <summary>
    /// A plus sign parts a nested type from the one around it, as in .NET's own type names:
    /// LevelData.PhaseData is "LevelData+PhaseData", which keeps it apart from the separate
    /// PhaseData with its longer prefix. The entries are set through the indexer, so a type listed
    /// twice silently keeps the later name, and nothing here notices two types with the same name.
    /// </summary>
    public static readonly IReadOnlyDictionary<Type, string> All = new Dictionary<Type, string>
    {
        [typeof(PhaseData)] = "StraelFramework.Managers.DataManaging.PhaseData",
        [typeof(PhaseDataFlags)] = "StraelFramework.Managers.DataManaging.PhaseDataFlags",
        [typeof(SettingsData)] = "StraelFramework.Managers.DataManaging.SettingsData",
        [typeof(UserCustomData)] = "UserCustomData",
        [typeof(SurvivorUserData)] = "SurvivorUserData",
        [typeof(SurvivorUserData.CellItemSave)] = "SurvivorUserData+CellItemSave",
        [typeof(LevelData)] = "LevelData",
        [typeof(LevelData.PhaseData)] = "LevelData+PhaseData",
        [typeof(LevelData.PositionData)] = "LevelData+PositionData",
        [typeof(LevelData.HealthData)] = "LevelData+HealthData",
        [typeof(ActDataProgress)] = "ActDataProgress",
        [typeof(MetaData)] = "MetaData",
        [typeof(HeroesProgression)] = "HeroesProgression",
        [typeof(HeroData)] = "HeroData",
        [typeof(HeroFlags)] = "HeroFlags",
        [typeof(GridSave)] = "GridSave",
        [typeof(WinLoseCounterData)] = "WinLoseCounterData",
        [typeof(LockedGameFunctions)] = "LockedGameFunctions",
        [typeof(NotificatedMenuTabs)] = "NotificatedMenuTabs",
        [typeof(TimeContainer)] = "TimeContainer",
        [typeof(QuestRewardData)] = "Menu.QuestRewardData",
        [typeof(PassiveSkills)] = "PassiveSkills",
        [typeof(PassiveSkillType)] = "PassiveSkillType",
        [typeof(ChoisePassiveSkillService.Data)] = "ChoisePassiveSkillService+Data",
        [typeof(CurrencyType)] = "CurrencyType",
        [typeof(CurrenciesService.Data)] = "CurrenciesService+Data",
        [typeof(GameEconomyData)] = "GameEconomyData",
        [typeof(PartsShopData)] = "PartsShopData",
        [typeof(ClickerData)] = "ClickerData",
        [typeof(MetaMergeShopService.Data)] = "MetaMergeShopService+Data",
        [typeof(BattleMergeShopService.Data)] = "BattleMergeShopService+Data",
        [typeof(CustomizeService.SaveData)] = "CustomizeService+SaveData",
        [typeof(CustomizeService.ItemSaveData)] = "CustomizeService+ItemSaveData",
        [typeof(WinStreakData)] = "WinStreakData",
        [typeof(AIPlayerService.SaveData)] = "AIPlayerService+SaveData",
        [typeof(TutorialsService.Data)] = "TutorialsService+Data",
        [typeof(TutorialScreen)] = "TutorialScreen",
        [typeof(HeroesType)] = "HeroesType",
        [typeof(MainMenu)] = "MainMenu",
        [typeof(ItemComplectType)] = "ItemComplectType",
        [typeof(PartType)] = "PartType",
    };
}
