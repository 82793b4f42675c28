/*
 * Plays a fixed route through a real game and reports, place by place, which frames cost the most
 * processor time. Run starts the game and steers it through a Driver by text steps; Look is called
 * back after the frames that these steps bring about and stores a Slow for each. A Spent is taken
 * before a frame and another after it, and their difference is the frame's cost. The variables
 * place, inPlace, before and watched are shared by Run's local functions, and inPlace also serves
 * as the clock. Report sums up the list at the end.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime;
using System.Runtime.InteropServices;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Driving;
using Engine.Scenes;
using Game.Menu.Arena;
using Toolkit.Events;

namespace Benchmarks;

/// <summary>
/// A player's first visit to everything: the menu's tabs, a floor, minutes of the arena. Tells the slowest frames, when they
/// came and what else went on in them. A frame counts as the processor time of its own thread, so that neighbours on the
/// machine don't disturb the result.
/// </summary>
internal static partial class SlowFrames
{
    private const double Budget = 16;
    private const int Shown = 8;
    private const float FrameSeconds = 1 / 60f;

    /// <summary>Drawing without a graphics card is slow, so only one of so many frames is drawn, and small.</summary>
    private const int DrawnEvery = 10;
    private const int DrawnSize = 64;

    private static readonly Vector2 s_screen = new(1280, 720);

    /// <summary>
    /// One measured frame. Seconds is the play time since the place was entered, Work and Drawing
    /// are milliseconds, and Drawing is 0 for a frame that wasn't drawn.
    /// </summary>
    private sealed record Slow(string Place, double Seconds, double Work, double Drawing, string Beside);

    /// <summary>
    /// A snapshot of running totals, which mean something only as the difference of two. Compiling
    /// covers this thread alone, whereas Collecting is the pauses of the whole process.
    /// </summary>
    private readonly record struct Spent(double Work, TimeSpan Compiling, TimeSpan Collecting)
    {
        public static Spent Now =>
            new(ThreadMilliseconds(), JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
    }

    public static void Run(float minutes, string record)
    {
        using Window window = Window.OpenOffscreen(DrawnSize, DrawnSize);
        using var graphics = new OpenGlGraphics(window.Gl) { KeepsPicture = false };
        var picture = new Picture();
        var frames = new List<Slow>();
        var told = new List<string>();
        Action<LogLine> tell = Log.Sink;
        // Keeps a copy of each log line for the frame report and passes the line on to the former
        // sink. The lock, shared with Beside, is there because a line may be logged from another
        // thread while the list is read.
        Log.Sink = line =>
        {
            lock (told)
                told.Add(line.Text);
            tell(line);
        };

        (string place, int inPlace) = ("start", 0);
        GameRun? watched = null;
        Spent before = default;
        // Look is handed over here as well as to the driver below, so that frames run during the
        // start are measured too. It gets the run as an argument, since the variable game isn't
        // assigned until Start returns.
        GameRun game = PlayedGame.Start(s_screen, Look, record);
        var driver = new Driver(game, save: null, () => Look(game));

        Enter("menu");
        AllModes.GoHome(driver);
        foreach (string tab in (string[])["Heroes", "Duels", "Style", "SelectedItemInfo tab"])
            Do($"tap {tab}", "run 2");

        Enter("floor");
        Do("tap FIGHT!", "wait GameFloors 15", "run 2", "key 1", "tap Fight");
        Fight(30);
        Do("key F8");

        Enter("home");
        AllModes.GoHome(driver);

        Enter("arena");
        EventAggregator.Invoke(new ArenaRun());
        Do("wait GameSurvivor 15");
        Fight(minutes * 60);
        Report(frames);

        // Counting starts anew in each place, so times are told from its entry. The count of 0
        // also makes the first measured frame of a place a drawn one, which Report needs.
        void Enter(string next) => (place, inPlace) = (next, 0);

        // A step that fails is told on the error stream and the route goes on, so that one missing
        // button doesn't lose the whole measurement.
        void Do(params string[] steps)
        {
            foreach (string step in steps)
                if (driver.Do(step) is var answer && !answer.StartsWith("ok", StringComparison.Ordinal))
                    Console.Error.WriteLine($"{step}: {answer}");
        }

        // Round and round; whatever waits for a choice gets the first.
        void Fight(float seconds)
        {
            // Time is counted in frames, not by a watch: entered at inPlace 120 with 30 seconds,
            // it goes from 2 s to 32 s, some 1800 frames. It ends only because the steps inside
            // run frames and Look raises inPlace.
            for (float end = inPlace * FrameSeconds + seconds; inPlace * FrameSeconds < end; )
            {
                PlayedGame.KeepFighting(enemies: 0);
                Do("stick 0 1 1", "stick 1 0 1", "key 1", "stick 0 -1 1", "stick -1 0 1");
                if (driver.Do("print screen").Contains("Take it", StringComparison.Ordinal))
                    Do("tap Take it");
            }
        }

        void Look(GameRun run)
        {
            // On the first sight of a run there is no snapshot from before its frame, so this call
            // only hooks one in for the frames to come and records nothing.
            if (watched != run)
            {
                watched = run;
                run.Loop.Hook(GameLoop.Phase.BeforeFrame, int.MinValue, () => before = Spent.Now);
                return;
            }
            run.Show(picture);
            // Taken after Show and before Draw, so Work includes filling the picture but not
            // drawing it.
            Spent now = Spent.Now;
            double drawing = 0;
            if (inPlace % DrawnEvery == 0)
            {
                (picture.Width, picture.Height) = (DrawnSize, DrawnSize);
                picture.Quality = QualityKeeper.Limits[^1];
                graphics.Draw(picture);
                // Read before Finish, so waiting for the graphics is left out of the figure.
                // Finish then sees the queued drawing through, which would otherwise run on into
                // the next frame.
                drawing = ThreadMilliseconds() - now.Work;
                window.Gl.Finish();
            }
            // The old value of inPlace gives the time and is raised afterwards: the frame with
            // inPlace 90 is told at 1.5 s, and the next one has 91.
            frames.Add(new Slow(place, inPlace++ * FrameSeconds, now.Work - before.Work, drawing, Beside(before, now, told)));
        }
    }

    private static string Beside(Spent before, Spent now, List<string> told)
    {
        lock (told)
        {
            // The lines gathered since the last recorded frame become one line of text, cut to 200
            // characters below. Clearing the list makes each log line count for one frame only.
            string text = string.Join("; ", told).ReplaceLineEndings(" ");
            told.Clear();
            return string.Create(
                CultureInfo.InvariantCulture,
                $"compiling {(now.Compiling - before.Compiling).TotalMilliseconds:F0} ms, collecting {(now.Collecting - before.Collecting).TotalMilliseconds:F0} ms. {text[..Math.Min(text.Length, 200)]}"
            );
        }
    }

    private static void Report(List<Slow> frames)
    {
        foreach (IGrouping<string, Slow> place in frames.GroupBy(frame => frame.Place))
        {
            Say($"{place.Key}: {place.Count()} frames, {place.Count(frame => frame.Work > Budget)} over {Budget} ms");
            foreach (Slow slow in place.OrderByDescending(frame => frame.Work).Take(Shown))
                Say($"  {slow.Work, 6:F1} ms at {slow.Seconds, 6:F2} s, {slow.Beside}");
            // Sorted from slow to fast, so the middle one is the usual and the first ones are the
            // worst. Of 10 drawn frames the sixth slowest is told as usual. At least one must be
            // there, or the index fails.
            Slow[] drawn = [.. place.Where(frame => frame.Drawing > 0).OrderByDescending(frame => frame.Drawing)];
            Say(
                $"  drawing: usually {drawn[drawn.Length / 2].Drawing:F1} ms, {string.Join(", ", drawn.Take(Shown).Select(At))} at most"
            );
        }

        static string At(Slow slow) => string.Create(CultureInfo.InvariantCulture, $"{slow.Drawing:F1} at {slow.Seconds:F2} s");
        // Takes a FormattableString, not a string, so that the numbers are still unformatted here
        // and get a decimal point whatever the machine's culture.
        static void Say(FormattableString line) => Console.WriteLine(FormattableString.Invariant(line));
    }

    /// <summary>What this thread has worked; elsewhere than on Linux the time that has passed.</summary>
    private static double ThreadMilliseconds()
    {
        const int thisThread = 3;
        // A result other than 0 means the clock couldn't be read, and then the passed time stands
        // in. 2 s and 500,000,000 ns give 2500 ms. Either clock has an arbitrary start, so only
        // differences are of use.
        return OperatingSystem.IsLinux() && ReadClock(thisThread, out Moment moment) == 0
            ? moment.Seconds * 1e3 + moment.Nanoseconds / 1e6
            : System.Diagnostics.Stopwatch.GetElapsedTime(0).TotalMilliseconds;
    }

    /// <summary>
    /// The native call fills these two fields by their position in memory, so their order and size
    /// must stay.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public long Seconds;
        public long Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment moment);
}
