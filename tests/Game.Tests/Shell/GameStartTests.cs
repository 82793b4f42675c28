/*
 * Runs the whole game without a window and checks how it ends, how a driver steers it and which
 * hint it shows first. UnseenGame.Begin makes a run on a data folder; the tests push input events
 * into its frames, hook code in before them or give a Driver commands in words. Each test has a
 * temporary folder of its own, because xUnit makes a new instance per test.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Desktop;
using Engine.Driving;
using Engine.Input;
using Engine.Scenes;
using Engine.Storage;

namespace Game.Tests.Shell;

public sealed class GameStartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;

    public void Dispose()
    {
        // Left behind, they would keep the tests from being ended.
        PlayerLoop.Endings.ForEach(static ending => ending.Dispose());
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class Witness : Component
    {
        public List<string> Heard { get; } = [];

        protected override void WhenFocusChanged(bool hasFocus) => Heard.Add(hasFocus ? "back" : "away");

        protected override void WhenQuitting() => Heard.Add("quitting");
    }

    [Fact]
    public void Closing_the_window_tells_everyone_and_keeps_the_preferences()
    {
        using (var data = new DataFolder(_folder))
        {
            GameRun run = UnseenGame.Begin(data);
            Witness witness = run.Loop.Lasting.Create("witness").Add<Witness>();
            run.Frame([new(InputKind.FocusLost)], 0.02f);
            run.Frame([new(InputKind.FocusGained)], 0.02f);
            Assert.False(run.IsOver);

            run.Loop.Get<Preferences>().SetInt("remember", 7);
            run.Frame([new(InputKind.CloseRequested)], 0.02f);
            Assert.True(run.IsOver);
            // The run is over already, and quitting must still be heard just once.
            run.Loop.Quit();
            Assert.Equal(["away", "back", "quitting"], witness.Heard);
        }
        // The first folder is closed by now, so the 7 has to come from what was saved in it.
        using var again = new DataFolder(_folder);
        Assert.Equal(7, UnseenGame.Begin(again).Loop.Get<Preferences>().GetInt("remember"));
    }

    [Fact]
    public void Closing_the_terminal_ends_the_game_as_the_close_button_does()
    {
        // Signal handlers run on another thread, hence a collection that can be waited on.
        using var answered = new BlockingCollection<bool>();
        // Asked last. What the game doesn't answer would end the tests.
        using var guard = PosixSignalRegistration.Create(
            PosixSignal.SIGHUP,
            signal =>
            {
                // Noted before the next line sets it, so that the value is what the game's own
                // handler answered.
                answered.Add(signal.Cancel);
                signal.Cancel = true;
            }
        );
        using var data = new DataFolder(_folder);
        GameRun run = UnseenGame.Begin(data);
        int frames = 0;
        run.Loop.Hook(
            GameLoop.Phase.BeforeFrame,
            0,
            () =>
            {
                // The first frame sends the signal. Should it never arrive, the 600th asks for a
                // close, so that the loop below comes to an end.
                if (frames++ == 0)
                    HangUp();
                else if (frames == 600)
                    run.Loop.Get<InputState>().RequestClose();
            }
        );

        PlayerLoop.Run(run, display: null);
        // The game hears it first, and may be over before this does.
        bool isHeard = answered.TryTake(out bool isAnswered, TimeSpan.FromSeconds(5));
        Assert.SkipUnless(isHeard, "The signal doesn't reach this process: nohup keeps it away, and Windows has none.");
        // A close request would have made IsOver true, so this shows that the signal ended the
        // loop and not the 600th frame.
        Assert.False(run.IsOver);
        // The terminal and its shell both send one, and the game may be saving already.
        HangUp();
        Assert.True(isAnswered);
        // Waits for the second signal, which must be answered too although the loop has ended.
        Assert.True(answered.Take());

        static void HangUp() => Process.Start("kill", ["-HUP", $"{Environment.ProcessId}"]);
    }

    [Fact]
    public void A_playthrough_steers_with_the_stick_for_as_long_as_it_says()
    {
        using var data = new DataFolder(_folder);
        GameRun run = UnseenGame.Begin(data);
        InputState input = run.Loop.Get<InputState>();
        Vector2 way = Vector2.Zero;
        Vector2 tilt = Vector2.Zero;
        run.Loop.Hook(
            GameLoop.Phase.BeforeFrame,
            0,
            () =>
            {
                foreach (InputEvent happened in input.Events)
                    tilt = happened.Kind == InputKind.PadAxis ? happened.At : tilt;
                // Up on the stick is negative on the axis, hence the minus; a tilt of 1 held for 2
                // seconds adds up to 2.
                way -= tilt * run.Loop.Clock.Delta;
            }
        );
        var driver = new Driver(run, save: null);

        Assert.Equal("ok", driver.Do("stick 0 1 2"));
        Assert.InRange(way.Y, 1.99f, 2.01f);
        // The way must not grow in this further second: the driver has let go of the stick.
        Assert.Equal("ok", driver.Do("run 1"));
        Assert.InRange(way.Y, 1.99f, 2.01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void The_first_hint_names_what_the_player_steers_with(float secondsWithoutPad)
    {
        using var data = new DataFolder(_folder);
        GameRun run = UnseenGame.Begin(data);
        var driver = new Driver(run, save: null);
        // The pad turns up in the first frame or two seconds into the game, and the hint has to
        // name the stick in both cases.
        if (secondsWithoutPad > 0)
            driver.Do($"run {secondsWithoutPad}");
        run.Frame([new(InputKind.PadAdded)], 0.02f);

        Assert.Equal("ok", driver.Do("wait MainMenu 9"));
        Assert.Equal("ok", driver.Do("tap FLOOR 1"));
        Assert.Equal("ok", driver.Do("wait Push the left stick to move 9"));
    }
}
