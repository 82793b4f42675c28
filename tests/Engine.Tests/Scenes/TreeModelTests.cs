/*
 * CsCheck makes up arrays of 1 to 60 acts, and Play carries each array out on a tree in a fresh
 * GameLoop. A third or so of the Witness components run the next act from inside their hooks, so
 * that changes nest within changes. After each outer step Check works out activity and position by
 * walking up the parents and compares them with what the engine reports. Witness itself asserts
 * the order of its hooks, and Play ends with a frame, a quit and a look at the log.
 */
using System.Numerics;
using CsCheck;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

/// <summary>Random changes to a tree, many of them made inside hooks, checked against what a plain look at the tree says.</summary>
public class TreeModelTests
{
    /// <summary>
    /// Both ends of a range are included, so Act covers 0 to 9, just the cases that Do knows.
    /// </summary>
    [Fact]
    public void Hooks_and_transforms_always_agree_with_the_tree() =>
        Gen.Select(Gen.Int[0, 9], Gen.Int[0, 30], Gen.Int[0, 30]).Array[1, 60].Sample(Play, iter: 3000);

    private static void Play((int Act, int Which, int Other)[] acts)
    {
        // Complaints inside hooks are caught and logged by the loop.
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        var loop = new GameLoop();
        var objects = new List<SceneObject> { loop.Lasting.Create("root") };
        var witnesses = new List<Witness>();
        // Outer loop and hooks share this index, so each act is used once, wherever it happens to
        // run.
        int next = 0;
        int depth = 0;

        void DoNext()
        {
            // Depth 0 to 4 may go on, which allows five acts within each other. Beyond that the
            // act isn't used up and waits for a later call.
            if (next >= acts.Length || depth > 4)
                return;
            depth++;
            (int act, int which, int other) = acts[next++];
            // The remainder turns any number into a valid index: 30 with 4 objects picks number 2.
            // Destroyed objects stay in the list, so an act may fall on one and do nothing.
            SceneObject one = objects[which % objects.Count];
            SceneObject two = objects[other % objects.Count];
            if (one.Exists())
                Do(act, one, two, other);
            depth--;
        }

        void Do(int act, SceneObject one, SceneObject two, int other)
        {
            switch (act)
            {
                case 0 or 1:
                    objects.Add(one.AddChild("child"));
                    break;
                case 2 or 3:
                    var witness = new Witness { React = other % 3 == 0 ? DoNext : null };
                    // Listed before it is added, because hooks that run during Add may already
                    // start further acts, and this witness must be checked whatever they do to it.
                    witnesses.Add(witness);
                    one.Add(witness);
                    break;
                case 4 or 5:
                    one.ActiveSelf = !one.ActiveSelf;
                    break;
                // DoNext has only checked that the first object exists. IsBelow also refuses the
                // object itself, so no act can ask for a loop of parents.
                case 6 when two.Exists() && !IsBelow(two, one):
                    one.SetParent(two, keepWorld: false);
                    break;
                // The root is never destroyed, so there is always a living object to act on.
                case 7 when one != objects[0]:
                    if (other % 2 == 0)
                        one.Destroy();
                    else
                        one.DestroyNow();
                    break;
                case 8 when one.Get<Witness>() is { } found:
                    found.Enabled = !found.Enabled;
                    break;
                case 9:
                    one.Transform.LocalPosition = new Vector3(other, 1, 0);
                    // Reading the world matrix between changes makes the transform work it out
                    // now; if a later change failed to refresh it, Check would see the stale
                    // position.
                    _ = two.Transform.World;
                    break;
            }
        }

        while (next < acts.Length)
        {
            DoNext();
            Check(objects, witnesses);
        }
        loop.RunFrame(0.02f);
        Check(objects, witnesses);
        loop.Quit();
        Assert.All(witnesses, w => Assert.True(w.HasEndedWell));
        // An assertion that fails inside a hook is caught by the loop, so only this line turns it
        // into a failed test.
        Assert.Empty(log);
    }

    private static void Check(List<SceneObject> objects, List<Witness> witnesses)
    {
        foreach (SceneObject thing in objects.Where(o => o.Exists()))
        {
            Assert.Equal(IsActive(thing), thing.ActiveInHierarchy);
            Assert.Equal(PositionOf(thing), thing.Transform.Position);
        }
        foreach (Witness witness in witnesses.Where(w => w.Exists()))
            Assert.Equal(witness.Enabled && IsActive(witness.Object), witness.IsOn);
    }

    private static bool IsActive(SceneObject thing) => thing.ActiveSelf && (thing.Parent is null || IsActive(thing.Parent));

    private static bool IsBelow(SceneObject? thing, SceneObject above)
    {
        for (; thing is not null; thing = thing.Parent)
            if (thing == above)
                return true;
        return false;
    }

    /// <summary>
    /// Adding up local positions is enough because no act turns or scales anything: (3, 1, 0) below
    /// (5, 1, 0) lies at (8, 2, 0).
    /// </summary>
    private static Vector3 PositionOf(SceneObject thing) =>
        thing.Transform.LocalPosition + (thing.Parent is null ? Vector3.Zero : PositionOf(thing.Parent));

    private sealed class Witness : Component
    {
        private bool _isBeingCreated;
        private bool _wasCreated;
        private bool _wasDestroyed;

        public Action? React { get; init; }
        public bool IsOn { get; private set; }
        /// <summary>
        /// Also true of a witness that was never created, since then both flags are false.
        /// </summary>
        public bool HasEndedWell => !IsOn && _wasCreated == _wasDestroyed;

        protected override void WhenCreated()
        {
            Assert.False(_wasCreated);
            _wasCreated = true;
            // Stays set while React runs, so that WhenEnabled fails if it is called before
            // WhenCreated has returned.
            _isBeingCreated = true;
            React?.Invoke();
            _isBeingCreated = false;
        }

        protected override void WhenEnabled()
        {
            Assert.True(_wasCreated && !_isBeingCreated && !IsOn && !_wasDestroyed);
            // Changed before React, because the nested act may switch this component off again and
            // WhenDisabled expects IsOn to be true.
            IsOn = true;
            React?.Invoke();
        }

        protected override void WhenDisabled()
        {
            Assert.True(IsOn && !_wasDestroyed);
            IsOn = false;
            React?.Invoke();
        }

        protected override void WhenDestroyed()
        {
            Assert.True(_wasCreated && !IsOn && !_wasDestroyed);
            _wasDestroyed = true;
            React?.Invoke();
        }
    }
}
