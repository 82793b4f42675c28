/*
 * Saves records through SafeFile and DataFolder onto a BreakingDisk that can be told to fail at a
 * step, to stay dead from then on or to hold one path, then checks what can still be read. Most
 * rounds keep one order: save an old record, arm the failure, save a new one, take the disk from
 * Restarted and load it through a new DataFolder. SaveBoth writes two files in one SaveTogether,
 * while Open and Load handle one file alone. Parse decides what counts as readable, and the log
 * captured by the constructor shows what was reported.
 */
using System.Text;
using Engine.Diagnostics;
using Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class SafeFileTests : IDisposable
{
    /// <summary>
    /// Filled from the constructor until Dispose. xUnit makes a new instance for each test case, so
    /// each case starts with an empty list.
    /// </summary>
    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;

    public SafeFileTests() => _capture = Log.Capture(_log);

    public void Dispose() => _capture.Dispose();

    /// <summary>
    /// Each call builds a new folder and file over the disk, so a record that is read afterwards
    /// comes from the disk and not from an earlier SafeFile's memory.
    /// </summary>
    private static SafeFile<string> Open(BreakingDisk disk) => new(new DataFolder("/data", disk), "Save/user", Parse);

    // A record is readable only when complete, as the game's own formats are.
    private static string Parse(byte[] data)
    {
        string text = Encoding.UTF8.GetString(data);
        // A cut such as "<old rec" lacks its end and an empty file lacks its start, so both throw,
        // which is how SafeFile learns that a file is damaged.
        return text.StartsWith('<') && text.EndsWith('>') ? text : throw new InvalidDataException("cut");
    }

    private static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    private static string? Load(BreakingDisk disk) => Open(disk).TryLoad(out string? record) ? record : null;

    /// <summary>
    /// An unreadable file gives "" and not null, so a lost half shows up in LoadBoth as a shorter
    /// text.
    /// </summary>
    private static string Load(DataFolder folder, string name) =>
        new SafeFile<string>(folder, name, Parse).TryLoad(out string? record) ? record : "";

    /// <summary>
    /// Joining both records makes a mixed state visible as one text, for example
    /// "&lt;new&gt;&lt;old&gt;".
    /// </summary>
    private static string LoadBoth(DataFolder folder) => Load(folder, "Save/user") + Load(folder, "Save/things");

    /// <summary>Gives back the disk as a crash leaves it, before the game tries again what was refused.</summary>
    private static BreakingDisk SaveBoth(BreakingDisk disk, string record)
    {
        using var folder = new DataFolder("/data", disk);
        folder.SaveTogether(() =>
        {
            // The cast gives the collection expression a type, which foreach can't infer by
            // itself.
            foreach (string name in (string[])["Save/user", "Save/things"])
                new SafeFile<string>(folder, name, Parse).SaveLater(Bytes(record));
        });
        // SaveLater only queues, so the queue has to be finished before the state of the disk
        // means anything.
        folder.Queue.Finish();
        // The result is worked out before the using disposes the folder, so whatever Dispose still
        // writes comes after the restarted disk was taken.
        return disk.Restarted();
    }

    /// <summary>The money that was paid, and in another file what it has bought.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Files_saved_together_are_all_old_or_all_new_whichever_step_fails(bool powerCut)
    {
        // Gathers each outcome that occurs over 12 steps times 10 byte counts (0, 20 and so on to
        // 180), 120 rounds for each kind of failure.
        var seen = new HashSet<string>();
        for (int step = 0; step < 12; step++)
        for (int bytes = 0; bytes < 200; bytes += 20)
        {
            var disk = new BreakingDisk();
            SaveBoth(disk, "<old>");
            disk = disk.Restarted();
            (disk.FailAt, disk.BytesDone, disk.Dead) = (step, bytes, powerCut);
            disk = SaveBoth(disk, "<new>");
            seen.Add(LoadBoth(new DataFolder("/data", disk)));
            // What is left of it must not come back over a later save.
            disk = SaveBoth(disk, "<next>");
            Assert.Equal("<next><next>", LoadBoth(new DataFolder("/data", disk)));
        }
        // Both outcomes must occur and no third. A mixed pair or a lost file would add an entry,
        // and a sweep that always broke on the same side of the decisive step would leave one out.
        Assert.Equal(["<new><new>", "<old><old>"], seen.Order());
    }

    /// <summary>Virus scanners, backups and missing rights do that, for a moment or for good.</summary>
    [Theory]
    [InlineData("Save/user", "<new><new>")]
    [InlineData("Save/things", "<new><new>")]
    [InlineData("Save/things.new", "<new><new>")]
    [InlineData("Save/user.backup", "<new><new>")]
    [InlineData("saves.new.part", "<old><old>")]
    public void Files_saved_together_stay_together_when_one_cant_be_replaced(string held, string expected)
    {
        var disk = new BreakingDisk();
        // Two rounds of saving leave a backup behind each file. Its record differs from the
        // current one, so falling back to it by mistake would show as "<older>".
        SaveBoth(disk, "<older>");
        SaveBoth(disk, "<old>");
        // Held takes the full path on the disk, so a folder is opened just to translate the name.
        disk.Held = new DataFolder("/data", disk).PathOf(held);
        BreakingDisk after = SaveBoth(disk, "<new>");
        // Holding either file, the ".new" of one or the ".backup" of the other still gives the new
        // pair. Only when "saves.new.part" is held does the whole save fail, and then both stay
        // old.
        Assert.Equal(expected, LoadBoth(new DataFolder("/data", after.Restarted())));

        // It is still held at the next start, and one of them is saved alone then.
        after.Held = disk.Held;
        using (var folder = new DataFolder("/data", after))
        {
            Assert.Equal(expected, LoadBoth(folder));
            new SafeFile<string>(folder, "Save/things", Parse).SaveLater(Bytes("<later>"));
        }
        // The first five characters are the record of "Save/user", which nobody saved again. With
        // "<new><new>" expected before, the result is "<new><later>": the finished pair must not
        // be written over the later single save.
        Assert.Equal(expected[..5] + "<later>", LoadBoth(new DataFolder("/data", after.Restarted())));
    }

    [Fact]
    public void Without_the_newest_progress_the_game_doesnt_go_on()
    {
        var disk = new BreakingDisk();
        SaveBoth(disk, "<old>");
        // What is to be written is known, and no file is written yet.
        (disk.FailAt, disk.Dead) = (disk.Steps + 2, true);
        disk = SaveBoth(disk, "<new>");
        // Assert.Single also proves that "saves.new" exists, so the power was cut after the pair
        // was noted down. Holding it now makes that note unreadable.
        disk.Held = Assert.Single(disk.Content.Keys, path => path.EndsWith("saves.new", StringComparison.Ordinal));
        // Opening the folder has to fail here, because going on would mean playing from the old
        // pair while a newer one is known to exist.
        Assert.Throws<IOException>(() => new DataFolder("/data", disk));
        disk.Held = null;
        // Once the note can be read again, a newly opened folder brings both files up to it.
        Assert.Equal("<new><new>", LoadBoth(new DataFolder("/data", disk)));
    }

    [Fact]
    public void A_file_beyond_any_size_is_set_aside_unread()
    {
        string root = Directory.CreateTempSubdirectory().FullName;
        try
        {
            using var folder = new DataFolder(root);
            // Sets the length to 2,147,483,647 bytes without writing any content. The stream is
            // closed at the end of this statement, before the file is loaded.
            using (FileStream huge = File.Create(folder.PathOf("user")))
                huge.SetLength(int.MaxValue);
            long before = GC.GetTotalAllocatedBytes();
            Assert.False(new SafeFile<string>(folder, "user", Parse).TryLoad(out _));
            // The counter covers the whole process, so the limit leaves room for other work, yet
            // reading the file into memory would pass it about twentyfold.
            Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 100_000_000);
            Assert.True(File.Exists(folder.PathOf("user.damaged1")));
        }
        finally
        {
            // The folder's using lies inside the try, so it is disposed before its directory is
            // deleted.
            Directory.Delete(root, recursive: true);
        }
    }

    [Fact]
    public void A_disk_that_refuses_once_doesnt_bring_old_saves_back()
    {
        for (int step = 0; step < 12; step++)
        {
            var disk = new BreakingDisk { FailAt = step };
            using (var folder = new DataFolder("/data", disk))
            {
                var user = new SafeFile<string>(folder, "Save/user", Parse);
                folder.SaveTogether(() =>
                {
                    user.SaveLater(Bytes("<old>"));
                    new SafeFile<string>(folder, "Save/things", Parse).SaveLater(Bytes("<old>"));
                });
                folder.Queue.Finish();
                // No step gets this far, so the disk works again while the same folder and queue
                // live on with whatever was refused.
                disk.FailAt = int.MaxValue;
                user.SaveLater(Bytes("<later>"));
                folder.Queue.Finish();
            }
            // The pair saved first also held "Save/user". If its refused write were tried again
            // after the single save, "<old>" would be read here.
            Assert.Equal("<later>", Load(disk.Restarted()));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_broken_anywhere_leaves_the_old_or_the_new_record(bool powerCut)
    {
        const string Old = "<old record>";
        const string New = "<the new record>";
        int failures = 0;
        // The disk before the save: fresh, saved once, saved twice, main file damaged, main file lost.
        foreach (int history in Enumerable.Range(0, 5))
        {
            for (int step = 0; step < 8; step++)
            {
                // Goes from no byte to all 16 of the new record. With 5 histories and 8 steps that
                // makes 680 rounds for each kind of failure.
                for (int bytes = 0; bytes <= New.Length; bytes++)
                {
                    var disk = new BreakingDisk();
                    if (history > 0)
                        Assert.True(Open(disk).Save(Bytes(Old)));
                    if (history > 1)
                        Assert.True(Open(disk.Restarted()).Save(Bytes(Old)));
                    // A fresh disk has no files, so this is "" for history 0. It is used only from
                    // history 3 on, where the file exists.
                    string main = disk.Content.Keys.FirstOrDefault(path => path.EndsWith("user", StringComparison.Ordinal)) ?? "";
                    if (history > 2)
                    {
                        // The backup gets the complete record before the main file is cut or
                        // removed, so the old record can then be read only from there.
                        disk.Content[main + ".backup"] = disk.Content[main];
                        disk.Content[main] = Bytes("<old rec");
                        if (history == 4)
                            disk.Content.Remove(main);
                    }
                    disk = disk.Restarted();
                    disk.FailAt = step;
                    disk.BytesDone = bytes;
                    disk.Dead = powerCut;
                    bool saved = Open(disk).Save(Bytes(New));
                    failures += saved ? 0 : 1;

                    BreakingDisk after = disk.Restarted();
                    string? read = Load(after);
                    // Also checks that the answer is honest: after false the new record must not
                    // turn up, even if all its bytes were written. With no earlier save there is
                    // nothing to read.
                    Assert.Equal(
                        saved ? New
                            : history == 0 ? null
                            : Old,
                        read
                    );
                    // And the next save works, whatever the broken one left lying about.
                    Assert.True(Open(after).Save(Bytes("<next>")));
                    Assert.Equal("<next>", Load(after));
                }
            }
        }
        // Makes sure that the sweep really broke saves. If the steps were never reached, all the
        // checks above would pass without testing a failure.
        Assert.True(failures > 100);
    }

    [Fact]
    public void A_file_cut_at_any_length_is_set_aside_and_its_backup_read()
    {
        byte[] whole = Bytes("<the new record>");
        for (int length = 0; length < whole.Length; length++)
        {
            var disk = new BreakingDisk();
            SafeFile<string> file = Open(disk);
            file.Save(Bytes("<old>"));
            // The second save turns "<old>" into the backup that is read once the main file is
            // cut.
            file.Save(whole);
            string main = disk.Content.Keys.Single(path => path.EndsWith("user", StringComparison.Ordinal));
            disk.Content[main] = whole[..length];

            BreakingDisk after = disk.Restarted();
            Assert.Equal("<old>", Load(after));
            // The damaged bytes are kept as they were, even when the cut left none of them.
            Assert.Equal(whole[..length], after.Content[main + ".damaged1"]);
            Assert.Contains(_log, line => line.Text == "'user' can't be read and is set aside as 'user.damaged1'.");
        }
    }

    [Fact]
    public void A_file_that_was_only_locked_at_the_start_is_kept()
    {
        var disk = new BreakingDisk();
        SafeFile<string> file = Open(disk);
        file.Save(Bytes("<old>"));
        file.Save(Bytes("<newest>"));
        string main = disk.Content.Keys.Single(path => path.EndsWith("user", StringComparison.Ordinal));
        file = Open(disk);
        disk.Held = main;
        // The main file is whole but can't be opened, so the backup answers with the older record.
        Assert.True(file.TryLoad(out string? record));
        Assert.Equal("<old>", record);
        disk.Held = null;
        // Each save pushes the record before it into the backup, so two of them would wipe out
        // "<newest>" if it weren't set aside first.
        Assert.True(file.Save(Bytes("<1>")) && file.Save(Bytes("<2>")));
        Assert.Equal("<newest>", Encoding.UTF8.GetString(disk.Content[main + ".damaged1"]));
    }

    [Fact]
    public void A_waiting_save_never_undoes_a_later_one_and_everything_is_written_on_quitting()
    {
        var disk = new BreakingDisk();
        using var folder = new DataFolder("/data", disk);
        var file = new SafeFile<string>(folder, "user", Parse);
        List<bool> answers = [];
        for (int i = 0; i < 50; i++)
        {
            file.SaveLater(Bytes($"<{i}>"), answers.Add);
            // Five saves at once, at 9, 19, 29, 39 and 49, overtake those still waiting.
            if (i % 10 == 9)
                file.Save(Bytes($"<now {i}>"));
        }
        file.SaveLater(Bytes("<last>"), answers.Add);
        // Writes what still waits. The using disposes the folder again at the end, so a second
        // Dispose has to be harmless.
        folder.Dispose();

        // The 50 queued in the loop and the last one each get one answer, and it is true even
        // where a later save overtook them. Save itself adds none.
        Assert.Equal(Enumerable.Repeat(true, 51), answers);
        Assert.Equal("<last>", Encoding.UTF8.GetString(disk.Content[folder.PathOf("user")]));
    }

    [Fact]
    public void A_failed_background_save_is_reported()
    {
        var disk = new BreakingDisk { FailAt = 0 };
        using var folder = new DataFolder("/data", disk);
        // Starts as null because Assert.False fails on null too, so an answer that never came
        // isn't taken for a refusal.
        bool? saved = null;
        new SafeFile<string>(folder, "user", Parse).SaveLater(Bytes("<x>"), answer => saved = answer);
        folder.Queue.Finish();
        Assert.False(saved);
    }
}
