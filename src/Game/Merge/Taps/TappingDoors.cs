using Engine.Scenes;
using Game.Profile.Saves;
using Game.Shell.Phases;

namespace Game.Merge.Taps;

/// <summary>When the menu's hero begins to pay for being tapped, and when the rest of it comes: by battles won.</summary>
public sealed class TappingDoors(GameLoop loop, SavesService saves)
{
    private readonly MenuDoors _doors = MenuDoors.Of(loop);

    public int Wins => saves.ActualData.SurvivorData.ActWinLoseAmount.WinAmount;

    public bool IsTappingOpen => Wins >= _doors.Tapping;
    public bool AreBonusesOpen => Wins >= _doors.Bonuses;
    public bool IsPassOpen => Wins >= _doors.BattlePass;
}
