/*
 * Checks that a DataFolder keeps names inside its directory, lets only one holder in at a time and
 * carries Preferences over to the next start. Each test works in its own temporary directory,
 * which Dispose removes.
 */
using Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class DataFolderTests : IDisposable
{
    private readonly string _path = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_path, recursive: true);

    /// <summary>
    /// Both kinds of slash, rooted paths and ".." followed by a space are refused, and so are empty
    /// parts.
    /// </summary>
    [Theory]
    [InlineData("../other")]
    [InlineData("Save/../../other")]
    [InlineData("Save\\..\\..\\other")]
    [InlineData("/etc/passwd")]
    [InlineData("C:\\Windows")]
    [InlineData("Save/.. /x")]
    [InlineData("Save//x")]
    [InlineData("")]
    public void Names_that_lead_out_are_refused(string name)
    {
        using var folder = new DataFolder(_path);
        Assert.Throws<ArgumentException>(() => folder.PathOf(name));
    }

    [Fact]
    public void A_second_game_on_the_same_folder_is_refused_until_the_first_ends()
    {
        using (new DataFolder(_path))
            Assert.Contains(
                "already running",
                Assert.Throws<IOException>(() => new DataFolder(_path)).Message,
                StringComparison.Ordinal
            );
        // Opening works again, so the first holder gave up its lock when it was disposed.
        new DataFolder(_path).Dispose();
    }

    [Fact]
    public void Preferences_come_back_as_they_were()
    {
        // The folder must be closed before it is opened again below, or the second opening would
        // be refused.
        using (var folder = new DataFolder(_path))
        {
            var before = new Preferences(folder);
            before.SetInt("SettingsMusic", 1);
            before.SetString("name", "Ørk \"😀\"");
            before.SetInt("gone", 3);
            Assert.True(before.Flush());
            before.Delete("gone");
            // Nothing flushes after this, so the deletion reaches the disk only if closing the
            // folder writes what is waiting. Getting 7 back, not 3, proves it did.
            before.FlushLater();
        }
        using var again = new DataFolder(_path);
        var after = new Preferences(again);
        Assert.Equal((1, "Ørk \"😀\""), (after.GetInt("SettingsMusic"), after.GetString("name")));
        Assert.Equal(7, after.GetInt("gone", 7));
    }
}
