namespace Game.Kinds;

/// <summary>The tutorial windows. Saved by number.</summary>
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
}
