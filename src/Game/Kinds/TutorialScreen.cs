/*
 * Gives each tutorial window a fixed number. The numbers start at 6 and have gaps, so a default
 * value of 0 names no window and counting up from one member may miss the next.
 */
using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>The tutorial windows. Saved by number.</summary>
[StoredAs("TutorialScreen")]
public enum TutorialScreen
{
    Game_JoystickMove = 6,
    Game_MovementTip = 7,
    Menu_FirstEnter = 8,
    Menu_EquipEmptySlots = 10,
    Menu_FirstEnter_2 = 13,
    Menu_GoToSecondBattle = 14,
    Menu_UnlockGrid = 15,
    Menu_FullShardsHero = 20,
    Menu_FirstPurchase = 30,
    Menu_FillSlots = 31,
    Arena_FirstRun = 32,
    Arena_FirstMerge = 33,
    Arena_SpendAll = 34,
    Menu_GoWithHero = 35,
    Menu_DressHero = 36,
    Clicker_FirstTaps = 37,
    Clicker_TapHint = 38,
    Clicker_Bonuses = 39,
    Clicker_FullRound = 40,
    Menu_BattlePass = 41,
}
