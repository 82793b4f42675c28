/*
 * Exercises a mixed set of helpers: screen distance, shuffling, delayed calls, copying components,
 * layers, object sizes, tweens, coloured log lines and a distance alarm. The tests that need scene
 * objects or time build them in _loop.Lasting and move time on by calling RunFrame themselves.
 * xUnit makes a new instance of the class for each case, so no loop is shared between tests.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using StraelUtils;
using Toolkit.Animations;
using Toolkit.Debugging;
using Toolkit.Observer;

namespace Game.Tests.Toolkit;

public sealed class StraelUtilitiesTests
{
    private readonly GameLoop _loop = new();

    /// <summary>
    /// The pair (10, 20) holds the distances for 4:3 and 16:9, and other shapes follow the same
    /// straight line without a clamp. For 2:1 that is (2 - 1.333) / (1.778 - 1.333) = 1.5 of the
    /// way, so 10 + 1.5 * 10 = 25.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 10)]
    [InlineData(16, 9, 20)]
    [InlineData(2, 1, 25)]
    public void A_distance_follows_the_shape_of_the_screen(float width, float height, float expected) =>
        Assert.Equal(expected, Utilities.CalculateDistanceByAspect(new Vector2(width, height), (10, 20)), 3);

    [Fact]
    public void Shuffling_keeps_everything_and_leaves_the_list_alone()
    {
        // With thirty elements, a random order that happens to equal the first one is practically
        // impossible.
        int[] list = [.. Enumerable.Range(0, 30)];
        List<int> shuffled = Utilities.RandomizeList(list);
        Assert.NotEqual(list, shuffled);
        Assert.Equal(list, shuffled.Order());
        Assert.Equal([3, 2, 1], Utilities.Swap([1, 2, 3], 0, 2));
    }

    /// <summary>
    /// A wait of zero frames still needs one frame to run, so 0 and 1 differ from a direct call.
    /// The loop below gives up after ten frames, so a call that never comes fails the test instead
    /// of hanging it.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    public void A_call_comes_after_so_many_frames(int frames, int expected)
    {
        bool isCalled = false;
        _loop.Lasting.Create("host").Add<Camera>().StartRoutine(Utilities.N_FramedMethod(frames, () => isCalled = true));
        int passed = 0;
        for (; !isCalled && passed < 10; passed++)
            _loop.RunFrame(0.1f);
        Assert.Equal(expected, passed);
    }

    [Fact]
    public void A_component_is_copied_with_its_settings()
    {
        Camera original = _loop.Lasting.Create("one").Add<Camera>(camera => (camera.Order, camera.Far) = (7, 50));
        SceneObject other = _loop.Lasting.Create("two");
        // The type argument is the base Component, yet a Camera must arrive on the other object:
        // the copy follows the runtime type of the original.
        Component? copy = Utilities.CopyComponent<Component>(original, other);
        Assert.Equal((7, 50f), (other.Require<Camera>().Order, other.Require<Camera>().Far));
        Assert.NotSame(original, copy);
    }

    [Fact]
    public void A_layer_reaches_the_whole_tree()
    {
        SceneObject root = _loop.Lasting.Create("root");
        SceneObject leaf = root.AddChild("branch").AddChild("leaf");
        Utilities.SetLayerRecursively(root, 3);
        Assert.Equal(3, leaf.Layer);
        // A missing root is accepted and must not throw.
        Utilities.SetLayerRecursively(null, 3);
    }

    private record struct Pair(int A, double B);

    [Fact]
    public void A_size_grows_with_what_is_in_it()
    {
        // The texts have 12 and 2 characters, so a difference of 10 means one byte per character;
        // the fixed overhead cancels out.
        Assert.Equal(10, Utilities.GetObjectSize("twelve bytes") - Utilities.GetObjectSize("xx"));
        Assert.Equal(Utilities.GetObjectSize(new Pair(1, 2)), Utilities.GetObjectSize(new Pair(1000, -0.5)));
        Assert.Equal(["W", "3"], Utilities.GetKeyCodesFromString("w3"));
    }

    [Fact]
    public void A_tween_follows_another_clock()
    {
        Tweens.Install(_loop);
        float shown = 0;
        bool isDone = false;
        // A time scale of 0 cuts the tween off from the loop, so 20 frames of 0.25 s, well past
        // its 2 s, leave it at 0. ManualUpdate still moves it: 1.8 of 2 s gives 9, and 0.3 more
        // overshoots, stops at 10 and reports the end.
        Tween tween = Tween
            .Value(0, 10, 2, value => shown = value)
            .With(Ease.Linear)
            .WhenDone(() => isDone = true)
            .SetTimeScale(0);
        for (int i = 0; i < 20; i++)
            _loop.RunFrame(0.25f);
        Assert.Equal(0, shown);
        tween.ManualUpdate(1.8f);
        Assert.Equal(9, shown, 3);
        tween.ManualUpdate(0.3f);
        Assert.Equal((10, true), (shown, isDone));
        _loop.RunFrame(0.1f);
        tween.ManualUpdate(1);
        Assert.Equal(10, shown);
    }

    [Fact]
    public void Lines_bear_their_colour()
    {
        Assert.Equal("<color=#FF2846>no</color>", new ColoredDebugLine("no", CustomColor.red).ToString());
        // Channels are cut, not rounded: 0.5 * 255 = 127.5 becomes 7F, not 80.
        Assert.Equal("<color=#FF7F00>hm</color>", new ColoredDebugLine("hm", new Colour(1, 0.5f, 0, 1)).ToString());
        Assert.Equal("well, <color=#00FF00>yes</color>", ("well, " + new ColoredDebugLine("yes", CustomColor.green)).ToString());
    }

    [Fact]
    public void An_alarm_goes_off_near_and_at_its_target_and_waits_for_the_next()
    {
        var heard = new List<object?>();
        DistanceAlarmerObj alarm = _loop.Lasting.Create("alarm").Add<DistanceAlarmerObj>();
        alarm.AddEventListener((_, told) => heard.Add(told.EnumType));
        Transform target = _loop.Lasting.Create("target").Transform;
        target.Position = new Vector3(3, 0, 0);
        alarm.SetTarget(target, 0.5f);
        foreach (float x in (float[])[2, 1, 0.4f, 0.4f])
        {
            target.Position = new Vector3(x, 0, 0);
            _loop.RunFrame(0.1f);
        }
        // The whole list is compared, so the four frames may bring no event beyond these three,
        // and nothing may follow the finish while the target stays within 0.5.
        Assert.Equal(
            [DispatchedType.Process_End_Start, DispatchedType.Process_End_Start, DispatchedType.Process_End_Finish],
            heard
        );
    }
}
