/*
 * Drives whole scene changes through a GameLoop by hand and checks what happens in which order.
 * Each test starts with a fresh loop on which the constructor registers the scenes "old" and
 * "new", both filled by Build. The loop's scene events, the service in each scene's container and
 * the Diary on its object all write into the one list _lines, so that list shows their order
 * relative to each other. The tests ask for a load or unload, call RunFrame to let it happen, and
 * then look at the lines and the open scenes.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class SceneChangeTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _lines = [];

    public SceneChangeTests()
    {
        _loop.Scenes.Loaded += scene => _lines.Add($"{scene.Name} loaded");
        _loop.Scenes.Unloaded += scene => _lines.Add($"{scene.Name} unloaded");
        foreach (string name in new[] { "old", "new" })
            _loop.Scenes.Register(name, Build);
    }

    private void Build(Scene scene)
    {
        var container = new Container(scene);
        // Nothing here disposes the service; the expected "service disposed" lines show that the
        // end of the scene does it through the container.
        container.BindInstance(new Service(scene.Name, _lines));
        container.Build();
        scene.Create("thing").Add<Diary>(d => (d.Name, d.Lines) = (scene.Name, _lines));
    }

    [Fact]
    public void A_change_of_scenes_keeps_its_order()
    {
        _loop.Scenes.Load("old");
        _loop.RunFrame(0);
        // Drops the lines of the first load, so that the list holds the change alone.
        _lines.Clear();
        // Scenes also load by index in the order they were registered: 1 is "new".
        SceneLoad load = _loop.Scenes.Load(1);
        _loop.RunFrame(0);
        Assert.Equal(
            [
                "old service disposed",
                "old disabled",
                "old destroyed",
                "old unloaded",
                "new created",
                "new enabled",
                "new loaded",
                "new service initialized",
                "new started",
                "new frame",
                "new late",
            ],
            _lines
        );
        Assert.True(load.IsDone);
        Assert.Equal([load.Scene!], _loop.Scenes.Open);
    }

    [Fact]
    public void A_held_scene_prepares_and_waits()
    {
        _loop.Scenes.Register(new SceneRecipe("slow", _ => { }, () => [0.25f, 0.5f]));
        _loop.Scenes.Load("old");
        _loop.RunFrame(0);
        SceneLoad load = _loop.Scenes.Load("slow");
        // Without this the scene would open as soon as it is prepared, and the last two frames
        // could not show it waiting at 1.
        load.MayActivate = false;
        var progress = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            _loop.RunFrame(0);
            progress.Add(load.Progress);
        }
        Assert.Equal([0.25f, 0.5f, 1, 1], progress);
        Assert.True(load.IsReady && !load.IsDone);
        Assert.Equal("old", _loop.Scenes.Open[0].Name);
        load.MayActivate = true;
        _loop.RunFrame(0);
        Assert.Equal("slow", Assert.Single(_loop.Scenes.Open).Name);
    }

    [Fact]
    public void Lasting_objects_and_scenes_beside_stay()
    {
        _loop.Scenes.Load("old");
        _loop.Scenes.Load("new", beside: true);
        _loop.RunFrame(0);
        Assert.Equal(2, _loop.Scenes.Open.Count);
        Diary kept = _loop.Scenes.Open[0].Roots[0].Require<Diary>();
        Assert.Equal("old", kept.Name);
        // The object has to leave its scene before the unload, or it would be destroyed along with
        // it.
        kept.Object.MoveTo(_loop.Lasting);
        _loop.Scenes.Unload(_loop.Scenes.Open[0]);
        _loop.RunFrame(0);
        Assert.Equal("new", Assert.Single(_loop.Scenes.Open).Name);
        Assert.True(kept.IsActiveAndEnabled);
    }

    [Fact]
    public void A_scene_that_fails_says_so_and_leaves_nothing_behind()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        _loop.Scenes.Register(
            "broken",
            scene =>
            {
                // Build finishes before the throw, so there is a live service and object that the
                // failed load must clear away.
                Build(scene);
                throw new InvalidOperationException("no");
            }
        );
        SceneLoad load = _loop.Scenes.Load("broken");
        _loop.RunFrame(0);
        Assert.Equal("no", load.Error?.Message);
        Assert.Empty(_loop.Scenes.Open);
        Assert.Contains("broken service disposed", _lines);
        Assert.Contains("broken destroyed", _lines);
        Assert.Single(log);
    }

    private sealed class Service(string scene, List<string> lines) : IInitializable, IDisposable
    {
        public void Initialize() => lines.Add($"{scene} service initialized");

        public void Dispose() => lines.Add($"{scene} service disposed");
    }
}
