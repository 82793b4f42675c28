using Game.Hero.Roster;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Tools;

/// <summary>Puts the player before any floor, as if all below it were won.</summary>
internal sealed class DebugLevelSelector(SavesService saves, HeroesService heroes)
{
    /// <summary>As the menu counts it: from 1, over all heroes.</summary>
    public int Floor
    {
        get => heroes.TotalFloorsCompleteByAllHeroes + 1;
        set => GoTo(Math.Max(value, 1) - 1);
    }

    private void GoTo(int wonFloors)
    {
        HeroesProgression progress = saves.ActualData.SurvivorData.Heroes;
        progress.SetNextFloorIndex(heroes.FindOnRoad(wonFloors), affectAllHeroes: true);
        // What opens with floors goes by how many were won.
        if (progress.TryGetCurrentHeroData(out HeroData? hero))
            hero.floorsCompleted = Math.Max(wonFloors - (heroes.TotalFloorsCompleteByAllHeroes - hero.floorsCompleted), 0);
        WinLoseCounterData battles = saves.ActualData.SurvivorData.ActWinLoseAmount;
        battles.WinAmount = Math.Max(battles.WinAmount, wonFloors);
        saves.SaveCachedData();
    }
}
