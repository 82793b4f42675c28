using Game.Profile.Saves;

namespace Game.Merge.Taps;

/// <summary>When the menu's hero begins to pay for being tapped, and when the rest of it comes: by battles won.</summary>
public sealed class TappingDoors(SavesService saves)
{
    private const int WinsToTap = 11;
    private const int WinsToBonuses = 12;
    private const int WinsToPass = 14;

    public int Wins => saves.ActualData.SurvivorData.ActWinLoseAmount.WinAmount;

    public bool IsTappingOpen => Wins >= WinsToTap;
    public bool AreBonusesOpen => Wins >= WinsToBonuses;
    public bool IsPassOpen => Wins >= WinsToPass;
}
