using System.Globalization;
using System.Numerics;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;
using Game.Kinds;
using Game.Menu.Arena;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.Windows;

namespace Benchmarks;

/// <summary>
/// Minutes of play, mode after mode, as a player goes through them; after each round what must not grow. One picture a second
/// is drawn, so that what the driver holds counts as well.
/// </summary>
internal static class AllModes
{
    private const int FramesASecond = 60;
    private const int LongestWayHome = 90;
    private const int SecondsOfCalm = 4;
    private const int Treasures = 9;
    private static readonly Vector2 s_screen = new(1280, 720);

    /// <summary>Whatever a window has to say, one of these ends it.</summary>
    private static readonly string[] s_ends =
    [
        "Claim",
        "Continue",
        "Great!",
        "No thanks",
        "Open!",
        "That's all",
        "Take it",
        "Let's see",
        "Fight",
        "Go on",
        "Leave",
    ];

    public static void Run(float minutes, string record)
    {
        using Window window = Window.OpenOffscreen((int)s_screen.X, (int)s_screen.Y);
        using var graphics = new OpenGlGraphics(window.Gl) { KeepsPicture = false };
        var picture = new Picture();
        int frames = 0;
        GameRun game = PlayedGame.Start(s_screen, Look, record);
        var driver = new Driver(game, save: null, () => Look(game));
        int floors = 0;
        Console.WriteLine("minute   memory in MB   process in MB   objects   round");
        for (int round = 1; frames < minutes * 60 * FramesASecond; round++)
        {
            GoHome(driver);
            Do(driver, "tap SelectedItemInfo tab", "run 1", "tap Monster", "tap Monster", "tap Heroes", "run 2");
            GoHome(driver);
            Do(driver, "tap Style", "run 2", "tap SelectedItemInfo tab", "run 2", "tap Part");
            GoHome(driver);
            if (Do(driver, "tap FIGHT!", "wait GameFloors 15"))
                floors++;
            Do(driver, "run 2");
            if (driver.Do("print screen").Contains("| Fight", StringComparison.Ordinal))
                Do(driver, "key 1", "tap Fight");
            Fight(driver, 40);
            Do(driver, "key F8");
            GoHome(driver);
            EventAggregator.Invoke(new ArenaRun());
            Do(driver, "wait GameSurvivor 15");
            Fight(driver, 30);
            Do(driver, "key F7", "run 2", "key 1", "run 2");
            Fight(driver, 30);
            Do(driver, "key F9");
            GoHome(driver);
            Do(driver, "tap Duels", "run 1", "tap Find a rival", "wait Duel 20");
            Fight(driver, 20);
            Do(driver, "key F9");
            GoHome(driver);
            Report(frames, game, $"{round}, {floors} floors");
        }

        void Look(GameRun run)
        {
            if (frames++ % FramesASecond != 0)
                return;
            run.Show(picture);
            picture.Quality = QualityKeeper.Limits[^1];
            graphics.Draw(picture);
            window.Gl.Finish();
        }
    }

    /// <summary>Round and round; a level that waits for its choice gets the first.</summary>
    private static void Fight(Driver driver, int seconds)
    {
        for (int passed = 0; passed < seconds; passed += 4)
            Do(driver, "stick 0 1 1", "stick 1 0 1", "key 1", "stick 0 -1 1", "stick -1 0 1");
    }

    internal static void GoHome(Driver driver)
    {
        int calm = 0;
        for (int i = 0; i < LongestWayHome; i++)
        {
            string[] screen = driver.Do("print screen").Replace("ok ", "", StringComparison.Ordinal).Split(" | ");
            // What the menu has to tell comes one after the other.
            if (
                s_ends.FirstOrDefault(end => screen.Any(text => $"{text} ".StartsWith($"{end} ", StringComparison.Ordinal))) is
                { } way
            )
                calm = Do(driver, $"tap {way}") ? 0 : calm;
            else if (UIEvents.IsAnyWindowOpen<MainMenu>() && !PopupsService.IsAnyInTheWay && ++calm > SecondsOfCalm)
                return;
            if (screen.Contains("Click!") || screen.Contains("Open!"))
                Do(driver, "tap Chest button");
            // A boss's treasure lies over the menu until its keys are used up.
            if (screen.Contains("The boss's treasure") && !screen.Contains("That's all"))
            {
                for (int chest = 1; chest <= Treasures; chest++)
                    driver.Do($"tap Chest {chest}");
                calm = 0;
            }
            // A choice that came up last is made, too.
            Do(driver, "key 1", "run 1");
        }
        throw new InvalidOperationException($"No way leads home from here: {driver.Do("print screen")}");
    }

    /// <returns>Whether all went as it was said. A round is longer than any one of its steps.</returns>
    private static bool Do(Driver driver, params string[] steps)
    {
        bool isWell = true;
        foreach (string step in steps)
        {
            string answer = driver.Do(step);
            if (answer.StartsWith("ok", StringComparison.Ordinal))
                continue;
            isWell = false;
            Console.Error.WriteLine($"{step}: {answer}");
        }
        return isWell;
    }

    private static void Report(int frames, GameRun game, string round)
    {
        double kept = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        double process = Environment.WorkingSet / 1e6;
        int objects = game.Loop.Scenes.Open.Append(game.Loop.Lasting).Sum(scene => scene.Roots.Sum(Count));
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{frames / 60f / FramesASecond, 6:F1} {kept, 14:F1} {process, 15:F0} {objects, 9}   {round}"
            )
        );
    }

    private static int Count(Engine.Scenes.SceneObject thing) => 1 + thing.Children.Sum(Count);
}
