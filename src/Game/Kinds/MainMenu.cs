using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>The windows and tabs of the main menu. Their numbers are stored.</summary>
[StoredAs("MainMenu")]
public enum MainMenu
{
    DefaultOverlay = 0,
    SelectedItemInfo = 10,
    HeroSelect = 11,
    QuestRewards = 12,
    MainMerge = 13,
    BattlePass = 14,
    TorsoSelection = 15,
    PVP = 16,
    Customize = 17,
    BossChests = 18,
}
