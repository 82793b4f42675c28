/*
 * Sends the start and the outcome of a level through NetworkMediator, with the mode, the level
 * number and the score. Both reports first ask TryFindLevel for the number; without data for a
 * current hero it logs an error and nothing is sent.
 */
using Engine.Diagnostics;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Shell.Mediation;

namespace Game.Battle.Running;

/// <summary>Reports when a battle begins and how it ends.</summary>
public sealed class LevelsWinLoseAnalytics(HeroesService heroService, CurrentGamemode currGamemode)
{
    private const string Game = "Gloomhold";

    public void TrackLevelStart(int score)
    {
        if (TryFindLevel(nameof(TrackLevelStart), out string level))
            NetworkMediator.TrackLevelStarted(Game, currGamemode.Type.ToString(), level, score);
    }

    public void TrackLevelEnd(bool isCompleted, int score)
    {
        if (!TryFindLevel(nameof(TrackLevelEnd), out string level))
            return;
        if (isCompleted)
            NetworkMediator.TrackLevelCompleted(Game, currGamemode.Type.ToString(), level, score);
        else
            NetworkMediator.TrackLevelFailed(Game, currGamemode.Type.ToString(), level, score);
    }

    public bool TryGetLevelIndex(out int index)
    {
        // Counts floors over all heroes, not just the current one. It succeeds in every case, so
        // only missing hero data can make TryFindLevel fail.
        index = heroService.TotalFloorsCompleteByAllHeroes;
        return true;
    }

    private bool TryFindLevel(string asked, out string level)
    {
        level = "";
        if (!heroService.TryGetCurrentHeroData(out _, out _, out _) || !TryGetLevelIndex(out int index))
        {
            Log.Error(
                $"LevelsChurnHerosAnalytics: {asked} - no hero data or get level index not implemented fot current gamemode"
            );
            return false;
        }
        // The index starts at 0 and the report at 1: with 12 floors complete, the level is "13".
        // It is worked out anew for each report, so start and end agree only while the total stays
        // the same.
        level = FormattableString.Invariant($"{index + 1}");
        return true;
    }
}
