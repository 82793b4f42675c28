/*
 * Measures menu frames of two games, one left alone and one whose hero is tapped in each frame.
 * Enter brings a game to a menu that can be tapped, and Frame is the unit that is timed: one step
 * of the game and the filling of a picture. After the timing, each case's remark calls PlayMinute,
 * which plays a minute on the same game and tells what the taps earned, how many frames were slow
 * and how often data was saved.
 */
using System.Diagnostics;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Driving;
using Engine.Input;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;

namespace Benchmarks;

/// <summary>Frames of the menu while nobody and while everybody taps its hero.</summary>
internal sealed class Taps : IBenchmark
{
    private const float FrameSeconds = 1 / 60f;
    /// <summary>
    /// Milliseconds for a frame. It is the goal of both cases and also the limit for PlayMinute's
    /// slow frames.
    /// </summary>
    private const double Budget = 16.6;
    private static readonly Vector2 s_screen = new(1920, 1080);
    private static readonly Vector2 s_hero = new(555, 375);

    public string Name => "taps";

    public IEnumerable<Case> Prepare()
    {
        GameRun resting = Enter();
        var picture = new Picture();
        yield return new Case("menu at rest", () => Frame(resting, picture, []), Budget, () => PlayMinute(resting, picture, []));

        GameRun tapped = Enter();
        // Finger down and up arrive in the same frame, so a frame holds one whole tap, and 60
        // frames make the 60 taps a second.
        InputEvent[] tap = [new(InputKind.PointerDown, s_hero), new(InputKind.PointerUp, s_hero)];
        yield return new Case(
            "60 taps a second",
            () => Frame(tapped, picture, tap),
            Budget,
            () => PlayMinute(tapped, picture, tap)
        );
    }

    /// <summary>
    /// Looked up at each use, not kept, so it follows the mediator's current data.
    /// </summary>
    private static SurvivorUserData Player => DataPhaseMediator.Instance.SurvivorDataSaved;

    private static GameRun Enter()
    {
        GameRun game = PlayedGame.Start(s_screen);
        // The tabs that have come open meanwhile are celebrated one a visit, before anything can be tapped.
        Player.ActWinLoseAmount.WinAmount = 20;
        // Two visits, each a restart of the module and a tap on Continue, so that nothing covers
        // the hero when the measuring begins.
        for (int visit = 0; visit < 2; visit++)
        {
            DataPhaseMediator.Instance.Module!.EndModule(EndModuleType.Restart);
            PlayedGame.Play(game, "run 1", "wait MainMenu 10", "run 3", "tap Continue", "run 2");
        }
        return game;
    }

    private static void Frame(GameRun game, Picture picture, InputEvent[] input)
    {
        game.Frame(input, FrameSeconds);
        game.Show(picture);
    }

    private static string PlayMinute(GameRun game, Picture picture, InputEvent[] tap)
    {
        int saves = 0;
        // Three quiet seconds let earlier doings settle. The handler is attached only after them,
        // so saves from that time aren't counted.
        for (int frame = 0; frame < 180; frame++)
            Frame(game, picture, []);
        game.Loop.Get<Container>().Resolve<Master>().OnUserDataSaved += () => saves++;
        double before = Player.currenciesData.currencies[CurrencyType.GameSoft];
        (int slow, double slowest) = (0, 0);
        // 3600 frames of 1/60 s are a minute of game time, however long they really take.
        for (int frame = 0; frame < 3600; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            Frame(game, picture, tap);
            double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            (slow, slowest) = (slow + (took > Budget ? 1 : 0), Math.Max(slowest, took));
        }
        double earned = Player.currenciesData.currencies[CurrencyType.GameSoft] - before;
        // The handler goes on counting through the three quiet seconds that follow. With 2 saves
        // here and 3 at the end, the remark tells 2 meanwhile and 1 after.
        int savesWhile = saves;
        for (int frame = 0; frame < 180; frame++)
            Frame(game, picture, []);
        return $"a minute of 3600 frames brought {earned:0} coins, {slow} frames over {Budget} ms, slowest {slowest:0.0} ms, {savesWhile} saves meanwhile and {saves - savesWhile} after";
    }
}
