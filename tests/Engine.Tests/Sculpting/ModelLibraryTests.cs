/*
 * Checks how baked models are kept on disk, read back and handed out. Each test has its own
 * temporary folder, deleted in Dispose, and bakes a small pear whose recipe counts its runs in
 * _timesShaped. Pear and Cache build a new object at every use, so a second library can know a
 * model only through the files the first one left. Results are compared with a direct
 * Sculptor.Bake or with the mesh the first library gave.
 */
using Engine.Diagnostics;
using Engine.Sculpting;

namespace Engine.Tests.Sculpting;

public sealed class ModelLibraryTests : IDisposable
{
    private static readonly ModelKey s_pearKey = new("pear", 1);
    private readonly string _root = Directory.CreateTempSubdirectory("models").FullName;
    private int _timesShaped;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    private Sculpture Pear =>
        new(
            "pear",
            (s, level) =>
            {
                // Counted atomically, so that the number holds even when shapes are made on
                // several threads.
                Interlocked.Increment(ref _timesShaped);
                // The upper ball grows with the level: .15 at level 0 and .17 at level 1, so a
                // mix-up of levels changes the mesh.
                s.Lump(0x88CC44).Ball(0, 0, 0, .3f).Ball(0, .3f, 0, .15f + level * .02f);
            }
        )
        {
            Levels = 2,
        };

    private ModelCache Cache => new(_root);

    private string[] KeptFiles => Directory.GetFiles(_root, "*.model", SearchOption.AllDirectories);

    private static void AssertSame(ModelMesh expected, ModelMesh actual)
    {
        Assert.Equal(expected.Vertices, actual.Vertices);
        Assert.Equal(expected.Indices, actual.Indices);
        Assert.Equal(expected.Bones, actual.Bones);
    }

    [Fact]
    public void A_kept_model_comes_back_the_same_without_baking()
    {
        ModelMesh baked = Sculptor.Bake(Pear, 1);
        using (var first = new ModelLibrary([Pear], Cache))
            AssertSame(baked, first.Get(s_pearKey));
        string file = KeptFiles.Single();
        // Any rewrite would replace this old time, so finding it unchanged at the end proves that
        // the file was only read.
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        using var second = new ModelLibrary([Pear], Cache);
        AssertSame(baked, second.Get(s_pearKey));
        // A level past the last one gives the very same mesh as level 1, the highest of the two.
        Assert.Same(second.Get(s_pearKey), second.Get(s_pearKey with { Level = 9 }));
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(KeptFiles.Single()));
    }

    [Fact]
    public void A_model_that_was_changed_is_made_anew()
    {
        using (var first = new ModelLibrary([Pear], Cache))
            first.Get(s_pearKey);
        // Name and levels match the pear and only the shape differs, so a lookup by name alone
        // would return the old mesh.
        var thinner = new Sculpture("pear", (s, _) => s.Lump(0x88CC44).Ball(0, 0, 0, .2f)) { Levels = 2 };
        using var second = new ModelLibrary([thinner], Cache);
        AssertSame(Sculptor.Bake(thinner, 1), second.Get(s_pearKey));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(900)]
    public void A_damaged_model_is_told_once_and_made_anew(int length)
    {
        ModelMesh baked;
        using (var first = new ModelLibrary([Pear], Cache))
            baked = first.Get(s_pearKey);
        string file = KeptFiles.Single();
        // The range throws if the file is shorter than the length asked for, so the kept pear must
        // have at least 900 bytes.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..length]);

        // The file name ends in a dash and the recipe, which is needed to read the cache without a
        // library.
        string recipe = Path.GetFileNameWithoutExtension(file).Split('-')[^1];
        var lines = new List<LogLine>();
        using (Log.Capture(lines))
            Assert.Null(Cache.Read(s_pearKey, recipe));
        Assert.Single(lines);

        using var library = new ModelLibrary([Pear], Cache);
        AssertSame(baked, library.Get(s_pearKey));
        // Reading past the library shows that the new model was also written back over the damaged
        // one.
        AssertSame(baked, Cache.Read(s_pearKey, recipe)!);
    }

    [Fact]
    public void Games_that_share_a_folder_never_read_half_a_model()
    {
        ModelMesh baked = Sculptor.Bake(Pear, 1);
        var caches = Enumerable.Range(0, 4).Select(_ => Cache).ToArray();
        // Written once beforehand, so that no reader can come before the first file and get null.
        caches[0].Write(s_pearKey, "recipe", baked);
        Parallel.For(
            0,
            60,
            i =>
            {
                // Even numbers use caches 0 and 2 to write, odd ones use 1 and 3 to read, all on
                // the same file.
                if (i % 2 == 0)
                    caches[i % 4].Write(s_pearKey, "recipe", baked);
                else
                    AssertSame(baked, caches[i % 4].Read(s_pearKey, "recipe")!);
            }
        );
    }

    [Fact]
    public void Models_arrive_only_when_delivered_and_a_broken_one_does_not_stop_the_rest()
    {
        var broken = new Sculpture("broken", (s, _) => s.Bone("nowhere"));
        using var library = new ModelLibrary([Pear, broken]);
        Assert.Null(library.Ask(s_pearKey, Urgency.Background));
        Assert.Null(library.Ask(s_pearKey, Urgency.Now));
        var lines = new List<LogLine>();
        // The broken key comes first and the unknown one last; each costs one log line, and the
        // pear between them still arrives. It was asked for twice before, yet it is shaped once.
        using (Log.Capture(lines))
            library.Finish([new ModelKey("broken"), s_pearKey, new ModelKey("unknown")]);
        Assert.NotNull(library.Ask(s_pearKey));
        Assert.Null(library.Ask(new ModelKey("broken")));
        Assert.Equal(0, library.Missing);
        Assert.Equal(1, _timesShaped);
        Assert.Equal(2, lines.Count);
    }
}
