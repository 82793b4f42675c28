/*
 * Checks when components hear their hooks as objects are created, switched, moved and destroyed.
 * Write adds a Diary that records into _lines and may react to a hook. TakeLines hands over what
 * was heard and clears it, so each comparison covers only what came after the one before. Some
 * hooks run at once and others only in RunFrame, which is why the lines are taken both before and
 * after a frame.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class LifeCycleTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _lines = [];

    /// <summary>
    /// The values are set in the callback of Add, before "created" is heard; set any later, that
    /// first line would miss _lines.
    /// </summary>
    private Diary Write(SceneObject on, string name, Action<string, Diary>? react = null) =>
        on.Add<Diary>(d => (d.Lines, d.Name, d.React) = (_lines, name, react));

    private string TakeLines()
    {
        string all = string.Join(", ", _lines);
        _lines.Clear();
        return all;
    }

    [Fact]
    public void A_life_goes_by_in_order()
    {
        SceneObject thing = _loop.Lasting.Create("thing");
        Write(thing, "a");
        Assert.Equal("a created, a enabled", TakeLines());
        _loop.RunFrame(0.02f);
        Assert.Equal("a started, a step, a frame, a late", TakeLines());
        // To callers the object is gone at once, but its last two hooks wait for the next frame,
        // in which it hears no step or frame hook.
        thing.Destroy();
        Assert.False(thing.Exists());
        Assert.Null(thing.Get<Diary>());
        Assert.Equal("", TakeLines());
        _loop.RunFrame(0.02f);
        Assert.Equal("a disabled, a destroyed", TakeLines());
    }

    [Fact]
    public void A_template_stands_whole_before_its_hooks_run_parents_first()
    {
        var template = new Template(
            "tree",
            root =>
            {
                // Although the child gets its diary first, the root's hooks run first, and each
                // component is created and enabled before the next one has its turn.
                Write(root.AddChild("child"), "child");
                Write(root, "one");
                Write(root, "two");
            }
        );
        Assert.Equal("", TakeLines());
        template.Create(_loop.Lasting, prepare: _ => _lines.Add("prepared"));
        Assert.Equal("prepared, one created, one enabled, two created, two enabled, child created, child enabled", TakeLines());
        Assert.False(template.Prototype.ActiveInHierarchy);
        Assert.Equal("", TakeLines());
    }

    [Fact]
    public void Creation_waits_for_the_first_activation()
    {
        SceneObject parent = _loop.Lasting.Create("parent");
        parent.ActiveSelf = false;
        Write(parent.AddChild("child"), "a");
        _loop.RunFrame(0.02f);
        Assert.Equal("", TakeLines());
        // The first activation brings both "created" and "enabled", the second only "enabled".
        parent.ActiveSelf = true;
        parent.ActiveSelf = false;
        parent.ActiveSelf = true;
        Assert.Equal("a created, a enabled, a disabled, a enabled", TakeLines());
    }

    [Fact]
    public void Whoever_arrives_during_a_frame_is_started_before_its_first_hook()
    {
        Write(
            _loop.Lasting.Create("maker"),
            "maker",
            (hook, maker) =>
            {
                // Added in the middle of a frame, the new diary misses this frame hook but is
                // started in time for the late one.
                if (hook == "frame")
                    Write(maker.Object, "new").Object.Name = "made";
                // Clears the reaction once it has fired, so that a further frame would add no
                // second diary.
                maker.React = hook == "frame" ? null : maker.React;
            }
        );
        _loop.RunFrame(0);
        Assert.Equal(
            "maker created, maker enabled, maker started, maker frame, new created, new enabled, new started, maker late, new late",
            TakeLines()
        );
    }

    /// <summary>
    /// Switched off in "created", a is not enabled and so hears no "disabled"; switched off in
    /// "enabled", it does. Either way b and child hear nothing, not even "created".
    /// </summary>
    [Theory]
    [InlineData("created", "a created")]
    [InlineData("enabled", "a created, a enabled, a disabled")]
    public void Switching_itself_off_in_a_hook_leaves_the_rest_of_the_tree_asleep(string when, string expected)
    {
        SceneObject thing = _loop.Lasting.Create("thing");
        thing.ActiveSelf = false;
        Write(
            thing,
            "a",
            (hook, a) =>
            {
                if (hook == when)
                    a.Object.ActiveSelf = false;
            }
        );
        Write(thing, "b");
        Write(thing.AddChild("child"), "child");
        thing.ActiveSelf = true;
        Assert.Equal(expected, TakeLines());
        _loop.RunFrame(0.02f);
        Assert.Equal("", TakeLines());
    }

    [Fact]
    public void The_destroyed_hear_no_more_frames_and_children_may_leave_in_hooks()
    {
        SceneObject parent = _loop.Lasting.Create("parent");
        SceneObject first = parent.AddChild("first");
        SceneObject second = parent.AddChild("second");
        SceneObject third = parent.AddChild("third");
        Write(
            first,
            "first",
            (hook, _) =>
            {
                // Second leaves while the parent is still passing its deactivation down to the
                // children, so it stays active and hears no "disabled".
                if (hook == "disabled")
                    second.SetParent(null);
                if (hook == "frame")
                    third.Destroy();
            }
        );
        Write(second, "second");
        Write(third, "third");
        _loop.RunFrame(0);
        TakeLines();
        Assert.False(third.Exists());
        parent.ActiveSelf = false;
        Assert.Equal("first disabled", TakeLines());
        Assert.True(second.ActiveInHierarchy);
    }

    [Fact]
    public void A_broken_hook_is_logged_and_the_others_go_on()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        SceneObject thing = _loop.Lasting.Create("thing");
        // Throws in each hook it hears, yet good still gets its frame hook. The log text names the
        // type of the component and the object it sits on.
        Write(thing, "bad", (hook, _) => throw new InvalidOperationException(hook));
        Write(thing, "good");
        _loop.RunFrame(0);
        Assert.Contains("good frame", _lines);
        Assert.Equal("Diary on 'thing' failed.", log[0].Text);
    }

    [Fact]
    public void Moving_a_tree_takes_its_scene_and_state_along_and_keeps_its_place()
    {
        SceneObject asleep = _loop.Lasting.Create("asleep");
        asleep.ActiveSelf = false;
        // With a turned and doubled parent, moved needs new local values for the leaf to stay at
        // (4, 0, 1) in the world; the small tolerance allows for rounding on the way.
        asleep.Transform.SetLocal(new Vector3(1, 2, 3), Quaternion.CreateFromYawPitchRoll(1, 0.5f, 0), new Vector3(2));
        SceneObject moved = _loop.Lasting.Create("moved");
        SceneObject leaf = moved.AddChild("empty").AddChild("leaf");
        leaf.Transform.LocalPosition = new Vector3(4, 0, 1);
        Write(leaf, "leaf");
        TakeLines();
        moved.SetParent(asleep);
        Assert.Equal("leaf disabled", TakeLines());
        Assert.True((leaf.Transform.Position - new Vector3(4, 0, 1)).Length() < 1e-4f);
        // Leaf now lies below asleep, so this would close a circle in the tree.
        Assert.Throws<InvalidOperationException>(() => asleep.SetParent(leaf));
    }
}
