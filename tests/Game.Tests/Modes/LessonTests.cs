using Engine.Composition;
using Engine.Driving;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Kinds;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Players who do in the menu only what the hand shows.</summary>
public sealed class LessonTests : IDisposable
{
    private readonly FloorsGame _game = new(hasLessons: true);
    private readonly List<(int Visit, TutorialScreen Lesson)> _seen = [];
    private int _visit;

    /// <summary>Lessons in which the game has been closed once already.</summary>
    private readonly HashSet<TutorialScreen> _brokenOff = [];

    public void Dispose() => _game.Dispose();

    /// <summary>Closed in the middle of each lesson, too: then it comes again, and nothing is given twice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_leads_through_fourteen_floors_with_one_new_thing_a_visit(bool breaksOff)
    {
        for (int wins = 0; wins < 14; wins++)
        {
            VisitMenu(breaksOff);
            for (; _game.Game.Scene == "GameSurvivor"; VisitMenu(breaksOff))
                LeaveArena();
            if (_game.Game.Scene != "GameFloors")
                _game.EnterNext();
            WinFloor();
        }
        VisitMenu(breaksOff);
        AssertOneThingAVisit();
        TutorialScreen[] road =
        [
            TutorialScreen.Menu_FirstEnter,
            TutorialScreen.Menu_FirstPurchase,
            TutorialScreen.Menu_FirstEnter_2,
            TutorialScreen.Menu_GoToSecondBattle,
            TutorialScreen.Menu_FillSlots,
            TutorialScreen.Menu_UnlockGrid,
            TutorialScreen.Arena_FirstRun,
            TutorialScreen.Clicker_FirstTaps,
        ];
        Assert.Equal(road, _seen.Select(seen => seen.Lesson).Distinct().Intersect(road));
    }

    /// <summary>What somebody who played before there were lessons is still told, visit by visit.</summary>
    [Theory]
    [InlineData(0, TutorialScreen.Menu_FirstEnter)]
    [InlineData(3, TutorialScreen.Menu_FillSlots)]
    [InlineData(8, TutorialScreen.Arena_FirstRun)]
    [InlineData(22, TutorialScreen.Arena_FirstRun, TutorialScreen.Clicker_FirstTaps, TutorialScreen.Clicker_Bonuses)]
    public void Veterans_hear_only_of_what_is_new_to_them(int wins, params TutorialScreen[] lessons)
    {
        _game.Player.tutorialsData.doneTutorials.Clear();
        _game.Player.ActWinLoseAmount.WinAmount = wins;
        _game.HeroData.floorsCompleted = wins;
        for (int visit = 0; visit < 8; visit++)
        {
            _game.Game.Reenter();
            VisitMenu(breaksOff: false);
            for (; _game.Game.Scene == "GameSurvivor"; VisitMenu(breaksOff: false))
                LeaveArena();
            if (_game.Game.Scene != "MainMenu")
                break;
        }
        AssertOneThingAVisit();
        Assert.Equal(lessons, _seen.Select(seen => seen.Lesson).Distinct().Where(IsOld));
    }

    /// <summary>Only the steps of the first lesson in merging follow one another.</summary>
    private void AssertOneThingAVisit() =>
        Assert.All(
            _seen.GroupBy(seen => seen.Visit),
            visit => Assert.True(visit.Count() == 1 || visit.First().Lesson is TutorialScreen.Menu_FirstPurchase)
        );

    private static bool IsOld(TutorialScreen lesson) =>
        lesson is not (TutorialScreen.Menu_UnlockGrid or TutorialScreen.Menu_BattlePass or TutorialScreen.Menu_FullShardsHero);

    private void VisitMenu(bool breaksOff)
    {
        _visit++;
        for (int idle = 0; idle < 12 && _game.Game.Scene == "MainMenu"; idle++)
        {
            Driver player = _game.Game.Hand;
            player.Do("run 0.5");
            if (ReadNews(player))
                continue;
            string hand = player.Do("print hand");
            if (hand == "ok none")
                continue;
            idle = 0;
            bool isLesson =
                Enum.TryParse(player.Do("print lesson")[3..].Split(", ")[0], out TutorialScreen lesson)
                && lesson is not (TutorialScreen.Menu_EquipEmptySlots or TutorialScreen.Clicker_TapHint);
            if (isLesson && !_seen.Contains((_visit, lesson)))
                _seen.Add((_visit, lesson));
            Assert.StartsWith("ok", player.Do(hand == "ok drag" ? "drag hint to hint end" : "tap hint"));
            if (breaksOff && isLesson && _game.Game.Scene == "MainMenu" && _brokenOff.Add(lesson))
                _game.Game.Restart();
        }
    }

    /// <summary>Whatever else comes over the menu is taken and closed.</summary>
    private static bool ReadNews(Driver player)
    {
        string screen = player.Do("print screen");
        if (screen.Contains("treasure", StringComparison.Ordinal) && !screen.Contains("That's all", StringComparison.Ordinal))
        {
            for (int chest = 1; chest <= 9; chest++)
                if (player.Do("print screen").Contains("treasure", StringComparison.Ordinal))
                    player.Do($"tap Chest {chest}");
            return true;
        }
        string[] answers = ["That's all", "Great!", "OK", "Hello!", "No, thanks", "Leave it", "Give up", "Continue"];
        if (Array.Find(answers, answer => screen.Contains($"| {answer}", StringComparison.Ordinal)) is not { } close)
            return UIEvents.IsAnyWindowOpen<Screens3D>() || PopupsService.IsAnyInTheWay;
        player.Do($"tap {close}");
        return true;
    }

    private void LeaveArena()
    {
        Driver player = _game.Game.Hand;
        foreach (
            string step in (string[])
                ["run 2", "stick 0 1 1", "tap Pause button", "run 1", "tap Leave", "run 1", "tap Confirm", "run 4", "tap Claim"]
        )
            player.Do(step);
        _game.Game.WaitForMenu();
    }

    private void WinFloor()
    {
        Driver player = _game.Game.Hand;
        player.Do("run 2");
        // Before a boss there is something to choose, whatever it is.
        if (PopupsService.IsAnyInTheWay)
            player.Do("tap Fight");
        player.Do("run 1");
        player.Do("stick 0 1 0.4");
        _game.Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = true;
        _game.GoToMenu();
    }
}
