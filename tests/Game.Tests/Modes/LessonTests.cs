using Engine.Composition;
using Engine.Driving;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Players who do in the menu only what the hand shows.</summary>
public sealed class LessonTests : IDisposable
{
    private readonly FloorsGame _game = new(hasLessons: true);
    private readonly List<string> _seen = [];

    /// <summary>Lessons in which the game has been closed once already.</summary>
    private readonly HashSet<string> _brokenOff = [];

    public void Dispose() => _game.Dispose();

    /// <summary>Closed in the middle of each lesson, too: then it comes again, and nothing is given twice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_leads_through_fourteen_floors_with_one_new_thing_a_visit(bool breaksOff)
    {
        for (int wins = 0; wins < 14; wins++)
        {
            VisitMenu(wins, breaksOff);
            for (; _game.Game.Scene == "GameSurvivor"; VisitMenu(wins, breaksOff))
                LeaveArena();
            if (_game.Game.Scene != "GameFloors")
                _game.EnterNext();
            WinFloor();
        }
        VisitMenu(14, breaksOff);
        Assert.Equal(
            """
            0 Menu_FirstEnter
            1 Menu_FirstPurchase
            1 Menu_FirstEnter_2
            1 Menu_GoToSecondBattle
            3 Menu_FillSlots
            5 Menu_UnlockGrid
            7 Arena_FirstRun
            10 Menu_UnlockGrid
            11 Clicker_FirstTaps
            12 Clicker_Bonuses
            13 Menu_UnlockGrid
            """,
            string.Join("\n", _seen)
        );
    }

    /// <summary>What somebody who played before there were lessons is still told, visit by visit.</summary>
    [Theory]
    [InlineData(0, "0 Menu_FirstEnter")]
    [InlineData(3, "0 Menu_FillSlots")]
    [InlineData(8, "1 Arena_FirstRun")]
    [InlineData(22, "2 Arena_FirstRun, 2 Clicker_FirstTaps, 3 Clicker_Bonuses")]
    public void Veterans_hear_only_of_what_is_new_to_them(int wins, string lessons)
    {
        _game.Player.tutorialsData.doneTutorials.Clear();
        _game.Player.ActWinLoseAmount.WinAmount = wins;
        _game.HeroData.floorsCompleted = wins;
        for (int visit = 0; visit < 5; visit++)
        {
            _game.Game.Reenter();
            VisitMenu(visit, breaksOff: false);
            for (; _game.Game.Scene == "GameSurvivor"; VisitMenu(visit, breaksOff: false))
                LeaveArena();
            if (_game.Game.Scene != "MainMenu")
                break;
        }
        Assert.Equal(lessons, string.Join(", ", _seen));
    }

    private void VisitMenu(int visit, bool breaksOff)
    {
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
            string lesson = player.Do("print lesson")[3..];
            bool isHint = lesson.Contains("Menu_EquipEmptySlots", StringComparison.Ordinal) || lesson == "Clicker_TapHint";
            if (!isHint && !_seen.Contains($"{visit} {lesson}"))
                _seen.Add($"{visit} {lesson}");
            Assert.StartsWith("ok", player.Do(hand == "ok drag" ? "drag hint to hint end" : "tap hint"));
            if (breaksOff && !isHint && _game.Game.Scene == "MainMenu" && _brokenOff.Add(lesson))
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
