using Engine.Composition;
using Engine.Driving;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Kinds;
using Game.Merge;
using Game.Profile.Records;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>A player who does in the menu only what the hand shows.</summary>
public sealed class LessonTests : IDisposable
{
    private readonly FloorsGame _game = new(hasLessons: true);
    private readonly Pupil _pupil;

    /// <summary>By then a hero has been won and the battle pass has paid.</summary>
    private const int LastFloor = 19;

    private static readonly TutorialScreen[] s_byChance = [TutorialScreen.Menu_FullShardsHero, TutorialScreen.Clicker_FullRound];

    public LessonTests() => _pupil = new Pupil(_game.Game);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// All floors are really fought, by a bot that dodges. The one thing that chance seldom brings is helped along: that
    /// the purse lacks just a few coins.
    /// </summary>
    [Fact]
    public void The_hand_leads_through_the_floors_and_each_lesson_comes_once()
    {
        int losses = 0;
        while (_game.Player.ActWinLoseAmount.WinAmount < LastFloor)
        {
            int wins = _game.Player.ActWinLoseAmount.WinAmount;
            double savings = wins < 13 || Has(TutorialScreen.Clicker_FullRound) ? 0 : LeaveTooFewCoins();
            _pupil.VisitMenuAndArena();
            Pay(savings);
            if (_game.Game.Scene != "GameFloors")
                _game.EnterNext();
            if (PopupsService.IsAnyInTheWay)
                _game.Game.Hand.Do("tap Fight");
            Assert.True(_game.Play());
            losses = _game.Player.ActWinLoseAmount.WinAmount > wins ? 0 : losses + 1;
            Assert.True(losses <= 3, $"Floor {wins + 1} is a wall for who only follows the hand.");
            _game.GoToMenu();
        }
        _pupil.AssertOneThingAVisit();
        Assert.Equal(
            [
                TutorialScreen.Menu_FirstEnter,
                TutorialScreen.Menu_FirstPurchase,
                TutorialScreen.Menu_FirstEnter_2,
                TutorialScreen.Menu_GoToSecondBattle,
                TutorialScreen.Menu_FillSlots,
                TutorialScreen.Arena_FirstRun,
                TutorialScreen.Clicker_FirstTaps,
                TutorialScreen.Clicker_Bonuses,
                TutorialScreen.Menu_BattlePass,
            ],
            // Each style has one of its own. When a hero is won, and when the purse lacks a little, is up to the fights.
            _pupil
                .Seen.Select(seen => seen.Lesson)
                .Where(lesson => lesson is not TutorialScreen.Menu_UnlockGrid && !s_byChance.Contains(lesson))
        );
        Assert.All(s_byChance, lesson => Assert.Single(_pupil.Seen, seen => seen.Lesson == lesson));
        Assert.Equal(
            Enum.GetValues<ItemComplectType>().Count(IsTaught) - 1,
            _pupil.Seen.Count(seen => seen.Lesson == TutorialScreen.Menu_UnlockGrid)
        );
    }

    private bool IsTaught(ItemComplectType style) =>
        _game.Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? grid)
        && grid is { isBought: true, isUnlockTutorialDone: true };

    private bool Has(TutorialScreen lesson) => _pupil.Seen.Exists(seen => seen.Lesson == lesson);

    /// <returns>What was taken.</returns>
    private double LeaveTooFewCoins()
    {
        var money = _game.Loop.Get<Container>().Resolve<CurrenciesService>();
        double price = _game.Loop.Get<Container>().Resolve<GameEconomyService>().GetNextPartCost(isMeta: true).amount;
        double rest = Math.Max(money.GetBalance(CurrencyType.GameSoft) - (price - 5), 0);
        money.Withdraw(CurrencyType.GameSoft, rest);
        return rest;
    }

    private void Pay(double coins) =>
        _game.Loop.Get<Container>().Resolve<CurrenciesService>().Transfer(new CurrencyPack(CurrencyType.GameSoft, coins));
}
