/*
 * Checks the files that hold the player's progress, phases and settings: their format, what
 * happens when they are damaged, and what a crash in the middle of a save leaves behind. Each Run
 * opens a data folder on a disk kept in memory, gives a DataManager to the test and closes the
 * folder, after which the files can be looked at or changed through the indexer. The disk outlives
 * a Run, so the next one acts as a restart of the game. Tests that need a backup save the counts 1
 * and 2 in separate runs, so the number loaded tells the older state from the newer.
 */
using Engine.Diagnostics;
using Engine.Storage;
using Engine.Tests.Storage;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Tests.Shell.Records;

public sealed class UserFileTests : IDisposable
{
    private const string UserFile = "userData";
    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;
    /// <summary>
    /// Replaced by tests that need a new disk for each case; Run and the indexer use whichever is
    /// set at the moment.
    /// </summary>
    private BreakingDisk _disk = new();

    public UserFileTests() => _capture = Log.Capture(_log);

    public void Dispose() => _capture.Dispose();

    /// <summary>
    /// Goes past the game and its folder, so it belongs between runs: during one, the writing may
    /// not be finished.
    /// </summary>
    private byte[] this[string file]
    {
        get => _disk.Content[PathOf(file)];
        set => _disk.Content[PathOf(file)] = value;
    }

    /// <summary>
    /// GetFullPath gives the key the platform's own form, with a drive on Windows; it must match
    /// the path under which the folder writes.
    /// </summary>
    private static string PathOf(string file) => Path.GetFullPath($"/data/Save/{file}");

    /// <summary>Starts the game's saves, lets <paramref name="play"/> use them and waits for the disk.</summary>
    private void Run(Action<DataManager> play, UserCustomData? start = null, bool clear = false, string version = "1")
    {
        // InitData is the record that a player without a save begins with.
        using var folder = new DataFolder("/data", _disk);
        play(new DataManager(folder, new UserData { InitData = start ?? new UserCustomData() }, clear, version));
    }

    private UserCustomData Load()
    {
        UserCustomData? result = null;
        Run(data => result = data.UserDataCached);
        return result!;
    }

    /// <summary>
    /// Each count gets a run of its own, so after 1 and 2 the files hold 2 and their backups 1. The
    /// count goes into both the user and the phase file; VibroOn is false in each run and so can't
    /// tell the two states apart.
    /// </summary>
    private void SaveWaves(params int[] waves)
    {
        foreach (int count in waves)
            Run(data =>
            {
                data.UserDataCached.SurvivorData.LvlData.WaveCompletedCount = count;
                data.SettingsData.VibroOn = false;
                data.InternalData.GameLaunchCount = count;
                data.SaveUserPrg();
                data.SaveSettings();
                data.SavePhasePrg();
            });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_old_formatter_and_the_game_read_each_others_files(bool isFilled)
    {
        UserCustomData record = isFilled ? FilledRecord.Make() : new UserCustomData();
        // Taken before the save, so a save that altered the record would show up as a difference.
        string expected = FilledRecord.Describe(record);
        Run(data => data.SaveUserPrg(), record);

        // Here the old formatter reads what the game wrote; the next two lines replace the file
        // and go the other way.
        Assert.Equal(expected, FilledRecord.Describe(new ReferenceFormat().Read(this[UserFile])));
        this[UserFile] = new ReferenceFormat().Write(record);
        Assert.Equal(expected, FilledRecord.Describe(Load()));
    }

    [Fact]
    public void The_small_files_keep_their_format_too()
    {
        SaveWaves(7);
        var reference = new ReferenceFormat();
        var phases = Assert.IsType<PhaseData>(reference.Read(this["phaseData"]));
        var settings = Assert.IsType<SettingsData>(reference.Read(this["settings"]));
        // The 7 is the launch count from SaveWaves, and "1" is the version that Run passes by
        // default.
        Assert.Equal((7, "1"), (phases.GameLaunchCount, phases.AppVersion));
        Assert.Equal((true, false), (settings.SoundsOn, settings.VibroOn));

        // A flag in the file must not survive loading: the count of 7 comes through, but the flags
        // read None.
        phases.__Flags = PhaseDataFlags.PrevSaveDeleted;
        this["phaseData"] = reference.Write(phases);
        Run(data => Assert.Equal((7, PhaseDataFlags.None), (data.InternalData.GameLaunchCount, data.InternalData.__Flags)));
    }

    [Fact]
    public void A_part_that_is_missing_empty_or_of_another_kind_costs_the_others_nothing()
    {
        UserCustomData record = FilledRecord.Make();
        // 21 keys and 3 ways make 63 files, each on its own disk and with one part spoilt.
        foreach (string lost in ReferenceFormat.Keys)
        foreach (string how in new[] { "missing", "empty", "other" })
        {
            _disk = new BreakingDisk();
            this[UserFile] = new ReferenceFormat
            {
                Store = (info, key, part) =>
                {
                    if (key != lost)
                        info.AddValue(key, part);
                    else if (how != "missing")
                        info.AddValue(key, how == "other" ? "text" : null, typeof(object));
                },
            }.Write(record);
            // Kept to count copies: a part of another kind must leave two files with these bytes,
            // the file itself and one set aside, while a missing or empty part must not.
            byte[] before = this[UserFile];

            string[] changed = [.. Lines(record).Except(Lines(Load()))];
            // Fails if a part of the filled record equals what replaces it, since its loss would
            // then go unnoticed.
            Assert.NotEmpty(changed);
            // The third piece of a line names its part: a line of the shape a.b.Heroes[0] gives
            // Heroes. One distinct name means that the other parts came through whole.
            Assert.Single(changed.Select(line => line.Split('.', '[', ' ')[2]).Distinct());
            // What couldn't be understood is kept, since the next save replaces it.
            Assert.Equal(how == "other", _disk.Content.Values.Count(before.SequenceEqual) == 2);
        }

        static string[] Lines(UserCustomData data) => FilledRecord.Describe(data).Split('\n');
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("truncated")]
    [InlineData("empty")]
    [InlineData("too old")]
    [InlineData("without version")]
    public void An_unreadable_file_is_set_aside_and_its_backup_used(string how)
    {
        // The file under test falls back to its backup while the other two keep their latest
        // state, so damage to one must not reach the rest.
        foreach (string file in new[] { UserFile, "phaseData", "settings" })
        {
            _disk = new BreakingDisk();
            SaveWaves(1, 2);
            // Inverting the byte at index 30 is sure to change it, whatever it was. The last two
            // ways write a user record, which under phaseData or settings is also of the wrong
            // type.
            byte[] bad = how switch
            {
                "damaged" => [.. this[file].Select((one, at) => at == 30 ? (byte)~one : one)],
                "truncated" => this[file][..^20],
                "empty" => [],
                "too old" => new ReferenceFormat { Version = 3 }.Write(new UserCustomData()),
                _ => new ReferenceFormat { Version = null }.Write(new UserCustomData()),
            };
            this[file] = bad;
            Run(data =>
            {
                // A 1 comes from the backup left by the first run, a 2 from the undamaged latest
                // file.
                Assert.Equal(file == UserFile ? 1 : 2, data.UserDataCached.SurvivorData.LvlData.WaveCompletedCount);
                Assert.Equal(file == "phaseData" ? 1 : 2, data.InternalData.GameLaunchCount);
                Assert.False(data.SettingsData.VibroOn);
            });
            // The unreadable bytes must be found unchanged under the new name, and an error in the
            // log must name the file.
            Assert.Equal(bad, this[file + ".damaged1"]);
            Assert.Contains(_log, line => line.Level == LogLevel.Error && line.Text.Contains(file, StringComparison.Ordinal));
        }
        if (how == "too old")
            Assert.Contains(_log, line => line.Cause?.Message == "Unsupported version: 3");
    }

    [Fact]
    public void Bytes_that_went_bad_never_keep_the_game_from_starting()
    {
        byte[] good = new ReferenceFormat().Write(FilledRecord.Make());
        // The fixed seed gives the same 500 files each time, so a failure can be repeated.
        var chance = new Random(1);
        for (int i = 0; i < 500; i++)
        {
            _disk = new BreakingDisk();
            byte[] bad = [.. good];
            // Next(3) gives 0 to 2 and the loop runs down to 0, so 1 to 3 bytes are overwritten.
            for (int k = chance.Next(3); k >= 0; k--)
                bad[chance.Next(bad.Length)] = (byte)chance.Next(256);
            this[UserFile] = bad;
            Assert.NotNull(Load().SurvivorData.Heroes);
            // Whether or not the file could still be read, its bytes must remain somewhere on the
            // disk.
            Assert.Contains(_disk.Content.Values, bad.SequenceEqual);
        }
    }

    [Fact]
    public void A_newer_version_is_read()
    {
        // While version 3 is refused, 5 is accepted and its parts are read just like those of 4.
        this[UserFile] = new ReferenceFormat { Version = 5 }.Write(FilledRecord.Make());
        Assert.Equal(FilledRecord.Describe(FilledRecord.Make()), FilledRecord.Describe(Load()));
    }

    [Fact]
    public void A_crash_at_any_moment_leaves_the_old_record_or_the_new_one()
    {
        SaveWaves(1, 2);
        BreakingDisk before = _disk;
        // Each round starts from the same saved state and lets the disk fail one step later. The
        // loop ends with the first round in which the save gets through before the failing step is
        // reached.
        for (int step = 0; ; step++)
        {
            _disk = before.Restarted();
            (_disk.FailAt, _disk.BytesDone, _disk.Dead) = (step, 100, true);
            SaveWaves(3);
            // If a save takes 12 steps in all, round 12 is the first that counts as complete.
            bool isOver = _disk.Steps <= step;
            _disk = _disk.Restarted();
            Run(data =>
            {
                // After a crash 2 or 3 is right, while 1 would mean falling back one save too far;
                // after a complete save only 3 will do. The two files are checked apart, so one
                // may be new while the other is old.
                Assert.InRange(data.UserDataCached.SurvivorData.LvlData.WaveCompletedCount, isOver ? 3 : 2, 3);
                Assert.InRange(data.InternalData.GameLaunchCount, isOver ? 3 : 2, 3);
            });
            if (isOver)
                break;
        }
    }

    [Fact]
    public void Going_back_gives_what_was_saved_last_even_while_it_is_still_being_written()
    {
        var start = new UserCustomData();
        start.SurvivorData.currenciesData.currencies[CurrencyType.GameSoft] = 50;
        Run(
            data =>
            {
                // Asks for the dictionary anew each time, because a reload may put another record
                // into UserDataCached.
                Dictionary<CurrencyType, double> Money() => data.UserDataCached.SurvivorData.currenciesData.currencies;
                Money()[CurrencyType.GameSoft] = 1;
                data.ReloadUserPrg();
                Assert.Equal(50, Money()[CurrencyType.GameSoft]);
                Money()[CurrencyType.GameSoft] = 70;
                data.SaveUserPrg();
                // Changed right after the save, when the writing may still be under way: the
                // reload must give the 70 that was saved, not this 0.
                Money()[CurrencyType.GameSoft] = 0;
                data.ReloadUserPrg();
                Assert.Equal(70, Money()[CurrencyType.GameSoft]);
            },
            start
        );
        // The record passed in as the start must stay untouched, so the manager has to work on a
        // copy.
        Assert.Equal(50, start.SurvivorData.currenciesData.currencies[CurrencyType.GameSoft]);
    }

    /// <summary>
    /// The first run saves under version 1. The waves go back to 0 only when clear is set and the
    /// version differs; either alone leaves the 5.
    /// </summary>
    [Theory]
    [InlineData(false, "2", 5)]
    [InlineData(true, "1", 5)]
    [InlineData(true, "2", 0)]
    public void Only_a_new_version_that_asks_for_it_starts_everybody_anew(bool clear, string version, int expected)
    {
        Run(
            data =>
            {
                data.UserDataCached.SurvivorData.LvlData.WaveCompletedCount = 5;
                data.SaveUserPrg();
                // AppVersion is kept in the phase file, so this save gives the second run an
                // earlier version to compare with.
                data.SavePhasePrg();
            },
            clear: true
        );
        Run(
            data => Assert.Equal(expected, data.UserDataCached.SurvivorData.LvlData.WaveCompletedCount),
            clear: clear,
            version: version
        );
    }
}
