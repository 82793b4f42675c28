/*
 * Plays the whole game twice over one data folder, with a scripted advertisement port standing
 * between the game and its rewards. Play starts a session, installs the port and a fixed clock,
 * lets the test act, then closes the game properly. The second session runs five hours later by
 * that clock and finds what the first one stored, so the order of the two calls matters. Within a
 * session the test alternates between steps typed to the driver and answers told by the port.
 */
using Engine.Driving;
using Engine.Input;
using Engine.Storage;
using Game.Shell.Mediation;
using Game.Tests.Shell;

namespace Game.Tests.Menu;

/// <summary>The whole game with somebody who shows advertisements, but badly.</summary>
public sealed class StubbornPortTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_present_waits_for_its_advertisement_and_is_paid_once()
    {
        Play(
            new ScriptedPort(),
            hours: 0,
            (port, play) =>
            {
                // Run in order; a step that does not answer "ok" fails the test on the spot, so
                // later steps can rely on the screen reached by earlier ones.
                play("wait MainMenu 5", "run 2", "tap cell 13", "run 1", "expect screen contains Open it early?");
                play("tap No thanks", "run 1", "tap FIGHT!", "wait GameFloors 9", "run 1");
                Assert.Equal(1, port.Openings);
            }
        );
        Play(
            new ScriptedPort(),
            hours: 5,
            (port, play) =>
            {
                // No connection: the game opens without an advertisement, a little later, and the offer stays.
                port.IsOnline = false;
                // The balance of 50 is the mark against which the later claims are measured.
                play("wait Welcome back! 15", "run 1", "tap Claim more", "run 2", "expect balance = 50");
                // It never comes to the screen, and everything goes on meanwhile.
                port.IsOnline = true;
                // Twelve seconds without an answer from the port must neither pay nor take the
                // window away.
                play("tap Claim more", "run 12", "expect balance = 50", "wait Welcome back! 1");
                // One show after two taps: the tap made without a connection did not get as far as
                // the port.
                Assert.Equal(1, port.Shows);
                port.Tell(ADType.Reward, AdNews.LoadFailed);
                play("tap Claim more");
                // Answers come twice, and once more when all is over.
                for (int i = 0; i < 2; i++)
                {
                    // The first Earned pays 40, from 50 to 90. Paying for the repeated pair as
                    // well would give 130.
                    port.Tell(ADType.Reward, AdNews.Earned);
                    port.Tell(ADType.Reward, AdNews.Closed);
                }
                play("run 3", "expect balance = 90");
                // This answer belongs to no open advertisement, so the balance has to stay at 90.
                port.Tell(ADType.Reward, AdNews.Earned);
                play("run 1", "expect balance = 90");
            }
        );
    }

    private void Play(ScriptedPort port, double hours, Action<ScriptedPort, Steps> act)
    {
        // Disposed after the game has quit, so the folder outlasts the session and the next Play
        // can open it again.
        using var data = new DataFolder(_folder);
        GameRun run = UnseenGame.Begin(data);
        run.Loop.Install<IAdPort>(port);
        run.Loop.Install<TimeProvider>(new Calendar(hours));
        var driver = new Driver(run, save: null);
        act(
            port,
            steps =>
            {
                foreach (string step in steps)
                    Assert.Equal("ok", driver.Do(step));
            }
        );
        // The close request gets a frame of its own before the loop quits, as when a player shuts
        // the window.
        run.Frame([new InputEvent(InputKind.CloseRequested)], 0.02f);
        run.Loop.Quit();
    }

    private delegate void Steps(params string[] steps);

    private sealed class Calendar(double hours) : TimeProvider
    {
        /// <summary>
        /// The clock stands still within a session. Hours are added to noon, so 5 gives 17:00 for
        /// the whole run.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 5, 1, 12, 0, 0, TimeSpan.Zero).AddHours(hours);
    }
}
