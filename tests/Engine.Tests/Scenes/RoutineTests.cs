/*
 * Checks when routines resume, what they can wait for and how they end. The constructor gives
 * _host a Diary, runs one frame and clears the start-up hooks, so that _lines then mixes the hooks
 * of later frames with the lines of Say. Say writes "begin" once and "on" after each wait, and the
 * place of "on" among the hooks shows where that wait ended.
 */
using System.Collections;
using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class RoutineTests
{
    private readonly GameLoop _loop = new();
    private readonly List<string> _lines = [];
    private readonly SceneObject _host;

    public RoutineTests()
    {
        _host = _loop.Lasting.Create("host");
        _host.Add<Diary>(d => d.Lines = _lines);
        _loop.RunFrame(0);
        _lines.Clear();
    }

    /// <summary>
    /// As an iterator it writes nothing until a routine first moves it. A single null has to be
    /// passed as [null], since a bare null would become the params array itself and break the loop.
    /// </summary>
    private IEnumerator Say(params object?[] waits)
    {
        _lines.Add("begin");
        foreach (object? wait in waits)
        {
            yield return wait;
            _lines.Add("on");
        }
    }

    private void RunFrames(int count, float seconds = 0.1f)
    {
        for (int i = 0; i < count; i++)
            _loop.RunFrame(seconds);
    }

    [Fact]
    public void Each_wait_ends_at_its_own_point_of_the_frame()
    {
        _host.StartRoutine(Say(null, WaitEndOfFrame.Once, WaitStep.Once));
        Assert.Equal(["begin"], _lines);
        // A time of 0.04 makes two steps. The null wait ends after the frame hook, WaitEndOfFrame
        // after the late one, and WaitStep after the first step of the next frame.
        _loop.RunFrame(0.04f);
        Assert.Equal(["begin", "step", "step", "frame", "on", "late", "on"], _lines);
        _lines.Clear();
        _loop.RunFrame(0.04f);
        Assert.Equal(["step", "on", "step", "frame", "late"], _lines);
    }

    /// <summary>
    /// At scale 1 the third frame of 0.1 passes 0.29. At 0.5 a frame counts as 0.05, so it takes
    /// six; at 0 the wait does not end, hence int.MaxValue. Waiting 0.29 and not 0.3 keeps rounding
    /// from deciding the frame.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 3)]
    [InlineData(0.5f, 6, 3)]
    [InlineData(0, int.MaxValue, 3)]
    public void Scaled_waits_follow_the_time_scale_and_real_ones_do_not(float scale, int scaledFrames, int realFrames)
    {
        _loop.Clock.Scale = scale;
        Routine scaled = _host.StartRoutine(Say(new WaitSeconds(0.29f)));
        Routine real = _host.StartRoutine(Say(new WaitRealSeconds(0.29f)));
        for (int frame = 1; frame <= 20; frame++)
        {
            _loop.RunFrame(0.1f);
            Assert.Equal(frame >= scaledFrames, scaled.HasFinished);
            Assert.Equal(frame >= realFrames, real.HasFinished);
        }
    }

    [Fact]
    public void A_routine_waits_for_others_steps_tasks_and_operations()
    {
        var task = new TaskCompletionSource();
        Routine inner = _host.StartRoutine(Say(null, null));
        Routine outer = _host.StartRoutine(Say(inner, Say([null]), task.Task));
        RunFrames(2);
        Assert.True(inner.HasFinished);
        // Three begins so far: inner, outer and the nested Say, which outer starts in the same
        // frame in which inner finishes.
        Assert.Equal(2, _lines.Count(l => l == "begin") - 1);
        RunFrames(3);
        Assert.True(outer.IsRunning);
        task.SetResult();
        RunFrames(1);
        Assert.True(outer.HasFinished);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("stop all")]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    [InlineData("remove component")]
    public void However_it_is_stopped_it_cleans_up_and_nothing_follows(string how)
    {
        Diary component = _host.Get<Diary>()!;
        bool hasCleanedUp = false;
        IEnumerator Endless()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                // The finally block of a suspended iterator runs only when the iterator is
                // disposed, so this flag shows that stopping a routine disposes it.
                hasCleanedUp = true;
            }
        }
        Routine routine = component.StartRoutine(Endless());
        RunFrames(2);
        Assert.True(routine.IsRunning);
        switch (how)
        {
            case "stop":
                routine.Stop();
                break;
            case "stop all":
                component.StopRoutines();
                break;
            case "deactivate":
                _host.ActiveSelf = false;
                // Waking the object again must not revive the routine.
                _host.ActiveSelf = true;
                break;
            case "destroy":
                _host.Destroy();
                break;
            case "remove component":
                _host.Destroy(component);
                break;
        }
        // A destroyed object or component gets a frame to take its routines down. After that a
        // stopped routine counts as neither running nor finished.
        RunFrames(1);
        Assert.False(routine.IsRunning || routine.HasFinished);
        Assert.True(hasCleanedUp);
    }

    [Fact]
    public void A_routine_may_stop_itself_and_a_failing_one_ends_alone()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        Routine? own = null;
        IEnumerator StopSelf()
        {
            yield return null;
            // StartRoutine runs the code up to the first yield before it returns and own is set,
            // hence the yield above. After Stop the code runs on to its next yield and no further.
            own!.Stop();
            yield return null;
            _lines.Add("never");
        }
        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException();
        }
        own = _host.StartRoutine(StopSelf());
        Routine failing = _host.StartRoutine(Fail());
        Routine fine = _host.StartRoutine(Say([null]));
        RunFrames(3);
        Assert.Equal((false, false, true), (own.HasFinished, failing.HasFinished, fine.HasFinished));
        Assert.DoesNotContain("never", _lines);
        Assert.Equal("A routine on 'host' failed.", Assert.Single(log).Text);
    }

    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        var wait = new WaitSeconds(0.05f);
        IEnumerator Blink()
        {
            while (true)
            {
                yield return wait;
                yield return null;
                yield return WaitStep.Once;
            }
        }
        SceneObject quiet = _loop.Lasting.Create("quiet");
        SceneObject child = quiet.AddChild("child");
        // The diary on _host builds strings in its hooks, which would count as garbage.
        _host.Destroy();
        quiet.StartRoutine(Blink());
        var pool = new ObjectPool(new Template("shot", o => o.Add<Mover>()), _loop.Lasting);
        void Frame()
        {
            SceneObject shot = pool.Take();
            _loop.RunFrame(0.02f);
            quiet.Transform.LocalPosition += System.Numerics.Vector3.UnitX;
            // Read after its parent has moved, so the world matrix has to be worked out anew.
            _ = child.Transform.World;
            pool.Return(shot);
        }
        // Warm-up, so that allocations made only the first times fall outside the measurement.
        for (int i = 0; i < 200; i++)
            Frame();
        long garbage = Garbage.Of(() =>
        {
            for (int i = 0; i < 100; i++)
                Frame();
        });
        Assert.Equal(0, garbage);
    }

    private sealed class Mover : Component
    {
        protected override void EveryFrame() => Transform.LocalPosition += Transform.Forward;
    }
}
