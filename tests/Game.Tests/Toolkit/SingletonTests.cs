/*
 * Checks the singleton base classes and the managers built on them, together with ReactiveProperty
 * and SetWorldScale. The singletons are reached through static properties but belong to a game
 * loop, so each test makes its own loop before it touches them. Scene changes take effect only as
 * frames run, so tests that load or unload run frames before they look at the result. Messages are
 * captured where a refusal or a creation shows in the log.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sound;
using Toolkit.Utils;

namespace Game.Tests.Toolkit;

public class SingletonTests
{
    private readonly GameLoop _loop = new();
    private readonly List<LogLine> _lines = [];

    /// <summary>
    /// Gives a scene change asked for through ScenesManager or the loop several frames to finish
    /// before the test looks.
    /// </summary>
    private void RunFrames()
    {
        for (int i = 0; i < 3; i++)
            _loop.RunFrame(0.02f);
    }

    private sealed class Keeper : SingletonBehavior<Keeper>;

    private sealed class Book : SingletonClass<Book>;

    /// <summary>
    /// The first Keeper outlives the scene it was made in. The one from the second scene is removed
    /// with its object, which leaves that scene without roots.
    /// </summary>
    [Fact]
    public void The_first_component_stays_through_scene_changes_and_a_second_one_goes()
    {
        using IDisposable capture = Log.Capture(_lines);
        Keeper first = null!;
        _loop.Scenes.Register("first", scene => first = scene.Create("one").Add<Keeper>());
        _loop.Scenes.Register("second", scene => scene.Create("two").Add<Keeper>());
        _loop.Scenes.Load("first");
        _loop.RunFrame(0.02f);
        _loop.Scenes.Load("second");
        _loop.RunFrame(0.02f);
        Assert.Same(first, Keeper.Instance);
        Assert.Empty(_loop.Scenes.Open[0].Roots);
        Assert.Contains("two will destroyed.", Assert.Single(_lines).Text, StringComparison.Ordinal);
    }

    [Fact]
    public void One_that_is_asked_for_is_made_and_after_its_end_made_again()
    {
        using IDisposable capture = Log.Capture(_lines);
        // HasInstance only looks, while Instance creates. After Destroy the old one no longer
        // counts at once, without a frame in between.
        Assert.False(Keeper.HasInstance);
        Keeper first = Keeper.Instance;
        Assert.Equal("Singleton with Keeper created.", Assert.Single(_lines).Text);
        first.Object.Destroy();
        Assert.False(Keeper.HasInstance);
        Assert.NotSame(first, Keeper.Instance);
    }

    private sealed class Bell : SingletonEBehaviour<Bell>;

    [Fact]
    public void One_that_is_only_looked_for_is_never_made()
    {
        // Instance gives null instead of creating one, and it finds a component on a child object
        // as well.
        Assert.Null(Bell.Instance);
        Bell bell = _loop.Lasting.Create("tower").AddChild("bell").Add<Bell>();
        Assert.Same(bell, Bell.Instance);
        bell.Object.Destroy();
        Assert.Null(Bell.Instance);
    }

    [Fact]
    public void An_object_can_outlive_its_scene()
    {
        SceneObject kept = null!;
        // The component is added while the scene is being built, so it is in place before the
        // second scene replaces the first.
        _loop.Scenes.Register("first", scene => (kept = scene.Create("kept")).Add<DontDestroyOnLoadObject>());
        _loop.Scenes.Register("second", _ => { });
        _loop.Scenes.Load("first");
        RunFrames();
        _loop.Scenes.Load("second");
        RunFrames();
        Assert.False(kept.IsDestroyed);
    }

    [Fact]
    public void Each_game_has_its_own_plain_singleton()
    {
        Book first = Book.Instance;
        Assert.Same(first, Book.Instance);
        // Making a new loop is enough to drop the old Book: the next request creates another one.
        _ = new GameLoop();
        Assert.NotSame(first, Book.Instance);
    }

    [Fact]
    public void A_property_tells_its_listeners_only_when_asked_to()
    {
        using IDisposable capture = Log.Capture(_lines);
        var property = new ReactiveProperty<int>(1);
        var heard = new List<int>();
        // The throwing listener is subscribed first on purpose. The second must still be told, and
        // the failure becomes the single log line.
        property.Subscribe(_ => throw new InvalidOperationException("on purpose"));
        property.Subscribe(heard.Add);
        property.Value = 2;
        Assert.Empty(heard);
        // Notifies although the value is already 2. The plain setter above stayed silent even
        // though it changed the value.
        property.SetValueAndForceNotify(2);
        Assert.Equal([2], heard);
        Assert.Single(_lines);
    }

    [Fact]
    public void Scenes_load_one_at_a_time()
    {
        using IDisposable capture = Log.Capture(_lines);
        // The order of registration gives the indices used below: menu is 0, fight is 1 and extra
        // is 2.
        string[] names = ["menu", "fight", "extra"];
        foreach (string name in names)
            _loop.Scenes.Register(name, _ => { });
        ScenesManager scenes = ScenesManager.Instance;
        _loop.RunFrame(0.02f);
        // Scene 0 is already loading although the test did not ask for it, so this request is
        // turned down and the index stays 0.
        Assert.False(scenes.LoadScene(1));
        Assert.Equal(0, scenes.CurrLoadingSceneIndex);
        RunFrames();
        Assert.True(scenes.LoadScene(2, LoadSceneMode.Additive));
        RunFrames();
        Assert.True(scenes.IsSceneLoaded(0) && scenes.IsSceneLoaded(2));
        bool isTold = false;
        // Without a mode the load replaces the open scenes, so both 0 and 2 are gone afterwards.
        // Additive had kept 0 open.
        scenes.LoadScene(1, onLoaded: () => isTold = true);
        RunFrames();
        Assert.True(isTold && scenes.IsSceneLoaded(1) && !scenes.IsSceneLoaded(0) && !scenes.IsSceneLoaded(2));
        // Unloading a scene that is not loaded only logs a message, while unloading the last open
        // one is allowed and leaves none.
        scenes.UnloadScene(0);
        Assert.Equal("Cannot unload 0, because scene not loaded.", _lines[^1].Text);
        scenes.UnloadScene(1);
        RunFrames();
        Assert.Empty(_loop.Scenes.Open);
        Assert.False(scenes.IsSceneLoaded(1));
    }

    [Fact]
    public void A_clip_keeps_one_source_for_each_group()
    {
        AudioManager2D audio = AudioManager2D.Instance;
        var clip = new SoundClip([0, 0]);
        // Sources are kept by clip and group. Other numbers in the settings give the same source,
        // another group gives a new one.
        AudioSource source = audio.GetSource(clip, AudioSettings.Default);
        Assert.Same(source, audio.GetSource(clip, new AudioSettings(null, 0.5f, 3)));
        Assert.NotSame(source, audio.GetSource(clip, new AudioSettings(SoundGroup.Music, 1, 128)));
    }

    [Fact]
    public void World_scale_is_reached_through_a_scaled_parent_and_refused_through_a_flat_one()
    {
        using IDisposable capture = Log.Capture(_lines);
        SceneObject parent = _loop.Lasting.Create("parent");
        Transform child = parent.AddChild("child").Transform;
        parent.Transform.LocalScale = new Vector3(2, 4, 8);
        child.SetWorldScale(new Vector3(8, 8, 8));
        // The local scale is the wanted scale divided by the parent's: 8/2, 8/4 and 8/8.
        Assert.Equal(new Vector3(4, 2, 1), child.LocalScale);
        child.SetWorldScale(new Vector2(4, 4));
        // The two-dimensional form sets x and y, 4/2 and 4/4, and leaves z at 1.
        Assert.Equal(new Vector3(2, 1, 1), child.LocalScale);
        // With a zero on one axis no local scale can reach the wanted one. Both forms log a
        // message and leave the scale as it was.
        parent.Transform.LocalScale = new Vector3(0, 1, 1);
        child.SetWorldScale(Vector3.One);
        child.SetWorldScale(Vector2.One);
        Assert.Equal(new Vector3(2, 1, 1), child.LocalScale);
        Assert.Equal(2, _lines.Count(line => line.Text.StartsWith("Cant set WorldScale!", StringComparison.Ordinal)));
    }
}
