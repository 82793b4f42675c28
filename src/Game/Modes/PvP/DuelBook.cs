using Engine.Composition;
using Game.Hero.Roster;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Phases;
using Game.Shell.Popups;

namespace Game.Modes.PvP;

/// <summary>
/// Books how duels end. One that was begun and never ended, because the game was closed, is booked as lost at the next visit
/// to the menu.
/// </summary>
public sealed class DuelBook(HeroesService heroes, SavesService saves, Master master, MenuQueue? queue = null) : IInitializable
{
    private const float ReadingTime = 3;

    private SurvivorUserData Record => saves.ActualData.SurvivorData;

    /// <summary>The player has fought none yet.</summary>
    public bool IsFirst => Record.PvPWinLoseAmount is { WinAmount: 0, LoseAmount: 0 };

    public void Initialize()
    {
        if (!Record.aIPlayerSave.isDuelOpen)
            return;
        if (master.GetAllPhasesByType<PvPGameData>() is [var rules, ..])
            heroes.ActiveHeroPvpRate = rules.Rate(heroes.ActiveHeroPvpRate, isWin: false);
        Record.LvlData.ForgetDrops();
        Count(isWin: false);
        Record.aIPlayerSave.currAIPresetIndex++;
        saves.SaveCachedData();
        bool isTold = false;
        queue?.Add(new MenuEntry(MenuTurn.BrokenBattle, () => !isTold, Tell));

        void Tell()
        {
            isTold = true;
            PopupsService.ShowAutoNotification("You left in the middle of a duel.<br>That one is lost.", ReadingTime);
        }
    }

    public void Open()
    {
        Record.aIPlayerSave.isDuelOpen = true;
        saves.SaveCachedData();
    }

    public void Count(bool isWin)
    {
        Record.aIPlayerSave.isDuelOpen = false;
        if (isWin)
            Record.PvPWinLoseAmount.WinAmount++;
        else
            Record.PvPWinLoseAmount.LoseAmount++;
        heroes.OnPvpDone(isWin);
    }
}
