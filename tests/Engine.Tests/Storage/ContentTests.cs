/*
 * Checks how a ContentFolder reads JSON files into typed records and reports what is wrong with
 * them. Folder writes one text as rooms/cellar.json in a temporary directory and declares
 * everything below rooms/ to be a Room that needs at least one wave. CheckAll returns errors as a
 * list with file, place and reason, while Read gives the value or throws. Refresh returns the keys
 * that were reread after an edit.
 */
using System.Text.Json;
using Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class ContentTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    private enum Temper
    {
        Calm,
        Wild,
    }

    /// <summary>
    /// Delay has a default and may be left out of the file; a missing Count is an error.
    /// </summary>
    private sealed record Wave(string Enemy, int Count, float Delay = 0);

    private sealed record Room(string Name, Temper Temper, IReadOnlyList<Wave> Waves);

    private ContentFolder Folder(string text)
    {
        Directory.CreateDirectory(Path.Combine(_root, "rooms"));
        File.WriteAllText(Path.Combine(_root, "rooms", "cellar.json"), text);
        var content = new ContentFolder(_root);
        // What this check throws is reported like any other error, with the whole file, "$", as
        // its place.
        content.Declare<Room>(
            "rooms/",
            room => _ = room.Waves.Count > 0 ? true : throw new JsonException("A room needs a wave.")
        );
        return content;
    }

    /// <summary>
    /// Each row holds a text, the place the error must name and a part of its reason. "uplicate"
    /// lacks its first letter so that a capital doesn't matter, and 1e99 is valid JSON but too
    /// large for a float.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"a","temper":"Calm","waves":[{"enemy":"b","count":1,"speed":2}]}""", "$.waves[0].speed", "speed")]
    [InlineData("""{"name":"a","temper":"Calm","waves":[{"enemy":"b"}]}""", "$.waves[0]", "count")]
    [InlineData("""{"name":"a","name":"b","temper":"Calm","waves":[]}""", "$.name", "uplicate")]
    [InlineData("""{"name":null,"temper":"Calm","waves":[]}""", "$.name", "null")]
    [InlineData("""{"name":"a","temper":"Angry","waves":[]}""", "$.temper", "Calm, Wild")]
    [InlineData("""{"name":"a","temper":"Calm","waves":[{"enemy":"b","count":1,"delay":1e99}]}""", "$.waves[0].delay", "number")]
    [InlineData("""{"name":"a","temper":"Calm","waves":[{"enemy":"b","count":1,"delay":"NaN"}]}""", "$.waves[0].delay", "number")]
    [InlineData("""{"name":"a","temper":"Calm","waves":[]}""", "$", "A room needs a wave.")]
    [InlineData("""{"name":"a",""", "$", "")]
    public void Errors_name_file_place_and_reason(string text, string place, string reason)
    {
        // Single also demands that one mistake gives just one error.
        ContentException error = Assert.Single(Folder(text).CheckAll());
        Assert.Equal(("rooms/cellar.json", place), (error.File, error.Place));
        Assert.Contains(reason, error.Reason, StringComparison.Ordinal);
    }

    [Fact]
    public void An_edited_file_is_reread_and_a_broken_edit_changes_nothing()
    {
        // With two dollar signs only doubled braces are filled in, and single ones stay as JSON.
        string Text(string name) =>
            $$"""{ "name": "{{name}}", "temper": "Wild", "waves": [{ "enemy": "b", "count": 1 }, { "enemy": "a", "count": 2 }] }""";
        string file = Path.Combine(_root, "rooms", "cellar.json");
        ContentFolder content = Folder(Text("first"));
        Assert.Equal(["b", "a"], content.Read<Room>("rooms/cellar").Waves.Select(wave => wave.Enemy));
        Assert.Empty(content.Refresh());

        File.WriteAllText(file, Text("second"));
        // Two writes in quick succession can carry the same time, so a clearly different one is
        // set to make the edit visible.
        File.SetLastWriteTimeUtc(file, new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Assert.Equal(["rooms/cellar"], content.Refresh());
        File.WriteAllText(file, "{");
        Assert.Empty(content.Refresh());
        // The broken text on disk is passed over, and the last good value is still given.
        Assert.Equal("second", content.Read<Room>("rooms/cellar").Name);
    }

    [Fact]
    public void Files_nobody_reads_and_files_that_are_missing_are_errors()
    {
        File.WriteAllText(Path.Combine(_root, "stray.json"), "{}");
        var content = new ContentFolder(_root);
        content.Declare<Room>("start");
        // The stray file is named with its ending because it exists; the missing one goes by the
        // key it was declared with.
        Assert.Equal(["stray.json", "start"], content.CheckAll().Select(error => error.File));
        Assert.Throws<ContentException>(() => content.Read<Room>("../start"));
    }

    [Fact]
    public void A_file_that_was_built_and_is_gone_is_missed_in_its_folder()
    {
        // Must be there before Folder creates the ContentFolder. The list names two rooms, but
        // only the cellar is ever written.
        File.WriteAllLines(Path.Combine(_root, "files.list"), ["rooms/attic.json", "rooms/cellar.json"]);
        ContentFolder content = Folder("""{"name":"a","temper":"Calm","waves":[{"enemy":"b","count":1}]}""");
        // The attic is listed although it isn't on disk, so whoever goes through the keys meets
        // the gap instead of missing it.
        Assert.Equal(["rooms/attic", "rooms/cellar"], content.Keys("rooms/"));
        Assert.Equal("rooms/attic.json", Assert.Single(content.CheckAll()).File);
    }
}
