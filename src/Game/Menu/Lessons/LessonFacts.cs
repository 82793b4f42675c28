/*
 * Answers what the tutorials ask before a lesson is opened or skipped: whether a condition holds,
 * whether its subject is already known, and whether the player lost for want of it. Holds, Knows
 * and Misses each pick a test by enum value and answer false for values they don't list. Nothing
 * is cached; each call reads the services anew, so the answers follow the saves, the board and the
 * open windows.
 */
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Pass;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Taps;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Tutorials;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>What lessons ask about heroes, board and money.</summary>
internal sealed class LessonFacts(
    HeroesService heroes,
    SavesService saves,
    GameEconomyService economy,
    CurrenciesService currencies,
    MergeGridProvider board,
    TappingDoors tapping,
    PhaseEnteringGetter phases,
    DataProvider<CurrentGamemode> mode,
    DataProvider<BattlePassService> pass
) : ITutorialFacts
{
    /// <summary>More would be work, and no lesson.</summary>
    private const int MostClicksForPart = 60;

    /// <summary>One run may have ended before there was anything to learn.</summary>
    private const int RunsToKnowArena = 2;

    /// <summary>
    /// False also while there is no mode, so StationOpen then depends on the window alone.
    /// </summary>
    private bool IsInMenu => mode.Value?.Type == Gamemode.Menu;
    /// <summary>
    /// One unlocked hero is the one the player began with, so it takes a second to count as new.
    /// </summary>
    private bool HasNewHero => heroes.HeroesMenu.Count(heroes.IsHeroUnlocked) > 1;
    private bool PlaysNewHero => heroes.ActiveHeroType != saves.ActualData.SurvivorData.Heroes.GetDefaultHero();

    private bool IsPartWithinClicks
    {
        get
        {
            CurrencyPack price = economy.GetNextPartCost(isMeta: true);
            // A part that can be paid for already gives 0 or less and doesn't count as out of
            // coins. With a click worth 1 and a price of 100, a balance of 40 leaves 60 missing
            // and passes; 39 leaves 61 and fails.
            double missing = price.amount - currencies.GetBalance(price.type);
            return missing > 0 && missing <= economy.GetClickIncValue().amount * MostClicksForPart;
        }
    }

    private bool IsAnyHero_HasAFullShardsSet => heroes.HeroesMenu.Any(heroes.IsAffordable);

    /// <summary>
    /// Some tests mirror the lesson they open and should change with it: RewardReady asks for what
    /// BattlePassTutorial_Window needs to begin, and HeroUndressed uses the same check by which
    /// FirstMergeAndEquip2_Window sends the player to fight.
    /// </summary>
    public bool Holds(TutorialConditionType condition) =>
        condition switch
        {
            TutorialConditionType.FullShards => IsAnyHero_HasAFullShardsSet,
            TutorialConditionType.ArenaOpen => heroes.IsArenaOpen,
            TutorialConditionType.TapsOpen => tapping.IsTappingOpen,
            TutorialConditionType.OutOfCoins => IsPartWithinClicks,
            TutorialConditionType.RewardReady => tapping.IsPassOpen
                && pass.Value is { IsServiceAlive: true, AvailableRewardItems: > 0 },
            TutorialConditionType.PartForEmptySlot => board.TryFindPartForEmptySlot(out _, out _),
            TutorialConditionType.HeroUndressed => PlaysNewHero && !FirstMergeAndEquip2_Window.ArePlayerPartsLvlHighEnough(board),
            TutorialConditionType.StationOpen => !IsInMenu && UIEvents.IsWindowOpen(MainMenu.MainMerge),
            // Who has just won him plays him already.
            TutorialConditionType.NewHeroInSight => HasNewHero && !PlaysNewHero && UIEvents.IsWindowOpen(MainMenu.HeroSelect),
            _ => false,
        };

    /// <summary>
    /// Judged by what the player has achieved, not by whether the lesson was shown. A missing pass
    /// service gives null, which doesn't equal Claimed, so the battle pass then counts as unknown.
    /// </summary>
    public bool Knows(TutorialScreen lesson) =>
        lesson switch
        {
            TutorialScreen.Menu_FirstEnter_2 => saves.ActualData.SurvivorData.MetaData.KnowsMerging,
            TutorialScreen.Arena_FirstRun => heroes.BestInArena > 0
                || phases.GetPhaseEnterCount<SurvivorGameData>() >= RunsToKnowArena,
            TutorialScreen.Menu_FullShardsHero => HasNewHero,
            TutorialScreen.Menu_GoWithHero => PlaysNewHero,
            TutorialScreen.Menu_BattlePass => pass.Value?.GetItemState(0) == BattlePassService.ItemState.Claimed,
            TutorialScreen.Clicker_FirstTaps => economy.GetCurrUpgradeClickIncLvlIndex() > 0,
            _ => false,
        };

    /// <summary>
    /// The number of wins must match exactly, so at most one of the two lessons is missed at a
    /// time: with one win, one loss and nothing worn above level 0, it is Menu_FirstEnter_2. Empty
    /// slots count as undressed.
    /// </summary>
    public bool Misses(TutorialScreen lesson) =>
        lesson switch
        {
            TutorialScreen.Menu_FirstEnter => HasLostUndressed(0),
            TutorialScreen.Menu_FirstEnter_2 => HasLostUndressed(1),
            _ => false,
        };

    /// <summary>The hero still wears only what he began with.</summary>
    /// <param name="wins">Whoever has more gets along.</param>
    private bool HasLostUndressed(int wins) =>
        saves.ActualData.SurvivorData.ActWinLoseAmount is { LoseAmount: > 0, WinAmount: var won }
        && won == wins
        && board.GetCells().All(slot => slot.Item is not { Level: > 0 });
}
