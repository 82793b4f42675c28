/*
 * Checks that code awaiting a task goes on inside RunFrame, on the thread that calls it. Start
 * launches the work from a hook in a frame of zero length; later calls of RunFrame move the time
 * and let the awaits finish. The tests look at the task between frames to see which one completed
 * it.
 */
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class FrameTasksTests
{
    private readonly GameLoop _loop = new();

    /// <summary>Starts a task within a frame, as game code would.</summary>
    private Task Start(Func<Task> work)
    {
        Task? started = null;
        // The hook lasts for this one frame, and ??= keeps the work from starting twice.
        using (_loop.Hook(GameLoop.Phase.BeforeFrame, 0, () => started ??= work()))
            _loop.RunFrame(0);
        return started!;
    }

    [Fact]
    public void Delays_end_on_the_main_thread_by_their_own_clock()
    {
        _loop.Clock.Scale = 0;
        var threads = new List<int>();
        async Task Wait(Task task)
        {
            await task;
            threads.Add(Environment.CurrentManagedThreadId);
        }
        // Each Start runs a frame of length 0, so no delay has advanced yet. Real time here means
        // the seconds given to RunFrame: 150 ms are over in the second frame of 0.1, while the
        // scaled delay stands still until the scale is 1.
        Task real = Start(() => Wait(_loop.Tasks.Delay(150, inRealTime: true)));
        Task scaled = Start(() => Wait(_loop.Tasks.Delay(150)));
        Task next = Start(() => Wait(_loop.Tasks.NextFrame()));
        Assert.False(next.IsCompleted);
        _loop.RunFrame(0.1f);
        Assert.True(next.IsCompleted);
        Assert.False(real.IsCompleted);
        _loop.RunFrame(0.1f);
        Assert.True(real.IsCompleted);
        Assert.False(scaled.IsCompleted);
        _loop.Clock.Scale = 1;
        _loop.RunFrame(0.2f);
        Assert.True(scaled.IsCompleted);
        Assert.All(threads, t => Assert.Equal(Environment.CurrentManagedThreadId, t));
    }

    [Fact]
    public void A_cancelled_delay_ends_with_the_next_frame()
    {
        using var cancellation = new CancellationTokenSource();
        Task delay = Start(() => _loop.Tasks.Delay(10_000, cancellation: cancellation.Token));
        cancellation.Cancel();
        _loop.RunFrame(0);
        Assert.True(delay.IsCanceled);
    }

    [Fact]
    public void Work_of_other_threads_comes_back_to_the_frame()
    {
        using var worked = new ManualResetEventSlim();
        int thread = 0;
        Task task = Start(async () =>
        {
            // Held back until worked is set, so the await truly suspends and has to be resumed by
            // a later frame.
            await Task.Run(worked.Wait);
            thread = Environment.CurrentManagedThreadId;
        });
        worked.Set();
        SpinWait.SpinUntil(() =>
        {
            _loop.RunFrame(0);
            return task.IsCompleted;
        });
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void An_awaited_scene_has_started_when_the_code_goes_on()
    {
        var lines = new List<string>();
        _loop.Scenes.Register("room", scene => scene.Create("thing").Add<Diary>(d => d.Lines = lines));
        Task task = Start(async () =>
        {
            await _loop.Scenes.Load("room");
            lines.Add("awaited");
        });
        _loop.RunFrame(0);
        Assert.True(task.IsCompletedSuccessfully);
        // The awaiting code goes on between the frame hook and the late one. Frames of length 0
        // bring no step.
        Assert.Equal(["created", "enabled", "started", "frame", "awaited", "late"], lines);
    }
}
