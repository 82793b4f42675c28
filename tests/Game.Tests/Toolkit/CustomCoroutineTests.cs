using System.Numerics;
using Engine.Scenes;
using Toolkit.Routines;

namespace Game.Tests.Toolkit;

public class CustomCoroutineTests
{
    private readonly GameLoop _loop = new();
    private readonly Host _host;
    private int _ends;

    public CustomCoroutineTests()
    {
        _loop.RunFrame(0.2f);
        _host = _loop.Lasting.Create("host").Add<Host>();
    }

    private sealed class Host : Component;

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
            _loop.RunFrame(0.2f);
    }

    [Theory]
    [InlineData(0.65f, 4, 0.8f / 0.65f)]
    [InlineData(0, 1, 1)]
    public void An_interpolation_steps_past_its_end_and_ends_a_frame_later(float duration, int steps, float last)
    {
        var heard = new List<float>();
        _host.DoCustomLerp(duration, heard.Add).ContinueWith(() => _ends++);
        RunFrames(steps - 1);
        Assert.Equal((steps, 0), (heard.Count, _ends));
        RunFrames(3);
        Assert.Equal((steps, 1), (heard.Count, _ends));
        Assert.Equal(last, heard[^1], 1e-5f);
    }

    [Fact]
    public void A_moved_thing_arrives_exactly_and_stays_where_it_is_when_stopped()
    {
        Transform moved = _host.Transform;
        _host.DoLerpPosition(moved, 0.65f, new Vector3(10, 0, 0));
        RunFrames(5);
        Assert.Equal(new Vector3(10, 0, 0), moved.Position);
        CustomCoroutine back = _host.DoLerpPosition(moved, 1, Vector3.Zero).ContinueWith(() => _ends++);
        back.Stop();
        RunFrames(9);
        Assert.Equal(8, moved.Position.X, 1e-5f);
        Assert.Equal((0, false), (_ends, back.IsRunning));
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(0, 0)]
    public void Frames_are_counted_and_none_end_before_anything_can_follow(int frames, int ends)
    {
        _host.DoWaitFrames(frames).ContinueWith(() => _ends++);
        RunFrames(2);
        Assert.Equal(0, _ends);
        RunFrames(1);
        Assert.Equal(ends, _ends);
    }

    [Fact]
    public void Waits_of_one_length_are_one_object()
    {
        Assert.Same(Yielders.WaitForSeconds(0.5f), Yielders.WaitForSeconds(0.5f));
        Assert.NotSame(Yielders.WaitForSeconds(0.5f), Yielders.WaitForSeconds(0.50001f));
    }
}
