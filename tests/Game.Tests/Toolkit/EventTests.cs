using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Events;

namespace Game.Tests.Toolkit;

public class EventTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _heard = [];
    private readonly object _ann = new();
    private readonly object _bob = new();

    private readonly record struct Bell(int Strokes);

    private void Listen(object listener, string name) =>
        EventAggregator.AddListener<Bell>(listener, bell => _heard.Add($"{name}{bell.Strokes}"));

    [Fact]
    public void A_listener_has_one_handler_and_the_latest_comes_last()
    {
        Listen(_ann, "a");
        Listen(_bob, "b");
        EventAggregator.Invoke(new Bell(1));
        Listen(_ann, "A");
        EventAggregator.Invoke(new Bell(2));
        EventAggregator.RemoveListener<Bell>(_bob);
        EventAggregator.RemoveListener<Bell>(_bob);
        EventAggregator.Invoke(new Bell(3));
        Assert.Equal(["a1", "b1", "b2", "A2", "A3"], _heard);
    }

    [Fact]
    public void A_listener_is_known_by_itself_and_not_by_an_equal_one()
    {
        var first = new string('x', 3);
        var equal = new string('x', 3);
        Listen(_ann, "a");
        Listen(first, "x");
        Assert.False(StaticEventContainer<Bell>.TryGetWeakRefOfListener(equal, out _, out int missing));
        Assert.True(
            StaticEventContainer<Bell>.TryGetWeakRefOfListener(first, out ListenerWeakReference<Bell> known, out int index)
        );
        Assert.Equal((-1, 1), (missing, index));
        StaticEventContainer<Bell>.RemoveListener(known, -1);
        StaticEventContainer<Bell>.RemoveListener(known, -1);
        EventAggregator.Invoke(new Bell(1));
        Assert.Equal(["a1"], _heard);
    }

    [Fact]
    public void Whoever_is_destroyed_or_collected_hears_nothing_more()
    {
        SceneObject thing = _loop.Lasting.Create("thing");
        Listen(thing, "destroyed");
        ListenBriefly();
        thing.Destroy();
        GC.Collect();
        EventAggregator.Invoke(new Bell(1));
        Assert.Empty(_heard);
    }

    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private void ListenBriefly() => Listen(new object(), "collected");

    [Fact]
    public void A_scene_takes_all_listeners_with_it()
    {
        _loop.Scenes.Register("room", _ => Listen(_bob, "new"));
        _loop.Scenes.Load("room");
        _loop.RunFrame(0);
        Listen(_ann, "old");
        _loop.Scenes.Load("room");
        _loop.RunFrame(0);
        EventAggregator.Invoke(new Bell(1));
        EventAggregator.ForceCleanOnSceneUnloaded = false;
        _loop.Scenes.Unload(_loop.Scenes.Open[0]);
        _loop.RunFrame(0);
        EventAggregator.Invoke(new Bell(2));
        EventAggregator.ForceClean();
        EventAggregator.Invoke(new Bell(3));
        Assert.Equal(["new1", "new2"], _heard);
    }

    [Fact]
    public void A_handler_may_fail_or_change_the_listeners_without_disturbing_the_event()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        EventAggregator.AddListener<Bell>(
            _ann,
            _ =>
            {
                EventAggregator.RemoveListener<Bell>(_bob);
                Listen(new Bell(), "late");
                throw new InvalidOperationException();
            }
        );
        Listen(_bob, "b");
        EventAggregator.Invoke(new Bell(1));
        EventAggregator.Invoke(new Bell(2));
        Assert.Equal("b1", _heard[0]);
        Assert.DoesNotContain("b2", _heard);
        Assert.Single(log);
    }
}
