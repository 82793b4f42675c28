using Engine.Composition;
using Game.Hero.Roster;

namespace Game.Menu.Customize;

/// <summary>Floors to complete, counted from 1 and ascending. The last one unlocks; those before it divide the way there.</summary>
public sealed record LevelProgressCondition(int[] RequiredLevelCompletion) : ICondition, IConditionAuto
{
    /// <summary>The player's floors count, whoever won them.</summary>
    public bool IsMet(IItemData item, Container container) =>
        container.TryResolve<HeroesService>() is { } heroes
        && heroes.TotalFloorsCompleteByAllHeroes >= RequiredLevelCompletion.LastOrDefault();

    public bool HasValue(int floor) => RequiredLevelCompletion.Contains(floor);

    /// <summary>Which stretch of the way a floor covers, in shares of the whole.</summary>
    public (float From, float To) GetFillRangePercents(int currLvl)
    {
        int count = RequiredLevelCompletion.Length;
        if (count == 0 || RequiredLevelCompletion[^1] < currLvl)
            return (1, 1);
        int reached = RequiredLevelCompletion.Count(floor => floor <= currLvl);
        return reached == 0 ? (0, 0) : ((reached - 1f) / count, (float)reached / count);
    }
}
