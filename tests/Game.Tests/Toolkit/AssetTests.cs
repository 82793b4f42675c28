using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Storage;
using Orix.Addressed;

namespace Game.Tests.Toolkit;

public sealed class AssetTests : IDisposable
{
    private readonly GameLoop _loop = new();
    private readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    private sealed class Arena : Component;

    private sealed record Waves(int Count);

    [Fact]
    public void An_asset_is_loaded_once_until_it_is_unloaded()
    {
        int made = 0;
        _loop
            .GetOrCreate<AssetCatalogue>()
            .Add(
                "arena",
                () =>
                {
                    made++;
                    return new Template("arena", root => root.Add<Arena>());
                }
            );
        Arena? first = AssetsDB.Manager.Load(new ObjectReference<Arena>("arena"));
        Assert.Null(first!.Object.Scene);
        Assert.Same(first, AssetsDB.Manager.Load(new ObjectReference<Arena>("arena")));
        AssetsDB.Manager.Unload(new ObjectReference<Arena>("arena"));
        Assert.NotSame(first, AssetsDB.Manager.Load(new ObjectReference<Arena>("arena")));
        Assert.Equal(2, made);
    }

    public sealed class Note
    {
        public int Number { get; set; }
    }

    [Fact]
    public void A_resource_is_loaded_by_its_kind()
    {
        AssetCatalogue assets = _loop.GetOrCreate<AssetCatalogue>();
        assets.Add("arena", () => new Template("arena", root => root.Add<Arena>()));
        assets.Add("picture", () => new PixelSurface(2, 2));
        assets.Add("note", () => "<Note><Number>7</Number></Note>");
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        ResourceFactory factory = ResourceFactory.Instance;
        Assert.NotNull(factory.LoadResource<Arena>("arena", ResourceType.Prefab)?.MilledResource);
        Assert.Equal(2, factory.LoadResource<Surface>("picture", ResourceType.Texture2D)?.MilledResource?.Width);
        Assert.Equal(7, factory.LoadResource<Note>("note", ResourceType.Xml)?.MilledResource?.Number);
        Assert.Empty(log);
        Assert.Null(factory.LoadResource<Surface>("arena", ResourceType.Texture2D)?.MilledResource);
        Assert.Null(factory.LoadResource<Surface>("arena", (ResourceType)9));
        Assert.Equal("Please, created handler for type: 9", log[^1].Text);
    }

    [Fact]
    public void Data_files_are_assets_and_what_is_missing_or_of_another_class_is_logged()
    {
        File.WriteAllText(Path.Combine(_root, "waves.json"), """{ "count": 3 }""");
        var content = new ContentFolder(_root);
        content.Declare<Waves>("waves");
        _loop.Install(content);
        _loop.GetOrCreate<AssetCatalogue>().Add("text", () => "text");
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        IPrefabsDB assets = AssetsDB.Manager;
        Assert.Equal(3, assets.Load(new ObjectReference<Waves>("waves"))!.Count);
        Assert.Null(assets.Load(new ObjectReference<Waves>("")));
        Assert.Empty(log);
        Assert.Null(assets.Load(new ObjectReference<Waves>("text")));
        Assert.Null(assets.Load(new ObjectReference<Waves>("none")));
        Assert.Equal(["The asset 'text' is no Waves.", "There is no asset 'none'."], log.Select(line => line.Cause!.Message));
    }

    [Fact]
    public void Whoever_asks_for_a_copy_gets_one_of_their_own()
    {
        AssetCatalogue catalogue = _loop.GetOrCreate<AssetCatalogue>();
        catalogue.Add("arena", () => new Template("arena", root => root.Add<Arena>()));
        catalogue.Add("ring", () => AssetsDB.Manager.Load(new ObjectReference<Arena>("ring"))!);
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var answers = new List<Arena?>();
        IPrefabsDB assets = AssetsDB.Manager;
        assets.LoadAsync(new ObjectReference<Arena>("arena"), answers.Add);
        for (int i = 0; i < 2; i++)
            assets.InstantiateAsync(new ObjectReference<Arena>("arena"), answers.Add);
        Assert.Equal(3, answers.Distinct().Count());
        Assert.Equal([null, _loop.Lasting, _loop.Lasting], answers.Select(arena => arena!.Object.Scene));
        Assert.Same(answers[0], assets.Load(new ObjectReference<Arena>("arena")));

        // One that can't be had is answered with none; one that names nothing isn't answered.
        assets.LoadAsync(new ObjectReference<Arena>("ring"), answers.Add);
        assets.InstantiateAsync(new ObjectReference<Arena>("none"), answers.Add);
        assets.LoadAsync(new ObjectReference<Arena>(""), answers.Add);
        Assert.Equal([null, null], answers[3..]);
        Assert.Equal("'ring' needs itself to be loaded.", log[0].Text);
    }
}
