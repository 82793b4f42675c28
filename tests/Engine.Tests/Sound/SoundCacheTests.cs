/*
 * Checks that sounds made once are kept on disk and read by later starts. Make counts its runs in
 * _timesMade, and AssertHeard asks a brand-new SoundCache over the same folder, so a count that
 * stays put means the clips came from the file. The tests then damage that file, or leave others
 * beside it, and look at the count and at what remains in the folder.
 */
using System.Reflection;
using Engine.Sound;

namespace Engine.Tests.Sound;

public sealed class SoundCacheTests : IDisposable
{
    private static readonly Module s_recipes = typeof(SoundCacheTests).Module;
    private readonly string _root = Directory.CreateTempSubdirectory("sounds").FullName;
    private int _timesMade;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    private SoundClip[] Make()
    {
        _timesMade++;
        // The samples include both ends of the short range and the two clips differ in looping, so
        // a lost sign or flag shows up.
        return [new([1, -1, short.MaxValue, short.MinValue, 300, -300], loops: true), new([7, 8])];
    }

    private void AssertHeard()
    {
        SoundClip[] heard = new SoundCache(_root, s_recipes).Get("ping", Make);
        Assert.Equal([true, false], heard.Select(clip => clip.Loops));
        Assert.Equal([1, -1, short.MaxValue, short.MinValue, 300, -300], heard[0].Samples.ToArray());
        Assert.Equal([7, 8], heard[1].Samples.ToArray());
    }

    [Fact]
    public void The_second_start_reads_what_the_first_made_and_makes_anew_what_was_damaged()
    {
        AssertHeard();
        AssertHeard();
        Assert.Equal(1, _timesMade);

        string file = Directory.GetFiles(_root, "*", SearchOption.AllDirectories).Single();
        byte[] bytes = File.ReadAllBytes(file);
        // One flipped bit leaves the length as it was, so only a look at the content can tell the
        // damage.
        bytes[^3] ^= 1;
        File.WriteAllBytes(file, bytes);
        AssertHeard();
        AssertHeard();
        Assert.Equal(2, _timesMade);
    }

    [Fact]
    public void Sounds_of_another_build_and_files_left_half_written_go()
    {
        // The other module stands for another build: its clips are not reused, which makes the
        // count 2, and Single then shows that its file is gone.
        new SoundCache(_root, typeof(SoundClip).Module).Get("ping", Make);
        AssertHeard();
        string file = Directory.GetFiles(_root, "*", SearchOption.AllDirectories).Single();
        File.WriteAllText(file + ".old.part", "half");
        File.SetLastWriteTimeUtc(file + ".old.part", DateTime.UnixEpoch);
        // Written just now, unlike the one dated 1970, and therefore left alone.
        File.WriteAllText(file + ".young.part", "half");
        AssertHeard();
        Assert.Equal(2, _timesMade);
        Assert.Equal(
            [file, file + ".young.part"],
            Directory.GetFiles(_root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        );
    }
}
