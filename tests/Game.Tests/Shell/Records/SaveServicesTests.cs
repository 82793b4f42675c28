/*
 * Plays the whole game on a real temporary folder to see what its save services store, when they
 * do so and what the next start reads back. Play runs frames until the menu is there, hands the
 * run and the mediator to the test, then closes the game and the folder, so a second Play in the
 * same test starts from finished files. Wait lets game time pass in fixed frames, which makes the
 * delays of automatic saving repeatable. Two short tests of room experience and act numbers need
 * no running game.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Driving;
using Engine.Input;
using Engine.Storage;
using Engine.Tests.Storage;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Tests.Shell.Records;

public sealed class SaveServicesTests : IDisposable
{
    private readonly IDisposable _capture = Log.Capture([]);
    private readonly string _disk = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private int _saves;

    public void Dispose()
    {
        _capture.Dispose();
        Directory.Delete(_disk, recursive: true);
    }

    /// <summary>
    /// A save type of the test's own, which the service has to store without the game knowing it.
    /// </summary>
    [Save("Album", "Floors")]
    private sealed class Album
    {
        public int Pages;
    }

    /// <summary>Plays the whole game from its start to the menu, and closes it after <paramref name="play"/>.</summary>
    private void Play(Action<GameRun, DataPhaseMediator> play)
    {
        using var folder = new DataFolder(_disk);
        GameRun run = UnseenGame.Begin(folder);
        // HasInstance is asked first because there may be no mediator yet. After 1,000 frames, or
        // 50 seconds of game time, the wait ends as a failure.
        for (int frame = 0; !DataPhaseMediator.HasInstance || DataPhaseMediator.Instance.Module is null; frame++)
        {
            Assert.True(frame < 1_000, "The menu never comes.");
            run.Settle();
            run.Frame([], 0.05f);
        }
        // The board saves how it was laid out.
        Wait(run, 1);
        // Counting starts here, so the board's save is left out and so are those of an earlier
        // Play.
        _saves = 0;
        DataPhaseMediator.Instance.StraelMaster.OnUserDataSaved += () => _saves++;
        play(run, DataPhaseMediator.Instance);
        run.Frame([new InputEvent(InputKind.CloseRequested)], 0.05f);
        run.Loop.Quit();
    }

    /// <summary>
    /// Twenty frames of 0.05 make one second of game time.
    /// </summary>
    private static void Wait(GameRun run, int seconds)
    {
        for (int frame = 0; frame < seconds * 20; frame++)
            run.Frame([], 0.05f);
    }

    [Fact]
    public void Both_kinds_of_records_are_saved_together()
    {
        Play(
            (run, _) =>
            {
                Container services = run.Loop.Get<Container>();
                var saves = services.Resolve<SavesService>();
                services.Resolve<SavesServiceV2>().GetDataOrDefault<ExampleSave_test2>().PlayerCurrency = new(
                    CurrencyType.GameSoft,
                    5
                );
                saves.ActualData.SurvivorData.LvlData.WaveCompletedCount = 8;
                services.Resolve<SavesServiceV2>().GetDataOrDefault<Album>().Pages = 3;
                // Changes to ActualData stay out of StoredData until SaveCachedData runs: 0 before
                // it, 8 after it.
                Assert.Equal(0, saves.StoredData!.SurvivorData.LvlData.WaveCompletedCount);
                saves.SaveCachedData();
                Assert.Equal(8, saves.StoredData!.SurvivorData.LvlData.WaveCompletedCount);
                // This 9 goes into the copy of the last save alone. The next start has to read 8,
                // so a change to that copy must not reach the disk.
                saves.StoredData.SurvivorData.LvlData.WaveCompletedCount = 9;
            }
        );
        Play(
            (run, mediator) =>
            {
                Assert.Equal(8, mediator.SurvivorDataSaved.LvlData.WaveCompletedCount);
                // Sets the current health along with the maximum, so both read 70.
                mediator.ChangePlayerMaxHpValue(70);
                LevelData.HealthData health = mediator.SurvivorDataSaved.LvlData.LaunchedPhaseData.PlayerHealth;
                Assert.Equal((70, 70), (health.Health, health.MaxHealth));
                var typed = run.Loop.Get<Container>().Resolve<SavesServiceV2>();
                Assert.Equal(3, typed.GetDataOrDefault<Album>().Pages);
                Assert.Equal(new(CurrencyType.GameSoft, 5), typed.GetDataOrDefault<ExampleSave_test2>().PlayerCurrency);
            }
        );
    }

    [Fact]
    public void Requests_are_gathered_into_one_save()
    {
        Play(
            (run, mediator) =>
            {
                // Without automatic saving each request saves at once.
                mediator.RequiredSave();
                mediator.RequiredSave();
                Assert.Equal(2, _saves);

                (mediator.UseAutoSave, mediator.AutoSaveDelay) = (true, 5);
                // Three requests share one save, due after 5 seconds: none has come after 4, one
                // after 6, and no other 6 seconds later because nothing is waiting any more.
                for (int i = 0; i < 3; i++)
                    mediator.RequiredSave();
                Wait(run, 4);
                Assert.Equal(2, _saves);
                Wait(run, 2);
                Assert.Equal(3, _saves);
                Wait(run, 6);
                Assert.Equal(3, _saves);

                // With placeInQueue false a save happens only if one is already waiting: not here,
                // but at once after the queued request that follows.
                mediator.RequiredSave(placeInQueue: false);
                Assert.Equal(3, _saves);
                mediator.RequiredSave(placeInQueue: true);
                mediator.RequiredSave(placeInQueue: false);
                Assert.Equal(4, _saves);
            }
        );
    }

    [Fact]
    public void Rooms_give_the_usual_experience_unless_told_otherwise()
    {
        // The first room's own 7 is ignored because OverrideExp is false, so it gives the 10
        // passed in; the second gives its 7.
        var level = new Level.Data([new(PartPoint: true, OverrideExp: false, 7), new(PartPoint: false, OverrideExp: true, 7)]);
        Assert.Equal([10, 7], level.GetRoomsExp(10));
        Assert.Equal([true, false], level.GetPartPoints());
    }

    /// <summary>
    /// Phase 7 stands at index 1, so it is act 2. Phase 5 isn't in the list and gives -1, not the 0
    /// that adding one to a failed search would give.
    /// </summary>
    [Theory]
    [InlineData(7, 2)]
    [InlineData(5, -1)]
    public void Acts_are_counted_from_one(int phase, int expected) =>
        Assert.Equal(expected, new LocationCalledData { ActPhaseIndexes = [3, 7], PhaseIndex = phase }.ActNr);
}
