using Game.Hero.Roster;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>What lessons ask about heroes and money.</summary>
internal sealed class LessonFacts(
    HeroesService heroes,
    GameEconomyService economy,
    CurrenciesService currencies,
    MergeGridProvider board
) : ITutorialFacts
{
    public bool Holds(TutorialConditionType condition) =>
        condition switch
        {
            TutorialConditionType.FullShards => IsAnyHero_HasAFullShardsSet,
            TutorialConditionType.OutOfCoins => !currencies.HasBalance(economy.GetNextPartCost(isMeta: true)),
            TutorialConditionType.PartForEmptySlot => board.TryFindPartForEmptySlot(out _, out _),
            _ => false,
        };

    public bool Knows(TutorialScreen lesson) => false;

    private bool IsAnyHero_HasAFullShardsSet =>
        heroes.HeroesMenu.Any(hero =>
            !heroes.IsHeroUnlocked(hero) && heroes.HeroShardsAmount(hero) >= heroes.HeroShardsToUnlockAmount(hero)
        );
}
