using System.Globalization;
using Engine.Driving;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.Survivor.Growth;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>Does in the menu only what the hand shows, and closes whatever else comes over it.</summary>
internal sealed class Pupil(MenuGame game)
{
    private const int Patience = 12;

    /// <summary>So many seconds pass before anything is answered.</summary>
    public float Look { get; init; } = 0.5f;

    /// <summary>Each lesson once for every visit in which it came.</summary>
    public List<(int Visit, TutorialScreen Lesson)> Seen { get; } = [];

    public int Visit { get; private set; }

    /// <summary>The one that talks to the player.</summary>
    public static TutorialScreen? Lesson =>
        Enum.GetValues<TutorialScreen>()
            .Except(LessonRecord.Helping)
            .Where(UIEvents.IsWindowOpen)
            .Cast<TutorialScreen?>()
            .FirstOrDefault();

    /// <summary>Until nothing is shown any more, or the hand has led away from the menu.</summary>
    public void VisitMenu()
    {
        Visit++;
        while (TryFollowHand()) { }
    }

    /// <summary>Goes into the arena wherever the hand leads there, and comes back.</summary>
    public void VisitMenuAndArena()
    {
        for (VisitMenu(); game.Scene == "GameSurvivor"; VisitMenu())
            TryArena();
    }

    /// <summary>Only the steps of the first lesson in merging follow one another.</summary>
    public void AssertOneThingAVisit() =>
        Assert.All(
            Seen.GroupBy(seen => seen.Visit),
            visit => Assert.True(visit.Count() == 1 || visit.First().Lesson is TutorialScreen.Menu_FirstPurchase)
        );

    /// <summary>Does the next thing.</summary>
    /// <returns>False when nothing has been shown for a while.</returns>
    public bool TryFollowHand()
    {
        if (!WaitForHand())
            return false;
        if (Lesson is { } lesson && !Seen.Contains((Visit, lesson)))
            Seen.Add((Visit, lesson));
        Driver player = game.Hand;
        Assert.StartsWith("ok", player.Do(player.Do("print hand") == "ok drag" ? "drag hint to hint end" : "tap hint"));
        return true;
    }

    public bool WaitForHand()
    {
        for (int idle = 0; idle < Patience && game.Scene == "MainMenu"; idle++)
        {
            Driver player = game.Hand;
            player.Do(string.Create(CultureInfo.InvariantCulture, $"run {Look}"));
            if (!News.Read(player) && player.Do("print hand") != "ok none")
                return true;
        }
        return false;
    }

    /// <summary>In the arena: fights until there is something to choose, takes it, and goes home.</summary>
    public void TryArena()
    {
        string[] ways = ["1 0", "0 1", "-1 0", "0 -1"];
        for (int step = 0; !Choose() && !UIEvents.IsWindowOpen(GameScreen.Lose); step++)
        {
            Assert.True(step < 100, $"Nothing to choose and no defeat: {game.Hand.Do("print screen")}");
            game.Hand.Do($"stick {ways[step % 4]} 1");
        }
        LeaveArena();
    }

    public void LeaveArena()
    {
        Driver player = game.Hand;
        for (int step = 0; game.Scene == "GameSurvivor"; step++)
        {
            Assert.True(step < 40, $"No way out of the arena: {player.Do("print screen")}");
            if (!Choose())
                _ = Array.Find(["Claim", "Confirm", "Leave", "Pause button"], button => player.Do($"tap {button}") == "ok");
            player.Do("run 1");
        }
        game.WaitForMenu();
    }

    private bool Choose()
    {
        foreach (Canvas canvas in Stage.Of(game.Loop).Canvases)
            if (canvas.Object.GetInChildren<ChoiceCards>() is { IsLocked: false, Cards: [var card, ..] })
            {
                card.Button.Click();
                return true;
            }
        return false;
    }
}
