/*
 * Checks how game records are saved, loaded, damaged and recovered, against a disk held in memory.
 * A test changes records through _saves, writes them with Write, and then either reads the raw
 * bytes through the indexer or opens a second store on the same folder, as a restarted game would.
 * The disk, the log and the current store are shared fields, so a helper that opens a store for
 * later writes has to put it in _saves. The last test leaves the stores aside and compares
 * DataUtils with BinaryFormatter on single counter files.
 */
using System.Runtime.Serialization.Formatters.Binary;
using System.Security.Cryptography;
using System.Text;
using CsCheck;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Engine.Tests.Storage;
using Orix.Saves;
using Orix.Utils;

namespace Game.Tests.Toolkit;

public sealed class SaveTests : IDisposable
{
    private readonly BreakingDisk _disk = new();
    /// <summary>
    /// Filled from the constructor on, so a test that expects a single line also proves that
    /// opening and writing added no others.
    /// </summary>
    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;
    private readonly DataFolder _folder;
    /// <summary>
    /// Write saves whatever store stands here. A test that opens another store without assigning it
    /// only reads with that one.
    /// </summary>
    private SavesHelper _saves;

    /// <summary>
    /// Capture starts before the store is opened, so that lines logged while opening are counted
    /// too. The folder is installed in a game loop because DataUtils is static and is given no
    /// folder by its callers.
    /// </summary>
    public SaveTests()
    {
        _capture = Log.Capture(_log);
        _folder = new DataFolder("/data", _disk);
        new GameLoop().Install(_folder);
        _saves = Open();
    }

    public void Dispose()
    {
        _folder.Dispose();
        _capture.Dispose();
    }

    [Save("Chest", "Floors")]
    private sealed class Chest
    {
        public int Opened;
        public string Note = "";
    }

    [Save("", "")]
    private sealed class Nameless
    {
        public int Number { get; set; }
    }

    private sealed class Unmarked;

    private sealed class Stray
    {
        public int Number;
    }

    /// <summary>
    /// A record whose callbacks both throw. Store is static because the store under test makes the
    /// instances itself and could not be told of it otherwise. Odd is typed as object so that a
    /// test can put in something that cannot be turned into text.
    /// </summary>
    [Save("Moody", "Floors")]
    private sealed class Moody : ISerializationCallback, IDeserializationCallback
    {
        public static SavesHelper? Store;
        public int Number;
        public object? Odd;

        // Both do what is hard on a store in the middle of its work: ask for more, and fail.
        public void OnBeforeSerialize()
        {
            Store!.GetDataOrDefault<Unmarked>();
            Store.GetDataOrDefault<Chest>();
            throw new InvalidOperationException("before");
        }

        public void OnDeserialized() => throw new InvalidOperationException("after");
    }

    private SavesHelper Open()
    {
        var saves = new SavesHelper(_folder);
        saves.Initialize();
        return saves;
    }

    /// <summary>
    /// Stands for quitting and starting the game: the write must succeed, and the new store knows
    /// only what the disk holds.
    /// </summary>
    private SavesHelper Restart()
    {
        Assert.True(Write());
        return _saves = Open();
    }

    /// <summary>
    /// The answer comes through a callback, so the queue must be finished before it is read. If the
    /// callback had not run, saved would still be null and the last line would throw.
    /// </summary>
    private bool Write()
    {
        bool? saved = null;
        _saves.WriteAllToDisk(answer => saved = answer);
        _folder.Queue.Finish();
        return saved!.Value;
    }

    /// <summary>
    /// The getter hands out the array that lies on the disk, not a copy. Writing into an element
    /// therefore changes the stored file at once, while a range such as [..^16] makes a new array
    /// that must be assigned back.
    /// </summary>
    private byte[] this[string fileName]
    {
        get => _disk.Content[_folder.PathOf($"Saves/{fileName}.s")];
        set => _disk.Content[_folder.PathOf($"Saves/{fileName}.s")] = value;
    }

    /// <summary>
    /// Builds the expected file by hand, field by field, and compares all the bytes. A change to
    /// the order, width or encoding of a field fails here, and would also make existing saves
    /// unreadable.
    /// </summary>
    [Fact]
    public void A_file_has_the_layout_that_players_have_on_their_disks()
    {
        _saves.SetData(new Chest { Opened = 3, Note = "Ключ 😀" });
        Write();
        byte[] file = this["Floors"];
        string type = $"{typeof(Chest).FullName}, Game.Tests";
        const string Json = """{"Opened":3,"Note":"Ключ \uD83D\uDE00"}""";
        using var expected = new MemoryStream();
        using var writer = new BinaryWriter(expected);
        writer.Write(1);
        // The time of saving cannot be foretold, so its eight bytes are taken from the file itself
        // and checked separately below.
        writer.Write(file.AsSpan(4, 8));
        writer.Write(1);
        writer.Write((byte)5);
        writer.Write("Chest"u8);
        writer.Write((byte)type.Length);
        writer.Write(Encoding.ASCII.GetBytes(type));
        writer.Write(Json.Length);
        writer.Write(Encoding.UTF8.GetBytes(Json));
        // The checksum is the first 16 bytes of the SHA-256 of all that stands before it, so it
        // has to be written last.
        writer.Write(SHA256.HashData(expected.ToArray()).AsSpan(0, 16));
        Assert.Equal(expected.ToArray(), file);
        DateTime saved = DateTime.FromBinary(BitConverter.ToInt64(file, 4));
        Assert.Equal(DateTimeKind.Utc, saved.Kind);
        Assert.InRange(TimeProvider.System.GetUtcNow().UtcDateTime - saved, TimeSpan.Zero, TimeSpan.FromMinutes(1));
        Assert.Equal("Ключ 😀", Open().GetDataOrDefault<Chest>().Note);
    }

    [Fact]
    public void Living_records_are_saved_as_they_stand_and_others_travel_on_untouched()
    {
        _saves.GetDataOrDefault<Chest>().Opened = 1;
        _saves.GetDataOrDefault<Nameless>().Number = 2;
        _saves.GetDataOrDefault<Stray>().Number = 3;
        Restart();
        // After a restart TryGetData finds nothing, although the record is in the file.
        Assert.False(_saves.TryGetData<Chest>(out _));
        _saves.GetDataOrDefault<Nameless>().Number++;
        // Loads the file without asking for Chest, so the next save has to carry its text along
        // unread. The value 1 below shows that it did.
        _saves.ReadFromDisk("Floors");
        Restart();
        Assert.Equal(1, _saves.GetDataOrDefault<Chest>().Opened);
        Assert.Equal(3, _saves.GetDataOrDefault<Nameless>().Number);
        Assert.Contains("Nameless", Encoding.UTF8.GetString(this["Data"]), StringComparison.Ordinal);

        // Deletes by file and type name a record that this store has not yet turned into an
        // object. Stray then comes back as 0, while Nameless, deleted and set again, keeps the new
        // 9.
        _saves.DeleteData("Data", typeof(Stray).FullName!);
        _saves.DeleteData<Nameless>();
        _saves.SetData(new Nameless { Number = 9 });
        Restart();
        Assert.Equal((0, 9), (_saves.GetDataOrDefault<Stray>().Number, _saves.GetDataOrDefault<Nameless>().Number));
        Assert.Single(_log, line => line.Text.Contains("Stray. It will cause data loss", StringComparison.Ordinal));
    }

    [Fact]
    public void Reading_again_goes_back_to_the_last_save()
    {
        Chest chest = _saves.GetDataOrDefault<Chest>();
        chest.Opened = 1;
        Write();
        chest.Opened = 2;
        _saves.ReadFromDisk<Chest>();
        Assert.Equal(1, _saves.GetDataOrDefault<Chest>().Opened);
        // Deleting touches only the store in memory. Nothing is written here, so reading the file
        // again brings the record back with 1.
        _saves.DeleteData<Chest>();
        _saves.ReadFromDisk("Floors");
        Assert.Equal(1, _saves.GetDataOrDefault<Chest>().Opened);
    }

    [Fact]
    public void A_record_that_fails_costs_the_others_nothing()
    {
        Moody.Store = _saves;
        _saves.GetDataOrDefault<Moody>().Number = 1;
        // OnBeforeSerialize throws and also asks for two further records during the write, yet the
        // write counts as successful.
        Assert.True(Write());
        _saves.GetDataOrDefault<Moody>().Number = 2;
        // A delegate cannot be serialized. Moody's save fails, so Write answers false, but Chest
        // is written with 5 and Moody keeps the 1 from the write before.
        _saves.GetDataOrDefault<Moody>().Odd = (Action)Dispose;
        _saves.GetDataOrDefault<Chest>().Opened = 5;
        Assert.False(Write());
        SavesHelper after = Open();
        Assert.Equal((5, 1), (after.GetDataOrDefault<Chest>().Opened, after.GetDataOrDefault<Moody>().Number));
    }

    [Fact]
    public void A_text_that_cannot_be_read_makes_way_and_stays_in_the_file()
    {
        _saves.GetDataOrDefault<Chest>().Opened = 77;
        Write();
        // Without the checksum, which would not even let it come so far.
        byte[] file = this["Floors"][..^16];
        // Turns "Opened":77 into "Opened":!7, which is no longer valid JSON, while all lengths in
        // the file stay right.
        file[file.AsSpan().IndexOf("77"u8)] = (byte)'!';
        this["Floors"] = file;
        _saves = Open();
        Assert.Equal(0, _saves.GetDataOrDefault<Chest>().Opened);
        // Saving again keeps the unreadable text under the name Chest.damaged1 beside the fresh
        // record. The single error at the end shows that the later store does not report it again.
        Restart();
        Assert.Equal(0, _saves.GetDataOrDefault<Chest>().Opened);
        string text = Encoding.UTF8.GetString(this["Floors"]);
        Assert.Contains("Chest.damaged1", text, StringComparison.Ordinal);
        Assert.Contains("\"Opened\":!7", text, StringComparison.Ordinal);
        Assert.Single(_log, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_changed_bit_is_noticed_and_files_without_a_checksum_are_read()
    {
        _saves.GetDataOrDefault<Chest>().Opened = 1;
        Write();
        byte[] good = this["Floors"];
        // A file that simply ends before the checksum is accepted, and the single log line at the
        // end shows that this happens silently.
        this["Floors"] = good[..^16];
        Assert.Equal(1, Open().GetDataOrDefault<Chest>().Opened);

        byte[] changed = [.. good];
        // Finds the digit after the colon and flips one bit: '1' is 0x31, and 0x31 ^ 8 is 0x39, or
        // '9'. The text stays valid JSON, so only the checksum can tell.
        changed[good.AsSpan().IndexOf("\":1"u8) + 2] ^= 8;
        this["Floors"] = changed;
        Assert.Equal(0, Open().GetDataOrDefault<Chest>().Opened);
        Assert.Contains("Floors.s.damaged1", Assert.Single(_log).Text, StringComparison.Ordinal);
    }

    [Fact]
    public void A_file_that_holds_more_than_it_counts_is_set_aside_too()
    {
        _saves.GetDataOrDefault<Chest>().Opened = 1;
        Write();
        // Offset 12 follows a four-byte number and the eight-byte time, and is the low byte of the
        // record count. The count drops from 1 to 0 while the record itself stays in the file.
        this["Floors"][12] = 0;
        Open().GetDataOrDefault<Chest>();
        Assert.Contains("set aside as 'Floors.s.damaged1'", Assert.Single(_log).Text, StringComparison.Ordinal);
    }

    /// <summary>A good file, cut and scribbled on at random, or plain noise.</summary>
    [Fact]
    public void Whatever_the_bytes_are_the_game_goes_on_and_keeps_them()
    {
        _saves.GetDataOrDefault<Chest>().Note = "a note";
        _saves.GetDataOrDefault<Nameless>().Number = 4;
        Write();
        byte[] good = this["Floors"];
        byte[] other = this["Data"];
        // Up to four bytes are overwritten in a copy of the good file, which is then cut to a
        // random length. That length may be zero or the whole file, and scribbles behind the cut
        // are lost.
        Gen<byte[]> spoilt = Gen.Select(Gen.Int[0, good.Length], Gen.Select(Gen.Int[0, good.Length - 1], Gen.Byte).Array[0, 4])
            .Select(
                (length, scribbles) =>
                {
                    byte[] bytes = [.. good];
                    foreach ((int at, byte value) in scribbles)
                        bytes[at] = value;
                    return bytes[..length];
                }
            );
        Gen.OneOf(spoilt, Gen.Byte.Array[0, 60])
            .Sample(
                bytes =>
                {
                    // The samples share the disk, the log and _saves, so each must begin by
                    // clearing what the last one left, and they must run on one thread. A leftover
                    // Floors.s.damaged1 would spoil the check below.
                    _disk.Content.Clear();
                    (this["Floors"], this["Data"]) = (bytes, other);
                    _log.Clear();
                    _saves = Open();
                    _saves.GetDataOrDefault<Chest>().Opened = 6;
                    Restart();
                    Assert.Equal((6, 4), (_saves.GetDataOrDefault<Chest>().Opened, _saves.GetDataOrDefault<Nameless>().Number));
                    Assert.InRange(_log.Count(line => line.Level == LogLevel.Error), 0, 1);
                    // The damaged file must be found byte for byte under its new name exactly when
                    // the log speaks of 'Floors.s'. Neither a silent loss nor a false report
                    // passes.
                    bool wasSetAside = _disk.Content.Any(file =>
                        file.Key.EndsWith("Floors.s.damaged1", StringComparison.Ordinal) && file.Value.SequenceEqual(bytes)
                    );
                    Assert.Equal(_log.Exists(line => line.Text.Contains("'Floors.s'", StringComparison.Ordinal)), wasSetAside);
                },
                iter: 1000,
                threads: 1
            );
    }

    [Fact]
    public void Tools_hear_of_every_store_in_use()
    {
        // The store from the constructor was opened before these handlers were added, so it is
        // counted but not heard. The second Initialize and the second Dispose raise nothing.
        var heard = new List<string>();
        SavesRuntimeCache.OnSavesHelperAdded += _ => heard.Add("added");
        SavesRuntimeCache.OnSavesHelperRemoved += _ => heard.Add("removed");
        SavesRuntimeCache.OnSavesHelperChanged += () => heard.Add($"{SavesRuntimeCache.SavesHelpers.Count}");
        SavesHelper second = Open();
        second.Initialize();
        second.Dispose();
        second.Dispose();
        Assert.Equal(["added", "2", "removed", "1"], heard);
        Assert.Equal(_saves, Assert.Single(SavesRuntimeCache.SavesHelpers));
    }

    [Fact]
    public void A_store_may_have_its_own_form_and_encoding()
    {
        // Assigns _saves so that Write saves this store. The reading store needs the same
        // serializer and encoding, which is why both come from here.
        SavesHelper OpenOther()
        {
            var saves = new SavesHelper(_folder) { JsonSerializer = new EngineJsonSerializer() };
            saves.Initialize(SavesHelper.Settings.Default with { Encoding = Encoding.Unicode });
            return _saves = saves;
        }
        OpenOther().SetData(new Chest { Opened = 3, Note = "Ключ 😀" });
        Write();
        Assert.NotEqual(-1, this["Floors"].AsSpan().IndexOf(Encoding.Unicode.GetBytes("\"opened\":3")));
        Assert.Equal("Ключ 😀", OpenOther().GetDataOrDefault<Chest>().Note);
    }

    [Serializable]
    private struct Count
    {
        public int Watched;
        public float Seconds;
        public bool Told;
        public long Large;
        public double Exact;
    }

    [Fact]
    public void Counters_are_files_that_the_old_formatter_reads_and_writes()
    {
        var count = new Count
        {
            Watched = -5,
            Seconds = 1.5f,
            Told = true,
            Large = long.MaxValue,
            Exact = 0.1,
        };
        string path = _folder.PathOf("a1.c.s");
        // A missing file gives the default value, and the empty log further down shows that it
        // does so without a message.
        Assert.Equal(default, DataUtils.LoadFromFile<Count>("a1.c", ".s"));
        Assert.True(DataUtils.SaveAsFile(count, "a1.c", ".s"));
#pragma warning disable SYSLIB0011, CA2300, CA2301 // It reads what this test has just written.
        var reference = new BinaryFormatter();
        Assert.Equal(count, reference.Deserialize(new MemoryStream(_disk.Content[path])));
        // Makes the value differ from the one on disk, -4 instead of -5, so that the load below
        // can only pass by reading the formatter's bytes.
        count.Watched++;
        using var written = new MemoryStream();
        reference.Serialize(written, count);
        using var text = new MemoryStream(Convert.FromBase64String(DataUtils.JsonToBase64String("{ Ключ 😀 }")));
        Assert.Equal("{ Ключ 😀 }", reference.Deserialize(text));
#pragma warning restore SYSLIB0011, CA2300, CA2301
        _disk.Content[path] = written.ToArray();
        Assert.Equal(count, DataUtils.LoadFromFile<Count>("a1.c", ".s"));
        Assert.Equal("{ Ключ 😀 }", DataUtils.Base64ToString(Convert.ToBase64String(text.ToArray())));
        Assert.Empty(_log);

        // Cut short by nine bytes, the file gives the default value again, but this time it is set
        // aside and logged.
        _disk.Content[path] = written.ToArray()[..^9];
        Assert.Equal(default, DataUtils.LoadFromFile<Count>("a1.c", ".s"));
        Assert.Contains("set aside", Assert.Single(_log).Text, StringComparison.Ordinal);
    }
}
