using Game.Kinds;

namespace Game.Shell.WorldWindows;

/// <summary>The windows that show something in the round.</summary>
public enum Screens3D
{
    UnlockBodyPart = 1,
    NewLevelBodyPart = 2,
    UIPopUpCurrencyReward = 3,
    Carousel = 4,
    WinLose_floors = 5,
    UIPopUpItemReward = 6,
    UnlockGrid = 7,
    WinLose_pvp = 8,
    PVPSearch = 9,
    UnlockHero = 10,
    CasinoChestReward = 11,
}

/// <summary>A kind of part that the player owns for the first time.</summary>
public readonly record struct BodyPartUnlockData(PartType partType, int levelIndex);

/// <summary>A part at a level it never had before.</summary>
public readonly record struct BodyPartNewLvlData(PartType partType, int levelIndex, bool isNewTier);

/// <summary>A style whose board has come open.</summary>
public readonly record struct GridUnlockData(ItemComplectType gridType);
